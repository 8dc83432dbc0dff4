namespace Game;

/// <summary>
/// The game's click, beside a button: it keeps out double clicks, is heard and seen at once, and does what it is there for a
/// moment later. It can also click again and again while the button is held, and bounce when the button appears.
/// </summary>
public sealed partial class ButtonExtended : ButtonClick
{
    /// <summary>Of a bounce, when the button has no motion of its own.</summary>
    const float BounceSeconds = 0.5f;

    double _lastClickTime = double.NegativeInfinity;
    Routine? _lastReEnableTimeout;

    /// <summary>Seconds from the click to <see cref="m_OnClick"/>.</summary>
    public float clickDelay = 0.25f;

    /// <summary>Seconds after it appears until it bounces; never when it is not above 0.</summary>
    public float triggerBounceOnEnableDelay;

    /// <summary>A click here keeps every button from clicks for a while.</summary>
    public bool enableGlobalMutliClickLock;

    public float globalMutliClickLockDuration = 0.5f;

    /// <summary>Clicks ten times a second while it is held.</summary>
    public bool repeatsWhileHeld;

    public bool analyticsSkipEventTracking;

    /// <summary>Reported by its way through the window instead of its name.</summary>
    public bool analyticsIncludeFullPath;

    /// <summary>What the button is there for.</summary>
    public Signal m_OnClick;

    /// <summary>Game time until which nothing takes clicks; <see cref="ClickAnswer"/> sees to it.</summary>
    public static double globalMutliClickTime
    {
        get => Lock.Of.Until;
        set => Lock.Of.Until = value;
    }

    public static bool IsGlobalMultiClickActive() => globalMutliClickTime > 0 && App.Current.Clock.Time < globalMutliClickTime;

    /// <summary>Quick clicks are all heard.</summary>
    public override void PlayAudio()
    {
        if (clickSound != "none") SoundController.instance.Play(clickSound, skipRealTimeCheck: true);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.Click += OnClickButton;
        if (!repeatsWhileHeld) return;
        Node.Press += _ => OnRepeatClickMouseDown();
        Node.Release += _ => OnRepeatClickMouseUp();
    }

    protected override void OnEnable()
    {
        if (triggerBounceOnEnableDelay > 0) After(triggerBounceOnEnableDelay, Bounce);
    }

    void OnClickButton()
    {
        double now = App.Clock.Time;
        if (enableGlobalMutliClickLock) globalMutliClickTime = now + globalMutliClickLockDuration;
        if (mutliClickLockDuration > 0)
        {
            if (now - _lastClickTime < mutliClickLockDuration) return;
            _lastReEnableTimeout?.Stop();
            _lastReEnableTimeout = Host.After(mutliClickLockDuration, () => { if (this.IsAlive()) Node.Interactable = true; });
        }
        _lastClickTime = now;
        PlayAudio();
        PlayParticle();
        PlayHapticResponse();
        if (!analyticsSkipEventTracking) ClickReport.Send(Node, analyticsIncludeFullPath);
        Host.After(clickDelay, () => { if (this.IsAlive()) m_OnClick.Raise(); });
    }

    void Bounce()
    {
        if (Node.Get<Animator>() is { } animator) animator.Trigger("BounceOnce");
        else Tween(0, 1, BounceSeconds, part => Node.Scale = new(1 + 0.16f * MathF.Sin(part * MathF.Tau) * (1 - part)));
    }

    sealed class Lock : IMortal
    {
        public static Lock Of => Single<Lock>.It ??= new();

        public double Until = -1;

        public bool IsGone => false;
    }
}
