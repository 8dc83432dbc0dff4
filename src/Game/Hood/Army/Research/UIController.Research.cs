using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Whom a workshop can teach, and who learns there.</summary>
    /// <param name="enableAnimation">Off when it takes the place of another page.</param>
    public void ShowResearchWindow(SceneItemBaseCtrl parent, bool enableAnimation = true)
    {
        Show<WindowOverlayManager>(Templates.SceneWindow, new SceneWindowOptions
        {
            parent = parent,
            animate = enableAnimation,
            music = "beats_research",
            backgroundImageAsset = parent.itemConf!.sceneItemInfo.classType switch { ClassTypes.MercResearch => "WORKSHOP_MERC_BG",
                ClassTypes.MobResearch => "WORKSHOP_MOB_BG", _ => "WORKSHOP_BOSS_BG" },
            pages = GetScenePages(parent, "research"),
            widgets = [new() { prefab = Templates.SceneItemInfoWidget, options = new SceneItemInfoWidgetOptions { parent = parent,
                mode = SceneItemInfoModes.Research, showOnlyUpdates = true, isCompactMode = true } }],
            widgetsStatic = [new()
            {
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
                prefab = Templates.ResearchWindowBottomWidget,
                options = new BottomScrollWidgetOptions { parent = parent, localStoreKeyLastSelectionItemId = GetResearchKey(parent) },
            }],
        });
    }

    /// <summary>Under which stands what was looked at last in such a workshop.</summary>
    internal static string GetResearchKey(SceneItemBaseCtrl workshop) => $"_rch_iid_{workshop.ItemID}";
}
