namespace Game;

public sealed partial class UIController
{
    /// <summary>During a mission the guide speaks from the layer for notices; while the mission is being taught, from above everything.</summary>
    public void ShowDealerMessageWindowBottomMission(DealerMessageWindowOptions windowOptions, DealerMessagePanelOptions panelOptions)
    {
        bool isTaught = TutorialManager.instance is { tutorialActive: true } tutorial && tutorial.IsMissionTutorialActive();
        if (isTaught) windowOptions.hasMask = false;
        var window = Say(windowOptions, panelOptions);
        if (isTaught) Show<TutorialTopOverlayManager>(Templates.DealerMessageWindowBottomTransparent, window);
        else Show<NotificationOverlayManager>(Templates.DealerMessageWindowBottomTransparent, window);
    }
}
