using System.Net.Http.Headers;
using Catalogue;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Server;

/// <summary>
/// Receives all HTTP requests: calls, downloads and sockets. It does not use the
/// usual ASP.NET host, which takes longer to start than the rest of the server.
/// </summary>
sealed class Front(SavedGames games, ContentDelivery content, SocketDoor sockets, BrowserSignIns browsers, Action<string> tell)
    : IHttpApplication<HttpContext>
{
    const string CallPath = "/api/";

    /// <summary>Maximum size of a call in bytes. The largest calls contain a batch of fight events, or the picture of a layout.</summary>
    const int LargestCall = 4 * 1024 * 1024;

    static readonly FormOptions Form = new() { BufferBody = false, KeyLengthLimit = 200,
        ValueCountLimit = 200, ValueLengthLimit = LargestCall };

    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public void DisposeContext(HttpContext context, Exception? exception) { }

    public async Task ProcessRequestAsync(HttpContext context)
    {
        string path = context.Request.Path.Value ?? "";
        try
        {
            if (HttpMethods.IsGet(context.Request.Method) && BrowserSignIns.KindOf(path) is { } kind) await browsers.Receive(context, kind);
            else if (path.StartsWith(CallPath, StringComparison.Ordinal)) await AnswerCall(context, path[CallPath.Length..]);
            else if (path == SocketDoor.Path) await sockets.Open(context);
            else await content.Send(context, path);
        }
        catch (OperationCanceledException) { } // the client has disconnected
        catch (Exception error)
        {
            tell($"{path} failed: {error}");
            if (!context.Response.HasStarted) context.Response.StatusCode = StatusCodes.Status500InternalServerError;
        }
    }

    async Task AnswerCall(HttpContext context, string path)
    {
        context.Response.ContentType = "application/json";
        await context.Response.WriteAsync(await ReadForm(context.Request) is { } form
            ? await games.Answer(path, form) : Refuse(context.Request), context.RequestAborted);
    }

    /// <summary>
    /// Returns null if the request is not a form, or if it is too large. Such calls
    /// are rejected with a reply, because clients repeat calls that receive none.
    /// </summary>
    static async Task<Dictionary<string, string?>?> ReadForm(HttpRequest request)
    {
        if (IsTooLarge(request) || !HttpMethods.IsPost(request.Method) || !IsForm(request.ContentType)) return null;
        try
        {
            var form = await new FormFeature(request, Form).ReadFormAsync(request.HttpContext.RequestAborted);
            return form.All(static field => field.Value.Count == 1)
                ? form.ToDictionary(static field => field.Key, static field => (string?)field.Value) : null;
        }
        catch (Exception error) when (error is InvalidDataException or BadHttpRequestException)
        {
            return null;
        }
    }

    /// <summary>Returns true for forms that cannot contain files. Clients never send files.</summary>
    static bool IsForm(string? type) =>
        MediaTypeHeaderValue.TryParse(type, out var read) && read.MediaType == "application/x-www-form-urlencoded";

    static string Refuse(HttpRequest request) => new Refusal(IsTooLarge(request) ? Refused.TooLarge : Refused.BadRequest).Reply.ToString();

    /// <summary>Requests without a length are also rejected. Clients never send them.</summary>
    static bool IsTooLarge(HttpRequest request) => request.ContentLength is null or > LargestCall;
}
