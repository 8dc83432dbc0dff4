namespace Game;

/// <summary>When one window replaces another, only the sound of the new one is played.</summary>
public sealed partial class SoundController
{
    /// <summary>Minimum seconds between two equal sounds, so that several windows that open or close at once play only one.</summary>
    const float WindowGap = 0.3f;

    /// <summary>Maximum seconds between the closing of a window and the opening of another one that replaces it, in any order.</summary>
    const float Replacement = 0.05f;

    double _windowOpened = double.NegativeInfinity;

    internal void PlayWindowOpened(string clipName)
    {
        _windowOpened = _clock.RealTime;
        PlayWithTimeCheck(clipName, WindowGap);
    }

    /// <summary>Plays nothing during a transition, whose doors hide the window and have their own sounds.</summary>
    internal void PlayWindowClosed() => Main.instance?.After(Replacement, () =>
    {
        if (TransitionWindowCtrl.instance is null && _clock.RealTime - _windowOpened > 2 * Replacement)
            PlayWithTimeCheck(UiSounds.Close, WindowGap);
    }, nameof(PlayWindowClosed));
}
