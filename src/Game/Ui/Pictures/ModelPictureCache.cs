using System.Collections.Concurrent;
using Photography;

namespace Game;

/// <summary>
/// Large pictures of the models that are visible at present. Each is loaded once in
/// the background for all components, and removed when no component shows it any more.
/// </summary>
sealed class ModelPictureCache : Service<ModelPictureCache>
{
    sealed class Portrait
    {
        public int Users;
        public bool IsOnScreen;
        public required Task<byte[]?> Coming;
    }

    /// <summary>
    /// PERF: milliseconds to wait before a picture is loaded; one or two frames. New windows have priority over their pictures: rendering
    /// at the same time uses a processor that the window needs, and allocates so much memory that garbage collection may stop the game.
    /// </summary>
    const int LoadDelay = 30;

    /// <summary>
    /// Pictures are rendered one at a time, so that the first one is ready sooner, and other background tasks find a free
    /// processor. Pictures that are prepared in advance use the second semaphore, so that open windows don't wait for them.
    /// </summary>
    static readonly SemaphoreSlim Camera = new(1), Second = new(1);

    readonly Portraits _portraits = new(Launch.instance.PhotoCacheFolder);

    readonly Dictionary<string, Portrait> _taken = [];
    readonly HashSet<string> _foreseen = [];

    /// <summary>Pictures that are being rendered now. Other requests for the same picture wait for the same task.</summary>
    readonly ConcurrentDictionary<string, Lazy<Task<byte[]?>>> _rendering = [];

    /// <summary>
    /// Requests the picture of a model. The result is null if the model is unknown. Each call has to be followed by <see cref="Release"/>.
    /// </summary>
    public Task<byte[]?> Acquire(string model)
    {
        if (!_taken.TryGetValue(model, out var portrait))
            _taken[model] = portrait = new() { Coming = Load(model, Camera) };
        portrait.Users++;
        return portrait.Coming;
    }

    /// <summary>Returns the picture when its file has been loaded. It becomes visible when it has been decoded.</summary>
    public Sprite Show(string model, byte[] file)
    {
        var portrait = _taken[model];
        if (!portrait.IsOnScreen) Sprite.Read(NameOf(model), file);
        portrait.IsOnScreen = true;
        return Sprite.Named(NameOf(model));
    }

    /// <summary>
    /// Prepares pictures that will probably be needed soon, in this order. Missing ones are rendered now and stored on disk.
    /// </summary>
    /// <param name="isNext">True if the player has already selected the item that
    /// they show. They are queued together with the pictures of open windows.</param>
    public void Prefetch(IEnumerable<string> models, bool isNext = false)
    {
        if (Launch.instance.PhotoCacheFolder is not null) _ = LoadAll([.. models.Where(_foreseen.Add)], isNext ? Camera : Second);
    }

    public void Release(string model)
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
            await Camera.WaitAsync().ConfigureAwait(false); // pictures for open windows come first
            Camera.Release();
            await Load(model, camera).ConfigureAwait(false);
        }
    }

    async Task<byte[]?> Load(string model, SemaphoreSlim camera)
    {
        var turn = camera.WaitAsync(); // keeps the order of the requests
        try
        {
            await Task.Delay(LoadDelay).ConfigureAwait(false);
            if (_portraits.Read(model) is { } kept) return kept;
            await turn.ConfigureAwait(false);
            return await _rendering.GetOrAdd(model, _ => new(() => Task.Factory.StartNew(Take, TaskCreationOptions.LongRunning)))
                .Value.ConfigureAwait(false);
        }
        finally
        {
            _rendering.TryRemove(model, out _);
            _ = ReleaseAfter(turn, camera); // also after an error, because otherwise no other picture could be rendered
        }

        byte[]? Take()
        {
            Thread.CurrentThread.Priority = ThreadPriority.BelowNormal; // nothing else runs on this thread
            return _portraits.Load(model); // returns the stored file if the picture has been rendered meanwhile
        }
    }

    static string NameOf(string model) => $"portrait of {model}";
}
