using Catalogue;

namespace Game;

public sealed partial class SC_TrainingHelper
{
    /// <summary>For each building that trains: since when, and whom.</summary>
    public Json GetTrainingQueue() => _trainingQueue;

    public Json? GetInstanceTrainingQueue(string instanceId) => _trainingQueue[instanceId];

    /// <summary>Who is in training, or the last who waits for a bed.</summary>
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

    /// <summary>Of those still to be trained.</summary>
    public int GetInstanceTrainingQueueTotalSpaceUsed(string instanceId) =>
        Items.instance.GetInstanceTrainingQueueTotalSpaceUsed(User.instance, instanceId);

    /// <summary>Seconds until the last one is ready.</summary>
    /// <param name="considerCampSpaceAvailability">Counts only those who will find a bed.</param>
    public long GetInstanceTrainingQueueTotalTimeRemaining(string instanceId, bool considerCampSpaceAvailability) =>
        Items.instance.GetInstanceTrainingQueueTotalTimeRemaining(User.instance,
            instanceId, (long)User.instance.Now(), considerCampSpaceAvailability);

    /// <summary>In training, or waiting for a bed.</summary>
    /// <param name="unitId">Null for all.</param>
    public int GetUnitTotalTrainingCount(int? unitId = null) => Items.GetUnitTotalTrainingCount(User.instance, unitId);

    /// <summary>Waiting for a bed.</summary>
    /// <inheritdoc cref="GetUnitTotalTrainingCount"/>
    public int GetUnitTotalTrainingCountReady(int? unitId = null) => Items.GetUnitTotalTrainingCountReady(User.instance, unitId);

    /// <summary>Somebody is in training there.</summary>
    public bool IsTraining(string instanceId) => Util.GetLong(_trainingQueue, [instanceId, "tle"], -1) >= 0;

    /// <summary>Nobody is in training there.</summary>
    public bool IsTrainingQueuePaused(string instanceId) => _paused.Contains(instanceId);
}
