/*
 * Runs a Socket against a scripted server on the same machine and compares the events it raises
 * with an expected list. Open subscribes to the events, which are written as lines of text to
 * _said, and Hear steps the game until enough lines have arrived. Each test scripts the server's
 * side as a function that gets one connection, so counters outside that function tell first
 * connections from retries. The last test repeats the main cases with a Socket.IO server in a
 * process of its own.
 */
using Basics;

namespace Engine.Tests;

public sealed class SocketTests : IDisposable
{
    /// <summary>Time limit that is also sufficient for machines that are busy with other work.</summary>
    static readonly TimeSpan Long = TimeSpan.FromSeconds(20);

    readonly TestGame _stage = new();
    readonly List<string> _said = [];

    public void Dispose() => _stage.Dispose();

    /// <summary>Runs the game until it has received this number of messages.</summary>
    void Hear(int count)
    {
        // The result is ignored: after a timeout, the assertion that follows fails and shows what
        // was received until then.
        SpinWait.SpinUntil(() =>
        {
            _stage.App.Step(TestGame.Frame);
            return _said.Count >= count;
        }, Long);
    }

    Socket Open(string address)
    {
        // A retry starts without a pause, and the generous limit keeps a slow machine from being
        // mistaken for a server that does not answer.
        var socket = new Socket(address) { RetryAfter = TimeSpan.Zero, ConnectLimit = Long };
        socket.Connected += () => _said.Add("connect");
        socket.ReconnectFailed += () => _said.Add("reconnect_failed");
        socket.Error += why => _said.Add("error " + why);
        socket.Received += (name, text) => _said.Add($"{name} {text}");
        // Comes after the subscriptions, so that no event can be missed.
        socket.Connect();
        return socket;
    }

    [Fact]
    public void Messages_are_sent_and_received_and_pings_are_answered()
    {
        using var server = new TestHttpServer(async line =>
        {
            // Frames start with their type: 0 opens the connection, 40 joins, 2 is a ping, 3 its
            // answer, and 42 carries an event.
            line.Send("0{\"sid\":\"a\",\"pingInterval\":25000,\"pingTimeout\":20000}");
            // The frame is added to the transcript after the body has run, so the answer to "last"
            // has to append the current frame itself.
            for (string sent = ""; await line.Receive(default) is { } frame; sent += frame + " ")
            {
                if (frame == "40")
                {
                    line.Send("40{\"sid\":\"b\"}");
                    line.Send("2");
                }
                // The event is sent in response to the answered ping, so receiving it proves that
                // the answer arrived.
                if (frame == "3") line.Send("42[\"feed_update\",{\"to\":\"7\",\"nfo\":[\"ä\"]}]");
                if (frame.Contains("last")) line.Send(new SocketPacket(SocketPacket.Event, "heard", sent + frame).ToString());
            }
        });
        using var socket = Open(server.Address);
        // The connection is not open yet. The transcript below must not contain this message.
        socket.Send("too early", "dropped");
        Hear(2);
        Assert.Equal(["connect", "feed_update {\"to\":\"7\",\"nfo\":[\"ä\"]}"], _said);
        Assert.True(socket.IsOpen);
        socket.Send("join_user", new Json { ["us"] = "1:t" });
        socket.Send("last", "a \"room\"");
        Hear(3);
        // The transcript shows the join, the answered ping and both messages in the order of
        // sending. Json escapes the quotes in it as the server did.
        Assert.Equal("heard " + new Json("40 3 42[\"join_user\",{\"us\":\"1:t\"}] 42[\"last\",\"a \\\"room\\\"\"]"), _said[2]);
    }

    [Fact]
    public void A_lost_connection_is_retried_once()
    {
        int opened = 0;
        using var server = new TestHttpServer(async line =>
        {
            // Connections 1 and 2 join and are then lost, connection 3 fails before joining. The
            // second loss is retried as well, so a successful connection renews the single retry.
            if (++opened > 2) return; // closes the connection before the client has joined
            line.Send("0{}");
            await line.Receive(default);
            line.Send("40");
        });
        using var socket = Open(server.Address);
        Hear(6);
        Assert.Equal(["connect", "error connection lost", "connect",
            "error connection lost", "error connection lost", "reconnect_failed"], _said);
        Assert.False(socket.IsOpen);
        // Must be reset before connecting, or the server would close this connection immediately
        // too. Giving up is not final: Connect starts again.
        opened = 0;
        socket.Connect();
        Hear(7);
        Assert.Equal("connect", _said[6]);
    }

