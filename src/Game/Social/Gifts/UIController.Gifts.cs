namespace Game;

public sealed partial class UIController
{
    /// <summary>Crates that the player's mob has sent him.</summary>
    public void ShowSceneItemMobGiftsWindow() => Show<WindowOverlayManager>(Templates.GiftsWindow, new()
    {
        windowId = "mobgifts", title = "MOB GIFTS", hasMask = false, noQueue = true, closableOnExitButton = true,
    });

    /// <summary>A crate for each of his mob. Only at home, where the plane is.</summary>
    public void ShowMobGiftsSendWindow()
    {
        if (SceneController.instance is not { sceneMode: SceneModes.Play }) return;
        Show<WindowOverlayManager>(Templates.MobGiftsSendWindow, new()
        {
            windowId = "MobGiftsSendWindow", title = "SEND MOB GIFTS", music = "beats_mobgift",
            hasMask = false, noQueue = true, closableOnExitButton = true,
        });
    }
}
