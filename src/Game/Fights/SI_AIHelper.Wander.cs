using Catalogue;

namespace Game;

/// <summary>Who has nothing to do walks about, with a rest now and then.</summary>
public sealed partial class SI_AIHelper
{
    /// <summary>Seconds, the last left out.</summary>
    const int ShortestRest = 1, LongestRest = 6;

    SceneItemBaseCtrl? _wanderTarget;
    Action? _wanderOn;
    bool _wanderFront, _wanderScene;

    public SceneItemBaseCtrl? GetWanderTarget() => _wanderTarget.OrNull();

    bool IsWandering => GetWanderTarget() is not null || _wanderScene;

    /// <summary>Round a building, from now on.</summary>
    /// <param name="wanderFront">Only on the sides that the player sees. It stays so until he stops.</param>
    public void SetWander(SceneItemBaseCtrl? target, bool wanderFront = false)
    {
        _wanderFront |= wanderFront;
        _wanderTarget = target;
        if (target is not null) item.walkHelper?.WalkToItem(target, new() { targetPositionType = _wanderFront ? TargetPositionType.RandomFrontEdge : TargetPositionType.RandomEdge });
    }

    /// <summary>All over the hood, to whatever stands about.</summary>
    public void SetWanderScene(bool wander)
    {
        _wanderScene = wander;
        if (!wander) item.walkHelper?.CancelWalk();
        else if (SceneController.instance!.itemsHelper.GetRandomObstacle() is { } goal) item.walkHelper?.WalkToPoint(FindRandomTargetFrontBoundaryCell(goal));
        else item.walkHelper?.WalkToPoint(new(item.App.Dice.Between(PLAYABLE_AREA_MIN.X, PLAYABLE_AREA_MAX.X), 0, item.App.Dice.Between(PLAYABLE_AREA_MIN.Z, PLAYABLE_AREA_MAX.Z)));
    }

    public void StopWander()
    {
        if (IsWandering) item.walkHelper?.CancelWalk();
        (_wanderTarget, _wanderScene, _wanderFront) = (null, false, false);
    }

    /// <summary>Once, when he comes into the scene.</summary>
    public void RegisterWalkCallback()
    {
        _wanderOn = WanderOn;
        item.walkHelper!.OnWalkEventCallback += OnWalkEvent;
    }

    void OnWalkEvent(WalkEvent walkEvent, SceneItemBaseCtrl walker)
    {
        if (!item.isDestroyed && IsWandering) item.walkHelper!.Rest(item.App.Dice.Between(ShortestRest, LongestRest), _wanderOn!);
    }

    void WanderOn()
    {
        if (item.state != SceneItemState.Idle) return;
        if (_wanderScene) SetWanderScene(true);
        else SetWander(GetWanderTarget());
    }
}
