using System.Buffers;
using System.IO.Compression;
using Basics;

namespace Engine;

/// <summary>
/// Sends web requests, and reads "file://" addresses in the same way. Requests run in parallel.
/// Their callbacks run during a frame of the game, in the order in which the responses arrived.
/// </summary>
public sealed class Http : IDisposable
{
    readonly HttpClient _client = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false, // a redirected request would lose its form fields
        ConnectTimeout = TimeSpan.FromSeconds(10),
        PooledConnectionLifetime = TimeSpan.FromMinutes(10), // a host name can move to another server
        Proxy = new LoopbackBypassProxy(),
        UseCookies = false,
    }) { Timeout = Timeout.InfiniteTimeSpan };
    readonly Inbox _inbox;
    int _underWay;

    internal Http(Inbox inbox) => _inbox = inbox;

    /// <summary>Number of requests that have neither completed nor been cancelled.</summary>
    public int Count { get; internal set; }

    /// <summary>Maximum size of a response in bytes, both before and after decompression.</summary>
    public long Limit { get; set; } = 256 << 20;

    /// <summary>Maximum time without any data from the server, before and during the response.</summary>
    public TimeSpan IdleTimeout { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>Maximum duration of a whole request, even if data keeps arriving.</summary>
    public TimeSpan RequestTimeout { get; set; } = TimeSpan.FromMinutes(5);

    public Call Get(string address, Action<Answer>? then = null) => Send(address, null, then);

    /// <param name="form">Fields, sent like those of a web form. Null is sent as an empty value. Don't change them afterwards.</param>
    public Call Post(string address, IEnumerable<KeyValuePair<string, string?>> form, Action<Answer>? then = null) =>
        Send(address, form, then);

    /// <summary>
    /// Blocks until all responses have arrived. Their callbacks run in the next
    /// frame. For the end of a game, and for tests that step the game by hand.
    /// </summary>
    /// <param name="most">Timeout.</param>
    /// <returns>False on timeout.</returns>
    public bool AwaitAnswers(TimeSpan most) => SpinWait.SpinUntil(() => Volatile.Read(ref _underWay) == 0, most);

    public void Dispose() => _client.Dispose();

    Call Send(string address, IEnumerable<KeyValuePair<string, string?>>? form, Action<Answer>? then)
    {
        var stop = new CancellationTokenSource();
        var call = new Call(this, then, stop.Cancel);
        Count++;
        Interlocked.Increment(ref _underWay);
        Task.Run(async () =>
        {
            var answer = await Fetch(call, address, form, stop.Token);
            call.Arrived = answer;
            _inbox.Post(() => call.Finish(answer));
            Interlocked.Decrement(ref _underWay);
        });
        return call;
    }

    async Task<Answer> Fetch(Call call, string address, IEnumerable<KeyValuePair<string, string?>>? form, CancellationToken stopped)
    {
        using var end = new CancellationTokenSource(RequestTimeout);
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(stopped, _inbox.End, end.Token);
        limit.CancelAfter(IdleTimeout);
        try
        {
            if (FilePath(address) is { } path)
            {
                await using var file = File.OpenRead(path);
                return new(200, null, await Read(file, file.Length, call, limit));
            }
            using var request = new HttpRequestMessage(form is null ? HttpMethod.Get : HttpMethod.Post, address)
            {
                Content = form is null ? null : new FormUrlEncodedContent(form!) // PERF: here, because encoding a long form takes a moment
            };
            request.Headers.AcceptEncoding.Add(new("gzip"));
            using var response = await _client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            await using var stream = await response.Content.ReadAsStreamAsync(limit.Token);
            byte[] body = await Read(stream, response.Content.Headers.ContentLength, call, limit);
            if (response.Content.Headers.ContentEncoding.Contains("gzip"))
            {
                await using var packed = new GZipStream(new MemoryStream(body), CompressionMode.Decompress);
                body = await Read(packed, null, call, limit);
            }
            return new((int)response.StatusCode, null, body);
        }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            return new(404, null, []);
        }
        catch (Exception error)
        {
            return new(0, Faults.Tell(error), []);
        }
    }

    /// <param name="length">Size in bytes. Null if unknown; progress is not reported then.</param>
    async Task<byte[]> Read(Stream from, long? length, Call call, CancellationTokenSource limit)
    {
        if (length > Limit) throw new InvalidDataException("answer too large");
        using var body = new MemoryStream((int)(length ?? 0));
        byte[] part = ArrayPool<byte>.Shared.Rent(1 << 16);
        while (await from.ReadAsync(part, limit.Token) is > 0 and int count)
        {
            limit.CancelAfter(IdleTimeout);
            body.Write(part, 0, count);
            if (body.Length > Limit) throw new InvalidDataException("answer too large");
            if (length > 0) call.Progress = Math.Min(1, body.Length / (float)length);
        }
        ArrayPool<byte>.Shared.Return(part); // not after an error, because the stream may still write to it
        return body.Length == body.Capacity ? body.GetBuffer() : body.ToArray();
    }

    /// <summary>
    /// Returns the path of a "file://" address, or null for any other address. The path
    /// is not URL-encoded, so it may contain characters that are reserved in URLs.
    /// </summary>
    static string? FilePath(string address)
    {
        const string mark = "file://";
        if (!address.StartsWith(mark, StringComparison.OrdinalIgnoreCase)) return null;
        string path = address[mark.Length..];
        return path is ['/', _, ':', ..] ? path[1..] : path; // file:///C:/...
    }
}
