using System.Net.WebSockets;
using Basics;

namespace Engine;

/// <summary>
/// Named messages to and from a server that speaks socket.io. When the connection cannot be made or is lost, it is tried once
/// more; after that it is up to the game. Everything is told within a step of the game, in the order in which it happened.
/// </summary>
/// <param name="address">A full address. Without a path it is the usual one, /socket.io/.</param>
public sealed class Socket(string address) : IDisposable
{
    const int Retries = 1;
    const int LongestFrame = 4 << 20;
    const string TimedOut = "timed out";

    readonly Inbox _inbox = App.Current.Inbox;
    CancellationTokenSource? _end; // of the present connection, its retries included
    SocketLine? _line;

    /// <summary>Again after each loss that a retry could mend.</summary>
    public Signal Connected;

    /// <summary>The connection is given up. Nothing more happens until the next <see cref="Connect"/>.</summary>
    public Signal ReconnectFailed;

    /// <summary>Why a connection could not be made or has ended.</summary>
    public Signal<string> Error;

    /// <summary>Whatever the server sends: a name, and the JSON text that came with it.</summary>
    public Signal<string, string> Received;

    public bool IsOpen => _line is not null;

    /// <summary>For the whole way to an open connection.</summary>
    public TimeSpan ConnectLimit { get; set; } = TimeSpan.FromSeconds(3);

    public TimeSpan RetryAfter { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>Does nothing while it is connected or trying to be.</summary>
    public void Connect()
    {
        if (_end is not null) return;
        _end = CancellationTokenSource.CreateLinkedTokenSource(_inbox.End);
        var end = _end;
        Task.Run(() => Run(end));
    }

    /// <summary>Dropped while there is no open connection.</summary>
    /// <param name="value">A text or any other JSON value.</param>
    public void Send(string name, Json value) => _line?.Send(new SocketPacket(SocketPacket.Event, name, value).ToString());

    /// <summary>What was sent before still goes out. From here on nothing is told any more.</summary>
    public void Close()
    {
        _end?.Cancel();
        (_end, _line) = (null, null);
    }

    public void Dispose() => Close();

    async Task Run(CancellationTokenSource end)
    {
        using var ended = CancellationTokenSource.CreateLinkedTokenSource(end.Token, _inbox.End);
        for (int failures = 0; failures <= Retries; failures++)
        {
            string reason;
            bool opened = false;
            try
            {
                if (failures > 0) await Task.Delay(RetryAfter, ended.Token);
                reason = await Converse(end, () => opened = true, ended.Token);
            }
            catch (Exception error)
            {
                if (ended.IsCancellationRequested) return;
                reason = Faults.Tell(error);
            }
            if (opened) failures = 0;
            Tell(end, () =>
            {
                _line = null;
                Error.Raise(reason);
            });
        }
        Tell(end, () =>
        {
            _end = null;
            ReconnectFailed.Raise();
        });
    }

    /// <summary>One connection from its beginning to its end, and why it ended.</summary>
    async Task<string> Converse(CancellationTokenSource end, Action opened, CancellationToken ended)
    {
        SocketLine? line = null;
        using var limit = new CancellationTokenSource(ConnectLimit);
        using var ending = ended.Register(() =>
        {
            limit.CancelAfter(line is null ? TimeSpan.Zero : ConnectLimit);
            line?.Close(); // once what waits in it has gone out
        });
        using var socket = new ClientWebSocket();
        socket.Options.Proxy = new DirectToOurselves();
        await socket.ConnectAsync(Door(address), limit.Token);
        line = new SocketLine(socket, LongestFrame);
        var sending = line.SendAll(limit.Token);
        var silence = TimeSpan.Zero; // known once the server has told how often it pings
        try
        {
            while (await line.Receive(limit.Token) is { } frame)
            {
                if (SocketPacket.Parse(frame) is not { } packet) continue;
                switch (packet.Kind)
                {
                    case SocketPacket.Open:
                        long pings = Util.GetLong(packet.Data, ["pingInterval"], 25_000)
                            + Util.GetLong(packet.Data, ["pingTimeout"], 20_000);
                        silence = TimeSpan.FromMilliseconds(Math.Clamp(pings, 1, 600_000));
                        line.Send(SocketPacket.Connect);
                        continue; // the limit goes on until the server has let us in
                    case SocketPacket.Connect:
                        opened();
                        Tell(end, () =>
                        {
                            _line = line;
                            Connected.Raise();
                        });
                        break;
                    case SocketPacket.Ping: line.Send(SocketPacket.Pong); break;
                    case SocketPacket.Event: Tell(end, () => Received.Raise(packet.Name, packet.Data?.ToString() ?? "")); break;
                    case SocketPacket.Refused: return Util.GetStr(packet.Data, ["message"], "refused")!;
                    case SocketPacket.Disconnect or SocketPacket.Close: return "closed by the server";
                }
                if (silence > TimeSpan.Zero) limit.CancelAfter(silence);
            }
            return limit.IsCancellationRequested ? TimedOut : "connection lost";
        }
        catch (WebSocketException) when (limit.IsCancellationRequested)
        {
            return TimedOut; // whoever notices it first closes the connection for the other
        }
        finally
        {
            line.Close();
            try { await sending; } catch (Exception) { } // it has failed for the same reason
        }
    }

    /// <summary>A connection that was closed meanwhile has nothing more to tell.</summary>
    void Tell(CancellationTokenSource end, Action action) => _inbox.Post(() => { if (_end == end) action(); });

    static Uri Door(string address)
    {
        var door = new UriBuilder(address);
        door.Scheme = door.Scheme is "https" or "wss" ? "wss" : "ws";
        if (door.Path is "" or "/") door.Path = "/socket.io/";
        if (!door.Query.Contains("EIO=", StringComparison.Ordinal))
            door.Query += (door.Query == "" ? "?" : "&") + "EIO=4&transport=websocket";
        return door.Uri;
    }
}
