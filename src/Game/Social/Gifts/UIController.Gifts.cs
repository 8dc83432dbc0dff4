namespace Game;

public sealed partial class UIController
{
    /// <summary>Crates that the player's mob has sent him.</summary>
    public void ShowSceneItemMobGiftsWindow() => Show<WindowOverlayManager>(Templates.GiftsWindow, new()
    {
        windowId = "mobgifts", title = "MOB GIFTS", hasMask = false, noQueue = true, closableOnExitButton = true,
    });
}
