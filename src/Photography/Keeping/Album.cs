using System.Collections.Concurrent;
using System.Diagnostics;

namespace Photography;

/// <summary>
/// Loads photos from disk, or takes new ones. It has its own threads, because many
/// photographs in a row would block everything else that runs in the background.
/// </summary>
/// <param name="density">Pixels per unit.</param>
/// <param name="find">Returns the model for the name of a look.</param>
public sealed class Album(string folder, float density, Func<string, Kind?> find)
{
    /// <summary>Maximum number of threads. Each needs fifty megabytes while it works.</summary>
    const int MostHelpers = 6;

    /// <summary>Maximum number of photos that are ready and have not been fetched yet, because they are large.</summary>
    const int MaxReady = 24;

    readonly Lock _lock = new();
    readonly PriorityQueue<Wish, (int Rank, int Turn)> _wanted = new();
    readonly HashSet<string> _foreseen = [];
    readonly ConcurrentQueue<(Kind? Kind, Photo? Photo)> _ready = new();
    readonly Photographer _photographer = new(density), _forSmall = new(density / 2, grain: 2);
    int _turn, _helpers, _working, _taken, _later; // _turn counts requests; _helpers threads are allowed, and _working ones are running

    /// <summary>A request for a photo.</summary>
    readonly record struct Wish(string Name, bool IsSharp, bool IsForLater, bool Hurries = false);

    /// <summary>Number of requested photos that have not been fetched yet.</summary>
    public int Count { get; private set; }

    /// <summary>Number of announced photos that are not ready yet.</summary>
    public int Later => _later;

    /// <summary>Number of photos that were not on disk and had to be taken.</summary>
    public int Taken => _taken;

    /// <summary>Requests a photo.</summary>
    /// <param name="rank">The lowest rank comes first.</param>
    /// <param name="isSharp">True for the full size, even if the look usually begins at half its size.</param>
    public void Request(string name, int rank, bool isSharp = false)
    {
        lock (_lock) _wanted.Enqueue(new(name, isSharp, IsForLater: false), (rank, _turn++));
        Count++;
    }

    /// <summary>
    /// Called when the player already sees that a photo is missing. It comes
    /// before all others. If it has to be taken, half its size is enough for now.
    /// </summary>
    public void Prioritize(string name) => Advance(name, 0, hurries: true);

    /// <summary>Changes the rank of a request, because the photo is needed sooner than expected.</summary>
    public void Advance(string name, int rank, bool hurries = false)
    {
        lock (_lock)
            if (_wanted.Remove(new(name, IsSharp: false, IsForLater: false), out var wish, out _))
                _wanted.Enqueue(wish with { Hurries = hurries }, (rank, _turn++));
    }

    /// <summary>
    /// Announces a photo that will be needed soon. It is taken when there is nothing else to do, and stored on disk until then.
    /// </summary>
    public void Prefetch(string name)
    {
        if (!_foreseen.Add(name)) return;
        Interlocked.Increment(ref _later);
        lock (_lock) _wanted.Enqueue(new(name, IsSharp: false, IsForLater: true), (int.MaxValue, _turn++));
    }

    /// <summary>Returns the photos that are ready, and starts threads for the others.</summary>
    /// <param name="milliseconds">Time limit for the caller.</param>
    /// <param name="helpers">Maximum number of threads.</param>
    public IEnumerable<(Kind Kind, Photo Photo)> Work(float milliseconds, int helpers)
    {
        StartThreads(helpers);
        return _ready.IsEmpty ? [] : TakeReady(milliseconds); // PERF: called in each frame, and an iterator allocates memory
    }

    /// <summary>Called when all photos are ready. Frees the large buffers, which are rarely needed from now on.</summary>
    public void FreeBuffers()
    {
        _photographer.FreeBuffers();
        _forSmall.FreeBuffers();
    }

    IEnumerable<(Kind Kind, Photo Photo)> TakeReady(float milliseconds)
    {
        long start = Stopwatch.GetTimestamp();
        while (_ready.TryDequeue(out var next))
        {
            Count--;
            if (next.Photo is { } photo) yield return (next.Kind!, photo);
            if (Stopwatch.GetElapsedTime(start).TotalMilliseconds > milliseconds) yield break;
        }
    }

    /// <summary>Starts threads if there are requests and fewer threads than allowed.</summary>
    void StartThreads(int helpers)
    {
        lock (_lock)
        {
            _helpers = Math.Min(helpers, MostHelpers);
            for (int more = Math.Min(_helpers - _working, _wanted.Count); more > 0; more--, _working++)
                new Thread(Help) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Photographs" }.Start();
        }
    }

    /// <summary>Loads or takes photos until there are no more requests. Runs on a thread of its own.</summary>
    void Help()
    {
        while (Next() is var (name, isSharp, isForLater, hurries))
        {
            var kind = find(name);
            if (isForLater)
            {
                if (kind is not null) LoadOrTake(kind, kind.StartsAtHalfResolution).Sheet!.Dispose();
                Interlocked.Decrement(ref _later);
                continue;
            }
            if (kind is null) Console.Error.WriteLine($"Nobody knows how '{name}' looks."); // a plain block remains in its place
            _ready.Enqueue((kind, kind is null ? null
                : LoadOrTake(kind, !isSharp && (kind.StartsAtHalfResolution || hurries && !IsKept(kind)))));
        }
    }

    /// <summary>Returns the next request, or null if this thread is no longer needed.</summary>
    Wish? Next()
    {
        lock (_lock)
        {
            if (_working <= _helpers && _ready.Count < MaxReady && _wanted.TryDequeue(out var next, out _)) return next;
            _working--;
            return null;
        }
    }

    bool IsKept(Kind kind) => File.Exists(PathOf(kind, density));

    string PathOf(Kind kind, float its) => Path.Combine(folder, $"{kind.Name.Replace('/', '-')}@{its:0}.photo");

    /// <summary>Loads a photo from disk or, if this is not possible, takes a new one.</summary>
    Photo LoadOrTake(Kind kind, bool isSmall)
    {
        float its = isSmall ? density / 2 : density;
        string path = PathOf(kind, its);
        ModelBuilder? model = null;
        PictureId id = new($"{kind.Name} {its} {kind.DirectionCount} {kind.FrameCount} {kind.HasFixedBase}",
            kind.Make.Method.Module, hash =>
        {
            hash.Append(model ??= kind.Make(0));
            if (kind.FrameCount > 1)
                hash.Append(kind.Make(0.3f)); // two phases are enough to notice that a model or its movement has changed
        });
        using var kept = PictureFile.Read(path, id);
        if (kept is not null) return PhotoFile.Unpack(kept);
        var photo = (isSmall ? _forSmall : _photographer).Take(kind, model ??= kind.Make(0));
        Interlocked.Increment(ref _taken);
        PictureFile.Write(path, id, PhotoFile.Pack(photo));
        return photo;
    }
}
