using System.IO.Compression;
using Basics;

namespace Engine;

/// <summary>
/// Asks servers, and reads "file://" addresses in the same way. Any number of calls run at once. Their answers come within a
/// step of the game, in the order in which they arrived.
/// </summary>
public sealed class Http : IDisposable
{
    readonly HttpClient _client = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false, // a call would arrive elsewhere, and without its fields
        ConnectTimeout = TimeSpan.FromSeconds(10),
        PooledConnectionLifetime = TimeSpan.FromMinutes(10), // an address may come to mean another machine
        Proxy = new DirectToOurselves(),
        UseCookies = false,
    }) { Timeout = Timeout.InfiniteTimeSpan };
    readonly Inbox _inbox;
    int _underWay;

    internal Http(Inbox inbox) => _inbox = inbox;

    /// <summary>Calls that have neither been answered nor cancelled.</summary>
    public int Count { get; internal set; }

    /// <summary>Bytes of one answer, before and after it is unpacked.</summary>
    public long Limit { get; set; } = 256 << 20;

    /// <summary>How long a server may keep silent, before its answer and within it.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>How long a whole answer may take, however steadily it trickles in.</summary>
    public TimeSpan LongPatience { get; set; } = TimeSpan.FromMinutes(5);

    public Call Get(string address, Action<Answer>? then = null) => Send(address, null, then);

    /// <param name="form">Sent as a web page sends its fields; a value that is null counts as empty.</param>
    public Call Post(string address, IEnumerable<KeyValuePair<string, string?>> form, Action<Answer>? then = null) =>
        Send(address, new FormUrlEncodedContent(form!), then);

    /// <summary>
    /// Returns once every answer is here for the next step to hand out: for the end of a game, and for tests that step one by hand.
    /// </summary>
    public bool AwaitAnswers(TimeSpan most) => SpinWait.SpinUntil(() => Volatile.Read(ref _underWay) == 0, most);

    public void Dispose() => _client.Dispose();

    Call Send(string address, HttpContent? form, Action<Answer>? then)
    {
        var stop = new CancellationTokenSource();
        var call = new Call(this, then, stop.Cancel);
        Count++;
        Interlocked.Increment(ref _underWay);
        Task.Run(async () =>
        {
            var answer = await Fetch(call, address, form, stop.Token);
            _inbox.Post(() => call.Finish(answer));
            Interlocked.Decrement(ref _underWay);
        });
        return call;
    }

    async Task<Answer> Fetch(Call call, string address, HttpContent? form, CancellationToken stopped)
    {
        using var end = new CancellationTokenSource(LongPatience);
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(stopped, _inbox.End, end.Token);
        limit.CancelAfter(Patience);
        try
        {
            if (FilePath(address) is { } path)
            {
                await using var file = File.OpenRead(path);
                return new(200, null, await Read(file, file.Length, call, limit));
            }
            using var request = new HttpRequestMessage(form is null ? HttpMethod.Get : HttpMethod.Post, address) { Content = form };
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

    /// <param name="length">Null when nobody knows it; then there is no progress to tell.</param>
    async Task<byte[]> Read(Stream from, long? length, Call call, CancellationTokenSource limit)
    {
        if (length > Limit) throw new InvalidDataException("answer too large");
        using var body = new MemoryStream((int)(length ?? 0));
        byte[] part = new byte[1 << 16];
        while (await from.ReadAsync(part, limit.Token) is > 0 and int count)
        {
            limit.CancelAfter(Patience);
            body.Write(part, 0, count);
            if (body.Length > Limit) throw new InvalidDataException("answer too large");
            if (length > 0) call.Progress = Math.Min(1, body.Length / (float)length);
        }
        return body.Length == body.Capacity ? body.GetBuffer() : body.ToArray();
    }

    /// <summary>
    /// Folders are put behind "file://" as they are, so a name may hold characters that mean something in other addresses.
    /// </summary>
    static string? FilePath(string address)
    {
        const string mark = "file://";
        if (!address.StartsWith(mark, StringComparison.OrdinalIgnoreCase)) return null;
        string path = address[mark.Length..];
        return path is ['/', _, ':', ..] ? path[1..] : path; // file:///C:/...
    }
}
