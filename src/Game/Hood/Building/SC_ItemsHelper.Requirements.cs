using Catalogue;

namespace Game;

public sealed partial class SC_ItemsHelper
{
    /// <summary>Returns the requirements that the player does not meet for building, upgrading, training or researching an item.</summary>
    /// <param name="building">The building that trains or researches the item; for an upgrade, the building itself.</param>
    /// <param name="checkResources">True to include missing resources.</param>
    public List<Unmet> EvalItemBuildRequirements(Items.ItemConf? item, SceneItemBaseCtrl? building, SceneItemInfoModes mode,
        bool checkResources = true, bool checkMaxLimit = true, bool checkTrainingQueueSpace = true)
    {
        if (item is null || __Config.IS_CLIENT_SIDE_CHECKS_DISABLED) return [];
        IPlayerFacts player = User.instance;
        return Items.instance.EvalItemBuildRequirements(item, player, building is null ? null : player.GetInstance(building.instanceId),
            mode == SceneItemInfoModes.Build, checkResources, checkMaxLimit, checkTrainingQueueSpace);
    }

    /// <summary>
    /// Calls an action if all requirements are met, otherwise tells the player what is missing. Missing resources can be bought.
    /// </summary>
    /// <inheritdoc cref="EvalItemBuildRequirements"/>
    public void WhenPossible(Items.ItemConf item, SceneItemBaseCtrl? building, SceneItemInfoModes mode, Action then)
    {
        if (EvalItemBuildRequirements(item, building, mode, checkResources: false) is { Count: > 0 } unmet)
            UIController.instance!.ShowError(string.Join("\n", unmet.Select(static need => need.Text).Distinct()));
        else if (__Config.IS_CLIENT_SIDE_CHECKS_DISABLED) then();
        else UIController.instance!.PayOrRefill(Items.instance.GetPrice(item, User.instance), then);
    }

    /// <summary>Returns the item under construction that is finished next.</summary>
    public SceneItemBaseCtrl? GetActiveBuildItem() =>
        _sceneItems.Values.Where(static item => item is { state: SceneItemState.Building, stageHelper: not null })
            .MinBy(static item => item.stageHelper!.GetTimeRemaining());
}
