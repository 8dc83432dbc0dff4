using System.Net.WebSockets;
using Basics;

namespace Engine;

/// <summary>
/// Exchanges named messages with a socket.io server. A connection that fails or is lost is retried once; after that the game
/// has to call <see cref="Connect"/> again. All signals are raised during a frame of the game, in the order of the events.
/// </summary>
/// <param name="address">Full URL of the server. The default path is /socket.io/.</param>
public sealed class Socket(string address) : IDisposable
{
    const int Retries = 1;
    const int LongestFrame = 4 << 20; // maximum size of a received message in bytes
    const string TimedOut = "timed out";

    readonly Inbox _inbox = App.Current.Inbox;
    CancellationTokenSource? _end; // cancels the current connection, including its retries
    SocketConnection? _line;

    /// <summary>Raised after each successful connection, also after a reconnection.</summary>
    public Signal Connected;

    /// <summary>Raised when the retry has failed too. Nothing more happens until the next <see cref="Connect"/>.</summary>
    public Signal ReconnectFailed;

    /// <summary>Raised when a connection has failed or ended, with the reason.</summary>
    public Signal<string> Error;

    /// <summary>Raised for each message from the server, with its name and its JSON data.</summary>
    public Signal<string, string> Received;

    public bool IsOpen => _line is not null;

    /// <summary>Maximum time for opening a connection, including the handshake.</summary>
    public TimeSpan ConnectLimit { get; set; } = TimeSpan.FromSeconds(3);

    public TimeSpan RetryAfter { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>Opens the connection. Has no effect if it is already open or being opened.</summary>
    public void Connect()
    {
        if (_end is not null) return;
        _end = CancellationTokenSource.CreateLinkedTokenSource(_inbox.End);
        var end = _end;
        Task.Run(() => Run(end));
    }

    /// <summary>Sends a message. It is dropped if there is no open connection.</summary>
    /// <param name="value">A string or any other JSON value.</param>
    public void Send(string name, Json value) => _line?.Send(new SocketPacket(SocketPacket.Event, name, value).ToString());

    /// <summary>Closes the connection after all queued messages have been sent. No more signals are raised.</summary>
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
                reason = await RunConnection(end, () => opened = true, ended.Token);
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

    /// <summary>Runs a connection from its beginning to its end.</summary>
    /// <returns>The reason why it ended.</returns>
    async Task<string> RunConnection(CancellationTokenSource end, Action opened, CancellationToken ended)
    {
        SocketConnection? line = null;
        using var limit = new CancellationTokenSource(ConnectLimit);
        using var ending = ended.Register(() =>
        {
            limit.CancelAfter(line is null ? TimeSpan.Zero : ConnectLimit);
            line?.Close(); // after sending its queued messages
        });
        using var socket = new ClientWebSocket();
        socket.Options.Proxy = new LoopbackBypassProxy();
        await socket.ConnectAsync(EndpointOf(address), limit.Token);
        line = new SocketConnection(socket, LongestFrame);
        var sending = line.SendAll(limit.Token);
        var silence = TimeSpan.Zero; // known after the server has sent its ping interval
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
                        continue; // the connect timeout applies until the server accepts the connection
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
            return TimedOut; // the timeout of sending or receiving closes the socket for both
        }
        finally
        {
            line.Close();
            try { await sending; } catch (Exception) { } // fails for the same reason as receiving
        }
    }

    /// <summary>Runs an action in the next frame, unless the connection was closed or replaced in the meantime.</summary>
    void Tell(CancellationTokenSource end, Action action) => _inbox.Post(() => { if (_end == end) action(); });

    /// <summary>Returns the address to which the WebSocket connects.</summary>
    static Uri EndpointOf(string address)
    {
        var door = new UriBuilder(address);
        door.Scheme = door.Scheme is "https" or "wss" ? "wss" : "ws";
        if (door.Path is "" or "/") door.Path = "/socket.io/";
        if (!door.Query.Contains("EIO=", StringComparison.Ordinal))
            door.Query += (door.Query == "" ? "?" : "&") + "EIO=4&transport=websocket";
        return door.Uri;
    }
}
