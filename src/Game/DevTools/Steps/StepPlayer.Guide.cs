namespace Game;

/// <summary>A newcomer who does what the guide shows him, and nothing else.</summary>
public sealed partial class StepPlayer
{
    /// <summary>Seconds that he takes to look.</summary>
    const float Glance = 0.3f;

    /// <summary>Until the guide has nothing more to show, or for so long.</summary>
    /// <param name="seconds">Of game time.</param>
    void Follow(float seconds)
    {
        double until = App.Clock.RealTime + seconds;
        while (App.Clock.RealTime < until && TutorialManager.instance.tutorialActive)
        {
            if (FindShown() is { } shown) Press(MiddleOf(shown));
            Wait(Glance);
        }
    }

    /// <summary>The player is shown round from now on, whatever he knows.</summary>
    static void BeginGuide()
    {
        User.instance.settings.UpdateViewerServerSettings("tuts", "0");
        TutorialManager.instance.CheckTutorialStatus();
    }

    static Box? FindShown() =>
        DealerMessageWindowCtrl.instance.OrNull() is { FullScreenButton: { IsReachable: true } page } ? page
        : TutorialWindowMessageItemCtrl.instance is { Target: { ActiveInTree: true } target } ? target : null;
}
