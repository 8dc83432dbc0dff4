/*
 * Shows the menu in MetroOverlayManager, whose ActiveMetroWindow MenuKeys checks before opening
 * it.
 */
namespace Game;

public sealed partial class UIController
{
    public void ShowMetroButtonsWindow() =>
        Show<MetroOverlayManager>(Templates.SmallMenu, new() { windowId = "menu", closableOnExitButton = true, closeOnMaskClick = true });
}
