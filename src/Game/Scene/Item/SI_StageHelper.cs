using Catalogue;

namespace Game;

/// <summary>Whether an item is being built or upgraded, by its record, and how long that still takes.</summary>
public sealed class SI_StageHelper(SceneItemBaseCtrl item) : IMortal
{
    SceneItemState _lastState;
    float _progress;
    long _timeRemaining;
    bool _hasTimerUpdates;

    /// <summary>Seconds, at each tick while something is built.</summary>
    public Signal<long> OnUpdateTimeRemainig;

    public Signal<SceneItemState> OnSceneItemStateChange;

    public bool IsGone => item.IsGone;

    /// <summary>From 0 to 1.</summary>
    public float GetProgress() => _progress;

    /// <summary>Seconds.</summary>
    public long GetTimeRemaining() => _timeRemaining;

    /// <summary>What it will be when it is finished.</summary>
    public Items.ItemConf GetItemConf() => NextLevel is { } level ? item.itemConf!.AtLevel(level) : item.itemConf!;

    /// <summary>The whole of it, in seconds.</summary>
    public long GetBuildTime() => GetItemConf().buildInfo.GetBuildTime(Items.instance, User.instance);

    public SceneItemState GetState()
    {
        (_timeRemaining, _progress) = (0, 0);
        if (NextLevel is null) return SceneItemState.Idle;
        long whole = GetBuildTime();
        _timeRemaining = Items.GetTimeRemaining(Util.GetLong(item.data, ["tb"], -1), whole, (long)User.instance.Now());
        if (_timeRemaining <= 0) return SceneItemState.Idle;
        _progress = (float)(whole - _timeRemaining) / whole;
        return SceneItemState.Building;
    }

    /// <summary>Brings look, bar and timer up to date. Only the player's own hood builds.</summary>
    public void CheckStage()
    {
        if (SceneController.instance!.sceneMode != SceneModes.Play)
        {
            item.uiHelper.ShowBuildProgressBar(false);
            return;
        }
        var state = GetState();
        bool isBuilding = state == SceneItemState.Building;
        item.SetState(state);
        if (isBuilding) item.renderHelper.UpdateRenderView(); // it grows
        item.uiHelper.ShowBuildProgressBar(isBuilding);
        if (isBuilding) OnUpdateTimeRemainig.Raise(_timeRemaining);
        if (state != _lastState)
        {
            if (!isBuilding) SceneController.instance.particlesHelper.ApplyParticleEffect("BUILD_STARS", item.GetTransformCenterPoint() with { Y = 1 });
            _lastState = state;
            OnSceneItemStateChange.Raise(state);
        }
        Listen(isBuilding);
    }

    public void OnDestroy() => Listen(false);

    /// <summary>Null for a level that does not exist, too.</summary>
    int? NextLevel => Util.GetInt(item.data, ["mlbld"], -1) is >= 0 and var level && level < item.itemConf!.masteries.Count ? level : null;

    void Listen(bool wanted)
    {
        if (wanted == _hasTimerUpdates || Main.instance is not { } main) return;
        _hasTimerUpdates = wanted;
        if (wanted) main.OnTimerTick += CheckStage;
        else main.OnTimerTick -= CheckStage;
    }
}
