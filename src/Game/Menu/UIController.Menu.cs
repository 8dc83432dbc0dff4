namespace Game;

public sealed partial class UIController
{
    public void ShowMetroButtonsWindow() => Show<MetroOverlayManager>(Templates.SmallMenu, new()
    {
        windowId = "menu",
        title = "MENU",
        closableOnExitButton = true,
        widgets = [new() { prefab = Templates.MetroButtonPanelSmall, options = new MetroButtonsPanelOptions() }],
    });
}
