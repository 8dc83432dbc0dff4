namespace Game;

/// <summary>Hands out the effects of the scene and takes them back, so that the same few are used again and again.</summary>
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

    /// <summary>So much happens at once that one shot more or less is not missed. What burns on for ever does not count.</summary>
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

    /// <summary>Null for a name without an effect, and when the player wants none.</summary>
    public ParticleItemBaseCtrl? GetParticleItem(string? name, bool activate = true)
    {
        if (name is null || !User.instance.settings.fxStats || PoolOf(name) is not { } pool) return null;
        var item = pool.Take(ParticleItemsContainer);
        item.Node.Active = activate;
        _activeParticles.Add(item);
        return item;
    }

    /// <summary>Makes some of a name while nobody needs them yet, one a frame.</summary>
    public void EnsureMinimumBufferCount(string name, int count, Action? callback = null) => parent.Run(Fill(name, count, callback));

    /// <param name="splashRange">In cells; 0 leaves the effect as large as it is.</param>
    public ParticleItemBaseCtrl? ApplyParticleEffect(string? name, Vector3 position, float splashRange = 0)
    {
        if (GetParticleItem(name) is not { } item) return null;
        item.Node.WorldPosition = position;
        item.Play(splashRange);
        return item;
    }

    /// <summary>For so many seconds at an item, or near it.</summary>
    public ParticleItemBaseCtrl? ApplyParticleEffect(string? name, Vector3 position,
        SceneItemBaseCtrl? target, float splashRange, float duration)
    {
        if (GetParticleItem(name) is not { } item) return null;
        item.Node.WorldPosition = position;
        (item.spawnRadius, item.lifeTime) = (splashRange, duration);
        item.Play(target);
        return item;
    }

    /// <summary>From one place to another.</summary>
    public ParticleItemBaseCtrl? Shoot(string? name, Vector3 from, Vector3 to, float seconds)
    {
        if (GetParticleItem(name) is not { } shot) return null;
        (shot.Node.WorldPosition, shot.Node.Way) = (from, (to - from, seconds));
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
        item.Node.Active = false; // whoever takes it next wakes it where it belongs
        PoolOf(item.particleName)!.Give(item);
    }

    public void ClearBuffer(string name) => _bufferInstances.Remove(name);

    /// <summary>The scene goes.</summary>
    public void StopAllParticles()
    {
        foreach (var item in _activeParticles.ToArray()) if (item.IsAlive()) item.ForceStop();
        _activeParticles.Clear();
        ClearRestrictedArea();
        ClearPathTrace();
        ClearPlayableAreaBoundary();
    }

    /// <summary>Null for a name without an effect.</summary>
    Pool<ParticleItemBaseCtrl>? PoolOf(string name) =>
        _bufferInstances.GetValueOrDefault(name)
            ?? (SceneEffects.Find(name) is { } look ? _bufferInstances[name] = new(() => Create(name, look), _shelf) : null);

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

    /// <summary>Nothing of one use is left for the next.</summary>
    static void Reset(ParticleItemBaseCtrl item)
    {
        var particles = item.Node;
        (particles.Bursts, particles.Reach, particles.Room, particles.Position) = (1, 1, Vector2.One, default);
        (item.Source, item.Target, item.spawnRadius, item.lifeTime) =
            (null, null, 0, float.IsFinite(particles.Length) ? particles.Length : -1);
        (item.endsWithAttack, item.struckAt) = (false, null);
    }
}
