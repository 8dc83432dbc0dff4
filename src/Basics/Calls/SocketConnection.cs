using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Basics;

/// <summary>An open WebSocket. Frames can be sent from any thread, and keep their order.</summary>
public sealed class SocketConnection(WebSocket socket, int longestFrame = 64 * 1024)
{
    /// <summary>
    /// Maximum number of unsent frames. If there are more, the other side has stopped reading, and the connection is closed.
    /// </summary>
    const int MaxQueuedFrames = 1000;

    readonly Channel<string> _waiting = Channel.CreateBounded<string>(MaxQueuedFrames);

    public void Send(string frame)
    {
        if (!_waiting.Writer.TryWrite(frame)) Close();
    }

    public void Close() => _waiting.Writer.TryComplete();

    /// <summary>Sends all waiting frames, until the connection is closed.</summary>
    public async Task SendAll(CancellationToken end)
    {
        await foreach (string frame in _waiting.Reader.ReadAllAsync(end))
            await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, endOfMessage: true, end);
        if (socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, end);
    }

    /// <summary>Returns the next frame, or null if the other side has closed the connection or sent an invalid frame.</summary>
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
