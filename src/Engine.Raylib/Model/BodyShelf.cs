using Models;

namespace Engine.Raylib;

/// <summary>Brings bodies beside the game, and keeps them while they are looked at.</summary>
/// <param name="folder">Where they are kept from one start to the next.</param>
sealed class BodyShelf(string folder, Func<string, Kind?> find, SurfacePictures surfaces) : IDisposable
{
    const string AtRest = "idle";

    /// <summary>Frames that a body rests before it makes room. Somebody who moves takes up to ten megabytes.</summary>
    const long Patience = 100;

    /// <summary>
    /// They are built one after the other: each has several processors to itself, and all at once would leave none for the game.
    /// </summary>
    static readonly SemaphoreSlim Builder = new(1);

    readonly Dictionary<(string Look, string Clip), Entry> _entries = [];
    readonly List<(string Look, string Clip)> _forgotten = [];

    /// <summary>Those that will be wanted.</summary>
    readonly Queue<(string Look, string Clip)> _foreseen = new();

    /// <summary>All that ever were among them; null until one is begun.</summary>
    readonly Dictionary<(string Look, string Clip), Task?> _prepared = [];

    Task _preparing = Task.CompletedTask;
    long _frame;

    sealed class Entry
    {
        public Task<BodyPlan?>? Building;
        public Body? Body;
        public long Seen;
    }

    /// <summary>Null while it is being built, and for good when nobody knows the look.</summary>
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

    /// <summary>Null when it is not there. Nothing is built for it.</summary>
    public Body? FindBuilt(string look, string clip)
    {
        if (_entries.GetValueOrDefault((look, clip)) is not { Body: { } body } entry) return null;
        entry.Seen = _frame;
        return body;
    }

    /// <summary>It will be wanted before long. It is built when nobody waits for another, and lies on the disk until then.</summary>
    public void Foresee(string look, string clip)
    {
        if (_prepared.TryAdd((look, clip), null)) _foreseen.Enqueue((look, clip));
    }

    /// <summary>Somebody who has been prepared, at rest: he is there long before another of his clips is built.</summary>
    public Body? FindPrepared(string look) =>
        _prepared.GetValueOrDefault((look, AtRest)) is { IsCompletedSuccessfully: true } ? Find(look, AtRest) : null;

    /// <summary>A frame has passed. What nobody has looked at for a while is given back.</summary>
    public void Turn()
    {
        if (_preparing.IsCompleted && Builder.CurrentCount > 0 && _foreseen.TryDequeue(out var next))
            _prepared[next] = _preparing = Prepare(next.Look, next.Clip);
        if (++_frame % Patience != 0) return;
        foreach (var (name, entry) in _entries)
            if (entry.Building is null or { IsCompletedSuccessfully: true } && entry.Seen < _frame - Patience) _forgotten.Add(name);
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
        Thread.CurrentThread.Priority = ThreadPriority.BelowNormal; // it is his alone
        if (KindsOf(look, clip) is ({ } kind, var idle)) BodyFile.Prepare(folder, kind, idle ?? kind);
    }, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    (Kind? Kind, Kind? Idle) KindsOf(string look, string clip)
    {
        var idle = find($"{look}/{AtRest}");
        return ((clip == "" ? null : find($"{look}/{clip}")) ?? find(look) ?? idle, idle);
    }

    /// <summary>What is kept waits for nobody.</summary>
    async Task<BodyPlan?> Bring(string look, string clip)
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
            try { plan = BodyFile.Load(folder, kind, idle ?? kind); } // it may have been prepared meanwhile
            finally { Builder.Release(); }
        }
        foreach (var part in plan.Parts) surfaces.Prepare(part.Surface);
        return plan;
    }
}
