using Catalogue;

namespace Game;

/// <summary>
/// Construction and upgrades of an item, based on its data. When the time
/// is over, asks the server for confirmation and shows the finished item.
/// </summary>
public sealed partial class SI_StageHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    SceneItemState _lastState;
    float _progress;
    long _timeRemaining;

    /// <summary>Raised every second during construction, with the remaining time in seconds.</summary>
    public Signal<long> OnUpdateTimeRemainig;

    public Signal<SceneItemState> OnSceneItemStateChange;

    /// <summary>Returns the progress of the construction, from 0 to 1.</summary>
    public float GetProgress() => _progress;

    /// <summary>Returns the remaining construction time in seconds.</summary>
    public long GetTimeRemaining() => _timeRemaining;

    /// <summary>Returns the item at the level under construction, or at its current level if there is none.</summary>
    public Items.ItemConf GetItemConf() => NextLevel is { } level ? parent.itemConf!.AtLevel(level) : parent.itemConf!;

    /// <summary>Returns the whole construction time in seconds.</summary>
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

    /// <summary>Updates the look, the progress bar and the timer. Only the player's own hood shows the progress.</summary>
    public void CheckStage()
    {
        var mode = SceneController.instance!.sceneMode;
        if (mode != SceneModes.Play)
        {
            parent.uiHelper.ShowBuildProgressBar(false);
            EnableTimer(mode.IsHome && IsBusy); // continues when the editor is closed
            if (mode == SceneModes.Visit && GetState() == SceneItemState.Building)
                parent.builderHelper?.OnBuildTimerStartEnd(isBuilding: true);
            return;
        }
        var state = GetState();
        bool isBuilding = state == SceneItemState.Building;
        parent.uiHelper.ShowBuildProgressBar(isBuilding);
        if (isBuilding) OnUpdateTimeRemainig.Raise(_timeRemaining);
        else if (NextLevel is not null) TriggerBuildComplete();
        if (isBuilding || parent.state != SceneItemState.Destroyed) parent.SetState(state); // a ruin stays until it is repaired
        if (isBuilding) parent.renderHelper.UpdateRenderView(); // the building grows
        if (state != _lastState) TriggerStateChange(state);
        _lastState = state;
        parent.builderHelper?.OnBuildTimerStartEnd(isBuilding);
        EnableTimer(isBuilding);
    }

    /// <summary>True if the item is under construction, or if its completion has not been confirmed yet.</summary>
    public bool IsBusy => NextLevel is not null;

    /// <summary>True if the item has never been finished. False during an upgrade.</summary>
    public bool IsFirstBuild => NextLevel == 0;

    /// <summary>The level under construction; null if there is none, or if the item does not have this level.</summary>
    int? NextLevel => Util.GetInt(parent.data, [ThingField.NextLevel], -1) is >= 0 and var level
        && level < parent.itemConf!.masteries.Count ? level : null;

    void TriggerStateChange(SceneItemState state)
    {
        OnSceneItemStateChange.Raise(state);
        SelectAgain();
        LocalPushNotificationHandler.instance.RegisterUpdateBuildCompleteNotification(parent);
    }

    /// <summary>Updates everything that is open for this item.</summary>
    public void SelectAgain() => SceneController.instance!.eventsHelper.Reselect(parent);

    protected override void OnTimerTick() => CheckStage();
}
