/*
 * Builds the research page of a workshop as a single options object for the scene window. The
 * widgets all receive the same workshop, and the bottom list also receives the key under which its
 * last selection is remembered.
 */
namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the page with the researches of a workshop.</summary>
    /// <param name="enableAnimation">False if the page replaces another one.</param>
    public void ShowResearchWindow(SceneItemBaseCtrl parent, bool enableAnimation = true)
    {
        // The page list is passed as a function, so it is not built on this line but when the
        // window calls it.
        Show<WindowOverlayManager>(Templates.SceneWindow, new SceneWindowOptions
        {
            parent = parent,
            animate = enableAnimation,
            music = "beats_research",
            backgroundImageAsset = Rooms.Of(parent.itemConf!.sceneItemInfo.classType),
            pages = () => GetScenePages(parent, "research"),
            widgets = [new() { prefab = Templates.SceneItemInfoWidget, options = new SceneItemInfoWidgetOptions { parent = parent,
                mode = SceneItemInfoModes.Research, showOnlyUpdates = true, isCompactMode = true } }],
            widgetsStatic = [new()
            {
                // The nested research widget gets only the workshop here. Its SetOptions ignores
                // options without a research item, so it stays unfilled until it is given one.
                prefab = Templates.SceneItemPreviewWidget,
                options = new SceneItemPreviewWidgetOptions
                {
                    parent = parent,
                    mode = SceneItemInfoModes.Research,
                    widgetsBottom =
                        [new() { prefab = Templates.SceneItemPreviewResearchWidget,
                            options = new SceneItemWidgetOptions { parent = parent } }],
                },
            }],
            widgetsFloat =
                [new() { prefab = Templates.SceneItemPreviewResearchQueueWidget,
                    options = new SceneItemWidgetOptions { parent = parent } }],
            widgetsBottom = [new()
            {
                // The key is built from ItemID, not the instance id, so workshops with the same
                // ItemID share one remembered selection: ItemID 12 gives "_rch_iid_12".
                prefab = Templates.ResearchWindowBottomWidget,
                options = new BottomScrollWidgetOptions { parent = parent, localStoreKeyLastSelectionItemId = GetResearchKey(parent) },
            }],
        });
    }

    /// <summary>Returns the key under which the last selected research is stored for this kind of workshop.</summary>
    internal static string GetResearchKey(SceneItemBaseCtrl workshop) => $"_rch_iid_{workshop.ItemID}";
}
