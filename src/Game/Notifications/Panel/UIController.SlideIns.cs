namespace Game;

public sealed partial class UIController
{
    public void ShowSlideInPanel(SlideInPanelOptions options) => Main.instance?.After(options.showDelay, () =>
    {
        (options.hasMask, options.singleton) = (false, "SlideInPanel");
        Show<SystemOverlayManager>(Templates.SlideInPanel, options);
    });

    public void ShowSideInPanelMaintenance() =>
        ShowSlideInPanel(new() { prefab = Templates.SlideInPanelItemMaintenance, options = new SlideInPanelItemMaintenanceOptions { hideInterval = 10 } });
}
