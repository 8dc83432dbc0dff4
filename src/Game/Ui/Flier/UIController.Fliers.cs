namespace Game;

public sealed partial class UIController
{
    /// <summary>Minimum seconds between two identical messages. A long message must also have disappeared.</summary>
    const double FlierGap = 2;

    string? _lastFlierMessage;
    double _lastFlierTime = -FlierGap;

    /// <summary>Tells the player in a short message why an action is not possible.</summary>
    public void ShowError(string message) => Flier(message, sound: UiSounds.Refused);

    /// <summary>Shows a short message that disappears by itself.</summary>
    public void Flier(string message, bool noQueue = true, string sound = "woosh_quick") => Say(Templates.Flier, message, noQueue, sound);

    /// <summary>Asks the player to wait for the server. The message disappears when the next one tells the result.</summary>
    public void ShowPleaseWait() => Say(Templates.Flier, "Please Wait...", noQueue: true, "woosh_quick", endsWithNext: true);

    /// <summary>Shows a small message at the edge of the screen, for frequent and unimportant news.</summary>
    /// <param name="isCentered">True if there are buttons at this edge. The message then appears in the middle.</param>
    public void ShowMinorMessage(string message, string sound, bool isCentered = false) =>
        Say(Templates.Mention, message, noQueue: true, sound, isCentered);

    void Say(Template<FlierCtrl> template, string message, bool noQueue, string sound, bool isCentered = false, bool endsWithNext = false)
    {
        double now = App.Clock.RealTime;
        if (now - _lastFlierTime < Math.Max(FlierGap, FlierCtrl.SecondsFor(message)) && message == _lastFlierMessage) return;
        (_lastFlierMessage, _lastFlierTime) = (message, now);
        Show<TutorialOverlayManager>(template,
            new FlierOptions { message = message, isCentered = isCentered, endsWithNext = endsWithNext,
                noQueue = noQueue, hasMask = false, soundEffect = false, openSound = sound });
    }
}
