using System.Net;
using System.Text;

namespace Play.Tests;

/// <summary>Hands out files as the server of a larger game would, with newer versions than ours knows.</summary>
sealed class Depot : IDisposable
{
    readonly HttpListener _listener = new();

    public Depot()
    {
        using (var door = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0))
        {
            door.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)door.LocalEndpoint).Port}";
        }
        _listener.Prefixes.Add(Address + "/");
        _listener.Start();
        _ = Serve();
    }

    public string Address { get; }

    /// <summary>By path; what is not here is not found.</summary>
    public System.Collections.Concurrent.ConcurrentDictionary<string, string> Files { get; } = [];

    public void Dispose() => _listener.Close();

    async Task Serve()
    {
        try
        {
            while (true)
            {
                var call = await _listener.GetContextAsync();
                if (Files.TryGetValue(call.Request.Url!.AbsolutePath, out string? text))
                    call.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: true);
                else
                {
                    call.Response.StatusCode = 404;
                    call.Response.Close();
                }
            }
        }
        catch (Exception error) when (error is HttpListenerException or ObjectDisposedException) { } // the test is over
    }
}
