/*
 * Listens on a loopback port and serves one request per connection: Accept hands each client to
 * Serve, which reads head and body, awaits the prepared bytes, writes them unchanged and closes
 * the connection. A test can therefore send broken or incomplete replies.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine.Tests;

/// <summary>Answers each request with what the test has prepared for its path, as raw bytes on a real connection.</summary>
sealed class LittleServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port, so Address is only right once the constructor has
    /// started the listener.
    /// </summary>
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    readonly Func<string, string, Task<byte[]>> _answer;

    /// <param name="answer">From path and body to everything that goes back, head included.</param>
    public LittleServer(Func<string, string, Task<byte[]>> answer)
    {
        _answer = answer;
        _listener.Start();
        _ = Accept();
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}";

    /// <summary>
    /// Each line passed as head must end with \r\n, because only the blank line that ends the head
    /// follows it.
    /// </summary>
    public static byte[] Ok(byte[] body, string head = "") =>
        [.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {body.Length}\r\nConnection: close\r\n{head}\r\n"), .. body];

    public static byte[] Ok(string body) => Ok(Encoding.UTF8.GetBytes(body));

    public void Dispose() => _listener.Dispose();

    async Task Accept()
    {
        while (true)
        {
            TcpClient client;
            // Disposing of the listener makes the pending accept throw, which ends the loop.
            try { client = await _listener.AcceptTcpClientAsync(); }
            catch (Exception error) when (error is SocketException or ObjectDisposedException) { return; }
            _ = Serve(client);
        }
    }

    async Task Serve(TcpClient client)
    {
        using var owned = client;
        var stream = client.GetStream();
        string head = "";
        // Reading single bytes stops exactly at the blank line, so no part of the body is lost.
        byte[] one = new byte[1];
        while (!head.EndsWith("\r\n\r\n", StringComparison.Ordinal) && await stream.ReadAsync(one) > 0) head += (char)one[0];
        var length = head.Split("\r\n").FirstOrDefault(line => line.StartsWith("Content-Length: ", StringComparison.OrdinalIgnoreCase));
        byte[] body = new byte[length is null ? 0 : int.Parse(length[16..])];
        await stream.ReadExactlyAsync(body);
        try { await stream.WriteAsync(await _answer(head.Split(' ')[1], Encoding.UTF8.GetString(body))); }
        catch (IOException) { } // the game has hung up
    }
}
