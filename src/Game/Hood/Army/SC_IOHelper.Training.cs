using System.Globalization;
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Changes to the training queues. They apply locally at once, and the server receives the time at which they were made.</summary>
public sealed partial class SC_IOHelper
{
    /// <summary>Returns true if the player has changed a training queue, and the server did not know this when it replied.</summary>
    internal bool HasUnknownTraining(IOResponse response)
    {
        bool isOfBatch = response.orgOptions.sceneActionListItem is not null;
        return _unansweredBatches > (isOfBatch ? 1 : 0) || _apiRequestQueue.Exists(static action => action["ap"]![HoodAction.Code]?.Text
            is HoodAction.Train or HoodAction.RemoveFromQueue or HoodAction.ReorderQueue or HoodAction.SpeedUpQueue);
    }

    /// <summary>Adds a unit to the end of a training queue, and pays for it.</summary>
    /// <param name="unitConf">The unit at the player's current research level.</param>
    public void AddUnitToTrainingQueue(SceneItemBaseCtrl trainingBuilding, Items.ItemConf unitConf)
    {
        string action = trainingBuilding.itemConf!.sceneItemInfo.classType == ClassTypes.MercTrain ? "hire_merc" : "hire_mob";
        Analytics.instance.TrackCustom("scene_action",
            new() { ["action"] = action, ["item_name"] = trainingBuilding.itemConf.name, ["unit_name"] = unitConf.name });
        parent.trainingHelper.ProcessNow();
        long now = (long)User.instance.Now();
        string unit = unitConf.itemId.ToString(CultureInfo.InvariantCulture);
        DoActionBatched(trainingBuilding.instanceId,
            new() { [HoodAction.Code] = HoodAction.Train, ["iid"] = unit, ["t"] = now }, null, isInstantApi: false);

        var price = Items.instance.GetPrice(unitConf, User.instance);
        Items.AddUnitToTrainingQueue(parent.trainingHelper.GetTrainingQueue(), trainingBuilding.instanceId, unitConf.itemId, now);
        Pay(price, 1);
        RaiseTrainingQueueUpdate(trainingBuilding);
    }

    /// <summary>Removes a unit from a training queue. The price is refunded if the unit has not been trained yet.</summary>
    /// <param name="queueIndex">Index of the unit's entry in the queue.</param>
    public void RemoveUnitFromTrainingQueue(SceneItemBaseCtrl trainingBuilding, int queueIndex)
    {
        var queues = parent.trainingHelper.GetTrainingQueue();
        if (queues[trainingBuilding.instanceId]?[QueueField.Batches]?[queueIndex] is not { } entry) return;
        parent.trainingHelper.ProcessNow();
        queueIndex = IndexOf(queues[trainingBuilding.instanceId]![QueueField.Batches]!, entry);
        if (queueIndex < 0) return; // CatchUp has completed this entry and removed it
        long now = (long)User.instance.Now();
        int unit = Util.GetInt(entry, [QueueField.Unit]);
        DoActionBatched(trainingBuilding.instanceId, new() { [HoodAction.Code] = HoodAction.RemoveFromQueue,
            ["iid"] = entry[QueueField.Unit],
            ["qi"] = queueIndex.ToString(CultureInfo.InvariantCulture), ["t"] = now }, null, isInstantApi: false);

        Items.RemoveUnitFromTrainingQueue(queues, trainingBuilding.instanceId, queueIndex, now, out bool refunds);
        if (refunds && parent.researchHelper.GetUnitConfCurrentMasteryLevel(unit) is { } conf)
            Pay(Items.instance.GetPrice(conf, User.instance), -1);
        RaiseTrainingQueueUpdate(trainingBuilding);
    }

    /// <summary>
    /// Sends a new order of a training queue. All queues stand still from the moment the player starts sorting until the server answers.
    /// </summary>
    /// <param name="order">For each new position, the previous index of the entry.</param>
    /// <param name="since">Unix time at which the player started sorting.</param>
    public void ReorderTrainingQueue(SceneItemBaseCtrl trainingBuilding, IReadOnlyList<int> order, long since, Action<IOResponse> callback)
    {
        var line = parent.trainingHelper.GetInstanceTrainingQueue(trainingBuilding.instanceId)?[QueueField.Batches];
        var told = Json.List();
        for (int place = 0; place < order.Count; place++)
            told.Add(new() { ["qi"] = order[place], [QueueField.Unit] = line?[order[place]]?[QueueField.Unit], ["qin"] = place });
        DoActionBatched(trainingBuilding.instanceId,
            new() { [HoodAction.Code] = HoodAction.ReorderQueue, ["reost"] = since, ["order_data"] = told }, callback, isInstantApi: true);
    }

    static int IndexOf(Json list, Json entry)
    {
        int index = list.Count - 1;
        while (index >= 0 && list[index] != entry) index--;
        return index;
    }

    void RaiseTrainingQueueUpdate(SceneItemBaseCtrl building)
    {
        parent.trainingHelper.OnTrainingQueueUpdate.Raise(building.instanceId);
        parent.trainingHelper.ProcessTrainingQueue();
    }

    /// <summary>Subtracts a price from the player's resources.</summary>
    /// <param name="times">Number of times the price is paid; -1 refunds it.</param>
    static void Pay(Price price, int times)
    {
        var user = User.instance;
        user.ChangeUnconfirmed(Stat.Cash, -times * price.Cash);
        user.ChangeUnconfirmed(Stat.Product, -times * price.Product);
        user.ChangeUnconfirmed(Stat.SpecialCash, -times * price.SpecialCash);
        user.ChangeUnconfirmed(Stat.RecruitsUsed, times * price.MobCount);
        user.TriggerOnStatsUpdate();
    }
}
