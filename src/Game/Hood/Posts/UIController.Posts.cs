using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the page with the guards of a building and the units that are free.</summary>
    /// <param name="enableAnimation">False if the page replaces another one.</param>
    public void ShowSceneItemAssignWindow(SceneItemBaseCtrl parent, bool enableAnimation = true)
    {
        SceneItemWidgetOptions its = new() { parent = parent, itemConf = parent.itemConf };
        bool hasBoat = parent.carrierPostHelper is SI_DailyShipmentPostHelper { Machine: not null };
        Show<WindowOverlayManager>(Templates.SceneWindow, new SceneWindowOptions
        {
            parent = parent,
            animate = enableAnimation,
            music = "beats_assign",
            backgroundImageAsset = Rooms.Market,
            pages = () => GetScenePages(parent, "assign"),
            reopen = () => ShowSceneItemAssignWindow(parent, enableAnimation: false),
            sheetWidth = 420,
            widgets = [new() { prefab = Templates.SceneItemPreviewAssignWidget, options = its }],
            widgetsStatic = [new()
            {
                prefab = Templates.SceneItemPreviewWidget,
                options = new SceneItemPreviewWidgetOptions
                {
                    parent = parent,
                    itemConf = parent.itemConf,
                    panels = (430, hasBoat ? 278 : 60),
                    footRoom = 60, // for the button that opens the editor
                    widgetsBottom = hasBoat ? [new() { prefab = Templates.SceneItemPreviewPostWidget, options = its }] : [],
                },
            }],
            widgetsBottom = [new() { prefab = Templates.SceneItemAssignWidget, options = its }],
        });
    }

    /// <summary>Opens the editor for the guards of all buildings.</summary>
    public void ShowEditModeAssignWindow()
    {
        if (EditModeWindowAssignCtrl.instance is not null || SceneController.instance is not { sceneMode: SceneModes.Play }) return;
        SceneVisibility.CloseAllWindows();
        Show<SceneTopOverlayManager>(Templates.EditModeWindowAssign, new() { hasMask = false, noQueue = true,
            closableOnExitButton = true, animationController = Motions.Editor });
    }

    /// <summary>
    /// Opens the page where thugs are trained. If the player doesn't have the building for it, opens the build catalogue.
    /// </summary>
    public void ShowRecruiting()
    {
        if (SceneController.instance!.itemsHelper.GetSceneItem("am01") is not { } school)
            ShowBuildWindow(Items.instance.GetItemByName("AMMO_SHOP_L1")!.itemId);
        else if (school.state == SceneItemState.Idle) ShowTrainingWindow(school);
        else RequirementGuide.Select(school); // shows the remaining construction time
    }
}
