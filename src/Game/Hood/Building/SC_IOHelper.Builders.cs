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
        string question = $"Do you want to finish the {work} of <b>{busy.itemConf!.locale.name}</b> now?";
        hub.ConfirmPrice("All Builders Are Busy!", question, cost, () =>
        {
            if (!busy.IsAlive()) return;
            if (!stage.IsBusy) callback?.Invoke(true); // it was finished while he thought about it
            else
                busy.ioHelper.DoAction(
                    new() { [HoodAction.Code] = HoodAction.HurryLevel }, reply => callback?.Invoke(reply.IsAccepted), isInstantApi: true);
        });
    }
}
