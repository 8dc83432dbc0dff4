/*
 * Sends one HTTP request and turns the outcome into an IOResponse. Request runs as a routine: it
 * starts Fetch on a worker thread, waits for it, and then continues as a routine, so the callback
 * does not run on the worker. Fetch returns the failures it expects as error names, and Read can
 * add an error after looking at the body. Any error goes to IO's HandleResponseError instead of
 * the callback.
 */
using System.Globalization;
using Catalogue;

namespace Doors.Calls;

/// <summary>
/// Alternative way to call the server, for platforms on which the game's own client is blocked. It makes
/// a single attempt; failures are handled like those of all other calls. No platform needs it yet.
/// </summary>
public static class IO2
{
    /// <summary>
    /// The client itself has no time limit because Fetch cancels after ten seconds. Redirects are
    /// not followed, so a 302 ends as "io2_http_status_302".
    /// </summary>
    static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        ConnectTimeout = TimeSpan.FromSeconds(5),
        Proxy = new LoopbackBypassProxy(),
        UseCookies = false,
    }) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Sends a request. Run it as a routine on the game's root.</summary>
    public static IEnumerator<Wait> Request(
        string url, Dictionary<string, string?>? requestParams, Action<IOResponse>? callback, IORequestOptions options)
    {
        // Copies the fields only if the options hold no copy yet, so a repeated call with the same
        // options keeps the first one. Empty fields count as none.
        options.originalRequestParams ??= requestParams is { Count: > 0 } ? new Dictionary<string, string?>(requestParams) : null;
        var clock = App.Current.Clock;
        double start = clock.RealTime;
        var fetching = Task.Run(() => Fetch(AddFetchCountToUrl(url, options), requestParams));
        yield return Wait.For(fetching);
        IOResponse response = new() { orgOptions = options, timeLapsed = clock.RealTime - start };
        yield return Wait.Frame;
        (response.error, byte[] body) = fetching.GetAwaiter().GetResult();
        if (response.error is null) Read(response, new(200, null, body), url);
        if (response.error is not null)
        {
            // Passes on the address without the _fetch parameter; otherwise a repeated call would
            // append a second one.
            IO.instance.HandleResponseError(new(url, requestParams, callback, options), response);
            yield break;
        }
        response.success = true;
        callback?.Invoke(response);
        IORequestRetryWindowCtrl.instance?.HideIfShown(response);
    }

    /// <summary>Gives each attempt a different address, so that no cache on the way answers it.</summary>
    public static string AddFetchCountToUrl(string url, IORequestOptions options) =>
        string.Create(CultureInfo.InvariantCulture, $"{url}{(url.Contains('?') ? '&' : '?')}_fetch={options.autoReconnectCount}");

    static void Read(IOResponse response, Answer answer, string url)
    {
        // For other types, status 200 is enough for success and the body is not examined.
        if (response.orgOptions.type is not (IORequestOptions.Type.JSON or IORequestOptions.Type.Texture)) return;
        response.Read(answer, url, bundleKey: null);
        if (response.error is not null) response.error = "io2_json_parsing_error";
        // A busy server can answer with status 200. Setting an error here makes Request treat that
        // answer as a failure, with the reconnect count back at 0.
        if (response.orgOptions.ApiPath is null || response.json?[CallFailure.Code]?.Text != CallFailure.Busy) return;
        response.orgOptions.autoReconnectCount = 0;
        response.error = "dblock";
    }

    static async Task<(string? Error, byte[] Body)> Fetch(string url, Dictionary<string, string?>? fields)
    {
        using CancellationTokenSource end = new(TimeSpan.FromSeconds(10));
        try
        {
            using HttpRequestMessage request = new(fields is { Count: > 0 } ? HttpMethod.Post : HttpMethod.Get, url);
            if (fields is { Count: > 0 }) request.Content = new FormUrlEncodedContent(fields!);
            request.Headers.CacheControl = new() { NoCache = true, NoStore = true };
            using var answer = await Client.SendAsync(request, end.Token);
            int status = (int)answer.StatusCode;
            return status == 200 ? (null, await answer.Content.ReadAsByteArrayAsync(end.Token)) : ($"io2_http_status_{status}", []);
        }
        catch (OperationCanceledException)
        {
            // Both time limits arrive as a cancellation. If the token has fired, the ten seconds
            // for the whole exchange are over; otherwise connecting took longer than five.
            return (end.IsCancellationRequested ? "io2_http_TimedOut" : "io2_http_ConnectionTimedOut", []);
        }
        catch (Exception error) when (error is HttpRequestException or IOException or InvalidOperationException or UriFormatException)
        {
            return ("io2_http_Error", []);
        }
    }
}
