using System.Globalization;
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Who learns, and who leaves again. The player sees it at once; the server hears in which second it was.</summary>
public sealed partial class SC_IOHelper
{
    /// <summary>Puts one more at the end of the line, and pays for him.</summary>
    /// <param name="unitConf">At the player's present level.</param>
    public void AddUnitToTrainingQueue(SceneItemBaseCtrl trainingBuilding, Items.ItemConf unitConf)
    {
        string action = trainingBuilding.itemConf!.sceneItemInfo.classType == ClassTypes.MercTrain ? "hire_merc" : "hire_mob";
        Analytics.instance.TrackCustom("scene_action",
            new() { ["action"] = action, ["item_name"] = trainingBuilding.itemConf.name, ["unit_name"] = unitConf.name });
        parent.trainingHelper.CatchUp();
        long now = (long)User.instance.Now();
        string unit = unitConf.itemId.ToString(CultureInfo.InvariantCulture);
        DoActionBatched(trainingBuilding.instanceId,
            new() { [HoodAction.Code] = HoodAction.Train, ["iid"] = unit, ["t"] = now }, null, isInstantApi: false);

        var price = Items.instance.GetPrice(unitConf, User.instance);
        Items.AddUnitToTrainingQueue(parent.trainingHelper.GetTrainingQueue(), trainingBuilding.instanceId, unitConf.itemId, now);
        Pay(price, 1);
        TellTraining(trainingBuilding);
    }

    /// <summary>Takes one out of the line. Who has not been trained yet is paid back.</summary>
    /// <param name="queueIndex">Of his entry.</param>
    public void RemoveUnitFromTrainingQueue(SceneItemBaseCtrl trainingBuilding, int queueIndex)
    {
        var queues = parent.trainingHelper.GetTrainingQueue();
        if (queues[trainingBuilding.instanceId]?[QueueField.Batches]?[queueIndex] is not { } entry) return;
        parent.trainingHelper.CatchUp();
        queueIndex = IndexOf(queues[trainingBuilding.instanceId]![QueueField.Batches]!, entry);
        if (queueIndex < 0) return; // the last of them has just been trained
        long now = (long)User.instance.Now();
        int unit = Util.GetInt(entry, [QueueField.Unit]);
        DoActionBatched(trainingBuilding.instanceId, new() { [HoodAction.Code] = HoodAction.TakeFromLine, ["iid"] = entry[QueueField.Unit],
            ["qi"] = queueIndex.ToString(CultureInfo.InvariantCulture), ["t"] = now }, null, isInstantApi: false);

        Items.RemoveUnitFromTrainingQueue(queues, trainingBuilding.instanceId, queueIndex, now, out bool refunds);
        if (refunds && parent.researchHelper.GetUnitConfCurrentMasteryLevel(unit) is { } conf)
            Pay(Items.instance.GetPrice(conf, User.instance), -1);
        TellTraining(trainingBuilding);
    }

    /// <summary>Nobody moves on in any line from the moment at which the player began to sort until the server has answered.</summary>
    /// <param name="order">For each new place the entry's index in the line as it was.</param>
    /// <param name="since">Second in which he began.</param>
    public void ReorderTrainingQueue(SceneItemBaseCtrl trainingBuilding, IReadOnlyList<int> order, long since, Action<IOResponse> callback)
    {
        var line = parent.trainingHelper.GetInstanceTrainingQueue(trainingBuilding.instanceId)?[QueueField.Batches];
        var told = Json.List();
        for (int place = 0; place < order.Count; place++)
            told.Add(new() { ["qi"] = order[place], [QueueField.Unit] = line?[order[place]]?[QueueField.Unit], ["qin"] = place });
        DoActionBatched(trainingBuilding.instanceId,
            new() { [HoodAction.Code] = HoodAction.SortLine, ["reost"] = since, ["order_data"] = told }, callback, isInstantApi: true);
    }

    static int IndexOf(Json list, Json entry)
    {
        int index = list.Count - 1;
        while (index >= 0 && list[index] != entry) index--;
        return index;
    }

    void TellTraining(SceneItemBaseCtrl building)
    {
        parent.trainingHelper.OnTrainingQueueUpdate.Raise(building.instanceId);
        parent.trainingHelper.ProcessTrainingQueue();
    }

    /// <param name="times">-1 gives it back.</param>
    static void Pay(Price price, int times)
    {
        var stats = User.instance.stats;
        stats.cash -= times * price.Cash;
        stats.product -= times * price.Product;
        stats.specialCash -= times * price.SpecialCash;
        stats.mobCountUsed += (int)(times * price.MobCount);
        User.instance.TriggerOnStatsUpdate();
    }
}
