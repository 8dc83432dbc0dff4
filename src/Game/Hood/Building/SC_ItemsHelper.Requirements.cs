using Catalogue;

namespace Game;

public sealed partial class SC_ItemsHelper
{
    /// <summary>What keeps the player from building, improving, training or researching something. Empty when he may go ahead.</summary>
    /// <param name="building">Where it is trained or researched; the building itself for its next level.</param>
    /// <param name="checkResources">What he can't pay counts too.</param>
    public List<Unmet> EvalItemBuildRequirements(Items.ItemConf? item, SceneItemBaseCtrl? building, SceneItemInfoModes mode,
        bool checkResources = true, bool checkMaxLimit = true, bool checkTrainingQueueSpace = true)
    {
        if (item is null || __Config.IS_CLIENT_SIDE_CHECKS_DISABLED) return [];
        bool isMadeThere = building is not null && (item.researchInfo is not null || item.sceneItemInfo.isWalkable);
        HoodItem? workshop = isMadeThere ? new(building!.instanceId, building.itemConf!, 0, 0) : null;
        return Items.instance.EvalItemBuildRequirements(item, User.instance, workshop, mode == SceneItemInfoModes.Build, checkResources, checkMaxLimit, checkTrainingQueueSpace);
    }

    /// <summary>Tells what keeps the player from it, and what he can do when it is money.</summary>
    public void Refuse(List<Unmet> unmet) => UIController.instance!.Refuse(string.Join("\n", unmet.Select(Tell).Distinct()));

    static string Tell(Unmet need)
    {
        if (need.Property is not ("c" or "p")) return need.Text;
        var (stats, isCash) = (User.instance.stats, need.Property == "c");
        if (stats.GetMaxStatsByName(need.Property) < need.Amount)
            return $"You can't keep that much yet. A {Items.instance.GetItemByName(isCash ? "LAUNDROMAT_L1" : "DEPOT_L1")!.locale.name} or a higher Mansion makes room.";
        string way = (isCash ? stats.income : stats.productIncome) > 0 ? $"collect from your {(isCash ? "shops" : "labs")} or raid a rival" : $"build a {Items.instance.GetItemByName(isCash ? "TACO_SHOP_L1" : "LAB_L1")!.locale.name}";
        return $"{need.Text} {Texts.Number(need.Amount - stats.GetStatsByName(need.Property))} more to go: {way}.";
    }

    /// <summary>Of all that is being built or improved, what is finished next.</summary>
    public SceneItemBaseCtrl? GetActiveBuildItem() => _sceneItems.Values.Where(static item => item is { state: SceneItemState.Building, stageHelper: not null }).MinBy(static item => item.stageHelper!.GetTimeRemaining());
}
