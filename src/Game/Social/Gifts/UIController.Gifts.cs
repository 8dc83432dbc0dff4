namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the list of crates that friends have sent to the player.</summary>
    public void ShowSceneItemMobGiftsWindow() => ShowGifts(null, enableAnimation: true);

    /// <inheritdoc cref="ShowSceneItemMobGiftsWindow()"/>
    /// <param name="parent">The post at which crates arrive. Its other pages are shown as tabs.</param>
    /// <param name="enableAnimation">False if the window replaces another page.</param>
    public void ShowSceneItemMobGiftsWindow(SceneItemBaseCtrl parent, bool enableAnimation = true) =>
        ShowGifts(window => window.AddPost(parent, GetScenePages(parent, "mobgifts")), enableAnimation);

    static void ShowGifts(Action<GiftsWindowCtrl>? fill, bool enableAnimation) => Show<WindowOverlayManager>(Templates.GiftsWindow, new()
    {
        windowId = "mobgifts", title = "MOB GIFTS", hasMask = false, noQueue = true, closableOnExitButton = true,
        animate = enableAnimation, initCallback = window => fill?.Invoke((GiftsWindowCtrl)window),
    });

    /// <summary>
    /// Opens the window for sending a crate to each friend. Does nothing outside the player's own hood, because the plane is there.
    /// </summary>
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
