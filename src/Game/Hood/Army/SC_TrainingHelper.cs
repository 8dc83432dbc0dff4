using Catalogue;

namespace Game;

/// <summary>
/// Moves the training queues on between the server's replies, by the same rule and the same clock as the server: who is ready
/// goes to the nearest camp with a free bed, or waits.
/// </summary>
public sealed partial class SC_TrainingHelper : SceneHelper
{
    Json _trainingQueue = Json.NewObject();
    readonly HashSet<string> _paused = [];
    bool _trainingQueueDisabled;
    long? _nextTrainEvalTime;

    /// <summary>The building whose queue has changed.</summary>
    public Signal<string> OnTrainingQueueUpdate = new(once: true);
    public Signal<TrainedUnit> OnNewUnitTrained = new(once: true);
    public Signal<string, bool> OnTrainingQueuePauseStateChange = new(once: true);

    public override void Init(SceneController parent)
    {
        base.Init(parent);
        IO.instance.OnIOResponse += OnResponse;
        Main.instance!.OnTimerTick += OnTimerTick;
    }

    public void TriggerUpdateTrainingQueue(string instanceId) =>
        Util.LazyExec($"TriggerUpdateTrainingQueue-{instanceId}", 0.2f, () => OnTrainingQueueUpdate.Raise(instanceId));

    /// <summary>At once, for whoever is about to change a queue: the server does the same before it changes its own.</summary>
    public void CatchUp() => Process();

    /// <summary>Soon: a burst of changes is worked off at once.</summary>
    public void ProcessTrainingQueue() => Util.LazyExec("ProcessTrainingQueue", 0.1f, Process);

    /// <summary>The guide holds the queues while he tells about them.</summary>
    public void SetTrainingQueueDisabled(bool disabled) => _trainingQueueDisabled = disabled;

    /// <summary>
    /// The player sorts a queue, or the server has not said yet what has become of it: until then nobody moves on, comes or goes.
    /// </summary>
    public bool isActiveReOrderMode
    {
        get;
        set
        {
            field = value;
            LocalPushNotificationHandler.instance.CheckResumeTrainingNotifications();
            if (!value) ProcessTrainingQueue();
        }
    }

    void Process()
    {
        if (parent.IsGone || _trainingQueueDisabled || isActiveReOrderMode
            || parent.sceneMode is not (SceneModes.Play or SceneModes.RoadEdit or SceneModes.AssignEdit)) return;
        var result = Items.instance.ProcessTrainingQueue(User.instance, (long)User.instance.Now(), unit =>
        {
            parent.unitsHelper.AddNewTrainedUnitToCamp(unit.CampId, unit.UnitId);
            OnNewUnitTrained.Raise(unit);
            AskForExperience();
        });
        foreach (var (building, hasChanged, isPaused) in result.Steps)
        {
            if (hasChanged) TriggerUpdateTrainingQueue(building);
            if (isPaused ? _paused.Add(building) : _paused.Remove(building)) OnTrainingQueuePauseStateChange.Raise(building, isPaused);
        }
        _nextTrainEvalTime = result.NextEnd;
    }

    /// <summary>
    /// Whoever is trained brings the player some. It is the server's to count; it hears first of what the player has done until then.
    /// </summary>
    void AskForExperience() =>
        Util.LazyExec("AskForExperience", 0.1f, () => parent.ioHelper.WaitForIOQueueToFinish(User.CheckLevel));

    void OnResponse(IOResponse reply)
    {
        if (reply.json is not { } json) return;
        if (json["scene"]?["training_queue"] is { IsObject: true } all) _trainingQueue = all;
        if (json[ReplySection.Queues] is { IsObject: true } queues)
        {
            foreach (string building in queues.Keys)
            {
                if (queues[building] is { Count: > 0 } queue) _trainingQueue[building] = queue;
                else _trainingQueue.Remove(building);
                TriggerUpdateTrainingQueue(building);
            }
        }
        bool hasNewBeds = json[ReplySection.BuildingReady] is not null,
            hasNewTalent = json[ReplySection.Info]?[PlayerInfo.Race] is not null; // with which it takes another time
        if (json[ReplySection.Queues] is not null && json["scene"] is null || hasNewBeds || hasNewTalent) ProcessTrainingQueue();
    }

    void OnTimerTick()
    {
        if (!(User.instance.Now() > _nextTrainEvalTime)) return;
        _nextTrainEvalTime = null;
        ProcessTrainingQueue();
    }
}
