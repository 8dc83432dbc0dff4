namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the drawer with what concerns the player, or shuts it.</summary>
    public void ShowNotificationWindow()
    {
        if (NotificationWindowCtrl.instance is { } open)
        {
            open.Shut();
            return;
        }
        if (SceneController.instance?.eventsHelper is { buyItem: null } events) events.SetSelectedItem(null); // its buttons would lie below
        Show<SceneTopOverlayManager>(Templates.NotificationWindow, new NotificationWindowOptions
        {
            closeOnInit = true, animate = false, soundEffect = false, hasMask = false, noQueue = true, closableOnExitButton = true,
            initCallback = static window => window.After(0, () => ((NotificationWindowCtrl)window).SetOpen(true)),
        });
    }
}
