using Catalogue;

namespace Game;

/// <summary>All that the guide's hand points at, each null while it is not there.</summary>
public static class GuideTargets
{
    public static Box? Attack => PlayModeOverlayWindowCtrl.instance?.AttackButton.Node;
    public static Box? Build => PlayModeOverlayWindowCtrl.instance?.BuildButton.Node;
    public static Box? Jobs => PlayModeOverlayWindowCtrl.instance?.MissionsButton.Node;
    public static Box? Tasks => PlayModeOverlayWindowCtrl.instance?.UserTaskButton.Node;
    public static Box? Product => PlayModeOverlayWindowCtrl.instance?.TopBar.Money.Product.Node;

    /// <summary>What is placed goes down here.</summary>
    public static Box? Accept => PlacementBarCtrl.instance?.AcceptButton;

    /// <summary>What is being trained is there at once.</summary>
    public static Box? HurryTraining => SceneItemPreviewTrainQueueWidgetCtrl.instance?.Bar.SpeedUp.Button;

    /// <summary>On to the next page of what has been finished.</summary>
    public static Box? Celebrated => UpgradeCompleteWindowCtrl.instance?.NextButton;

    /// <summary>The first hood on the map, which is chosen.</summary>
    public static Box? RaidOfFirst =>
        Screen.Down<AttackListWidgetMapViewCtrl>()?.Cards.Down<AttackListWidgetMapViewItemCtrl>()?.AttackButton;

    /// <summary>Out of a fight that is over.</summary>
    public static Box? Home => AttackResultWindowCtrl.instance?.BackButton;

    /// <summary>The first city on the map.</summary>
    public static Box? FirstCity =>
        Screen.Down<MissionListWidgetMapViewCtrl>()?.Cards.Down<MissionListWidgetMapViewItemCtrl>()?.ButtonAttack;

    /// <summary>Not of a job that is still closed to him.</summary>
    public static Box? DoJob => MissionItemWindowCtrl.instance is { SceneItem: { } item } window && IsOpen(item) ? window.ButtonDoIt : null;

    /// <summary>What stands for the last job of the city that he may do, while he looks at none of them.</summary>
    public static string? OpenJob
    {
        get
        {
            bool isReading = DoJob is not null || MissionResultWindowCtrl.instance is not null || DealerMessageWindowCtrl.instance.IsAlive();
            return isReading || SceneController.instance is not { missionHelper.IsBusy: false } scene ? null
                : scene.itemsHelper.GetSceneItems().FindLast(static item => item.missionHelper is not null && IsOpen(item))?.instanceId;
        }
    }

    /// <summary>On to the next job.</summary>
    public static Box? NextJob => MissionResultWindowCtrl.instance is { ButtonNextMission: { Active: true } next } ? next : null;

    /// <summary>The same job once more, where no other one is open.</summary>
    public static Box? SameJob =>
        MissionResultWindowCtrl.instance is { ButtonNextMission.Active: false, ButtonDoIt: var again } ? again : null;

    /// <summary>The stage of a house or of the catalogue.</summary>
    static SceneWindowCtrl? Stage => SceneItemPreviewWidgetCtrl.instance?.Up<SceneWindowCtrl>();

    static Screen Screen => App.Current.Screen;

    static List<AttackModeOverlayUnitItemCtrl> CardsInFight =>
        AttackModeOverlayWindowCtrl.instance?.ButtonSetUnits.All<AttackModeOverlayUnitItemCtrl>() ?? [];

    static BottomScrollWidgetCtrl? Strip => Stage?.GetInstancesBottom().OfType<BottomScrollWidgetCtrl>().FirstOrDefault();

    /// <param name="id">Of what can be done with the house that is chosen, such as "upgrade".</param>
    public static Box? Option(string id) => SceneItemOptionsWindowCtrl.instance?.GetButton(id)?.Node;

    /// <summary>Its card, as long as another one is chosen.</summary>
    public static Box? OtherCard(Items.ItemConf item) => IsChosen(item) ? null : Card(item);

    /// <summary>Its card. The catalogue is opened where it stands.</summary>
    public static Box? Card(Items.ItemConf item)
    {
        if (Strip is not { } strip) return null;
        if (strip.GetButtonInstance(item.itemId) is { } card) return card.Node;
        if (strip is BuildWindowBottomWidgetCtrl catalogue && BuildList.Shelves.FirstOrDefault(Has) is { } shelf)
            catalogue.SelectTab(shelf, wanted: 0);
        return null;

        bool Has(Items.ItemConf shelf) => BuildList.GetOffers(shelf).Any(offer => offer.Item.itemId == item.itemId);
    }

    /// <summary>Builds or upgrades what is on the stage.</summary>
    public static Box? BuildOf(Items.ItemConf item) =>
        Strip is null || IsChosen(item) ? Stage?.Node.Down<SceneItemPreviewBuildWidgetCtrl>()?.BuildButton.Node : null;

    /// <param name="round">Of a boss.</param>
    public static Box? AttackOn(Items.ItemConf round) =>
        Screen.All<BossListWidgetMapViewItemCtrl>().Find(card => card.Round == round)?.ButtonAttack;

    /// <summary>The card of the next who can be sent into a fight: first those who are wanted.</summary>
    public static Box? NextToDrop(Items.SceneItemInfoClassTypes wanted)
    {
        var cards = CardsInFight.FindAll(static card => card is { Node.Active: true, Unit.count: > 0 });
        return (cards.Find(card => card.Unit!.unitConf!.sceneItemInfo.classType == wanted) ?? cards.FirstOrDefault())?.Node;
    }

    public static Box? CardInFight(string unit) => CardsInFight.Find(card => card.Unit?.unitConf?.locale.name == unit)?.Node;

    public static Box? TrainOf(Items.ItemConf unit) => IsChosen(unit) ? SceneItemPreviewTrainWidgetCtrl.instance?.TrainButton.Node : null;

    /// <summary>Whoever is free stands there, and waits to be sent to a house.</summary>
    public static bool IsAssigning => App.Current.Screen.Down<SceneItemAssignWidgetCtrl>() is not null;

    /// <summary>Sends one of them to the house that is open.</summary>
    public static Box? AssignOf(Items.ItemConf unit) =>
        Screen.Down<SceneItemAssignWidgetCtrl>()?.GetListItemById(unit.itemId)?.AssignButton;

    /// <summary>Where nobody is free, more can be trained.</summary>
    public static Box? Recruit => Screen.Down<SceneItemAssignWidgetCtrl>() is { Nobody.Active: true } list ? list.ButtonRecruit : null;

    static bool IsOpen(SceneItemBaseCtrl job) => Items.FindJobLocks(job.missionHelper!.Job, User.instance).Count == 0;

    static bool IsChosen(Items.ItemConf item) => Strip?.Selected?.Item.itemId == item.itemId;
}
