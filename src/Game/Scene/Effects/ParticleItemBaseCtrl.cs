namespace Game;

/// <summary>One effect in the scene. When its life is over it rests until the next one of its name is wanted.</summary>
public sealed class ParticleItemBaseCtrl(string name) : Component<Particles>
{
    Action? _lifeTimeEnd;
    Routine? _life;

    public string particleName => name;

    /// <summary>Seconds until it ends by itself; below 0 it never does.</summary>
    public float lifeTime { get; set; }

    /// <summary>Told once.</summary>
    public void SetCallbackLifeTimeEnd(Action callback) => _lifeTimeEnd = callback;

    public void Play()
    {
        Node.Play();
        _life?.Stop();
        if (lifeTime >= 0) _life = After(lifeTime, OnLifeTimeEnd);
    }

    public void OnLifeTimeEnd()
    {
        var told = _lifeTimeEnd;
        _lifeTimeEnd = null;
        told?.Invoke();
        SceneController.instance?.particlesHelper.OnParticleLifeTimeEnd(this);
    }

    public void ForceStop()
    {
        _life?.Stop();
        OnLifeTimeEnd();
    }
}
