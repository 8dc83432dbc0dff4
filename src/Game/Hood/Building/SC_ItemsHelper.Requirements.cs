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

    /// <summary>The first that is being built or improved.</summary>
    public SceneItemBaseCtrl? GetActiveBuildItem() => _sceneItems.Values.FirstOrDefault(static item => item.state == SceneItemState.Building);
}
