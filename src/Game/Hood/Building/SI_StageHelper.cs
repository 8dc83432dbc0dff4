using Catalogue;

namespace Game;

/// <summary>
/// Whether an item is being built or upgraded, by its record, and how long that still takes. When the time is over the server is
/// asked to confirm it, and the player sees it finished.
/// </summary>
public sealed partial class SI_StageHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    SceneItemState _lastState;
    float _progress;
    long _timeRemaining;

    /// <summary>Seconds, at each tick while something is built.</summary>
    public Signal<long> OnUpdateTimeRemainig;

    public Signal<SceneItemState> OnSceneItemStateChange;

    /// <summary>The player has asked for it at once, and the server has not answered yet.</summary>
    public bool IsHurried { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float GetProgress() => _progress;

    /// <summary>Seconds.</summary>
    public long GetTimeRemaining() => _timeRemaining;

    /// <summary>What it will be when it is finished.</summary>
    public Items.ItemConf GetItemConf() => NextLevel is { } level ? parent.itemConf!.AtLevel(level) : parent.itemConf!;

    /// <summary>The whole of it, in seconds.</summary>
    public long GetBuildTime() => GetItemConf().buildInfo.GetBuildTime(Items.instance, User.instance);

    public SceneItemState GetState()
    {
        (_timeRemaining, _progress) = (0, 0);
        if (NextLevel is null) return SceneItemState.Idle;
        long whole = GetBuildTime();
        _timeRemaining = Items.GetTimeRemaining(Util.GetLong(parent.data, [ThingField.BuildBegan], -1), whole, (long)User.instance.Now());
        if (_timeRemaining <= 0) return SceneItemState.Idle;
        _progress = (float)(whole - _timeRemaining) / whole;
        return SceneItemState.Building;
    }

    /// <summary>Brings look, bar and timer up to date. Only the player's own hood builds.</summary>
    public void CheckStage()
    {
        if (SceneController.instance!.sceneMode != SceneModes.Play)
        {
            parent.uiHelper.ShowBuildProgressBar(false);
            if (SceneController.instance.sceneMode == SceneModes.Visit && GetState() == SceneItemState.Building)
                parent.builderHelper?.OnBuildTimerStartEnd(isBuilding: true);
            return;
        }
        var state = GetState();
        bool isBuilding = state == SceneItemState.Building;
        parent.uiHelper.ShowBuildProgressBar(isBuilding);
        if (isBuilding) OnUpdateTimeRemainig.Raise(_timeRemaining);
        else if (NextLevel is not null) TriggerBuildComplete();
        parent.SetState(state);
        if (isBuilding) parent.renderHelper.UpdateRenderView(); // it grows
        if (state != _lastState) TriggerStateChange(state);
        _lastState = state;
        parent.builderHelper?.OnBuildTimerStartEnd(isBuilding);
        FollowClock(isBuilding);
    }

    /// <summary>It is being built, or waits to be shown finished.</summary>
    public bool IsBusy => NextLevel is not null;

    /// <summary>It has never been finished. Something that is being upgraded has.</summary>
    public bool IsFirstBuild => NextLevel == 0;

    /// <summary>Null for a level that does not exist, too.</summary>
    int? NextLevel => Util.GetInt(parent.data, [ThingField.NextLevel], -1) is >= 0 and var level
        && level < parent.itemConf!.masteries.Count ? level : null;

    void TriggerStateChange(SceneItemState state)
    {
        OnSceneItemStateChange.Raise(state);
        SelectAgain();
        LocalPushNotificationHandler.instance.RegisterUpdateBuildCompleteNotification(parent);
    }

    /// <summary>Whatever is open for it shows what it has become.</summary>
    public void SelectAgain() => SceneController.instance!.eventsHelper.SelectAgain(parent);

    protected override void OnTimerTick() => CheckStage();
}
