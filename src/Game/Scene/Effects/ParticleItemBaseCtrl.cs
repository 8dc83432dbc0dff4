using Catalogue;

namespace Game;

/// <summary>A particle effect in the scene. At the end of its lifetime it returns to the pool and can be reused.</summary>
public sealed class ParticleItemBaseCtrl(string name) : Component<Particles>
{
    Action? _callbackLifeTimeEnd;
    double _endsAt = double.PositiveInfinity;

    public string particleName => name;

    /// <summary>Items at which the effect starts and ends.</summary>
    public SceneItemBaseCtrl? Source { get => field.OrNull(); set; }
    public SceneItemBaseCtrl? Target { get => field.OrNull(); set; }

    public RenderDirection direction { get; private set; }

    /// <summary>Maximum random distance from the effect's position along each axis, in tenths of a cell.</summary>
    public float spawnRadius { get; set; }

    /// <summary>Seconds until the effect ends; a negative value means that it never ends.</summary>
    public float lifeTime { get; set; }

    /// <summary>If true, the effect stops when its source no longer attacks.</summary>
    public bool endsWithAttack { get; set; }

    /// <summary>Current end of a lightning bolt, which follows its target. Null for all other effects.</summary>
    public Vector3? lightningEnd { get; set; }

    /// <summary>Sound played each time the effect starts. Empty for none.</summary>
    public string soundName { get; set; } = "";

    public void SetDirection(RenderDirection value) => direction = value;

    /// <summary>Sets a callback for the end of the effect. It is called only once.</summary>
    public void SetCallbackLifeTimeEnd(Action? callback) => _callbackLifeTimeEnd = callback;

    public void Play()
    {
        Node.Play();
        _endsAt = lifeTime >= 0 ? App.Clock.Time + lifeTime : double.PositiveInfinity;
        if (soundName != "") SoundController.instance.PlaySceneSound(soundName, Node);
    }

    /// <summary>Plays the effect in a certain size.</summary>
    /// <param name="splashRadius">Radius in cells; 0 for the normal size.</param>
    public void Play(float splashRadius)
    {
        Node.Reach = splashRadius > 0 ? splashRadius : 1;
        Play();
    }

    /// <summary>Plays the effect at a random position near the item to which it is attached.</summary>
    public void Play(SceneItemBaseCtrl? parent)
    {
        Target = parent;
        var dice = App.Dice;
        if (spawnRadius > 0) Node.Position = new Vector3(Somewhere(), Somewhere(), Somewhere()) / 10;
        Play();

        float Somewhere() => dice.Between(-spawnRadius, spawnRadius);
    }

    /// <summary>Plays several bursts in quick succession. Their number represents the amount of collected income.</summary>
    public void SetBurstCycles(int count)
    {
        Node.Bursts = count;
        if (lifeTime >= 0) lifeTime = Node.Length;
        Play();
    }

    public void OnLifeTimeEnd()
    {
        var told = _callbackLifeTimeEnd;
        _callbackLifeTimeEnd = null;
        told?.Invoke();
        SceneController.instance?.particlesHelper.OnParticleLifeTimeEnd(this);
    }

    public void ForceStop()
    {
        _endsAt = double.PositiveInfinity;
        OnLifeTimeEnd();
    }

    protected override void OnUpdate()
    {
        if (endsWithAttack && Source is not { IsAttacking: true }) Node.Stop();
        if (lightningEnd is { } before) FollowTarget(before);
        if (App.Clock.Time >= _endsAt) ForceStop();
    }

    void FollowTarget(Vector3 before)
    {
        if (Target is { isDestroyed: false } target)
        {
            var now = target.renderHelper.SeenCenter;
            (Node.ShotPath, lightningEnd) = ((Node.ShotPath.Whole + now - before, Node.ShotPath.Seconds), now);
        }
        else Node.Stop();
    }
}
