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
    public void Flier(string message, bool noQueue = true, string sound = "woosh_quick") => Say(Templates.Flier, message, noQueue, sound);

    /// <summary>Says something that comes often and that nobody has to read: small, and at the edge.</summary>
    public void Mention(string message, string sound) => Say(Templates.Mention, message, noQueue: true, sound);

    void Say(Template<FlierCtrl> template, string message, bool noQueue, string sound)
    {
        double now = App.Clock.RealTime;
        if (now - _lastFlierTime < FlierGap && message == _lastFlierMessage) return;
        (_lastFlierMessage, _lastFlierTime) = (message, now);
        Show<TutorialOverlayManager>(template,
            new FlierOptions { message = message, noQueue = noQueue, hasMask = false, soundEffect = false, openSound = sound });
    }
}
