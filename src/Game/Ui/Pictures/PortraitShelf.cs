using System.Collections.Concurrent;
using Photography;

namespace Game;

/// <summary>
/// The large pictures of models that are shown at the moment. Each is brought once for all, beside the game, and dropped when
/// nobody shows it any more.
/// </summary>
sealed class PortraitShelf : Service<PortraitShelf>
{
    sealed class Portrait
    {
        public int Users;
        public bool IsOnScreen;
        public required Task<byte[]?> Coming;
    }

    /// <summary>PERF: milliseconds, a frame or two. A new window comes before what is in it: a picture that is taken meanwhile takes a processor from it, and leaves so much behind that tidying up may halt the game.</summary>
    const int Moment = 30;

    /// <summary>
    /// They are taken one after the other: so the first is there soonest, and whatever else goes on beside the game finds a processor.
    /// What is only foreseen has a camera of its own: nobody before an open window waits for it.
    /// </summary>
    static readonly SemaphoreSlim Camera = new(1), Second = new(1);

    readonly Portraits _portraits = new(Launch.instance.Photos);

    readonly Dictionary<string, Portrait> _taken = [];
    readonly HashSet<string> _foreseen = [];

    /// <summary>Before a camera at this moment: whoever wants the same waits for that.</summary>
    readonly ConcurrentDictionary<string, Lazy<Task<byte[]?>>> _posing = [];

    /// <summary>Ends with null when nobody knows how that looks.</summary>
    public Task<byte[]?> Take(string model)
    {
        if (!_taken.TryGetValue(model, out var portrait))
            _taken[model] = portrait = new() { Coming = Load(model, Camera) };
        portrait.Users++;
        return portrait.Coming;
    }

    /// <summary>After it has come. It can be seen as soon as it has been unpacked.</summary>
    public Sprite Show(string model, byte[] file)
    {
        var portrait = _taken[model];
        if (!portrait.IsOnScreen) Sprite.Read(NameOf(model), file);
        portrait.IsOnScreen = true;
        return Sprite.Named(NameOf(model));
    }

    /// <summary>They will be wanted before long, in this order. What nobody has seen yet is taken now, and kept on the disk.</summary>
    /// <param name="isNext">The player has his hand on what they show.</param>
    public void Foresee(IEnumerable<string> models, bool isNext = false)
    {
        if (Launch.instance.Photos is not null) _ = LoadAll([.. models.Where(_foreseen.Add)], isNext ? Camera : Second);
    }

    public void Give(string model)
    {
        var portrait = _taken[model];
        if (--portrait.Users > 0) return;
        _taken.Remove(model);
        if (portrait.IsOnScreen) Sprite.Named(NameOf(model)).Free();
    }

    static async Task ReleaseAfter(Task turn, SemaphoreSlim camera)
    {
        await turn.ConfigureAwait(false);
        camera.Release();
    }

    async Task LoadAll(string[] models, SemaphoreSlim camera)
    {
        foreach (string model in models)
        {
            await Camera.WaitAsync().ConfigureAwait(false); // not while somebody waits for his
            Camera.Release();
            await Load(model, camera).ConfigureAwait(false);
        }
    }

    async Task<byte[]?> Load(string model, SemaphoreSlim camera)
    {
        var turn = camera.WaitAsync(); // in the order in which they were asked for
        try
        {
            await Task.Delay(Moment).ConfigureAwait(false);
            if (_portraits.Read(model) is { } kept) return kept;
            await turn.ConfigureAwait(false);
            return await _posing.GetOrAdd(model, _ => new(() => Task.Factory.StartNew(Take, TaskCreationOptions.LongRunning))).Value.ConfigureAwait(false);
        }
        finally
        {
            _posing.TryRemove(model, out _);
            _ = ReleaseAfter(turn, camera); // or nobody would be taken any more after one who cannot be
        }

        byte[]? Take()
        {
            Thread.CurrentThread.Priority = ThreadPriority.BelowNormal; // it is his alone
            return _portraits.Load(model); // it may have been taken meanwhile
        }
    }

    static string NameOf(string model) => $"portrait of {model}";
}
