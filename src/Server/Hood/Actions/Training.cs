/*
 * Handles the training queue of each building and the dismissal of units from a camp. A queue
 * holds its batches in order and the time at which training began. HoodCalls applies the elapsed
 * time before it calls a handler, so finished units have already left the queue, and it saves the
 * facts afterwards. A Refusal rolls back what the handler changed. Add and Remove leave the
 * queue's bookkeeping to Items, while Reorder and FinishAtOnce edit the queue themselves and then
 * send it to the client.
 */
using Catalogue;

namespace Server;

/// <summary>Actions that train units, change the training queue, and dismiss units.</summary>
sealed class Training : IActions
{
    public void AddTo(Dictionary<string, Action<SceneAction>> actions)
    {
        actions[HoodAction.Train] = Add;
        actions[HoodAction.RemoveFromQueue] = Remove;
        actions[HoodAction.ReorderQueue] = Reorder;
        actions[HoodAction.SpeedUpQueue] = FinishAtOnce;
        actions[HoodAction.Dismiss] = Dismiss;
    }

    static void Add(SceneAction action)
    {
        var (items, facts, player) = (action.Items, action.Facts, action.Player);
        if (action.Conf.sceneItemInfo.trainingCapacity == 0) throw new Refusal(Refused.NoTrainingCentre);
        if (action.Item.NextLevel >= 0) throw new Refusal(Refused.TrainingCentreNotReady);
        int id = action.Number("iid");
        if (items.GetUnitConfCurrentMasteryLevel(id, facts)
            is not { sceneItemInfo.isWalkable: true, info.requireTrainingCentre: not null } unit)
            throw new Refusal(Refused.WrongTrainingCentre);
        Requirements.Check(items.EvalItemBuildRequirements(unit, facts, action.HoodItem));

        player.Pay(items.GetPrice(unit, facts));
        // Uses the time of the player's action, which can be some seconds before Now, because the
        // client has counted from then.
        Items.AddUnitToTrainingQueue(facts.TrainingQueue, action.Instance, id, action.ActionTime);
        player.Stats[CounterOf(unit)]++;
    }

    /// <summary>
    /// Add and Remove must choose the same counter, or a cancelled unit would be taken off the
    /// wrong statistic.
    /// </summary>
    static string CounterOf(Items.ItemConf unit) => unit.buildInfo.mobCountUsed > 0 ? Stat.ThugsTrained : Stat.MercsTrained;

    static void Remove(SceneAction action)
    {
        var (items, facts) = (action.Items, action.Facts);
        int index = action.Number("qi"), id = action.Number("iid");
        // The index alone is not enough: batches may have moved up since the client last saw the
        // queue. The unit id must match before anything is removed.
        if (Util.GetInt(facts.TrainingQueue[action.Instance]?[QueueField.Batches]?[index], [QueueField.Unit]) != id
            || !Items.RemoveUnitFromTrainingQueue(facts.TrainingQueue, action.Instance, index, action.ActionTime, out bool refunds))
            throw new Refusal(Refused.NotInQueue);
        // Without a refund, the statistic also stays as it is.
        if (!refunds) return;
        var unit = items.GetUnitConfCurrentMasteryLevel(id, facts)!;
        DailyTasks.Uncount(action.Player, CounterOf(unit));
        action.Player.Refund(items.GetPrice(unit, facts));
    }

    /// <summary>Changes the order of the queue. The client sends either the whole new order, or one entry with its new position.</summary>
    static void Reorder(SceneAction action)
    {
        if (action.Facts.TrainingQueue[action.Instance] is not { } queue || queue[QueueField.Batches] is not { } list)
            throw new Refusal(Refused.NotInQueue);
        int[] order = action.Form["order_data"] is { } told ? ReadOrder(told, list)
            : MoveOne(list.Count, action.Number("qi"), action.Number("nqi"));
        // Each old index must occur exactly once, or batches would be lost or doubled. For three
        // batches, 2, 0, 1 passes, but 0, 0, 1 and 0, 1 do not.
        if (!order.Order().SequenceEqual(Enumerable.Range(0, list.Count))) throw new Refusal(Refused.NotInQueue);
        // Finds the batch that will train first. It keeps its elapsed time only if no batch before
        // it in the old order had units left. With 0, 3 and 2 left, the order 1, 0, 2 keeps the
        // time, but 2, 1, 0 resets it.
        int training = Array.FindIndex(order, index => Util.GetInt(list[index], [QueueField.Left]) > 0);
        // the elapsed time belongs to another unit, so that training starts anew
        if (training >= 0 && Enumerable.Range(0, order[training]).Any(IsWaiting)) queue[QueueField.Began] = action.ActionTime;
        queue[QueueField.Batches] = Json.List([.. order.Select(index => list[index]!)]);
        action.TellQueues(); // the client has not updated its queue while the player was sorting

        bool IsWaiting(int index) => Util.GetInt(list[index], [QueueField.Left]) > 0;
    }

