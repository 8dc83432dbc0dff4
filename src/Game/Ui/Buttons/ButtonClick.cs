namespace Game;

/// <summary>What is heard and seen of a click, for components that stand beside a button.</summary>
public abstract class ButtonClick : Component<Box>
{
    const float EffectSeconds = 1;

    Box? _particleSource;
    Routine? _autodisableParticle;

    /// <summary>A clip; "none" for silence.</summary>
    public string clickSound = "";

    /// <summary>An effect; "none" for no effect.</summary>
    public string clickEffect = "";

    /// <summary>What is felt of it on a phone.</summary>
    public Haptic hapticFeedbackType;

    /// <summary>Where the effect is drawn among the button's parts; -1 is on top.</summary>
    public int clickEffectSiblingIndex = -1;

    /// <summary>Seconds in which this button takes no second click; none when it is not above 0.</summary>
    public float mutliClickLockDuration = -1;

    /// <summary>What it has begun goes on when the button is hidden.</summary>
    protected Component Host => Main.instance ?? (Component)this;

    public abstract void PlayAudio();

    public void PlayParticle()
    {
        if (!Node.ActiveInTree || Templates.All.GetValueOrDefault("particles." + clickEffect) is not Template<Box> effect) return;
        if (!_particleSource.IsAlive())
        {
            _particleSource = effect.Create(Node);
            if (clickEffectSiblingIndex != -1) _particleSource.Index = clickEffectSiblingIndex;
        }
        _particleSource.Active = true;
        _particleSource.Get<Animator>()?.Trigger("play");
        _autodisableParticle?.Stop();
        _autodisableParticle = Host.After(EffectSeconds, HideParticle);
    }

    public void PlayHapticResponse() => Util.Vibrate(hapticFeedbackType);

    protected override void OnCreate()
    {
        if (clickSound == "") clickSound = "button_click";
        if (clickEffect == "") clickEffect = "ClickWave";
    }

    protected override void OnDisable()
    {
        _autodisableParticle?.Stop();
        HideParticle();
    }

    void HideParticle()
    {
        if (_particleSource.IsAlive()) _particleSource.Active = false;
    }
}
