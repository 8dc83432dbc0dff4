using System.Net;

namespace Play.Tests;

/// <summary>A proxy between the game and its server that can lose requests and replies.</summary>
sealed class UnreliableLine : IDisposable
{
    readonly HttpListener _listener = new();
    readonly HttpClient _client = new();
    readonly TaskCompletionSource<string> _server = new();
    readonly ManualResetEventSlim _answers = new(initialState: true);

    public UnreliableLine()
    {
        Address = LocalHttp.Start(_listener);
        _ = Serve();
    }

    public string Address { get; }

    /// <summary>Called on any thread, before a request is forwarded. If it returns true, the request is lost.</summary>
    public Func<string, bool> LosesRequest { get; set; } = static _ => false;

    /// <summary>Called on any thread, after the server has replied. If it returns true, the reply is lost. Receives the address.</summary>
    public Func<string, bool> LosesReply { get; set; } = static _ => false;

    /// <summary>
    /// True to keep all replies until it is false again. The test also has to change <see cref="Home.WaitsForResponses"/>.
    /// </summary>
    public bool HoldsReplies
    {
        set
        {
            if (value) _answers.Reset();
            else _answers.Set();
        }
    }

    /// <summary>Sets the address of the server. Until then, all requests wait.</summary>
    public void ConnectTo(string server) => _server.SetResult(server);

    /// <summary>Starts the game of a month-old player, whose calls use this line, and plays until the hood is visible.</summary>
    public Home PlayToHood()
    {
        Home home = new(start: "month", server: Address);
        ConnectTo(home.ServerAddress);
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        return home;
    }

    public void Dispose()
    {
        _answers.Set();
        _listener.Close();
        _client.Dispose();
    }

    async Task Serve()
    {
        try
        {
            while (true) _ = Forward(await _listener.GetContextAsync());
        }
        catch (Exception error) when (error is HttpListenerException or ObjectDisposedException) { } // the test has ended
    }

    async Task Forward(HttpListenerContext context)
    {
        var (request, response) = (context.Request, context.Response);
        try
        {
            string address = request.RawUrl!;
            using HttpRequestMessage copy = new(new(request.HttpMethod), await _server.Task + address);
            if (request.HasEntityBody)
            {
                copy.Content = new StreamContent(request.InputStream);
                copy.Content.Headers.TryAddWithoutValidation("Content-Type", request.ContentType);
                copy.Content.Headers.ContentLength = request.ContentLength64; // the server rejects calls without a length
            }
            if (!LosesRequest(address))
            {
                using var reply = await _client.SendAsync(copy);
                byte[] body = await reply.Content.ReadAsByteArrayAsync();
                _answers.Wait();
                if (!LosesReply(address))
                {
                    response.StatusCode = (int)reply.StatusCode;
                    response.Close(body, willBlock: true);
                    return;
                }
            }
        }
        catch (Exception error) when (error is HttpRequestException or HttpListenerException or IOException or ObjectDisposedException)
        {
            // the server or the game is not running at the moment
        }
        response.Abort();
    }
}
