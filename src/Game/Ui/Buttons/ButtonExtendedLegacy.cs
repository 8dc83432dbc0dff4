/*
 * Answers a click with sound, effect and vibration, and locks the button for a while if
 * mutliClickLockDuration is above 0. OnClickButton starts the lock; Unlock ends it, called by a
 * timer on Host or by OnEnable. RepeatClicks separately sends clicks through the pointer until
 * release.
 */
namespace Game;

/// <summary>
/// Older variant of <see cref="ButtonExtended"/>. Actions are added to the click event of the button itself.
/// Clicks are not reported to the analytics, and the button is disabled while further clicks are ignored.
/// </summary>
public sealed class ButtonExtendedLegacy : ButtonClick
{
    const float RepeatClickWait = 0.1f;

    double _lastClickTime = double.NegativeInfinity;
    Routine? _lastReEnableTimeout, _repeatClickEnumerator;

    public override void PlayAudio()
    {
        if (clickSound != "none") UiSounds.Play(clickSound);
    }

    public void OnRepeatClickMouseDown()
    {
        if (_repeatClickEnumerator is not { IsRunning: true }) _repeatClickEnumerator = Host.Run(RepeatClicks());
    }

    public void OnRepeatClickMouseUp() => _repeatClickEnumerator?.Stop();

    protected override void OnCreate()
    {
        base.OnCreate();
        // If both are "none", the button gets neither vibration nor lock.
        if (clickSound != "none" || clickEffect != "none") Node.Click += OnClickButton;
    }

    protected override void OnEnable()
    {
        if (_lastReEnableTimeout is not { IsRunning: true }) return;
        _lastReEnableTimeout.Stop();
        Unlock();
    }

    void OnClickButton()
    {
        if (mutliClickLockDuration > 0)
        {
            // With a lock of 0.5, a click 0.3 seconds after the last accepted one ends here and
            // does not prolong the lock.
            if (App.Clock.Time - _lastClickTime < mutliClickLockDuration) return;
            Node.Interactable = false;
            _lastReEnableTimeout?.Stop();
            _lastReEnableTimeout = Host.After(mutliClickLockDuration, Unlock);
        }
        _lastClickTime = App.Clock.Time;
        PlayAudio();
        PlayParticle();
        PlayHapticResponse();
    }

    void Unlock()
    {
        if (this.IsAlive()) Node.Interactable = true;
    }

    IEnumerator<Wait> RepeatClicks()
    {
        while (this.IsAlive() && Node.ActiveInTree)
        {
            // The first repeat comes 0.1 seconds after the press; the button may be gone by then,
            // hence the second check.
            yield return Wait.Seconds(RepeatClickWait);
            if (this.IsAlive()) App.Pointer.Click(Node);
        }
    }
}
