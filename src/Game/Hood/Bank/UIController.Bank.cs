/*
 * Describes the bank's page as one set of options and passes it to Show, with the same parent
 * behind the pages, the scrolling widget and the static preview.
 */
namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the page of the bank.</summary>
    /// <param name="enableAnimation">False if the page replaces another one.</param>
    public void ShowBankWindow(SceneItemBaseCtrl parent, bool enableAnimation = true)
    {
        // The pages are a lambda, so GetScenePages runs only when the list is asked for, and again
        // on each call.
        Show<WindowOverlayManager>(Templates.SceneWindow, new SceneWindowOptions
        {
            parent = parent,
            animate = enableAnimation,
            music = "beats_info",
            backgroundImageAsset = Rooms.Market,
            pages = () => GetScenePages(parent, "bank"),
            widgets = [new() { prefab = Templates.SceneItemBankWidget, options = new SceneItemWidgetOptions { parent = parent } }],
            widgetsStatic = [new()
            {
                // Unlike the pages, itemConf and GetInfoWidgets are evaluated here, before Show
                // runs; a later change of parent.itemConf does not reach these options.
                prefab = Templates.SceneItemPreviewWidget,
                options = new SceneItemPreviewWidgetOptions
                {
                    parent = parent,
                    itemConf = parent.itemConf,
                    widgetsBottom = GetInfoWidgets(parent),
                },
            }],
        });
    }
}
