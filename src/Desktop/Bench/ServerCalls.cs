/*
 * Starts a server of its own on an empty temporary folder and times requests to it over HTTP, so
 * each value includes signing, transfer and parsing. Measure creates the object, and Run signs in
 * first, because later calls send the user and token from that reply. It then fills the hood's
 * history before anything is timed. All requests go through Call, and the folder is deleted at the
 * end.
 */
using System.Diagnostics;
using Basics;
using Catalogue;
using Content;
using Server;

namespace Desktop;

/// <summary>
/// Measures the server: an action in a hood in which ten thousand items have been
/// added and removed, the ranking of the whole city, and the news of a week.
/// </summary>
sealed class ServerCalls : IDisposable
{
    const int Things = 10_000, Batch = 1000, Measured = 300, Lists = 40;

    readonly string _folder = Directory.CreateTempSubdirectory("bench-").FullName;
    readonly LocalServer _server;
    readonly HttpClient _http = new();
    /// <summary>
    /// Empty until Run has signed in; the sign-in call itself is sent with both empty.
    /// </summary>
    string _user = "", _token = "";
    int _calls;

    ServerCalls() =>
        _server = LocalServer.Start(new(_folder, MasterFile.Text, File.ReadAllText(MasterFile.BackstagePath), new WorldClock()));

    /// <returns>Median of each in milliseconds.</returns>
    public static (double Deed, double Ranking, double News) Measure()
    {
        using ServerCalls calls = new();
        return calls.Run();
    }

    public void Dispose()
    {
        // The server stops before the folder it was given is deleted.
        _http.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    (double Deed, double Ranking, double News) Run()
    {
        var signIn = Call("user/get", ("UIDKey", $"uu:bench::{SecureHash.sha256("bench", _server.Secrets.Devices)}::"));
        (_user, _token) = (signIn[ReplySection.Session]!["u"]!.Text!, signIn[ReplySection.Session]!["t"]!.Text!);
        int road = Items.Read(Json.Parse(MasterFile.Text)).GetItemByName("ROAD_2x2")!.itemId;
        // The number is also the id by which TakeUp later names the item, so both must get the
        // same one.
        Json Lay(int number) => new() { ["i"] = $"{number}",
            ["ap"] = new Json { [HoodAction.Code] = HoodAction.Place, ["i"] = $"{road}", ["x"] = 20, ["z"] = 20 } };
        Json TakeUp(int number) =>
            new() { ["i"] = $"{number}", ["ap"] = new Json { [HoodAction.Code] = HoodAction.Edit, ["isdel"] = 1, ["id"] = $"{number}" } };
        // Ten calls of 2000 actions each. Every item is taken up before the next is laid, since
        // all use the same place.
        for (int done = 0; done < Things; done += Batch)
            Do([.. Enumerable.Range(done, Batch).SelectMany(number => new[] { Lay(number), TakeUp(number) })]);

        // Numbers go in pairs: 0 lays item 10000 and 1 takes it up, 2 lays 10002 and 3 takes it
        // up. An even count leaves the place free.
        double deed = Time(Measured, number => Do(number % 2 == 0 ? Lay(Things + number) : TakeUp(Things + number - 1)));
        double ranking = Time(Lists, _ => Call("leaders/get_leaders", ("stat", "aw"), ("count", "200"), ("skip", "0")));
        return (deed, ranking, Time(Lists, _ => Call("feed/get_feeds", ("type", FeedType.News), ("touid", FeedType.City))));
    }

    static double Time(int times, Action<int> action)
    {
        List<double> taken = [];
        for (int number = 0; number < times; number++)
        {
            long start = Stopwatch.GetTimestamp();
            action(number);
            taken.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return Bench.Median(taken);
    }

    void Do(params Json[] actions)
    {
        // Sends all actions in one call and judges it by the status of the last answer.
        var answers = Call("scene/do_action_multi", ("al", Json.List(actions).ToString()))[ReplySection.Batch]!;
        if (answers[answers.Count - 1]!["response"]!["status"]!.Text != "s")
            throw new InvalidOperationException($"The server refused: {answers[answers.Count - 1]}");
    }

    Json Call(string path, params (string Name, string Value)[] fields)
    {
        // The counter gives each call a different number.
        Dictionary<string, string?> form = new() { ["__v"] = "1", ["__u"] = _user,
            ["__t"] = _token, ["__s"] = "bench", ["__tdap"] = $"{_calls++}" };
        foreach (var (name, value) in fields) form[name] = value;
        // Signed last, because the signature is computed from the fields already in the form.
        form[CallSignature.Name] = CallSignature.Sign(CallSignature.TextOf(form), _server.Secrets.Calls);
        using HttpRequestMessage request = new(HttpMethod.Post,
            $"{_server.Address}/api/{path}") { Content = new FormUrlEncodedContent(form!) };
        using var response = _http.Send(request);
        using StreamReader reader = new(response.Content.ReadAsStream());
        return Json.Parse(reader.ReadToEnd())!;
    }
}
