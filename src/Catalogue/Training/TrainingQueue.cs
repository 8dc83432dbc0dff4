using Basics;

namespace Catalogue;

/// <summary>A trained unit that moves into a camp.</summary>
/// <param name="Finished">Unix time at which the training ended; null if the unit has waited for room in a camp.</param>
public readonly record struct TrainedUnit(int UnitId, string BuildingId, string CampId, long? Finished);

/// <param name="HasChanged">True if units have finished their training or have moved into a camp.</param>
/// <param name="IsPaused">True if no unit is in training in this building.</param>
public readonly record struct TrainingStep(string BuildingId, bool HasChanged, bool IsPaused);

/// <param name="NextEnd">Unix time at which the next unit will be trained; null if no unit is in training.</param>
public sealed record TrainingResult(IReadOnlyList<TrainingStep> Steps, long? NextEnd);

public sealed partial class Items
{
    const long NotTraining = -1;

    /// <summary>
    /// Updates all training queues. Their state depends only on the time, so game and server get the
    /// same result: the same unit is ready at the same second and moves into the same camp, the nearest
    /// one with room. If there is no room, the unit waits and the training of the next one begins.
    /// </summary>
    /// <param name="onNewUnitTrained">Must add the unit to its camp before it returns (<see cref="Camp.Add"/>).</param>
    public TrainingResult ProcessTrainingQueue(IPlayerFacts player, long now, Action<TrainedUnit> onNewUnitTrained)
    {
        List<TrainingStep> steps = [];
        long? next = null;
        string[] buildings = [.. player.TrainingQueue.Keys]; // a copy, because the callback may change the queues
        foreach (string building in buildings)
        {
            if (player.TrainingQueue[building] is not { IsObject: true } queue) continue;
            var camps = FindNearestCamps(player, building);
            if (camps.Count == 0) continue;

            long start = Util.GetLong(queue, [QueueField.Began], NotTraining);
            if (start == NotTraining) start = now;
            bool changed = false, campsAreFull = false, isTraining = false;
            var list = Json.List();
            foreach (var entry in EntriesOf(queue))
            {
                if (!isTraining && GetUnitConfCurrentMasteryLevel(Util.GetInt(entry, [QueueField.Unit]), player) is { } unit)
                {
                    if (Count(entry, QueueField.Ready) == 0) campsAreFull = false;
                    while (Count(entry, QueueField.Ready) > 0 && !campsAreFull)
                    {
                        campsAreFull = !MoveIn(unit, null);
                        if (!campsAreFull) Change(entry, QueueField.Ready, -1);
                    }
                    while (Count(entry, QueueField.Left) > 0)
                    {
                        long end = start + GetTrainingTime(unit, player, 0);
                        if (end > now)
                        {
                            isTraining = true;
                            next = Math.Min(next ?? end, end);
                            break;
                        }
                        if (!MoveIn(unit, end)) Change(entry, QueueField.Ready, 1);
                        Change(entry, QueueField.Left, -1);
                        start = end;
                    }
                }
                if (Count(entry, QueueField.Left) > 0 || Count(entry, QueueField.Ready) > 0) list.Add(entry);
            }
            queue[QueueField.Batches] = list;
            queue[QueueField.Began] = isTraining ? start : NotTraining;
            steps.Add(new(building, changed, !isTraining));

            bool MoveIn(ItemConf unit, long? finished)
            {
                foreach (var camp in camps)
                {
                    if (GetFreeSpace(player, camp) < unit.sceneItemInfo.unitSpace) continue;
                    onNewUnitTrained(new(unit.itemId, building, camp.InstanceId, finished));
                    return true;
                }
                return false;
            }

            void Change(Json entry, string key, int by)
            {
                entry[key] = (long)(Count(entry, key) + by);
                changed = true;
            }
        }
        return new(steps, next);
    }

    /// <summary>Seconds until the last unit of a queue is trained.</summary>
    /// <param name="considerCampSpaceAvailability">Counts only units that will find room in a camp.</param>
    public long GetInstanceTrainingQueueTotalTimeRemaining(IPlayerFacts player,
        string building, long now, bool considerCampSpaceAvailability)
    {
        var queue = player.TrainingQueue[building];
        long start = Util.GetLong(queue, [QueueField.Began], NotTraining), sum = 0;
        if (start == NotTraining || queue![QueueField.Batches] is not { Count: > 0 }) return 0;
        int[] room = [.. FindNearestCamps(player, building).Select(camp => GetFreeSpace(player, camp))];
        Dictionary<int, int> counted = [];
        foreach (var entry in EntriesOf(queue))
        {
            if (GetUnitConfCurrentMasteryLevel(Util.GetInt(entry, [QueueField.Unit]), player) is not { } unit) continue;
            for (int i = Count(entry, QueueField.Left); i > 0; i--)
            {
                if (considerCampSpaceAvailability)
                {
                    int camp = Array.FindIndex(room, free => free >= unit.sceneItemInfo.unitSpace);
                    if (camp < 0) return Remaining();
                    room[camp] -= unit.sceneItemInfo.unitSpace;
                }
                int more = counted.GetValueOrDefault(unit.itemId);
                sum += GetTrainingTime(unit, player, more);
                counted[unit.itemId] = more + 1;
            }
        }
        return Remaining();

        long Remaining() => Math.Clamp(start + sum - now, 0, sum);
    }

