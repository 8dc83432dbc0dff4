using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Basics;

/// <summary>One open socket. Anybody may send at any time; the frames go out in that order.</summary>
public sealed class SocketLine(WebSocket socket, int longestFrame = 64 * 1024)
{
    /// <summary>A game that does not read this many frames has hung.</summary>
    const int MostWaiting = 1000;

    readonly Channel<string> _waiting = Channel.CreateBounded<string>(MostWaiting);

    public void Send(string frame)
    {
        if (!_waiting.Writer.TryWrite(frame)) Close();
    }

    public void Close() => _waiting.Writer.TryComplete();

    /// <summary>Sends whatever is waiting, until the line is closed.</summary>
    public async Task SendAll(CancellationToken end)
    {
        await foreach (string frame in _waiting.Reader.ReadAllAsync(end))
            await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, endOfMessage: true, end);
        if (socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, end);
    }

    /// <summary>The next frame; null when the other side has closed, or sends what no game sends.</summary>
    public async Task<string?> Receive(CancellationToken end)
    {
        byte[] frame = new byte[1024];
        for (int length = 0; ;)
        {
            if (length == frame.Length) Array.Resize(ref frame, length * 2);
            var part = await socket.ReceiveAsync(frame.AsMemory(length), end);
            length += part.Count;
            if (part.MessageType != WebSocketMessageType.Text || length > longestFrame) return null;
            if (part.EndOfMessage) return Encoding.UTF8.GetString(frame, 0, length);
        }
    }
}
