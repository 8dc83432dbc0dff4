using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>In a city the guide speaks from the layer for notices; while jobs are being taught, from above everything.</summary>
    public void ShowDealerMessageWindowBottomMission(DealerMessageWindowOptions windowOptions, DealerMessagePanelOptions panelOptions)
    {
        bool isTaught = TutorialManager.instance is { tutorialActive: true } tutorial && tutorial.IsMissionTutorialActive();
        if (isTaught) (windowOptions.hasMask, windowOptions.siblingIndex) = (false, 0); // silence and the way out lie over it
        windowOptions.initCallback = window =>
        {
            StandAside(window);
            if (!isTaught) window.Run(GiveWay(window));
        };
        var window = Say(windowOptions, panelOptions);
        if (isTaught) Show<TutorialTopOverlayManager>(Templates.DealerMessageWindowBottomTransparent, window);
        else Show<NotificationOverlayManager>(Templates.DealerMessageWindowBottomTransparent, window);
    }

    /// <summary>Closes the bubble as soon as the player opens another window.</summary>
    static IEnumerator<Wait> GiveWay(ClosableWindowCtrl bubble)
    {
        yield return Wait.Until(static () => !OpenView.HasWindow); // the window of the last job may still be closing
        yield return Wait.Until(static () => OpenView.HasWindow);
        bubble.Close();
    }

    /// <summary>What is said has room between whoever says it and the job's window.</summary>
    internal static void StandAside(ClosableWindowCtrl window)
    {
        var bubble = ((DealerMessageWindowCtrl)window).Bubble;
        (bubble.Anchor, bubble.Width, bubble.Margin) = (Anchor.BottomLeft, 404, new(300, 0, 0, 26));
    }

    /// <summary>In which city the player wants to do a job.</summary>
    public void ShowMissionsMapWindow()
    {
        SeenThings.Remember(SeenThings.Jobs, Items.instance.GetOpenJobs(User.instance).Select(static job => $"{job.itemId}"));
        PlayModeOverlayWindowCtrl.instance?.CountJobs();
        ShowMissionsMapWindow(new());
    }

    /// <param name="options">Null to fill the list oneself.</param>
    internal static void ShowMissionsMapWindow(MissionListWidgetMapViewOptions? options) =>
        ShowMapWindow("beats_mission_map",
            MapTab("LOCATIONS", "icon_missions_button", Widget(Templates.MissionListWidgetMapView, options), isForJobs: true));

    /// <summary>While the player is in a city with jobs.</summary>
    /// <param name="fill">Null for the city on show.</param>
    public static void ShowMissionModeOverlayWindow(Action<MissionModeOverlayWindowCtrl>? fill = null) =>
        Show<SceneOverlayManager>(Templates.MissionModeOverlayWindow, new()
        {
            noQueue = true, hasMask = false, soundEffect = false, animationController = Motions.Display,
            initCallback = window => fill?.Invoke((MissionModeOverlayWindowCtrl)window),
        });

    /// <summary>A job that can be done.</summary>
    /// <param name="sceneItem">What stands for it in the city.</param>
    public static void ShowMissionItemWindow(SceneItemBaseCtrl sceneItem) => ShowMissionItemWindow(window => window.Show(sceneItem));

    internal static void ShowMissionItemWindow(Action<MissionItemWindowCtrl> fill) =>
        Show<SceneOverlayManager>(Templates.MissionItemWindow, Mission(fill));

    /// <summary>A job that has been done, or not.</summary>
    /// <param name="missionResponse">The server's word on it.</param>
    public static void ShowMissionResultWindow(SceneItemBaseCtrl sceneItem, Json missionResponse, bool isDone) =>
        ShowMissionResultWindow(window => window.Show(sceneItem, missionResponse, isDone));

    internal static void ShowMissionResultWindow(Action<MissionResultWindowCtrl> fill) =>
        Show<SceneOverlayManager>(Templates.MissionResultWindow, Mission(fill));

    /// <summary>While a job is done.</summary>
    public static void ShowMissionUnitsWindow() => ShowMissionUnitsWindow(static window => window.Follow());

    internal static void ShowMissionUnitsWindow(Action<MissionUnitsWindowCtrl> fill) =>
        Show<SceneTopOverlayManager>(Templates.MissionUnitsWindow, Mission(fill));

    /// <summary>Beside the street, where everything goes on.</summary>
    static ClosableWindowOptions Mission<T>(Action<T> fill) where T : ClosableWindowCtrl =>
        new() { windowId = typeof(T).Name, noQueue = true, hasMask = false, initCallback = window => fill((T)window) };
}
