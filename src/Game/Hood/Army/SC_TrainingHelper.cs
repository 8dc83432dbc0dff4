using Catalogue;

namespace Game;

/// <summary>
/// Processes the training queues between two responses of the server, with the same rules and the
/// same clock as the server: trained units move to the nearest camp with enough room, or wait for it.
/// </summary>
public sealed partial class SC_TrainingHelper : SceneHelper
{
    Json _trainingQueue = Json.NewObject();
    readonly HashSet<string> _paused = [];
    bool _trainingQueueDisabled;
    long? _nextTrainEvalTime;

    /// <summary>Raised with the instance id of a building whose queue has changed.</summary>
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

    /// <summary>
    /// Processes the queues at once. To be called before a queue is changed, because the server does the same before its own change.
    /// </summary>
    public void ProcessNow() => Process();

    /// <summary>Processes the queues after a short delay, so that several changes are handled together.</summary>
    public void ProcessTrainingQueue() => Util.LazyExec("ProcessTrainingQueue", 0.1f, Process);

    /// <summary>Stops or resumes the processing of all queues.</summary>
    public void SetTrainingQueueDisabled(bool disabled) => _trainingQueueDisabled = disabled;

    /// <summary>True while the player sorts a queue, and until the server has answered. The queues stand still during this time.</summary>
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
        List<TrainedUnit> trained = [];
        var result = Items.instance.ProcessTrainingQueue(User.instance, (long)User.instance.Now(), unit =>
        {
            Camp.Add(parent.unitsHelper.GetUnits(), unit.CampId, unit.UnitId);
            trained.Add(unit);
        });
        foreach (var unit in trained) // only now, because the handlers also read the queues
        {
            parent.unitsHelper.OnCampUnitsUpdate.Raise(unit.CampId);
            OnNewUnitTrained.Raise(unit);
        }
        if (trained.Count > 0) AskForExperience();
        foreach (var (building, hasChanged, isPaused) in result.Steps)
        {
            if (hasChanged) TriggerUpdateTrainingQueue(building);
            if (isPaused ? _paused.Add(building) : _paused.Remove(building)) OnTrainingQueuePauseStateChange.Raise(building, isPaused);
        }
        _nextTrainEvalTime = result.NextEnd;
    }

    /// <summary>Requests the experience for trained units, which only the server counts. All pending actions are sent first.</summary>
    void AskForExperience() =>
        Util.LazyExec("AskForExperience", 0.1f, () => parent.ioHelper.WaitForIOQueueToFinish(User.CheckLevel));

    void OnResponse(IOResponse reply)
    {
        if (reply.json is not { } json) return;
        if (json["scene"]?["training_queue"] is { IsObject: true } all) _trainingQueue = all;
        if (json[ReplySection.Queues] is { IsObject: true } queues)
        {
            if (parent.ioHelper.HasUnknownTraining(reply))
            {
                parent.ioHelper.Refresh();
                return; // the queues would lose the latest units
            }
            foreach (string building in queues.Keys)
            {
                if (queues[building] is { Count: > 0 } queue) _trainingQueue[building] = queue;
                else _trainingQueue.Remove(building);
                TriggerUpdateTrainingQueue(building);
            }
        }
        bool hasNewBeds = json[ReplySection.BuildingReady] is not null,
            hasNewTalent = json[ReplySection.Info]?[PlayerInfo.Race] is not null; // a talent changes the training time
        if (json[ReplySection.Queues] is not null && json["scene"] is null || hasNewBeds || hasNewTalent) ProcessTrainingQueue();
    }

    void OnTimerTick()
    {
        if (User.instance.Now() >= _nextTrainEvalTime) Process();
    }
}
