namespace Game;

/// <summary>Steps for the tutorial, played like a new player who only clicks what the tutorial points at.</summary>
public sealed partial class StepPlayer
{
    /// <summary>Seconds between two clicks.</summary>
    const float Glance = 0.3f;

    /// <summary>Follows the tutorial until it ends, or until the time is over.</summary>
    /// <param name="seconds">Maximum duration in seconds.</param>
    void Follow(float seconds)
    {
        double until = App.Clock.RealTime + seconds;
        while (App.Clock.RealTime < until && TutorialManager.instance.tutorialActive)
        {
            if (FindShown() is { } shown) Press(MiddleOf(shown));
            Wait(Glance);
        }
    }

    /// <summary>Starts the tutorial, regardless of what the player has already done.</summary>
    static void BeginGuide()
    {
        User.instance.settings.UpdateViewerServerSettings("tuts", "0");
        TutorialManager.instance.CheckTutorialStatus();
    }

    static Box? FindShown() =>
        DealerMessageWindowCtrl.instance.OrNull() is { FullScreenButton: { IsReachable: true } page } ? page
        : TutorialWindowMessageItemCtrl.instance is { Target: { ActiveInTree: true } target } ? target : null;
}
