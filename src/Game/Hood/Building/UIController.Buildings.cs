using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>What can be done with a thing in the hood. It shows another one in place of the one that was chosen before.</summary>
    public void ShowSceneItemOptionsWindow(SceneItemBaseCtrl parent)
    {
        SceneItemOptionsWindowOptions options = new() { parent = parent, hasMask = false,
            noQueue = true, soundEffect = false, closableOnExitButton = true };
        if (SceneItemOptionsWindowCtrl.instance is { } open && !open.IsWindowCloseCalled()) open.SetOptions(options);
        else Show<SceneOverlayManager>(Templates.SceneItemOptionsWindow, options);
    }

    /// <summary>Something new hangs over the hood.</summary>
    public void ShowPlacementBar(SceneItemBaseCtrl item) =>
        Show<SceneOverlayManager>(Templates.PlacementBar,
            new PlacementBarOptions { item = item, hasMask = false, noQueue = true, soundEffect = false, closableOnExitButton = true });

    /// <summary>All that can be built.</summary>
    /// <param name="itemId">Something that is asked for; 0 for what was chosen last time.</param>
    public void ShowBuildWindow(int itemId = 0)
    {
        var options = CatalogueOptions(itemId);
        (options.icon, options.backgroundImageAsset, options.music) = ("icon_build", "MARKET_BG", "beats_build");
        WindowOverlayManager.instance?.CloseAllActiveWindows(); // whatever has led here would lie over it
        Show<SceneTopOverlayManager>(Templates.SceneWindow, options);
    }

    internal static SceneWindowOptions CatalogueOptions(int wanted = 0, bool isRehearsal = false)
    {
        const SceneItemInfoModes Mode = SceneItemInfoModes.Build;
        BuildWindowBottomWidgetOptions foot = new()
        {
            wanted = wanted, localStoreKeyLastSelectionItemId = "_mrk_iid", isRehearsal = isRehearsal
        };
        return new()
        {
            title = "Build",
            widgets = [new() { prefab = Templates.SceneItemInfoWidget,
                options = new SceneItemInfoWidgetOptions { mode = Mode, isCompactMode = true } }],
            widgetsStatic = [new()
            {
                prefab = Templates.SceneItemPreviewWidget,
                options = new SceneItemPreviewWidgetOptions
                {
                    mode = Mode,
                    widgetsBottom =
                        [new() { prefab = Templates.SceneItemPreviewBuildWidget,
                            options = new SceneItemPreviewBuildWidgetOptions { mode = Mode } }],
                },
            }],
            widgetsBottom = [new() { prefab = Templates.BuildWindowBottomWidget, options = foot }],
            footHeight = 184,
        };
    }

    /// <summary>What a building is and does.</summary>
    /// <param name="enableAnimation">Off when it takes the place of another page.</param>
    public void ShowSceneItemInfoWindow(SceneItemBaseCtrl parent, bool enableAnimation = true)
    {
        var item = parent.itemConf!;
        Show<WindowOverlayManager>(Templates.SceneWindow, new SceneWindowOptions
        {
            parent = parent,
            animate = enableAnimation,
            music = "beats_info",
            backgroundImageAsset = "MARKET_BG",
            pages = GetScenePages(parent, "info"),
            renew = () => ShowSceneItemInfoWindow(parent, enableAnimation: false),
            widgets =
                [new() { prefab = Templates.SceneItemInfoWidget,
                    options = new SceneItemInfoWidgetOptions { parent = parent, itemConf = item } }],
            widgetsStatic = [new()
            {
                prefab = Templates.SceneItemPreviewWidget,
                options = new SceneItemPreviewWidgetOptions
                {
                    parent = parent,
                    itemConf = item,
                    widgetsBottom = GetInfoWidgets(parent),
                },
            }],
            widgetsBottom = GetRecordEditor(parent),
        });
    }

    /// <summary>What its next level brings, and what it costs. Nothing opens for the last level.</summary>
    public void ShowSceneItemUpgradeWindow(SceneItemBaseCtrl parent, bool enableAnimation = true)
    {
        if (parent.itemConf!.nextMastery is not { } next) return;
        Show<WindowOverlayManager>(Templates.SceneWindow, new SceneWindowOptions
        {
            parent = parent,
            animate = enableAnimation,
            music = "beats_upgrade",
            backgroundImageAsset = "MARKET_BG",
            pages = GetScenePages(parent, "upgrade"),
            widgets = [new() { prefab = Templates.SceneItemInfoWidget, options = new SceneItemInfoWidgetOptions { parent = parent,
                itemConf = next, mode = SceneItemInfoModes.Upgrade, showOnlyUpdates = true } }],
            widgetsStatic = [new()
            {
                prefab = Templates.SceneItemPreviewWidget,
                options = new SceneItemPreviewWidgetOptions
                {
                    parent = parent,
                    itemConf = next,
                    mode = SceneItemInfoModes.Upgrade,
                    widgetsBottom = [new() { prefab = Templates.SceneItemPreviewBuildWidget,
                        options = new SceneItemPreviewBuildWidgetOptions { parent = parent, mode = SceneItemInfoModes.Upgrade } }],
                },
            }],
        });
    }

    /// <summary>What some buildings tell beside their picture.</summary>
    static List<ClosableWindowOptionsWidget> GetInfoWidgets(SceneItemBaseCtrl parent)
    {
        SceneItemWidgetOptions options = new() { parent = parent };
        if (parent.clanBuildingHelper is { IsOpen: true })
            return [new() { prefab = Templates.SceneItemPreviewCampUnitsWidget, options = options },
                new() { prefab = Templates.SceneItemPreviewGangWidget, options = new SceneItemWidgetOptions { parent = parent } }];
        if (parent.unitsCampHelper is not null) return [new() { prefab = Templates.SceneItemPreviewCampUnitsWidget, options = options }];
        if (parent.carrierPostHelper is { Machine: not null })
            return [new() { prefab = Templates.SceneItemPreviewPostWidget, options = options }];
        return parent.bankHelper is null ? [] : [new() { prefab = Templates.SceneItemPreviewBankWidget, options = options }];
    }

    /// <summary>The pages that a building has now. Each takes the place of the one that is open.</summary>
    /// <param name="open">The id of that one.</param>
    List<ScenePage> GetScenePages(SceneItemBaseCtrl parent, string open)
    {
        List<ScenePage> pages = [];
        Add("info", "icon_info", ShowSceneItemInfoWindow);
        if (parent.state == SceneItemState.Idle && parent.itemConf!.nextMastery is not null)
            Add("upgrade", "icon_upgrade", ShowSceneItemUpgradeWindow);
        if (parent.assignmentHelper is { CanTakeGuards: true }) Add("assign", "icon_assign_space", ShowSceneItemAssignWindow);
        if (parent.state == SceneItemState.Idle && parent.trainingHelper is not null) Add("train", "icon_hire_merc", ShowTrainingWindow);
        if (parent.state == SceneItemState.Idle && parent.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.TownCenter)
            Add("henchmen", "icon_boss_button", ShowHenchMenWindow);
        if (parent.state == SceneItemState.Idle && parent.researchHelper is { } research)
            Add("research", research.Icon, ShowResearchWindow);
        if (parent.mobGiftsPostHelper is not null) Add("mobgifts", "gift", ShowSceneItemMobGiftsWindow);
        if (parent is { bankHelper: not null, stageHelper: not { IsFirstBuild: true } }) Add("bank", "icon_bank", ShowBankWindow);
        return pages.Count > 1 ? pages : [];

        void Add(string id, string picture, Action<SceneItemBaseCtrl, bool> show) =>
            pages.Add(new(picture, id == open ? null : () => show(parent, false)));
    }
}
