using Catalogue;

namespace Game;

/// <summary>Signs above an item that requires the player's attention, and the animations of collected income.</summary>
public sealed partial class SI_UIHelper
{
    SIC_CollectIconCtrl? _collectIcon;
    SIC_BuildingInfoCtrl? _buildingInfo;

    /// <summary>Shows the collect icon if there is something to collect.</summary>
    public void ShowCollectIcon(bool show)
    {
        SetVisible(ref _collectIcon, show && IsAtHome && item.state == SceneItemState.Idle && IsReadyToCollect, Templates.SIC_CollectIcon);
        _collectIcon?.Show();
    }

    /// <summary>Shows the info sign if the building lacks something.</summary>
    /// <param name="infoMessage">Null for the default message of this type of building.</param>
    public void ShowBuildingInfo(bool show, string? infoMessage = null)
    {
        bool isIdle = item.ownerId == User.instance.userId && !item.GetSelected()
            && item is { stageHelper: not { IsBusy: true }, state: not SceneItemState.Destroyed };
        SetVisible(ref _buildingInfo, show && IsAtHome && isIdle && NeedsAttention(), Templates.SIC_BuildingInfo);
        _buildingInfo?.SetInfo(infoMessage
            ?? (item.trainingHelper is { IsWaitingForCampSpace: true } ? "<b>Camps</b> <color=red>Full!</color>" : null));
    }

    /// <summary>Updates the collect icon and the info sign.</summary>
    public void RefreshStatus()
    {
        if (SceneController.instance is not { uiHelper.showsStatus: true }) return;
        ShowCollectIcon(true);
        ShowBuildingInfo(true);
    }

    public void ShowFlier(string message) => Create(Templates.SIC_Flier).Show(message);

    /// <param name="property">Cash, product, experience or skill points, by their names in <see cref="Stat"/>.</param>
    /// <param name="target">Icon of the counter to which the pictures move.</param>
    public void ShowFlyToUI(string property, long count, Image? target)
    {
        const int Most = 20;
        long? pictures = property switch
        {
            Stat.Cash => count / 1000, Stat.Product => count / 100, Stat.Xp or Stat.SkillPoints => count, _ => null,
        };
        if (count > 0 && pictures is { } flying && target?.Sprite is { } picture)
            SceneController.instance!.uiHelper.AnimateIncome(item, picture, target, (int)Math.Clamp(flying, 1, Most));
    }

    static bool IsAtHome => SceneController.instance!.sceneMode == SceneModes.Play && !TutorialManager.instance.tutorialActive;

    bool IsReadyToCollect =>
        SC_ItemsHelper.OfferOf(item) is not null ? item.sceneDealsHelper is null // a walking dealer says it himself
        : item.bankHelper is { } bank ? bank.GetShowCollect() : item.itemConf!.buildInfo.incomeTotal > 0 ? User.instance.collectReadyCash
            : item.itemConf.buildInfo.productIncomeTotal > 0 && User.instance.collectReadyProduct;

    /// <summary>
    /// Returns true if the building needs the player: no research although there
    /// is something to improve, no training, a full camp, or no operator for a gun.
    /// </summary>
    bool NeedsAttention()
    {
        if ((item.researchHelper ?? item.trainingHelper ?? item.unitsCampHelper ?? (SI_Helper?)item.turretHelper) is null) return false;
        var scene = SceneController.instance!;
        return item.researchHelper is not { IsIdle: false }
            && (item.trainingHelper is null || !scene.trainingHelper.IsTraining(item.instanceId))
            && (item.unitsCampHelper is null || item.itemConf!.sceneItemInfo is { campCapacity: var beds, classType: var type }
                && type != Items.SceneItemInfoClassTypes.BossCamp // a boss moves in even if all beds are taken
                && scene.unitsHelper.GetSpaceUsedInCamp(item.instanceId) >= beds)
            && (item.turretHelper is null || item.itemConf!.sceneItemInfo.assignCapacity > 0
                && item.data[ThingField.Guards] is not { Count: > 0 });
    }
}
