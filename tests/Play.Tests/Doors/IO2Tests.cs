using Doors.Calls;

namespace Play.Tests;

public sealed class IO2Tests
{
    [Theory]
    [InlineData("/api/accounts/get_temp_uidkey", true, 0)]
    [InlineData("/nowhere", false, 2)]
    public void It_asks_once_and_what_fails_goes_the_usual_way(string path, bool isAnswered, int repeats)
    {
        using Home home = new();
        IOResponse? answer = null;
        IORequestOptions options = new();
        Main.instance!.Run(IO2.Request(Launch.instance.Server + path, new() { ["__v"] = "1" }, reply => answer = reply, options));
        home.PlayUntil(() => answer is not null, path);
        Assert.Equal((isAnswered, isAnswered, repeats), (answer!.success, answer.json?["UIDKey"] is not null, options.autoReconnectCount));
    }

    [Theory]
    [InlineData("http://a.example/b", "http://a.example/b?_fetch=0")]
    [InlineData("http://a.example/b?c=1", "http://a.example/b?c=1&_fetch=0")]
    public void Each_attempt_has_an_address_of_its_own(string url, string expected) =>
        Assert.Equal(expected, IO2.AddFetchCountToUrl(url, new()));
}
