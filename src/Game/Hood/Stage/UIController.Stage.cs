using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Nothing but the thing itself, to be turned and looked at from near.</summary>
    /// <param name="callback">The player has seen it.</param>
    /// <param name="room">What is behind it: a picture of the configuration.</param>
    public void ShowSceneItemPreviewWindow(Items.ItemConf itemConf, Action callback, string? room) =>
        Show<WindowOverlayManager>(Templates.SceneWindow, new SceneWindowOptions
    {
        windowId = "SceneItemPreviewWindow",
        title = "",
        backgroundImageAsset = room,
        initCallback = window =>
        {
            ((SceneWindowCtrl)window).Money!.Node.Active = false;
            window.OnClose += _ => callback();
        },
        widgets = [new() { prefab = Templates.SceneItemPreviewInfoWidget, options = new SceneItemWidgetOptions { itemConf = itemConf } }],
        widgetsStatic = [new() { prefab = Templates.SceneItemPreviewWidget,
            options = new SceneItemPreviewWidgetOptions { itemConf = itemConf, panels = (0, 0) } }],
    });
}
