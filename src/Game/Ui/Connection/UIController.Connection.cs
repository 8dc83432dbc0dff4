/*
 * Opens the windows that report connection trouble, each through an overlay manager. The permanent
 * ones open without animation, queue, mask or sound, and then show and hide their own content. The
 * maintenance window is opened on demand and only gives up its mask.
 */
namespace Game;

public sealed partial class UIController
{
    /// <summary>
    /// Opens the NoInternetWindow template, which covers the screen, and not the banner of
    /// InternetReachabilityWindowCtrl.
    /// </summary>
    public void ShowInternetReachabilityWindow() => Show<OfflineOverlayManager>(Templates.NoInternetWindow, GetPermanentWindowOptions());

    public void ShowIORequestRetryWindow() => Show<SystemOverlayManager>(Templates.IORequestRetryWindow, GetPermanentWindowOptions());

    public void ShowSocketReachabilityWindow() =>
        Show<SystemOverlayManager>(Templates.SocketReachabilityWindow, GetPermanentWindowOptions());

    public void ShowMaintenanceWindow() =>
        Show<WindowOverlayManager>(Templates.MaintenanceWindow, new MaintenanceWindowOptions { hasMask = false });

    /// <summary>Returns the options for windows that are always open and only show their content when needed.</summary>
    static ClosableWindowOptions GetPermanentWindowOptions() =>
        new() { animate = false, noQueue = true, hasMask = false, soundEffect = false };
}