    [Theory]
    [InlineData("44{\"message\":\"who are you?\"}", "who are you?")]
    [InlineData("41", "closed by the server")]
    [InlineData("", "timed out")]
    public void A_rejected_connection_is_retried_once_and_then_given_up(string frame, string reason)
    {
        using var server = new TestHttpServer(async line =>
        {
            line.Send("0{}");
            await line.Receive(default);
            // After the empty frame, the client waits for an answer to its join until the limit of
            // 30 milliseconds has passed.
            line.Send(frame);
            // Keeps the connection open until the client leaves, so that the reported reason comes
            // from the frame and not from a lost connection.
            await line.Receive(default);
        });
        using var socket = new Socket(server.Address)
        {
            RetryAfter = TimeSpan.Zero, ConnectLimit = frame == "" ? TimeSpan.FromMilliseconds(30) : Long
        };
        socket.Error += _said.Add;
        socket.ReconnectFailed += () => _said.Add("given up");
        socket.Connect();
        Hear(3);
        Assert.Equal([reason, reason, "given up"], _said);
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/", "cannot connect")]
    [InlineData("http://", "bad address")]
    public void An_unreachable_server_is_reported_like_any_other_failure(string address, string reason)
    {
        using var socket = Open(address);
        // Three messages: the failed first attempt, the failed retry, and giving up.
        Hear(3);
        Assert.Equal(["error " + reason, "error " + reason, "reconnect_failed"], _said);
    }

    [Fact]
    public async Task A_closed_socket_sends_pending_messages_and_raises_no_more_events()
    {
        int opened = 0;
        var heard = new TaskCompletionSource<string?>();
        using var server = new TestHttpServer(async line =>
        {
            opened++;
            line.Send("0{}");
            await line.Receive(default);
            line.Send("40");
            line.Send("42[\"first\"]");
            heard.SetResult(await line.Receive(default));
        });
        var socket = Open(server.Address);
        Hear(2);
        Assert.Equal(["connect", "first "], _said);
        socket.Send("leave_user", "me");
        // Closes right after sending, while the message may still be waiting. The server must
        // receive it nevertheless.
        socket.Close();
        Assert.Equal("42[\"leave_user\",\"me\"]", await heard.Task.WaitAsync(Long));
        // Seven more frames, in which a retry or a late event would show up.
        _stage.Play(0.1f);
        Assert.Equal((1, 2), (opened, _said.Count));
    }

    [FactWithSocketIo]
    public void The_socket_works_with_a_real_socket_io_server()
    {
        using var server = SocketIo.Start("""
            const http = require("http").createServer();
            const io = new (require("socket.io").Server)(http, { pingInterval: 20, pingTimeout: 5000 });
            io.on("connection", socket => {
              socket.conn.on("packet", packet => { if (packet.type === "pong" && !socket.ponged) { socket.ponged = true; socket.emit("pong_heard"); } });
              socket.onAny((name, value) => socket.emit("echo", { name, value }));
              socket.on("join_room", room => { socket.join(room); io.to(room).emit("room_update", room); });
              socket.on("throw_me_out", () => socket.disconnect(true));
            });
            process.stdin.resume().on("end", () => process.exit()); // never outlives the test
            http.listen(0, "127.0.0.1", () => console.log(http.address().port));
            """);
        // The script prints its port once it is listening, so reading this line also waits until
        // the server is ready.
        using var socket = Open("http://127.0.0.1:" + server.StandardOutput.ReadLine());
        Hear(2);
        Assert.Equal(["connect", "pong_heard "], _said);
        socket.Send("join_user", new Json { ["us"] = "ä\n" });
        Hear(3);
        socket.Send("join_room", "chat:7");
        Hear(5);
        // The server calls its onAny listener before the listener for the name, so the echo comes
        // before the update of the room.
        Assert.Equal(["echo {\"name\":\"join_user\",\"value\":{\"us\":\"ä\\n\"}}",
            "echo {\"name\":\"join_room\",\"value\":\"chat:7\"}", "room_update \"chat:7\""], _said[2..]);
        _said.Clear();
        socket.Send("throw_me_out", new());
        Hear(4);
        // The first two messages belong to the end of the old connection. The other two show that
        // the retry joined again and answered a ping.
        Assert.Equal(["connect", "pong_heard "], _said[2..]);
        server.Kill();
        // Three more messages than before: the lost connection, the failed retry, and giving up.
        Hear(7);
        Assert.Equal("reconnect_failed", _said[^1]);
    }
}
