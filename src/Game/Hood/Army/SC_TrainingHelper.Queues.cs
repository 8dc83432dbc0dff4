using Catalogue;

namespace Game;

public sealed partial class SC_TrainingHelper
{
    /// <summary>The training queues of all buildings, by instance id.</summary>
    public Json GetTrainingQueue() => _trainingQueue;

    public Json? GetInstanceTrainingQueue(string instanceId) => _trainingQueue[instanceId];

    /// <summary>
    /// Returns the entry in training. If there is none, returns the last
    /// entry, whose units wait for room in a camp. Null if the queue is empty.
    /// </summary>
    public Json? GetInstanceTrainingQueueActiveQueueItem(string instanceId)
    {
        Json? last = null;
        for (int i = 0; _trainingQueue[instanceId]?[QueueField.Batches]?[i] is { } entry; i++)
        {
            last = entry;
            if (Util.GetInt(entry, [QueueField.Left]) >= 1) break;
        }
        return last;
    }

    /// <summary>Returns the queue space that is used by units still to be trained.</summary>
    public int GetInstanceTrainingQueueTotalSpaceUsed(string instanceId) =>
        Items.instance.GetInstanceTrainingQueueTotalSpaceUsed(User.instance, instanceId);

    /// <summary>Returns the number of seconds until all units in the queue are trained.</summary>
    /// <param name="considerCampSpaceAvailability">True to count only the units for which a camp has room.</param>
    public long GetInstanceTrainingQueueTotalTimeRemaining(string instanceId, bool considerCampSpaceAvailability) =>
        Items.instance.GetInstanceTrainingQueueTotalTimeRemaining(User.instance,
            instanceId, (long)User.instance.Now(), considerCampSpaceAvailability);

    /// <summary>Returns the number of units that are in a queue or wait for room in a camp.</summary>
    /// <param name="unitId">Null for all kinds of units.</param>
    public int GetUnitTotalTrainingCount(int? unitId = null) => Items.GetUnitTotalTrainingCount(User.instance, unitId);

    /// <summary>Returns the number of trained units that wait for room in a camp.</summary>
    /// <inheritdoc cref="GetUnitTotalTrainingCount"/>
    public int GetUnitTotalTrainingCountReady(int? unitId = null) => Items.GetUnitTotalTrainingCountReady(User.instance, unitId);

    /// <summary>Returns true if a unit is in training in this building.</summary>
    public bool IsTraining(string instanceId) => Util.GetLong(_trainingQueue, [instanceId, "tle"], -1) >= 0;

    /// <summary>Returns true if no unit is in training in this building.</summary>
    public bool IsTrainingQueuePaused(string instanceId) => _paused.Contains(instanceId);
}
