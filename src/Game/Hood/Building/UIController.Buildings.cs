/*
 * Opens the hood's windows for buildings: the action buttons, the placement bar, the build
 * catalogue and the info and upgrade pages. Each public method puts together an options object and
 * hands it to Show, or to the window that is already open in the case of the buttons and the bar.
 * The catalogue and the pages share the SceneWindow template and differ in the widgets they list.
 * The info and upgrade pages get their tabs from GetScenePages, whose actions call the Show
 * methods again without animation, so that one page replaces the other.
 */
using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the buttons with the actions for an item in the hood. If they are open for another item, they are replaced.</summary>
    public void ShowSceneItemOptionsWindow(SceneItemBaseCtrl parent)
    {
        SceneItemOptionsWindowOptions options = new() { parent = parent, hasMask = false,
            noQueue = true, soundEffect = false, closableOnExitButton = true };
        // A window that is already closing can still be registered as the instance. It no longer
        // renders, so a new one is opened instead of reusing it.
        if (SceneItemOptionsWindowCtrl.instance is { } open && !open.IsWindowCloseCalled()) open.SetOptions(options);
        else Show<SceneOverlayManager>(Templates.SceneItemOptionsWindow, options);
    }

    /// <summary>
    /// Opens the buttons that confirm or cancel the position of a new item. For the next piece of a wall, they are still open.
    /// </summary>
    public void ShowPlacementBar(SceneItemBaseCtrl item)
    {
        PlacementBarOptions options =
            new() { item = item, hasMask = false, noQueue = true, soundEffect = false, closableOnExitButton = true };
        if (PlacementBarCtrl.instance is { } open) open.SetOptions(options);
        else Show<SceneOverlayManager>(Templates.PlacementBar, options);
    }

    /// <summary>Opens the build catalogue.</summary>
    /// <param name="itemId">Id of the item to select; 0 for the last selection.</param>
    public void ShowBuildWindow(int itemId = 0)
    {
        var options = CatalogueOptions(itemId);
        (options.icon, options.backgroundImageAsset, options.music) = ("icon_build", Rooms.Market, "beats_build");
        SceneVisibility.CloseHigherWindows();
        Show<SceneTopOverlayManager>(Templates.SceneWindow, options);
    }

    /// <summary>
    /// Builds the options without showing anything; ShowBuildWindow adds the icon, background and
    /// music. No widget gets a parent, since a new item has no building in the hood yet. The wanted
    /// id and the rehearsal flag go to the bottom widget alone.
    /// </summary>
    internal static SceneWindowOptions CatalogueOptions(int wanted = 0, bool isRehearsal = false)
    {
        // One mode for the three widgets that take it, so that stats, preview and price treat the
        // item as a new building.
        const SceneItemInfoModes Mode = SceneItemInfoModes.Build;
        BuildWindowBottomWidgetOptions foot = new()
        {
            wanted = wanted, localStoreKeyLastSelectionItemId = "_mrk_iid", isWarmUp = isRehearsal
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

    /// <summary>Opens the page with the description and stats of a building.</summary>
    /// <param name="enableAnimation">False if the page replaces another one.</param>
    public void ShowSceneItemInfoWindow(SceneItemBaseCtrl parent, bool enableAnimation = true)
    {
        // The building must have its itemConf here; the page describes its present level, unlike
        // the upgrade page.
        var item = parent.itemConf!;
        Show<WindowOverlayManager>(Templates.SceneWindow, new SceneWindowOptions
        {
            parent = parent,
            animate = enableAnimation,
            music = "beats_info",
            backgroundImageAsset = Rooms.Market,
            pages = () => GetScenePages(parent, "info"),
            reopen = () => ShowSceneItemInfoWindow(parent, enableAnimation: false),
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

    /// <summary>Opens the page with the stats and the price of a building's next level. Does nothing if there is none.</summary>
    public void ShowSceneItemUpgradeWindow(SceneItemBaseCtrl parent, bool enableAnimation = true)
    {
        // Both the stats and the preview get the configuration of the next level, while parent
        // stays the existing building. A building shown as level 3 therefore presents level 4
        // here.
        if (parent.itemConf!.nextMastery is not { } next) return;
        Show<WindowOverlayManager>(Templates.SceneWindow, new SceneWindowOptions
        {
            parent = parent,
            animate = enableAnimation,
            music = "beats_upgrade",
            backgroundImageAsset = Rooms.Market,
            pages = () => GetScenePages(parent, "upgrade"),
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

    /// <summary>Returns the widgets that some buildings show on their info page.</summary>
    static List<ClosableWindowOptionsWidget> GetInfoWidgets(SceneItemBaseCtrl parent)
    {
        SceneItemWidgetOptions options = new() { parent = parent };
        // The order of these checks matters, as the first match decides. An open clan building
        // shows its units and the gang; one that is not open falls through to the checks below and
        // may still match as a camp, post or bank.
        if (parent.clanBuildingHelper is { IsOpen: true })
            return [new() { prefab = Templates.SceneItemPreviewCampUnitsWidget, options = options },
                new() { prefab = Templates.SceneItemPreviewGangWidget, options = new SceneItemWidgetOptions { parent = parent } }];
        if (parent.unitsCampHelper is not null) return [new() { prefab = Templates.SceneItemPreviewCampUnitsWidget, options = options }];
        // A post without a machine gets no post widget, but can still match as a bank below.
        if (parent.carrierPostHelper is { Machine: not null })
            return [new() { prefab = Templates.SceneItemPreviewPostWidget, options = options }];
        return parent.bankHelper is null ? [] : [new() { prefab = Templates.SceneItemPreviewBankWidget, options = options }];
    }

    /// <summary>Returns the tabs for the pages that are available for a building.</summary>
    /// <param name="open">Id of the page that is open.</param>
    List<ScenePage> GetScenePages(SceneItemBaseCtrl parent, string open)
    {
        // The order of the calls to Add is the order of the tabs.
        List<ScenePage> pages = [];
        // Added without a condition, so the list has at least this page.
        Add("info", "icon_info", ShowSceneItemInfoWindow);
        // Same condition on the next level as in ShowSceneItemUpgradeWindow, which would otherwise
        // open nothing. The tab is also missing while the building is not idle.
        if (parent.state == SceneItemState.Idle && parent.itemConf!.nextMastery is not null)
            Add("upgrade", "icon_upgrade", ShowSceneItemUpgradeWindow);
        // Does not depend on the state, so guards can be assigned during an upgrade as well.
        if (parent.assignmentHelper is { CanTakeGuards: true }) Add("assign", "icon_assign_space", ShowSceneItemAssignWindow);
        if (parent.state == SceneItemState.Idle && parent.trainingHelper is not null) Add("train", "icon_hire_merc", ShowTrainingWindow);
        if (parent.state == SceneItemState.Idle && parent.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.TownCenter)
            Add("henchmen", "icon_boss_button", ShowHenchMenWindow);
        if (parent.state == SceneItemState.Idle && parent.researchHelper is { } research)
            Add("research", research.Icon, ShowResearchWindow);
        if (parent.mobGiftsPostHelper is not null) Add("mobgifts", "gift", ShowSceneItemMobGiftsWindow);
        // The pattern also accepts a building without a stageHelper. The tab is hidden during the
        // first construction but stays during later upgrades.
        if (parent is { bankHelper: not null, stageHelper: not { IsFirstBuild: true } }) Add("bank", "icon_bank", ShowBankWindow);
        // A single tab would lead nowhere, so none is shown. An idle building with a next level
        // and no helpers gets two, info and upgrade; at its highest level just info is left and
        // the result is empty.
        return pages.Count > 1 ? pages : [];

        // The open page gets null instead of an action, so its tab has nothing to call. The others
        // pass false for the animation because they replace a page. The lambda runs on the click,
        // not while the list is built.
        void Add(string id, string picture, Action<SceneItemBaseCtrl, bool> show) =>
            pages.Add(new(picture, id == open ? null : () => show(parent, false)));
    }
}
