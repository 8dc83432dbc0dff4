/*
 * Assembles the page for a building's bosses: compact info, a preview with the health widget, and
 * a strip of boss cards at the bottom. The health widget and the strip get the same parent
 * building. Reopening goes through the same method again, without the opening animation.
 */
namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the page with all bosses.</summary>
    /// <param name="parent">The mansion.</param>
    /// <param name="enableAnimation">False if the page replaces another one.</param>
    public void ShowHenchMenWindow(SceneItemBaseCtrl parent, bool enableAnimation = true) =>
        Show<WindowOverlayManager>(Templates.SceneWindow, new SceneWindowOptions
    {
        parent = parent,
        animate = enableAnimation,
        backgroundImageAsset = Rooms.Of(parent.itemConf!.sceneItemInfo.classType),
        pages = () => GetScenePages(parent, "henchmen"),
        reopen = () => ShowHenchMenWindow(parent, enableAnimation: false),
        widgets = [new() { prefab = Templates.SceneItemInfoWidget,
            options = new SceneItemInfoWidgetOptions { mode = SceneItemInfoModes.Info, isCompactMode = true } }],
        widgetsStatic = [new()
        {
            // The health widget's options name the building but set no itemConf here. The widget
            // ignores options without one, so it needs the boss as itemConf before it can show
            // anything.
            prefab = Templates.SceneItemPreviewWidget,
            options = new SceneItemPreviewWidgetOptions
            {
                mode = SceneItemInfoModes.Build,
                showInfoButton = true,
                widgetsBottom =
                    [new() { prefab = Templates.SceneItemPreviewBossHealthWidget,
                        options = new SceneItemWidgetOptions { parent = parent } }],
            },
        }],
        widgetsBottom = [new()
        {
            prefab = Templates.HenchMenWindowBottomWidget,
            options = new BottomScrollWidgetOptions { parent = parent, localStoreKeyLastSelectionItemId = GetHenchmenKey(parent) },
        }],
    });

    /// <summary>
    /// Contains the building's item id, so that the last selection is stored per id: 42 gives
    /// "_hench_iid_42".
    /// </summary>
    static string GetHenchmenKey(SceneItemBaseCtrl building) => $"_hench_iid_{building.ItemID}";
}
