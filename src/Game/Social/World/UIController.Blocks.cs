namespace Game;

public sealed partial class UIController
{
    /// <summary>Who may not write on a wall.</summary>
    public void ShowManageBlocksWindow(string feedType, string feedId) => Show<MetroOverlayManager>(Templates.ScrollWindow, new ScrollWindowOptions
    {
        windowId = "ManageBlocks",
        title = feedType == "clan_comments" ? "GANG WALL BLOCK LIST" : "WALL BLOCK LIST",
        closableOnExitButton = true,
        closeOnMaskClick = true,
        widgets = [],
    });
}
