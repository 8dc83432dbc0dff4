namespace Game;

public sealed partial class UIController
{
    /// <summary>Crates that the player's mob has sent him.</summary>
    public void ShowSceneItemMobGiftsWindow() => ShowGifts(null, enableAnimation: true);

    /// <param name="parent">The post where they land, whose other pages are at hand.</param>
    /// <param name="enableAnimation">Off when it takes the place of another page.</param>
    /// <inheritdoc cref="ShowSceneItemMobGiftsWindow()"/>
    public void ShowSceneItemMobGiftsWindow(SceneItemBaseCtrl parent, bool enableAnimation = true) =>
        ShowGifts(window => window.AddPost(parent, GetScenePages(parent, "mobgifts")), enableAnimation);

    static void ShowGifts(Action<GiftsWindowCtrl>? fill, bool enableAnimation) => Show<WindowOverlayManager>(Templates.GiftsWindow, new()
    {
        windowId = "mobgifts", title = "MOB GIFTS", hasMask = false, noQueue = true, closableOnExitButton = true,
        animate = enableAnimation, initCallback = window => fill?.Invoke((GiftsWindowCtrl)window),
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
