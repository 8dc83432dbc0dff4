using Catalogue;

namespace Game;

public sealed partial class SC_IOHelper
{
    /// <summary>Called when all builders are busy. Offers to finish the item that is ready next, for diamonds.</summary>
    /// <param name="callback">Receives true if a builder is free now. Not called if the player cancels.</param>
    public void FinishExisitingBuilding(Action<bool>? callback)
    {
        if (UIController.instance is not { } hub) return;
        if (parent.itemsHelper.GetActiveBuildItem() is not { stageHelper: { } stage } busy)
        {
            hub.ShowError("Another Build/Upgrade is already active!");
            callback?.Invoke(false);
            return;
        }
        int cost = Items.instance.GetSpeedUpCost(stage.GetTimeRemaining(), User.instance);
        string work = stage.GetItemConf().masteryLevel < 1 ? "BUILD" : "UPGRADE";
        string question = $"Do you want to finish the {work} of <b>{busy.itemConf!.locale.name}</b> now?";
        // Asks even if the player has too few diamonds. Otherwise, the player would not learn that the builders are busy.
        hub.Confirm("All Builders Are Busy!", question, ["Cancel", Texts.Diamonds(cost)], answer =>
        {
            if (answer == 1) hub.PayOrRefill(new(SpecialCash: stage.IsBusy ? cost : 0), Finish);
        }, needsHand: true);

        void Finish()
        {
            if (!busy.IsAlive()) return;
            if (!stage.IsBusy) callback?.Invoke(true); // finished while the player was deciding
            else busy.ioHelper.Order(HoodAction.SpeedUpLevel, reply => callback?.Invoke(reply.IsAccepted));
        }
    }
}
