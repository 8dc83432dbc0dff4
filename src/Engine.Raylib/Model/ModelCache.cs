using Models;

namespace Engine.Raylib;

/// <summary>Loads or builds the bodies of 3D models in the background, and keeps them in memory while they are shown.</summary>
/// <param name="folder">Folder in which bodies are stored for the next start.</param>
sealed class ModelCache(string folder, Func<string, Kind?> find, SurfacePictures surfaces) : IDisposable
{
    const string AtRest = "idle";

    /// <summary>Number of frames after which an unused body is removed from memory. An animated person takes up to ten megabytes.</summary>
    const long UnusedFrames = 100;

    /// <summary>Allows only one build at a time. Each one uses several processors, and several at once would slow down the game.</summary>
    static readonly SemaphoreSlim Builder = new(1);

    readonly Dictionary<(string Look, string Clip), Entry> _entries = [];
    readonly List<(string Look, string Clip)> _forgotten = [];

    /// <summary>Bodies that will be needed soon and are not prepared yet.</summary>
    readonly Queue<(string Look, string Clip)> _foreseen = new();

    /// <summary>
    /// All bodies that have been announced by <see cref="Prefetch"/>, with the task that prepares them. Null until it has started.
    /// </summary>
    readonly Dictionary<(string Look, string Clip), Task?> _prepared = [];

    Task _preparing = Task.CompletedTask;
    long _frame;

    sealed class Entry
    {
        public Task<ModelMesh?>? Building; // null when the body is ready
        public Body? Body;
        public long Seen; // the last frame in which the body was used
    }

    /// <summary>Returns the body, or null while it is being built or if the look is unknown.</summary>
    public Body? Find(string look, string clip)
    {
        if (!_entries.TryGetValue((look, clip), out var entry)) _entries[(look, clip)] = entry = Begin(look, clip);
        entry.Seen = _frame;
        if (entry.Building is { IsCompleted: true } done)
        {
            entry.Building = null;
            if (done.GetAwaiter().GetResult() is { } plan) entry.Body = new(plan);
        }
        return entry.Body;
    }

    /// <summary>Returns the body if it is in memory, and null otherwise. Never starts a build.</summary>
    public Body? FindBuilt(string look, string clip)
    {
        if (_entries.GetValueOrDefault((look, clip)) is not { Body: { } body } entry) return null;
        entry.Seen = _frame;
        return body;
    }

    /// <summary>
    /// Announces a body that will be needed soon. It is built when no other body is being built, and stored on disk until then.
    /// </summary>
    public void Prefetch(string look, string clip)
    {
        if (_prepared.TryAdd((look, clip), null)) _foreseen.Enqueue((look, clip));
    }

    /// <summary>Returns the idle clip of a person if it has been prepared. It replaces another clip that is still being built.</summary>
    public Body? FindPrepared(string look) =>
        _prepared.GetValueOrDefault((look, AtRest)) is { IsCompletedSuccessfully: true } ? Find(look, AtRest) : null;

    /// <summary>Called once per frame. Prepares the next announced body, and removes bodies that have not been used for a while.</summary>
    public void Turn()
    {
        if (_preparing.IsCompleted && Builder.CurrentCount > 0 && _foreseen.TryDequeue(out var next))
            _prepared[next] = _preparing = Prepare(next.Look, next.Clip);
        if (++_frame % UnusedFrames != 0) return;
        foreach (var (name, entry) in _entries)
            if (entry.Building is null or { IsCompletedSuccessfully: true } && entry.Seen < _frame - UnusedFrames) _forgotten.Add(name);
        foreach (var name in _forgotten)
        {
            _entries.Remove(name, out var entry);
            entry!.Building?.GetAwaiter().GetResult()?.Dispose();
            entry.Body?.Dispose();
        }
        _forgotten.Clear();
    }

    public void Dispose()
    {
        foreach (var entry in _entries.Values) entry.Body?.Dispose();
    }

    Entry Begin(string look, string clip) => new() { Building = Task.Run(() => Bring(look, clip)) };

    Task Prepare(string look, string clip) => Task.Factory.StartNew(() =>
    {
        Thread.CurrentThread.Priority = ThreadPriority.BelowNormal; // affects no other task, as this one has its own thread
        if (KindsOf(look, clip) is ({ } kind, var idle)) BodyFile.Prepare(folder, kind, idle ?? kind);
    }, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    (Kind? Kind, Kind? Idle) KindsOf(string look, string clip)
    {
        var idle = find($"{look}/{AtRest}");
        return ((clip == "" ? null : find($"{look}/{clip}")) ?? find(look) ?? idle, idle);
    }

    /// <summary>Loads a body from disk or, if it is not there, builds it. Only building has to wait for other builds.</summary>
    async Task<ModelMesh?> Bring(string look, string clip)
    {
        var (kind, idle) = KindsOf(look, clip);
        if (kind is null)
        {
            Console.Error.WriteLine($"Nobody knows how '{look}' looks.");
            return null;
        }
        var plan = BodyFile.Read(folder, kind, idle ?? kind);
        if (plan is null)
        {
            await Builder.WaitAsync().ConfigureAwait(false);
            try { plan = BodyFile.Load(folder, kind, idle ?? kind); } // it may have been prepared in the meantime
            finally { Builder.Release(); }
        }
        foreach (var part in plan.Parts) surfaces.Prepare(part.Surface);
        return plan;
    }
}
