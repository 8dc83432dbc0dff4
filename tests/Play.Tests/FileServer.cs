using System.Net;
using System.Text;

namespace Play.Tests;

/// <summary>Web server with the files of a test, for example newer versions than those of the game's own server.</summary>
sealed class FileServer : IDisposable
{
    readonly HttpListener _listener = new();

    public FileServer()
    {
        Address = LocalHttp.Start(_listener);
        _ = Serve();
    }

    public string Address { get; }

    /// <summary>Files by path. Other paths return 404.</summary>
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
        catch (Exception error) when (error is HttpListenerException or ObjectDisposedException) { } // the test has ended
    }
}
