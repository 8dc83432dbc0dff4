/*
 * Accepts real connections on the local machine and lets a function of the test answer them.
 * Accept waits for clients until the server is disposed and starts Serve for each one, which reads
 * the request and passes header, body and stream to _serve. The two public constructors wrap the
 * test's function for this: one returns a complete HTTP response, the other talks over a WebSocket
 * after the handshake.
 */
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using Basics;

namespace Engine.Tests;

/// <summary>A server for a real connection, whose behaviour is defined by the test.</summary>
sealed class TestHttpServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port, so that tests can run side by side. Address
    /// reports the chosen one.
    /// </summary>
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    readonly Func<string, string, Stream, Task> _serve;

    TestHttpServer(Func<string, string, Stream, Task> serve)
    {
        _serve = serve;
        _listener.Start();
        // Not awaited, because it runs until the listener is disposed.
        _ = Accept();
    }

    /// <param name="answer">Receives path and body of a request, and returns the whole response, including the header.</param>
    public TestHttpServer(Func<string, string, Task<byte[]>> answer)
        : this(async (head, body, stream) => await stream.WriteAsync(await answer(head.Split(' ')[1], body))) { }

    /// <param name="talk">Called for each socket that is opened. The connection ends when the task is finished.</param>
    public TestHttpServer(Func<SocketConnection, Task> talk) : this(async (head, _, stream) =>
    {
        Assert.StartsWith("GET /socket.io/?EIO=4&transport=websocket ", head);
        string key = Field(head, "Sec-WebSocket-Key")!;
#pragma warning disable CA5350 // the protocol requires this hash, and does not use it for protection
        // The client accepts the connection only if this value matches the key it has sent.
        string proof = Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11")));
#pragma warning restore CA5350
        await stream.WriteAsync(Encoding.ASCII.GetBytes(
            $"HTTP/1.1 101 Switching Protocols\r\nConnection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Accept: {proof}\r\n\r\n"));
        using var socket = WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true });
        var line = new SocketConnection(socket);
        // Sends in the background while the test's function is running, so the function can send
        // without waiting.
        var sending = line.SendAll(CancellationToken.None);
        await talk(line);
        line.Close();
        // Messages that are still waiting have to go out before the socket is disposed.
        await sending;
    }) { }

    /// <summary>Creates a server that sends single bytes for as long as the client listens.</summary>
    public static TestHttpServer Trickling() => new(async (_, _, stream) =>
    {
        // Promises 100000 bytes. At one byte every 5 milliseconds, they would take more than eight
        // minutes, so the client has to give up first.
        await stream.WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 100000\r\n\r\n"u8.ToArray());
        while (true)
        {
            await stream.WriteAsync(new byte[1]);
            await Task.Delay(5);
        }
    });

    public string Address => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}";

    /// <summary>
    /// Additional header lines must each end with a line break, because the blank line that ends
    /// the header follows directly.
    /// </summary>
    public static byte[] Ok(byte[] body, string head = "") =>
        [.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {body.Length}\r\nConnection: close\r\n{head}\r\n"), .. body];

    public static byte[] Ok(string body) => Ok(Encoding.UTF8.GetBytes(body));

    public void Dispose() => _listener.Dispose();

    static string? Field(string head, string name) =>
        head.Split("\r\n").FirstOrDefault(line => line.StartsWith(name + ": ", StringComparison.OrdinalIgnoreCase))?[(name.Length + 2)..];

    async Task Accept()
    {
        while (true)
        {
            TcpClient client;
            // Disposing the listener interrupts the waiting call, which ends the loop.
            try { client = await _listener.AcceptTcpClientAsync(); }
            catch (Exception error) when (error is SocketException or ObjectDisposedException) { return; }
            // Not awaited, so that a slow connection does not hold up the next one.
            _ = Serve(client);
        }
    }

    async Task Serve(TcpClient client)
    {
        using var owned = client;
        var stream = client.GetStream();
        string head = "";
        // Reads byte by byte, so that nothing beyond the blank line is taken from the stream. What
        // follows belongs to the body or the WebSocket.
        byte[] one = new byte[1];
        while (!head.EndsWith("\r\n\r\n", StringComparison.Ordinal) && await stream.ReadAsync(one) > 0) head += (char)one[0];
        // Without a stated length, the body is empty.
        byte[] body = new byte[int.Parse(Field(head, "Content-Length") ?? "0")];
        await stream.ReadExactlyAsync(body);
        try { await _serve(head, Encoding.UTF8.GetString(body), stream); }
        catch (Exception error) when (error is IOException or WebSocketException or OperationCanceledException) { } // disconnected
    }
}
