namespace Game;

/// <summary>
/// The game's click behaviour, added to a button: it ignores double clicks, plays the sound
/// and effect immediately, and raises <see cref="m_OnClick"/> a moment later. It can also
/// repeat the click while the button is held, and let the button bounce when it appears.
/// </summary>
public sealed partial class ButtonExtended : ButtonClick
{
    /// <summary>Duration of the bounce if the button has no animator.</summary>
    const float BounceSeconds = 0.5f;

    double _lastClickTime = double.NegativeInfinity;
    Routine? _lastReEnableTimeout;

    /// <summary>Seconds between the click and <see cref="m_OnClick"/>.</summary>
    public float clickDelay = 0.25f;

    /// <summary>Seconds between the appearance of the button and its bounce. No bounce if 0 or less.</summary>
    public float triggerBounceOnEnableDelay;

    /// <summary>A click on this button blocks clicks on all buttons for <see cref="globalMutliClickLockDuration"/> seconds.</summary>
    public bool enableGlobalMutliClickLock;

    public float globalMutliClickLockDuration = 0.5f;

    /// <summary>Repeats the click ten times per second while the button is held.</summary>
    public bool repeatsWhileHeld;

    public bool analyticsSkipEventTracking;

    /// <summary>Reports the path of the button within the window instead of its name.</summary>
    public bool analyticsIncludeFullPath;

    /// <summary>Runs the action of the button. Raised <see cref="clickDelay"/> seconds after the click.</summary>
    public Signal m_OnClick;

    /// <summary>Game time in seconds until which all clicks are ignored. Checked by <see cref="ClickFilter"/>.</summary>
    public static double globalMutliClickTime
    {
        get => Lock.Of.Until;
        set => Lock.Of.Until = value;
    }

    public static bool IsGlobalMultiClickActive() => globalMutliClickTime > 0 && App.Current.Clock.Time < globalMutliClickTime;

    /// <summary>Plays the sound for each click, even if the clicks follow each other quickly.</summary>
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

    sealed class Lock : IDestroyable
    {
        public static Lock Of => Single<Lock>.It ??= new();

        public double Until = -1;

        public bool IsGone => false;
    }
}
