using Catalogue;

namespace Game;

public sealed partial class IO
{
    /// <summary>Size in bytes from which text and JSON responses are parsed on another thread. Files always are.</summary>
    const int BackgroundParseSize = 50_000;

    /// <summary>Seconds without a response after which the player is told that the game is waiting for the server.</summary>
    internal const float Patience = 5;

    /// <param name="Fields">Sent as a form. If there are none, the request is a GET.</param>
    internal sealed record PendingRequest(string Url, Dictionary<string, string?>? Fields,
        Action<IOResponse>? Callback, IORequestOptions Options)
    {
        /// <summary>The current attempt.</summary>
        public Call? Attempt { get; set; }
    }

    /// <summary>Loads from a full address, or from a valid copy on this device.</summary>
    /// <param name="callback">See <see cref="Api"/>.</param>
    public static void Request(
        string url, Dictionary<string, string?>? requestParams, Action<IOResponse>? callback, IORequestOptions? options = null)
    {
        options ??= new();
        options.originalRequestParams ??= requestParams is { Count: > 0 } ? new Dictionary<string, string?>(requestParams) : null;
        Main.instance?.Run(instance.Send(new(url, requestParams, callback, options)));
    }

    /// <summary>Makes one attempt and handles its result.</summary>
    IEnumerator<Wait> Send(PendingRequest request)
    {
        var (clock, http) = (App.Current.Clock, App.Current.Http);
        double start = clock.RealTime;
        IOResponse response;
        if (request.Options.ApiPath is not null) _underWay.Add(request);
        var notice = request.Options is { ApiPath: not null, showErr: 1 }
            ? Main.instance?.After(Patience, static () => IORequestRetryWindowCtrl.instance?.ShowDelay()) : null;
        while (true)
        {
            var copy = UpdateManager.instance.FindCopy(request.Url, request.Options);
            var call = copy is not null ? http.Get(copy.Address)
                : request.Fields is { Count: > 0 } ? http.Post(request.Url, request.Fields)
                : http.Get(request.Url);
            request.Attempt = call;
            yield return call;
            response = new() { orgOptions = request.Options };
            var reading = Read(call.Answer!, copy, request.Url, response);
            if (!reading.IsCompleted) yield return Wait.For(reading);
            if (reading.IsFaulted) response.error = "io_unreadable";
            if (copy is null || response.error is null) break;
            UpdateManager.instance.InvalidateCopy(copy); // the copy is damaged: try the next source
        }
        _underWay.Remove(request);
        notice?.Stop();
        response.timeLapsed = clock.RealTime - start;
        if (request.Options.ApiPath is not null && response.json?[CallFailure.Code]?.Text == CallFailure.Busy)
        {
            request.Options.autoReconnectCount = 0;
            response.error = "dblock";
        }
        if (request.Options.ApiPath is not null && response.json?[CallFailure.Code]?.Text == CallFailure.Disk)
            response.error = CallFailure.Disk;
        if (response.error is not null)
        {
            HandleResponseError(request, response);
            yield break;
        }
        response.success = true;
        IORequestRetryWindowCtrl.instance?.HideIfShown(response);
        request.Callback?.Invoke(response);
    }

    static Task Read(Answer answer, LocalCopy? copy, string url, IOResponse response)
    {
        string? key = Launch.instance.BundleKey;
        response.error = answer.Error is { } error ? "io_http_" + error : answer.Status != 200 ? $"io_http_status_{answer.Status}" : null;
        if (response.error is not null) return Task.CompletedTask;
        if (response.orgOptions.type is IORequestOptions.Type.JSON or IORequestOptions.Type.Text
            && answer.Body.Length < BackgroundParseSize)
        {
            Fill();
            return Task.CompletedTask;
        }
        return Task.Run(Fill);

        void Fill()
        {
            if (copy?.HasValidChecksum(answer.Body) == false) response.error = "io_damaged";
            else response.Read(answer, url, key);
        }
    }
}