    /// <summary>Unix time at which each batch of a queue will be trained, provided that there is enough room in the camps.</summary>
    public IEnumerable<(ItemConf Unit, long Ready)> GetTrainingBatches(IPlayerFacts player, string building, long now)
    {
        var queue = player.TrainingQueue[building];
        long ready = Util.GetLong(queue, [QueueField.Began], NotTraining);
        if (ready == NotTraining) ready = now;
        Dictionary<int, int> counted = [];
        foreach (var entry in EntriesOf(queue))
        {
            int left = Count(entry, QueueField.Left);
            if (left == 0 || GetUnitConfCurrentMasteryLevel(Util.GetInt(entry, [QueueField.Unit]), player) is not { } unit) continue;
            for (int i = left; i > 0; i--)
            {
                int more = counted.GetValueOrDefault(unit.itemId);
                ready += GetTrainingTime(unit, player, more);
                counted[unit.itemId] = more + 1;
            }
            yield return (unit, ready);
        }
    }

    public int GetInstanceTrainingQueueTotalSpaceUsed(IPlayerFacts player, string building) => SpaceOf(player, building, QueueField.Left);

    /// <summary>Space needed for all units that a building has trained or will train and that don't live in a camp yet.</summary>
    int GetBedsToCome(IPlayerFacts player, string building) =>
        SpaceOf(player, building, QueueField.Left) + SpaceOf(player, building, QueueField.Ready);

    int SpaceOf(IPlayerFacts player, string building, string state) =>
        EntriesOf(player.TrainingQueue[building])
            .Sum(entry => Count(entry, state) * (GetItem(Util.GetInt(entry, [QueueField.Unit]))?.sceneItemInfo.unitSpace ?? 0));

    /// <summary>Seconds for training this many more units at the end of a queue.</summary>
    public long GetTrainingTime(ItemConf unit, int count, IPlayerFacts player)
    {
        int queued = CountInTraining(player, unit.itemId);
        long sum = 0;
        for (int i = 0; i < count; i++) sum += GetTrainingTime(unit, player, queued + i);
        return sum;
    }

    /// <summary>Remaining and total seconds for the unit that is in training; zero if there is none.</summary>
    public (long Left, long Whole) GetCurrentTrainingTime(IPlayerFacts player, string building, long now)
    {
        long start = Util.GetLong(player.TrainingQueue[building], [QueueField.Began], NotTraining);
        if (start == NotTraining
            || EntriesOf(player.TrainingQueue[building]).FirstOrDefault(static entry => Count(entry, QueueField.Left) > 0) is not { } entry)
            return default;
        if (GetUnitConfCurrentMasteryLevel(Util.GetInt(entry, [QueueField.Unit]), player) is not { } unit) return default;
        long whole = GetTrainingTime(unit, player, 0);
        return (Math.Clamp(start + whole - now, 0, whole), whole);
    }

    /// <summary>Number of units that are in training or wait for room in a camp.</summary>
    /// <param name="unitId">Null for all units.</param>
    public static int GetUnitTotalTrainingCount(IPlayerFacts player, int? unitId) =>
        CountInQueues(player, unitId, entry => Count(entry, QueueField.Left) + Count(entry, QueueField.Ready));

    /// <summary>Number of trained units that wait for room in a camp.</summary>
    /// <inheritdoc cref="GetUnitTotalTrainingCount"/>
    public static int GetUnitTotalTrainingCountReady(IPlayerFacts player, int? unitId) =>
        CountInQueues(player, unitId, entry => Count(entry, QueueField.Ready));

    /// <summary>Number of units of a kind that are still to be trained.</summary>
    public static int CountInTraining(IPlayerFacts player, int unitId) =>
        CountInQueues(player, unitId, static entry => Count(entry, QueueField.Left));

