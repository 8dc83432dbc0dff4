namespace Game;

/// <summary>Hands out the effects of the scene and takes them back, so that the same few are used again and again.</summary>
public sealed partial class SC_ParticlesHelper : SceneHelper
{
    readonly Dictionary<string, Queue<ParticleItemBaseCtrl>> _buffer = [];
    readonly List<ParticleItemBaseCtrl> _active = [];
    Node _container = null!;

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        _container = parent.Node.Add(new Node { Name = "Particles" });
    }

    /// <summary>Null for a name without an effect, and when the player wants none.</summary>
    public ParticleItemBaseCtrl? GetParticleItem(string? name, bool activate = true)
    {
        if (name is null || !User.instance.settings.fxStats || SceneEffects.Find(name) is not { } look) return null;
        ParticleItemBaseCtrl? item = null;
        while (item is null && _buffer.GetValueOrDefault(name) is { Count: > 0 } resting) item = resting.Dequeue().OrNull();
        item ??= _container.Add(new Particles(look) { Name = name }).Attach(new ParticleItemBaseCtrl(name));
        item.Node.Active = activate;
        item.lifeTime = look.Seconds is 0 ? -1 : look.Seconds + look.Life;
        _active.Add(item);
        return item;
    }

    public void ApplyParticleEffect(string? name, Vector3 position)
    {
        if (GetParticleItem(name) is not { } item) return;
        item.Node.WorldPosition = position;
        item.Play();
    }

    public void ApplyParticleEffects(IReadOnlyList<string>? names, Vector3 position)
    {
        for (int i = 0; i < (names?.Count ?? 0); i++) ApplyParticleEffect(names![i], position);
    }

    public void OnParticleLifeTimeEnd(ParticleItemBaseCtrl item)
    {
        if (!_active.Remove(item) || item.IsGone) return;
        item.Node.Active = false;
        item.Node.MoveTo(_container);
        if (!_buffer.TryGetValue(item.particleName, out var resting)) _buffer[item.particleName] = resting = [];
        resting.Enqueue(item);
    }

    /// <summary>The scene goes.</summary>
    public void StopAllParticles()
    {
        foreach (var item in _active.ToArray()) if (item.IsAlive()) item.ForceStop();
        _active.Clear();
        ClearRestrictedArea();
    }
}
