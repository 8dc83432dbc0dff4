namespace Game;

/// <summary>Base class of components that play the sound, effect and vibration of a click on the button next to them.</summary>
public abstract class ButtonClick : Component<Box>
{
    const float EffectSeconds = 1;

    Box? _particleSource;
    Routine? _autodisableParticle;

    /// <summary>Name of the sound clip; "none" for silence.</summary>
    public string clickSound = "";

    /// <summary>Name of the particle effect; "none" for no effect.</summary>
    public string clickEffect = "";

    /// <summary>Vibration on phones.</summary>
    public Haptic hapticFeedbackType;

    /// <summary>Position of the effect among the children of the button; -1 to draw it on top.</summary>
    public int clickEffectSiblingIndex = -1;

    /// <summary>Seconds after a click during which further clicks on this button are ignored. No limit if 0 or less.</summary>
    public float mutliClickLockDuration = -1;

    /// <summary>Component that runs the timers. They continue when the button is hidden.</summary>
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
