/*
 * Sends requests from a test game to servers on the same machine and checks what is reported, and
 * when. Answers arrive in the background but are only handed out during App.Step, so most tests
 * send, call Settle to wait and step once, and then compare the lines that Hear has collected in
 * _said. Requests without a callback are checked through the Answer that their Call keeps. The
 * test framework creates a new instance for each test, so neither the game nor the list is shared.
 */
using System.IO.Compression;
using System.Text;

namespace Engine.Tests;

public sealed class HttpTests : IDisposable
{
    /// <summary>
    /// An upper bound for waiting, which is only used up when something hangs.
    /// </summary>
    static readonly TimeSpan Long = TimeSpan.FromSeconds(20);

    sealed class Host : Component;

    readonly TestGame _stage = new();
    readonly List<string> _said = [];

    Http Http => _stage.App.Http;

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// An error replaces the status and text. An empty body leaves a space after the status, as in
    /// "302 ".
    /// </summary>
    void Hear(Answer answer) => _said.Add(answer.Error ?? $"{answer.Status} {answer.Text}");

    void Settle()
    {
        // Waiting alone delivers nothing: callbacks run in the step that follows.
        Assert.True(Http.AwaitAnswers(Long));
        _stage.App.Step(TestGame.Frame);
    }

    [Fact]
    public void Responses_are_delivered_during_a_step_in_order_of_arrival()
    {
        // One gate per request. The digit in the path picks it, so "/1" waits for gates[1], and
        // the test decides which answer leaves first.
        var gates = new[] { new TaskCompletionSource(), new TaskCompletionSource() };
        using var server = new TestHttpServer(async (path, _) =>
        {
            await gates[path[1] - '0'].Task;
            return TestHttpServer.Ok("answer " + path);
        });
        var first = Http.Get(server.Address + "/0", Hear);
        var second = Http.Get(server.Address + "/1", Hear);
        gates[1].SetResult();
        // The condition steps the game itself, because a call only stops running when a step
        // delivers its answer.
        SpinWait.SpinUntil(() =>
        {
            _stage.App.Step(TestGame.Frame);
            return !second.IsRunning;
        }, Long);
        gates[0].SetResult();
        // The answer to "/0" is here now, but until the next step it is not heard and its call
        // still counts as running and busy.
        Assert.True(Http.AwaitAnswers(Long));
        Assert.Equal(["200 answer /1"], _said);
        Assert.Equal((true, 1), (first.IsRunning, _stage.App.Busy));
        _stage.App.Step(TestGame.Frame);
        Assert.Equal(["200 answer /1", "200 answer /0"], _said);
        Assert.Equal((false, 0), (first.IsRunning, _stage.App.Busy));
    }

    [Fact]
    public void Forms_are_sent_URL_encoded()
    {
        // Sends the body back as the answer, so that the test can read what was sent.
        using var server = new TestHttpServer((_, body) => Task.FromResult(TestHttpServer.Ok(body)));
        Http.Post(server.Address, new Dictionary<string, string?> { ["name"] = "Zoë & 1+1=2", ["none"] = null }, Hear);
        Settle();
        // A space becomes a plus, so a real plus must become %2B. The letter ë is two bytes in
        // UTF-8, hence %C3%AB, and null is sent as an empty value.
        Assert.Equal(["200 name=Zo%C3%AB+%26+1%2B1%3D2&none="], _said);
    }

    [Fact]
    public void Compressed_responses_are_decompressed_up_to_a_limit()
    {
        static byte[] Packed(int length)
        {
            using var packed = new MemoryStream();
            // The inner using must end before ToArray, since GZipStream writes its last bytes only
            // when it is disposed of.
            using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
                gzip.Write(Encoding.ASCII.GetBytes(new string('a', length)));
            return TestHttpServer.Ok(packed.ToArray(), "Content-Encoding: gzip\r\n");
        }
        using var server = new TestHttpServer((path, _) => Task.FromResult(Packed(int.Parse(path[1..]))));
        // The limit applies to the unpacked text: 99,999 characters just pass, while 9,999,999 are
        // refused although such a run of equal letters packs into very little.
        Http.Limit = 100_000;
        var small = Http.Get(server.Address + "/99999");
        var bomb = Http.Get(server.Address + "/9999999");
        Settle();
        Assert.Equal((99_999, "answer too large"), (small.Answer!.Text.Length, bomb.Answer!.Error));
    }

