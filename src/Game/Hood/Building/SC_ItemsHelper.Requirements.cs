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
        IPlayerFacts player = User.instance;
        return Items.instance.EvalItemBuildRequirements(item, player, building is null ? null : player.GetInstance(building.instanceId),
            mode == SceneItemInfoModes.Build, checkResources, checkMaxLimit, checkTrainingQueueSpace);
    }

    /// <summary>Goes on when nothing keeps the player from it, or tells what does. Money that he lacks is offered to him.</summary>
    /// <inheritdoc cref="EvalItemBuildRequirements"/>
    public void WhenPossible(Items.ItemConf item, SceneItemBaseCtrl? building, SceneItemInfoModes mode, Action then)
    {
        if (EvalItemBuildRequirements(item, building, mode, checkResources: false) is { Count: > 0 } unmet)
            UIController.instance!.Refuse(string.Join("\n", unmet.Select(static need => need.Text).Distinct()));
        else if (__Config.IS_CLIENT_SIDE_CHECKS_DISABLED) then();
        else UIController.instance!.Afford(Items.instance.GetPrice(item, User.instance), then);
    }

    /// <summary>Of all that is being built or improved, what is finished next.</summary>
    public SceneItemBaseCtrl? GetActiveBuildItem() =>
        _sceneItems.Values.Where(static item => item is { state: SceneItemState.Building, stageHelper: not null })
            .MinBy(static item => item.stageHelper!.GetTimeRemaining());
}
