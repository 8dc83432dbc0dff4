/*
 * Opens the recruit window without tabs; a call with no arguments binds here, not to the overload
 * with optional parameters.
 */
namespace Game;

public sealed partial class UIController
{
    public void ShowRecruitWindow() => Show<WindowOverlayManager>(Templates.RecruitWindow, new() { windowId = "recruit", noQueue = true, closableOnExitButton = true, closeOnMaskClick = true });
}
