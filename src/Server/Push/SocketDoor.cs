/*
 * Upgrades HTTP requests to WebSockets and serves each one until the client leaves, falls silent
 * or the request is aborted. Open does the handshake and passes the socket to Serve, which greets
 * the client, pings it and reads its frames one by one. Hear turns events into changes of the
 * rooms or calls to the desk. The player is held in a local variable of Serve, replaced by what
 * Hear returns, so it belongs to one socket and stays empty until join_user succeeds.
 */
using System.Globalization;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Server;

/// <summary>Accepts sockets, and processes the messages of the clients.</summary>
sealed class SocketDoor(SavedGames games, Rooms rooms, TimeSpan pingEvery)
{
    public const string Path = "/socket.io/";
    public const string Query = "?EIO=4&transport=websocket";

    /// <summary>Constant of the WebSocket protocol, which is hashed together with the client's key in the handshake.</summary>
    const string HandshakeMark = "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";

    /// <summary>Time limit for the answer to a ping.</summary>
    readonly TimeSpan _pongWithin = pingEvery * 0.8;

    int _opened;

    public async Task Open(HttpContext context)
    {
        string key = context.Request.Headers.SecWebSocketKey.ToString();
        // Has to come before the handshake headers: requests that cannot be upgraded or have no
        // key get status 400 and no socket.
        if (context.Features.Get<IHttpUpgradeFeature>() is not { IsUpgradableRequest: true } upgrade || key == "")
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        // UpgradeAsync sends the response headers, so this one and the next must be set before it.
        context.Response.Headers.Upgrade = "websocket";
#pragma warning disable CA5350 // required by the protocol, and not used for security
        context.Response.Headers.SecWebSocketAccept = Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + HandshakeMark)));
#pragma warning restore CA5350
        await using var stream = await upgrade.UpgradeAsync();
        using var socket = WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true });
        await Serve(new SocketConnection(socket), context.RequestAborted);
    }

    async Task Serve(SocketConnection line, CancellationToken end)
    {
        string id = Interlocked.Increment(ref _opened).ToString(CultureInfo.InvariantCulture);
        // Not awaited yet, so that frames can go out while the loop below waits for incoming ones.
        var sending = line.SendAll(end);
        using Timer ping = new(_ => line.Send(SocketPacket.Ping), null, pingEvery, pingEvery);
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(end);
        // Each frame restarts this limit, even one that cannot be parsed. With pings every 25 s,
        // 20 s remain for the answer, so 45 s of silence cancel Receive and end the loop.
        silence.CancelAfter(pingEvery + _pongWithin);
        string user = "";
        try
        {
            line.Send(new SocketPacket(SocketPacket.Open, "", Hello(id)).ToString());
            while (await line.Receive(silence.Token) is { } frame)
            {
                silence.CancelAfter(pingEvery + _pongWithin);
                if (SocketPacket.Parse(frame) is not { } packet) continue;
                if (packet.Kind == SocketPacket.Connect)
                    line.Send(new SocketPacket(SocketPacket.Connect, "", new Json { ["sid"] = id }).ToString());
                else if (packet.Kind == SocketPacket.Event) user = Hear(await games.Desk, line, user, packet.Name, packet.Data ?? new());
                else if (packet.Kind is SocketPacket.Close or SocketPacket.Disconnect) break;
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException) { } // client disconnected
        finally
        {
            // Leaving the rooms first keeps Rooms.Send from passing frames to a closed line.
            rooms.LeaveAll(line);
            line.Close();
        }
        // Open disposes of the socket once Serve returns, so the sending task has to end before
        // that.
        try { await sending; }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException) { }
    }

    /// <summary>Processes a message from a client.</summary>
    /// <param name="user">Player who uses the socket; empty if not known yet.</param>
    /// <returns>Player who uses the socket after this message.</returns>
    string Hear(CallProcessor desk, SocketConnection line, string user, string name, Json data)
    {
        switch (name)
        {
            case "join_user" when desk.FindUser(Util.GetStr(data, ["us"]) ?? "") is { } known:
                rooms.Join(line, Rooms.OfUser(known));
                return known;
            case "leave_user":
                rooms.LeaveAll(line);
                return "";
            case "join_room" when data.Text is { } room && desk.MayJoin(room, user): rooms.Join(line, room); break;
            // The private room cannot be left this way, or Rooms would count the player as offline
            // while this socket still acts for them.
            case "leave_room" when data.Text is { } room && room != Rooms.OfUser(user): rooms.Leave(line, room); break;
            // The parameters are JSON text inside the JSON data, hence the second parsing.
            case "python_emit" when Json.Parse(data["params"]?.Text ?? "") is { } fields:
                desk.ProcessSocketCall(data["path"]?.Text ?? "", fields.Keys.ToDictionary(static key => key, key => fields[key]?.Text));
                break;
        }
        return user;
    }

    Json Hello(string id) => new()
    {
        ["sid"] = id,
        ["upgrades"] = Json.List(),
        ["pingInterval"] = (long)pingEvery.TotalMilliseconds,
        ["pingTimeout"] = (long)_pongWithin.TotalMilliseconds,
        ["maxPayload"] = 64 * 1024,
    };
}
