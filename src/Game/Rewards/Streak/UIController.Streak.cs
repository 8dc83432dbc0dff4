namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the window with the daily boat. Does nothing outside the player's own hood.</summary>
    public void ShowDailyStreakWindow()
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play }) return;
        Show<WindowOverlayManager>(Templates.DailyStreakWindow, new()
        {
            windowId = "DailyStreak", title = "DAILY STEAK", openSound = "window_success", music = "beats_shipment",
            hasMask = false, noQueue = true, closableOnExitButton = true,
            initCallback = static window => ((DailyStreakWindowCtrl)window).Follow(),
        });
    }
}