    /// <summary>
    /// Reads the new order from the client. It refers to the queue as it was when the player
    /// started sorting. Since then, units at the beginning of the queue may have left it.
    /// </summary>
    /// <returns>The old index for each new position.</returns>
    static int[] ReadOrder(Json told, Json list)
    {
        int[] left = [.. Enumerable.Repeat(-1, told.Count)], order = [.. left]; // current indices: by original index; by new position
        int last = list.Count - 1;
        // Units leave at the front, so the two lists are matched from the back. If the client
        // sorted A, B, C and the queue is now B, C, then C gets 1, B gets 0 and A keeps -1. The
        // new order C, A, B becomes 1, -1, 0, and finally 1, 0.
        foreach (var (from, entry) in Enumerable.Range(0, told.Count)
            .Select(index => (Util.GetInt(told[index], ["qi"], -1), told[index])).OrderByDescending(static one => one.Item1))
            if (from >= 0 && from < left.Length && last >= 0
                && Util.GetInt(list[last], [QueueField.Unit]) == Util.GetInt(entry, [QueueField.Unit]))
                left[from] = last--;
        for (int index = 0; index < told.Count; index++)
        {
            int from = Util.GetInt(told[index], ["qi"], -1), to = Util.GetInt(told[index], ["qin"], -1);
            if (from >= 0 && from < left.Length && to >= 0 && to < order.Length) order[to] = left[from];
        }
        return [.. order.Where(static index => index >= 0)];
    }

    static int[] MoveOne(int count, int from, int to)
    {
        if (from < 0 || from >= count || to < 0 || to >= count) throw new Refusal(Refused.NotInQueue);
        List<int> order = [.. Enumerable.Range(0, count)];
        order.RemoveAt(from);
        // The entry is already removed, so "to" is its final position: moving 0 to 2 among four
        // gives 1, 2, 0, 3.
        order.Insert(to, from);
        return [.. order];
    }

    static void FinishAtOnce(SceneAction action)
    {
        var (items, facts) = (action.Items, action.Facts);
        if (facts.TrainingQueue[action.Instance] is not { } queue) throw new Refusal(Refused.NoQueue);
        if (queue[QueueField.Batches] is not { Count: > 0 }) throw new Refusal(Refused.QueueEmpty);
        long seconds = items.GetInstanceTrainingQueueTotalTimeRemaining(facts,
            action.Instance, action.Now, considerCampSpaceAvailability: true);
        if (seconds <= 0) throw new Refusal(Refused.CampFull);
        SpeedUpPurchase.Pay(action, seconds);
        // Moving the start back makes the paid time count as elapsed, and Train then moves the
        // units into camps as usual. A start of 1000 with 300 seconds paid becomes 700.
        queue[QueueField.Began] = Util.GetLong(queue, [QueueField.Began]) - seconds;
        ElapsedTime.Train(action.Player, facts, items, action.Now, action.Reply);
        action.TellQueues();
    }

    static void Dismiss(SceneAction action)
    {
        int id = action.Number("iid"), count = action.Number("rc");
        if (action.Items.GetItem(id)?.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss) throw new Refusal(Refused.BossesStay);
        // A count below 1 must be refused, because the negated count would add units instead of
        // removing them.
        if (count < 1 || Camp.Free(action.Facts.Units[action.Instance], id) < count) throw new Refusal(Refused.CampEmpty);
        Camp.Add(action.Facts.Units, action.Instance, id, -count);
        action.Reply[ReplySection.UnitsSpent] =
            Json.List(new Json { [MoveField.Camp] = action.Instance, [MoveField.Unit] = id, [MoveField.Count] = count });
    }
}
