/*
 * Sends requests through IO2 to the server of a running game and checks how often they are
 * repeated, and how the number of the attempt gets into the address.
 */
using Doors.Calls;

namespace Play.Tests;

public sealed class IO2Tests
{
    /// <summary>
    /// An unknown path is reported to the callback only after two repeats, while an answered
    /// request needs none.
    /// </summary>
    [Theory]
    [InlineData("/api/accounts/get_temp_uidkey", true, 0)]
    [InlineData("/nowhere", false, 2)]
    public void Failed_requests_use_the_normal_retries(string path, bool isAnswered, int repeats)
    {
        using Home home = new();
        IOResponse? answer = null;
        IORequestOptions options = new();
        Main.instance!.Run(IO2.Request(Launch.instance.Server + path, new() { ["__v"] = "1" }, reply => answer = reply, options));
        home.PlayUntil(() => answer is not null, path);
        Assert.Equal((isAnswered, isAnswered, repeats), (answer!.success, answer.json?["UIDKey"] is not null, options.autoReconnectCount));
    }

    /// <summary>
    /// The number is joined with "&amp;" if the address already has a query, otherwise with "?".
    /// </summary>
    [Theory]
    [InlineData("http://a.example/b", "http://a.example/b?_fetch=0")]
    [InlineData("http://a.example/b?c=1", "http://a.example/b?c=1&_fetch=0")]
    public void The_number_of_the_attempt_is_added_to_the_URL(string url, string expected) =>
        Assert.Equal(expected, IO2.AddFetchCountToUrl(url, new()));
}
