using System.Collections.Concurrent;
using System.Diagnostics;

namespace Photography;

/// <summary>
/// Brings photos: from disk, or new ones. It has helpers of its own for that, or a long row of photographs would hold up whatever
/// else goes on beside the game.
/// </summary>
/// <param name="density">Pixels that show one unit.</param>
/// <param name="find">Knows every look by name.</param>
public sealed class Album(string folder, float density, Func<string, Kind?> find)
{
    /// <summary>Each needs fifty megabytes while he is at work.</summary>
    const int MostHelpers = 6;

    /// <summary>Photos that may lie ready before somebody takes them: they are large.</summary>
    const int Pile = 24;

    readonly Lock _lock = new();
    readonly PriorityQueue<Wish, (int Rank, int Turn)> _wanted = new();
    readonly HashSet<string> _foreseen = [];
    readonly ConcurrentQueue<(Kind? Kind, Photo? Photo)> _ready = new();
    readonly Photographer _photographer = new(density), _forSmall = new(density / 2, grain: 2);
    int _turn, _helpers, _working, _taken, _later;

    readonly record struct Wish(string Name, bool IsSharp, bool IsForLater, bool Hurries = false);

    /// <summary>Photos still to come.</summary>
    public int Count { get; private set; }

    /// <summary>Those that nobody waits for yet.</summary>
    public int Later => _later;

    /// <summary>Those that had to be taken anew.</summary>
    public int Taken => _taken;

    /// <param name="rank">The lowest comes first.</param>
    /// <param name="isSharp">Not at half its size, even if it is one of those that begin so.</param>
    public void Want(string name, int rank, bool isSharp = false)
    {
        lock (_lock) _wanted.Enqueue(new(name, isSharp, IsForLater: false), (rank, _turn++));
        Count++;
    }

    /// <summary>
    /// Somebody sees already that it is missing: it comes before all others. If it has to be taken, half its size is enough for now.
    /// </summary>
    public void Hurry(string name) => Advance(name, 0, hurries: true);

    /// <summary>It is needed sooner than it seemed when it was asked for.</summary>
    public void Advance(string name, int rank, bool hurries = false)
    {
        lock (_lock)
            if (_wanted.Remove(new(name, IsSharp: false, IsForLater: false), out var wish, out _))
                _wanted.Enqueue(wish with { Hurries = hurries }, (rank, _turn++));
    }

    /// <summary>It will be wanted before long. Its photo is taken when there is nothing else to do, and kept on the disk until then.</summary>
    public void Foresee(string name)
    {
        if (!_foreseen.Add(name)) return;
        Interlocked.Increment(ref _later);
        lock (_lock) _wanted.Enqueue(new(name, IsSharp: false, IsForLater: true), (int.MaxValue, _turn++));
    }

    /// <param name="milliseconds">For which the caller has time.</param>
    /// <param name="helpers">How many processors may work on it.</param>
    /// <returns>What has become ready.</returns>
    public IEnumerable<(Kind Kind, Photo Photo)> Work(float milliseconds, int helpers)
    {
        long start = Stopwatch.GetTimestamp();
        Call(helpers);
        while (_ready.TryDequeue(out var next))
        {
            Count--;
            if (next.Photo is { } photo) yield return (next.Kind!, photo);
            if (Stopwatch.GetElapsedTime(start).TotalMilliseconds > milliseconds) yield break;
        }
    }

    /// <summary>Everything has come: the canvases, which are large, are needed rarely now.</summary>
    public void Rest()
    {
        _photographer.Rest();
        _forSmall.Rest();
    }

    void Call(int helpers)
    {
        lock (_lock)
        {
            _helpers = Math.Min(helpers, MostHelpers);
            for (int more = Math.Min(_helpers - _working, _wanted.Count); more > 0; more--, _working++)
                new Thread(Help) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Photographs" }.Start();
        }
    }

    void Help()
    {
        while (Next() is var (name, isSharp, isForLater, hurries))
        {
            var kind = find(name);
            if (isForLater)
            {
                if (kind is not null) Bring(kind, kind.IsSmall).Sheet!.Dispose();
                Interlocked.Decrement(ref _later);
                continue;
            }
            if (kind is null) Console.Error.WriteLine($"Nobody knows how '{name}' looks."); // a plain shape goes on standing there
            _ready.Enqueue((kind, kind is null ? null : Bring(kind, !isSharp && (kind.IsSmall || hurries && !IsKept(kind)))));
        }
    }

    /// <summary>Null for a helper who is not needed any more.</summary>
    Wish? Next()
    {
        lock (_lock)
        {
            if (_working <= _helpers && _ready.Count < Pile && _wanted.TryDequeue(out var next, out _)) return next;
            _working--;
            return null;
        }
    }

    bool IsKept(Kind kind) => File.Exists(PathOf(kind, density));

    string PathOf(Kind kind, float its) => Path.Combine(folder, $"{kind.Name.Replace('/', '-')}@{its:0}.photo");

    Photo Bring(Kind kind, bool isSmall)
    {
        float its = isSmall ? density / 2 : density;
        string path = PathOf(kind, its);
        Kit? model = null;
        PictureId id = new($"{kind.Name} {its} {kind.Headings} {kind.Steps} {kind.TurnsOnFoot}", kind.Make.Method.Module, hash =>
        {
            hash.Append(model ??= kind.Make(0));
            if (kind.Steps > 1) hash.Append(kind.Make(0.3f)); // two phases are enough to notice that a model or its movement has changed
        });
        using var kept = KeptPicture.Read(path, id);
        if (kept is not null) return PhotoFile.Unpack(kept);
        var photo = (isSmall ? _forSmall : _photographer).Take(kind, model ??= kind.Make(0));
        Interlocked.Increment(ref _taken);
        KeptPicture.Write(path, id, PhotoFile.Pack(photo));
        return photo;
    }
}
