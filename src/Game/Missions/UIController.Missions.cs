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

    /// <summary>While the player is in a city with jobs.</summary>
    public static void ShowMissionModeOverlayWindow(CityVisit city) => Show<SceneOverlayManager>(Templates.MissionModeOverlayWindow, new()
    {
        noQueue = true, hasMask = false, soundEffect = false, animationController = Motions.Display,
        initCallback = window => ((MissionModeOverlayWindowCtrl)window).Show(User.instance, city),
    });

    /// <summary>A job that can be done.</summary>
    public static void ShowMissionItemWindow(Job job) => Show<SceneOverlayManager>(
        Templates.MissionItemWindow, Mission<MissionItemWindowCtrl>("MissionItemWindow", window => window.Show(job)));

    /// <summary>A job that has been done.</summary>
    public static void ShowMissionResultWindow(Job job) => Show<SceneOverlayManager>(
        Templates.MissionResultWindow, Mission<MissionResultWindowCtrl>("MissionResultWindow", window => window.Show(job)));

    /// <summary>While a job is done.</summary>
    public static void ShowMissionUnitsWindow(Action<MissionUnitsWindowCtrl> fill) =>
        Show<SceneTopOverlayManager>(Templates.MissionUnitsWindow, Mission("MissionUnitsWindow", fill));

    /// <summary>Kept by its layer, and filled each time it is shown.</summary>
    static ClosableWindowOptions Mission<T>(string id, Action<T> fill) where T : ClosableWindowCtrl =>
        new() { windowId = id, singleton = id, noQueue = true, hasMask = false, initCallback = window => fill((T)window) };
}
