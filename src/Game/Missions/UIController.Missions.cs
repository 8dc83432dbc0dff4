using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>
    /// Shows a message of the guide in a city. In the tutorial, it is above all windows; otherwise, it is on the layer for notifications.
    /// </summary>
    public void ShowDealerMessageWindowBottomMission(DealerMessageWindowOptions windowOptions, DealerMessagePanelOptions panelOptions)
    {
        bool isTaught = TutorialManager.instance is { tutorialActive: true } tutorial && tutorial.IsMissionTutorialActive();
        if (isTaught) (windowOptions.hasMask, windowOptions.siblingIndex) = (false, 0); // the buttons to mute and to leave stay above it
        windowOptions.initCallback = window =>
        {
            PlaceBesideJobWindow(window);
            if (!isTaught) window.Run(CloseWhenCovered(window));
        };
        var window = Say(windowOptions, panelOptions);
        if (isTaught) Show<TutorialTopOverlayManager>(Templates.DealerMessageWindowBottomTransparent, window);
        else Show<NotificationOverlayManager>(Templates.DealerMessageWindowBottomTransparent, window);
    }

    /// <summary>Closes the bubble as soon as the player opens another window.</summary>
    static IEnumerator<Wait> CloseWhenCovered(ClosableWindowCtrl bubble)
    {
        yield return Wait.Until(static () => !SceneVisibility.HasWindow); // the window of the last job may still be closing
        yield return Wait.Until(static () => SceneVisibility.HasWindow);
        bubble.Close();
    }

    /// <summary>Places a speech bubble between the speaker and the window of the job.</summary>
    internal static void PlaceBesideJobWindow(ClosableWindowCtrl window)
    {
        var bubble = ((DealerMessageWindowCtrl)window).Bubble;
        (bubble.Anchor, bubble.Width, bubble.Margin) = (Anchor.BottomLeft, 404, new(300, 0, 0, 26));
    }

    /// <summary>Lets the player choose a city with jobs.</summary>
    public void ShowMissionsMapWindow()
    {
        SeenThings.Remember(SeenThings.Jobs, Items.instance.GetOpenJobs(User.instance).Select(static job => $"{job.itemId}"));
        PlayModeOverlayWindowCtrl.instance?.CountJobs();
        ShowMissionsMapWindow(new());
    }

    /// <param name="options">Null if the caller fills the list.</param>
    internal static void ShowMissionsMapWindow(MissionListWidgetMapViewOptions? options) =>
        ShowMapWindow("beats_mission_map",
            MapTab("LOCATIONS", "icon_missions_button", Widget(Templates.MissionListWidgetMapView, options), isForJobs: true));

    /// <summary>Shows the display for a city with jobs.</summary>
    /// <param name="fill">Null to show the current city.</param>
    public static void ShowMissionModeOverlayWindow(Action<MissionModeOverlayWindowCtrl>? fill = null) =>
        Show<SceneOverlayManager>(Templates.MissionModeOverlayWindow, new()
        {
            noQueue = true, hasMask = false, soundEffect = false, animationController = Motions.Display,
            initCallback = window => fill?.Invoke((MissionModeOverlayWindowCtrl)window),
        });

    /// <summary>Shows a job that the player can start.</summary>
    /// <param name="sceneItem">The target of the job in the city.</param>
    public static void ShowMissionItemWindow(SceneItemBaseCtrl sceneItem) => ShowMissionItemWindow(window => window.Show(sceneItem));

    internal static void ShowMissionItemWindow(Action<MissionItemWindowCtrl> fill) =>
        Show<SceneOverlayManager>(Templates.MissionItemWindow, Mission(fill));

    /// <summary>Shows the result of a job.</summary>
    /// <param name="missionResponse">The server's response.</param>
    public static void ShowMissionResultWindow(SceneItemBaseCtrl sceneItem, Json missionResponse, bool isDone) =>
        ShowMissionResultWindow(window => window.Show(sceneItem, missionResponse, isDone));

    internal static void ShowMissionResultWindow(Action<MissionResultWindowCtrl> fill) =>
        Show<SceneOverlayManager>(Templates.MissionResultWindow, Mission(fill));

    /// <summary>Shows the display for the current job.</summary>
    public static void ShowMissionUnitsWindow() => ShowMissionUnitsWindow(static window => window.Follow());

    internal static void ShowMissionUnitsWindow(Action<MissionUnitsWindowCtrl> fill) =>
        Show<SceneTopOverlayManager>(Templates.MissionUnitsWindow, Mission(fill));

    /// <summary>Returns the options for a window beside the scene, which stays active.</summary>
    static ClosableWindowOptions Mission<T>(Action<T> fill) where T : ClosableWindowCtrl =>
        new() { windowId = typeof(T).Name, noQueue = true, hasMask = false, initCallback = window => fill((T)window) };
}
