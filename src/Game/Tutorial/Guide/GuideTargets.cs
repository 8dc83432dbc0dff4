using Catalogue;

namespace Game;

/// <summary>All controls that the tutorial points at. Each is null while it is not on the screen.</summary>
public static class GuideTargets
{
    public static Box? Attack => PlayModeOverlayWindowCtrl.instance?.AttackButton.Node;
    public static Box? Build => PlayModeOverlayWindowCtrl.instance?.BuildButton.Node;
    public static Box? Jobs => PlayModeOverlayWindowCtrl.instance?.MissionsButton.Node;
    public static Box? Tasks => PlayModeOverlayWindowCtrl.instance?.UserTaskButton.Node;
    public static Box? Product => PlayModeOverlayWindowCtrl.instance?.TopBar.Money.Product.Node;

    /// <summary>Button that confirms the position of a new building.</summary>
    public static Box? Accept => PlacementBarCtrl.instance?.AcceptButton;

    /// <summary>Button that finishes the current training immediately.</summary>
    public static Box? HurryTraining => SceneItemPreviewTrainQueueWidgetCtrl.instance?.Bar.SpeedUp.Button;

    /// <summary>Button that shows the next page about finished upgrades.</summary>
    public static Box? NextCelebrationPage => UpgradeCompleteWindowCtrl.instance?.NextButton;

    /// <summary>Button that raids the first hood on the map.</summary>
    public static Box? RaidOfFirst =>
        Screen.Down<AttackListWidgetMapViewCtrl>()?.Cards.Down<AttackListWidgetMapViewItemCtrl>()?.AttackButton;

    /// <summary>Button that leaves a finished fight.</summary>
    public static Box? Home => AttackResultWindowCtrl.instance?.BackButton;

    /// <summary>Button that opens the first city on the map.</summary>
    public static Box? FirstCity =>
        Screen.Down<MissionListWidgetMapViewCtrl>()?.Cards.Down<MissionListWidgetMapViewItemCtrl>()?.ButtonAttack;

    /// <summary>Button that starts the open job. Null if the job is still locked.</summary>
    public static Box? DoJob => MissionItemWindowCtrl.instance is { SceneItem: { } item } window && IsOpen(item) ? window.ButtonDoIt : null;

    /// <summary>
    /// Instance ID of the scene item for the city's last unlocked job. Null while the player is doing a job or reading about one.
    /// </summary>
    public static string? OpenJob
    {
        get
        {
            bool isReading = DoJob is not null || MissionResultWindowCtrl.instance is not null
                || DealerMessageWindowCtrl.instance.IsAlive();
            return isReading || SceneController.instance is not { missionHelper.IsBusy: false } scene ? null
                : Items.instance.GetOpenJobs(User.instance).Select(scene.missionHelper.FindSceneItemForMission)
                    .LastOrDefault(static item => item is not null)?.instanceId;
        }
    }

    /// <summary>Button that continues with the next job after a finished one.</summary>
    public static Box? NextJob => MissionResultWindowCtrl.instance is { ButtonNextMission: { Active: true } next } ? next : null;

    /// <summary>Button that repeats the finished job. Null if another job is available.</summary>
    public static Box? SameJob =>
        MissionResultWindowCtrl.instance is { ButtonNextMission.Active: false, ButtonDoIt: var again } ? again : null;

    /// <summary>Window of the selected building, or of the build catalogue.</summary>
    static SceneWindowCtrl? Stage => SceneItemPreviewWidgetCtrl.instance?.Up<SceneWindowCtrl>();

    static Screen Screen => App.Current.Screen;

    static List<AttackModeOverlayUnitItemCtrl> CardsInFight =>
        AttackModeOverlayWindowCtrl.instance?.ButtonSetUnits.All<AttackModeOverlayUnitItemCtrl>() ?? [];

    static BottomScrollWidgetCtrl? Strip => Stage?.GetInstancesBottom().OfType<BottomScrollWidgetCtrl>().FirstOrDefault();

    /// <summary>Returns the button of an option. Null while the option is disabled until the server has answered.</summary>
    /// <param name="id">ID of an option of the selected building, such as "upgrade".</param>
    public static Box? Option(string id) =>
        SceneItemOptionsWindowCtrl.instance?.GetButton(id) is { Option.IsDisabled: false } button ? button.Node : null;

    /// <summary>Returns the item's card while another card is selected.</summary>
    public static Box? OtherCard(Items.ItemConf item) => IsChosen(item) ? null : Card(item);

    /// <summary>Returns the item's card. Switches the build catalogue to the item's tab if necessary.</summary>
    public static Box? Card(Items.ItemConf item)
    {
        if (Strip is not { } strip) return null;
        if (strip.GetButtonInstance(item.itemId) is { } card) return card.Node;
        if (strip is BuildWindowBottomWidgetCtrl catalogue && BuildList.Categories.FirstOrDefault(Has) is { } shelf)
            catalogue.SelectTab(shelf, wanted: 0);
        return null;

        bool Has(Items.ItemConf shelf) => BuildList.GetOffers(shelf).Any(offer => offer.Item.itemId == item.itemId);
    }

    /// <summary>Returns the button that builds or upgrades the selected item.</summary>
    public static Box? BuildOf(Items.ItemConf item) =>
        Strip is null || IsChosen(item) ? Stage?.Node.Down<SceneItemPreviewBuildWidgetCtrl>()?.BuildButton.Node : null;

    /// <param name="round">Configuration of the boss round.</param>
    public static Box? AttackOn(Items.ItemConf round) =>
        Screen.All<BossListWidgetMapViewItemCtrl>().Find(card => card.Round == round)?.ButtonAttack;

    /// <summary>Returns the card of the next unit that can be sent into the fight. Units of the wanted class come first.</summary>
    public static Box? NextToDrop(Items.SceneItemInfoClassTypes wanted)
    {
        var cards = CardsInFight.FindAll(static card => card is { Node.Active: true, Unit.count: > 0 });
        return (cards.Find(card => card.Unit!.unitConf!.sceneItemInfo.classType == wanted) ?? cards.FirstOrDefault())?.Node;
    }

    public static Box? CardInFight(string unit) => CardsInFight.Find(card => card.Unit?.unitConf?.locale.name == unit)?.Node;

    public static Box? TrainOf(Items.ItemConf unit) => IsChosen(unit) ? SceneItemPreviewTrainWidgetCtrl.instance?.TrainButton.Node : null;

    /// <summary>True while the list of units that can be assigned to a building is open.</summary>
    public static bool IsAssigning => App.Current.Screen.Down<SceneItemAssignWidgetCtrl>() is not null;

    /// <summary>Returns the button that assigns a unit of this type to the open building.</summary>
    public static Box? AssignOf(Items.ItemConf unit) =>
        Screen.Down<SceneItemAssignWidgetCtrl>()?.GetListItemById(unit.itemId)?.AssignButton;

    /// <summary>Returns the button to train more units, if none are available.</summary>
    public static Box? Recruit => Screen.Down<SceneItemAssignWidgetCtrl>() is { Nobody.Active: true } list ? list.ButtonRecruit : null;

    static bool IsOpen(SceneItemBaseCtrl job) => Items.FindJobLocks(job.missionHelper!.Job, User.instance).Count == 0;

    static bool IsChosen(Items.ItemConf item) => Strip?.Selected?.Item.itemId == item.itemId;
}
