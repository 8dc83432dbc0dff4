using Catalogue;

namespace Game;

public sealed partial class SC_IOHelper
{
    /// <summary>All builders are at work: offers to finish the job that keeps the first of them, for diamonds.</summary>
    /// <param name="callback">Told whether a builder is free now. Silent when the player changes his mind.</param>
    public void FinishExisitingBuilding(Action<bool>? callback)
    {
        if (UIController.instance is not { } hub) return;
        if (parent.itemsHelper.GetActiveBuildItem() is not { stageHelper: { } stage } busy)
        {
            hub.Refuse("Another Build/Upgrade is already active!");
            callback?.Invoke(false);
            return;
        }
        int cost = Items.instance.GetSpeedUpCost(stage.GetTimeRemaining(), User.instance);
        string work = stage.GetItemConf().masteryLevel < 1 ? "BUILD" : "UPGRADE";
        hub.Confirm("All Builders Are Busy!", $"Do you want to finish the {work} of <b>{busy.itemConf!.locale.name}</b> now?", ["Cancel", Texts.Diamonds(cost)], answer =>
        {
            if (answer == 1 && busy.IsAlive()) busy.ioHelper.DoAction(new() { ["a"] = "spu" }, reply => callback?.Invoke(reply.IsAccepted), isInstantApi: true);
        }, needsHand: true);
    }
}
