using Catalogue;

namespace Game;

/// <summary>One effect in the scene. When its life is over it rests until the next one of its name is wanted.</summary>
public sealed class ParticleItemBaseCtrl(string name) : Component<Particles>
{
    Action? _callbackLifeTimeEnd;
    double _endsAt = double.PositiveInfinity;

    public string particleName => name;

    /// <summary>Whom it comes from and goes to.</summary>
    public SceneItemBaseCtrl? Source { get => field.OrNull(); set; }
    public SceneItemBaseCtrl? Target { get => field.OrNull(); set; }

    public RenderDirection direction { get; private set; }

    /// <summary>How far from its place it may begin, in tenths of a cell.</summary>
    public float spawnRadius { get; set; }

    /// <summary>Seconds until it ends by itself; below 0 it never does.</summary>
    public float lifeTime { get; set; }

    /// <summary>It pours out of its source: nothing more of it comes once that no longer strikes.</summary>
    public bool endsWithAttack { get; set; }

    /// <summary>It is a bolt of lightning: its end stays at its target, wherever that runs. Null for everything else.</summary>
    public Vector3? struckAt { get; set; }

    /// <summary>Heard each time it plays.</summary>
    public string soundName { get; set; } = "";

    public void SetDirection(RenderDirection value) => direction = value;

    /// <summary>Told once.</summary>
    public void SetCallbackLifeTimeEnd(Action? callback) => _callbackLifeTimeEnd = callback;

    public void Play()
    {
        Node.Play();
        _endsAt = lifeTime >= 0 ? App.Clock.Time + lifeTime : double.PositiveInfinity;
        if (soundName != "") SoundController.instance.PlaySceneSound(soundName, Node);
    }

    /// <param name="splashRadius">In cells; 0 leaves it as large as it is.</param>
    public void Play(float splashRadius)
    {
        Node.Reach = splashRadius > 0 ? splashRadius : 1;
        Play();
    }

    /// <summary>Somewhere about the item that it hangs on.</summary>
    public void Play(SceneItemBaseCtrl? parent)
    {
        Target = parent;
        var dice = App.Dice;
        if (spawnRadius > 0) Node.Position = new Vector3(Somewhere(), Somewhere(), Somewhere()) / 10;
        Play();

        float Somewhere() => dice.Between(-spawnRadius, spawnRadius);
    }

    /// <summary>Plays so many bursts, one shortly after the other: what has been collected is worth some of them.</summary>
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
        if (struckAt is { } before) FollowTarget(before);
        if (App.Clock.Time >= _endsAt) ForceStop();
    }

    void FollowTarget(Vector3 before)
    {
        if (Target is { isDestroyed: false } target)
        {
            var now = target.renderHelper.SeenCenter;
            (Node.Way, struckAt) = ((Node.Way.Whole + now - before, Node.Way.Seconds), now);
        }
        else Node.Stop();
    }
}
