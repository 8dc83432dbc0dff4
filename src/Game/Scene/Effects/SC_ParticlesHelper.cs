namespace Game;

/// <summary>Pool of the particle effects in the scene.</summary>
public sealed partial class SC_ParticlesHelper : SceneHelper
{
    readonly Dictionary<string, Pool<ParticleItemBaseCtrl>> _bufferInstances = [];
    readonly List<ParticleItemBaseCtrl> _activeParticles = [];
    Node _shelf = null!;

    public Node ParticleItemsContainer { get; private set; } = null!;

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        ParticleItemsContainer = parent.Node.Add(new Node { Name = "Particles" });
        _shelf = parent.Node.Add(new Node { Name = "Resting particles", Active = false });
        TrailItemsContainer = parent.Node.Add(new Node { Name = "Trails" });
    }

    /// <summary>True if there are so many effects that additional shots can be left out. Effects without an end are not counted.</summary>
    public bool IsCrowded
    {
        get
        {
            const int Most = 60;
            int passing = 0;
            foreach (var item in _activeParticles) if (item.lifeTime >= 0) passing++;
            return passing > Most;
        }
    }

    public int CountActive(string name)
    {
        int count = 0;
        foreach (var item in _activeParticles) if (item.particleName == name) count++;
        return count;
    }

    /// <summary>Takes an effect from the pool. Returns null if the name is unknown or the player has disabled effects.</summary>
    public ParticleItemBaseCtrl? GetParticleItem(string? name, bool activate = true)
    {
        if (name is null || !User.instance.settings.fxStats || PoolOf(name) is not { } pool) return null;
        var item = pool.Take(ParticleItemsContainer);
        item.Node.Active = activate;
        _activeParticles.Add(item);
        return item;
    }

    /// <summary>Creates effects in advance, one per frame, until the pool contains this number.</summary>
    public void EnsureMinimumBufferCount(string name, int count, Action? callback = null) => parent.Run(Fill(name, count, callback));

    /// <param name="splashRange">Radius in cells; 0 for the normal size.</param>
    public ParticleItemBaseCtrl? ApplyParticleEffect(string? name, Vector3 position, float splashRange = 0)
    {
        if (GetParticleItem(name) is not { } item) return null;
        item.Node.WorldPosition = position;
        item.Play(splashRange);
        return item;
    }

    /// <summary>Plays an effect near an item for a limited time.</summary>
    /// <param name="splashRange">Maximum distance along each axis, in tenths of a cell.</param>
    /// <param name="duration">Duration in seconds.</param>
    public ParticleItemBaseCtrl? ApplyParticleEffect(string? name, Vector3 position,
        SceneItemBaseCtrl? target, float splashRange, float duration)
    {
        if (GetParticleItem(name) is not { } item) return null;
        item.Node.WorldPosition = position;
        (item.spawnRadius, item.lifeTime) = (splashRange, duration);
        item.Play(target);
        return item;
    }

    /// <summary>Plays an effect that flies from one position to another.</summary>
    /// <param name="seconds">Duration of the flight.</param>
    public ParticleItemBaseCtrl? Shoot(string? name, Vector3 from, Vector3 to, float seconds)
    {
        if (GetParticleItem(name) is not { } shot) return null;
        (shot.Node.WorldPosition, shot.Node.ShotPath) = (from, (to - from, seconds));
        shot.lifeTime = shot.Node.Length;
        shot.Play();
        return shot;
    }

    public void ApplyParticleEffects(IReadOnlyList<string>? names, Vector3 position, float splashRange = 0)
    {
        for (int i = 0; i < (names?.Count ?? 0); i++) ApplyParticleEffect(names![i], position, splashRange);
    }

    public void OnParticleLifeTimeEnd(ParticleItemBaseCtrl item)
    {
        if (!_activeParticles.Remove(item) || item.IsGone) return;
        Reset(item);
        item.Node.Active = false; // activated again after it has been placed for its next use
        PoolOf(item.particleName)!.Give(item);
    }

    public void ClearBuffer(string name) => _bufferInstances.Remove(name);

    /// <summary>Stops all effects because the scene is being unloaded.</summary>
    public void StopAllParticles()
    {
        foreach (var item in _activeParticles.ToArray()) if (item.IsAlive()) item.ForceStop();
        _activeParticles.Clear();
        ClearRestrictedArea();
        ClearPathTrace();
        ClearPlayableAreaBoundary();
    }

    /// <summary>Returns the pool for a name, or null if there is no such effect.</summary>
    Pool<ParticleItemBaseCtrl>? PoolOf(string name) => _bufferInstances.GetValueOrDefault(name) ?? CreatePool(name);

    /// <summary>PERF: a separate method, because a lambda that captures parameters allocates memory at the start of its method.</summary>
    Pool<ParticleItemBaseCtrl>? CreatePool(string name) =>
        SceneEffects.Find(name) is { } look ? _bufferInstances[name] = new(() => Create(name, look), _shelf) : null;

    static ParticleItemBaseCtrl Create(string name, ParticleLook look)
    {
        var item = new Particles(look) { Name = name }.Attach(new ParticleItemBaseCtrl(name));
        Reset(item);
        return item;
    }

    IEnumerator<Wait> Fill(string name, int count, Action? callback)
    {
        for (var pool = PoolOf(name); pool?.Count < count;)
        {
            pool.Give(Create(name, SceneEffects.Find(name)!));
            yield return Wait.Frame;
        }
        callback?.Invoke();
    }

    /// <summary>Restores the default settings before the effect is reused.</summary>
    static void Reset(ParticleItemBaseCtrl item)
    {
        var particles = item.Node;
        (particles.Bursts, particles.Reach, particles.Room, particles.Position) = (1, 1, Vector2.One, default);
        (item.Source, item.Target, item.spawnRadius, item.lifeTime) =
            (null, null, 0, float.IsFinite(particles.Length) ? particles.Length : -1);
        (item.endsWithAttack, item.lightningEnd) = (false, null);
    }
}