    /// <summary>Adds a unit to the end of a queue. Its training begins at once if no other unit is in training.</summary>
    public static void AddUnitToTrainingQueue(Json queues, string building, int unitId, long now)
    {
        if (queues[building] is not { IsObject: true } queue) queues[building] = queue = Json.NewObject();
        if (queue[QueueField.Batches] is not { IsArray: true } list) queue[QueueField.Batches] = list = Json.List();
        if (list.Count == 0 || Util.GetLong(queue, [QueueField.Began], NotTraining) == NotTraining) queue[QueueField.Began] = now;
        if (list.Count > 0 && list[list.Count - 1]! is var last && Util.GetInt(last, [QueueField.Unit]) == unitId)
            last[QueueField.Left] = (long)(Count(last, QueueField.Left) + 1);
        else list.Add(new() { [QueueField.Unit] = $"{unitId}", [QueueField.Left] = 1L });
    }

    /// <summary>Removes a unit from a queue: one that is not trained yet or, if there is none, one that waits for room in a camp.</summary>
    /// <param name="refunds">True if the player gets the price back (<see cref="GetPrice"/>, computed after the removal).</param>
    /// <returns>False if there is no such entry.</returns>
    public static bool RemoveUnitFromTrainingQueue(Json queues, string building, int index, long now, out bool refunds)
    {
        refunds = false;
        if (queues[building] is not { } queue || queue[QueueField.Batches]?[index] is not { } entry) return false;
        bool isTraining = ReferenceEquals(entry, EntriesOf(queue).FirstOrDefault(other => Count(other, QueueField.Left) > 0));
        refunds = Count(entry, QueueField.Left) > 0;
        string key = refunds ? QueueField.Left : QueueField.Ready;
        entry[key] = (long)Math.Max(0, Count(entry, key) - 1);
        // The training of the removed unit was under way, so the next one starts from the beginning.
        if (isTraining && Count(entry, QueueField.Left) == 0) queue[QueueField.Began] = now;
        bool isGone = Count(entry, QueueField.Left) <= 0 && Count(entry, QueueField.Ready) <= 0;
        queue[QueueField.Batches] = Json.List([.. EntriesOf(queue).Where(other => other != entry || !isGone)]);
        return true;
    }

    /// <summary>Takes units that are still to be trained out of the queues, because they are ready at once.</summary>
    /// <param name="count">Maximum number of units.</param>
    /// <returns>Number of units that were in a queue.</returns>
    public static int TakeOutOfTraining(IPlayerFacts player, int unitId, int count, long now)
    {
        int taken = 0;
        foreach (string building in player.TrainingQueue.Keys)
        {
            for (int i = 0; taken < count && player.TrainingQueue[building]![QueueField.Batches]?[i] is { } entry;)
            {
                if (Util.GetInt(entry, [QueueField.Unit]) != unitId || Count(entry, QueueField.Left) == 0) i++;
                else if (RemoveUnitFromTrainingQueue(player.TrainingQueue, building, i, now, out _)) taken++;
            }
        }
        return taken;
    }

    /// <summary>Camps for the units that a building trains, nearest first. A camp under construction has no room yet.</summary>
    List<HoodItem> FindNearestCamps(IPlayerFacts player, string building)
    {
        if (player.GetInstance(building) is not { } at) return [];
        return [.. player.GetInstances(at.Conf.sceneItemInfo.linkedCampItemId).Where(other => !other.IsFirstBuild)
            .OrderBy(other => (other.X - at.X) * (other.X - at.X) + (other.Z - at.Z) * (other.Z - at.Z))
            .ThenBy(other => other.InstanceId, StringComparer.Ordinal)];
    }

    /// <summary>Free space in a camp.</summary>
    public int GetFreeSpace(IPlayerFacts player, HoodItem camp) =>
        camp.Conf.sceneItemInfo.campCapacity - GetSpaceUsedInCamp(player, camp.InstanceId);

    /// <param name="more">Number of units that will be trained before this one, in addition to those that are ready now.</param>
    long GetTrainingTime(ItemConf unit, IPlayerFacts player, int more)
    {
        long seconds = unit.buildInfo.GetBuildTime(this, player);
        return unit.buildInfo.HasInflation
            ? unit.buildInfo.Inflate(seconds,
                GetUnitCount(player, unit.itemId) + GetUnitTotalTrainingCountReady(player, unit.itemId) + more) : seconds;
    }

    static int CountInQueues(IPlayerFacts player, int? unitId, Func<Json, int> count) =>
        player.TrainingQueue.Keys.Sum(building => EntriesOf(player.TrainingQueue[building])
            .Where(entry => unitId is null || Util.GetInt(entry, [QueueField.Unit]) == unitId).Sum(count));

    static int Count(Json entry, string key) => Util.GetInt(entry, [key]);

    static IEnumerable<Json> EntriesOf(Json? queue)
    {
        var list = queue?[QueueField.Batches];
        for (int i = 0; i < (list?.Count ?? 0); i++) yield return list![i]!;
    }
}
