namespace Game;

public sealed partial class UIController
{
    /// <summary>Seconds in which the same words are not said again.</summary>
    const double FlierGap = 2;

    string? _lastFlierMessage;
    double _lastFlierTime = -FlierGap;

    /// <summary>Says in passing why something can't be done.</summary>
    public void Refuse(string message) => Flier(message, sound: UiSounds.Refused);

    /// <summary>Says something in passing.</summary>
    public void Flier(string message, bool noQueue = true, string sound = "woosh_quick")
    {
        double now = App.Clock.RealTime;
        if (now - _lastFlierTime < FlierGap && message == _lastFlierMessage) return;
        (_lastFlierMessage, _lastFlierTime) = (message, now);
        Show<TutorialOverlayManager>(Templates.Flier, new FlierOptions { message = message, noQueue = noQueue, hasMask = false, soundEffect = false, openSound = sound });
    }
}