    [Theory]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\ngone", "404 gone")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\ncut", "connection lost")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 999999999999\r\n\r\nmore than anybody wants", "answer too large")]
    [InlineData("HTTP/1.1 302 Found\r\nLocation: /elsewhere\r\nContent-Length: 0\r\n\r\n", "302 ")] // redirects are not followed
    [InlineData("", "connection lost")]
    public void Every_failure_is_reported_as_a_response(string reply, string heard)
    {
        using var server = new TestHttpServer((_, _) => Task.FromResult(Encoding.ASCII.GetBytes(reply)));
        Http.Get(server.Address, Hear);
        Settle();
        Assert.Equal([heard], _said);
    }

    [Fact]
    public void Unreachable_servers_timeouts_and_invalid_addresses_are_errors()
    {
        // No program ever uses this port. A port that has just been freed may soon be used again.
        const string Gone = "http://127.0.0.1:1/";
        // This task is never completed, so the server accepts the request and stays silent.
        var never = new TaskCompletionSource<byte[]>();
        using var silent = new TestHttpServer((_, _) => never.Task);
        List<Call> calls = [Http.Get(Gone), Http.Get("what?"), Http.Get("")];
        Settle();
        // Shortened only after the first three calls have settled, so that it cannot turn their
        // errors into "timed out".
        Http.IdleTimeout = TimeSpan.FromMilliseconds(20);
        calls.Add(Http.Get(silent.Address));
        Settle();
        Assert.Equal(["cannot connect", "bad address", "bad address", "timed out"], calls.Select(call => call.Answer!.Error));
    }

    [Fact]
    public void An_endless_response_times_out()
    {
        using var server = TestHttpServer.Trickling();
        Http.RequestTimeout = TimeSpan.FromMilliseconds(200);
        var call = Http.Get(server.Address);
        Settle();
        Assert.Equal("timed out", call.Answer!.Error);
    }

    [Fact]
    public void Cancelled_requests_and_destroyed_components_get_no_callback()
    {
        using var server = new TestHttpServer((path, _) => Task.FromResult(TestHttpServer.Ok(path)));
        var host = _stage.App.Root.Add(new Node()).Attach<Asker>();
        host.Said = _said;
        var cancelled = Http.Get(server.Address + "/cancelled", Hear);
        Http.Get(server.Address + "/gone", host.Hear);
        Http.Get(server.Address + "/heard", Hear);
        // All answers are in before anything is cancelled or destroyed, so the test covers the gap
        // between arrival and delivery.
        Assert.True(Http.AwaitAnswers(Long));
        cancelled.Cancel();
        // Nobody cancels the "/gone" call. That its callback belongs to a component of the
        // destroyed node is enough to silence it.
        host.Node.Destroy();
        Assert.False(cancelled.IsRunning);
        _stage.App.Step(TestGame.Frame);
        Assert.Equal(["200 /heard"], _said);
        Assert.Equal(0, _stage.App.Busy);
    }

    sealed class Asker : Component
    {
        public List<string> Said = [];
        public void Hear(Answer answer) => Said.Add(answer.Text);
    }

    [Fact]
    public void Routines_can_request_local_files()
    {
        // In a URL, # starts a fragment and %20 stands for a space. The folder has both in its
        // real name, so the path must be taken literally.
        string folder = Directory.CreateTempSubdirectory("a #1 %20 folder").FullName;
        // Encoding.UTF8 puts a byte order mark before the text, and the expected "[1]" shows that
        // it is not passed on.
        File.WriteAllText(folder + "/a.json", "[1]", Encoding.UTF8);
        IEnumerator<Wait> Read()
        {
            foreach (string name in (string[])["a.json", "b.json", "no/c.json"])
            {
                var call = Http.Get($"file://{folder}/{name}");
                // The routine rests here until the call is done, so Answer is set on the next
                // line. A missing file or folder gives a 404 rather than an error.
                yield return call;
                Hear(call.Answer!);
            }
        }
        var routine = _stage.App.Root.Attach<Host>().Run(Read());
        while (routine.IsRunning) Settle();
        Assert.Equal(["200 [1]", "404 ", "404 "], _said);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_throwing_callback_does_not_affect_other_requests()
    {
        using var server = new TestHttpServer((path, _) => Task.FromResult(TestHttpServer.Ok(path)));
        // The exception must end up in the failures of the stage, while the other callback still
        // runs in the same step.
        Http.Get(server.Address, _ => throw new InvalidOperationException("oops"));
        Http.Get(server.Address, Hear);
        Settle();
        Assert.Equal(["200 /"], _said);
        Assert.Contains("oops", Assert.Single(_stage.TakeFailures()));
    }
}
