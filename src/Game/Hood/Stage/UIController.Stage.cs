using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens a page with the item alone, which can be turned and enlarged.</summary>
    /// <param name="callback">Called when the page has been closed.</param>
    /// <param name="room">Background: name of a picture in the catalogue.</param>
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
