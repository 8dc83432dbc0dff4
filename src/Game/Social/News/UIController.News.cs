namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the drawer with the player's notifications, or closes it if it is open.</summary>
    public void ShowNotificationWindow()
    {
        if (NotificationWindowCtrl.instance is { } open)
        {
            open.CloseDrawer();
            return;
        }
        // the drawer would cover the buttons of the selected item
        if (SceneController.instance?.eventsHelper is { buyItem: null } events) events.SetSelectedItem(null);
        Show<SceneTopOverlayManager>(Templates.NotificationWindow, new NotificationWindowOptions
        {
            closeOnInit = true, animate = false, soundEffect = false, hasMask = false, noQueue = true, closableOnExitButton = true,
            initCallback = static window => window.After(0, () => ((NotificationWindowCtrl)window).SetOpen(true)),
        });
    }
}
