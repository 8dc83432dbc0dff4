using Catalogue;

namespace Game;

/// <summary>Makes idle units walk around, with short rests.</summary>
public sealed partial class SI_AIHelper
{
    /// <summary>Range of the rests in seconds. The upper limit is exclusive.</summary>
    const int ShortestRest = 1, LongestRest = 6;

    SceneItemBaseCtrl? _wanderTarget;
    Action? _wanderOn;
    bool _wanderFront, _wanderScene;
    int _corner;

    /// <summary>Walking speed of this unit in hundredths of a cell per second.</summary>
    float _pace;

    /// <summary>Seconds between two walks during a fight; null until they are chosen.</summary>
    float? _roundRest;

    public SceneItemBaseCtrl? GetWanderTarget() => _wanderTarget.OrNull();

    bool IsWandering => GetWanderTarget() is not null || _wanderScene;

    /// <summary>Makes the unit walk around a building from now on. Units that stand on top of a building stay there.</summary>
    /// <param name="wanderFront">True to use only the sides that face the player. Applies until <see cref="StopWander"/> is called.</param>
    public void SetWander(SceneItemBaseCtrl? target, bool wanderFront = false)
    {
        if (item.assigneeHelper is { isMovedToUnitsStand: true } || Battle.IsPlayedBack) return; // in a replay, all walks are recorded
        _wanderFront |= wanderFront;
        _wanderTarget = target;
        if (target is null || item.walkHelper is not { } legs) return;
        legs.speedOverride = -1;
        Stroll(target);
    }

    void Stroll(SceneItemBaseCtrl target)
    {
        bool isFront = _wanderFront || item.assigneeHelper?.assignmentTarget?.assignmentHelper is { wanderFrontEdge: true };
        item.walkHelper!.WalkToItem(target,
            new() { targetPositionType = isFront ? TargetPositionType.RandomFrontEdge : TargetPositionType.RandomEdge });
    }

    /// <summary>Starts or stops walking through the whole scene, from one obstacle to another.</summary>
    public void SetWanderScene(bool wander)
    {
        _wanderScene = wander;
        if (!wander) item.walkHelper?.CancelWalk();
        else if (NextCorner is { } corner) item.walkHelper?.WalkToPoint(corner.GetPosition());
        else if (Scene.itemsHelper.GetRandomObstacle() is { } goal) item.walkHelper?.WalkToPoint(FindRandomTargetFrontBoundaryCell(goal));
        else item.walkHelper?.WalkToPoint(new(Chance.Between(PLAYABLE_AREA_MIN.X, PLAYABLE_AREA_MAX.X),
            0, Chance.Between(PLAYABLE_AREA_MIN.Z, PLAYABLE_AREA_MAX.Z)));
    }

    /// <summary>The next point of the unit's own route; null if it has none.</summary>
    SceneItemBaseCtrl? NextCorner =>
        item.data[ThingMark.WanderTargets] is { Count: > 0 } round
            ? Scene.itemsHelper.GetSceneItem(round[_corner++ % round.Count]!.Text) : null;

    public void StopWander()
    {
        if (IsWandering) item.walkHelper?.CancelWalk();
        (_wanderTarget, _wanderScene, _wanderFront) = (null, false, false);
    }

    /// <summary>Called once when the unit is added to the scene.</summary>
    public void RegisterWalkCallback()
    {
        (_wanderOn, _pace) = (WanderOn, item.App.Dice.Between(55f, 95));
        item.walkHelper!.OnWalkEventCallback += OnWalkEvent;
    }

    void OnWalkEvent(WalkEvent walkEvent, SceneItemBaseCtrl walker)
    {
        if (item.isDestroyed) return;
        if (!IsWandering || GetEngageTarget() is not null)
        {
            if (Combat.IsOn) _walkEnded = walkEvent; // handled in the next beat
            return;
        }
        if (!Combat.IsOn && item.vehicleHelper is null) item.walkHelper!.speedOverride = _pace; // has arrived, can stroll now
        LookAtWork();
        item.walkHelper!.Rest(FindRest(), _wanderOn!);
    }

    /// <summary>Returns the seconds until the next walk. In a fight, patrolling units always rest for the same time.</summary>
    float FindRest()
    {
        const float Differs = 0.5f;
        if (!Combat.IsOn || Weapon.wanderWaitTime <= 0) return Chance.Between(ShortestRest, LongestRest);
        return _roundRest ??= Weapon.wanderWaitTime + Chance.Between(0, Differs);
    }

    /// <summary>Turns a unit that works in a production building towards the building.</summary>
    void LookAtWork()
    {
        const int Eighth = 45;
        if (GetWanderTarget() is { itemConf.sceneItemInfo.classType: Items.SceneItemInfoClassTypes.ResourceProduct } place
            && place.linkedGameItemsHelper?.GetInstance() == item)
            item.SetAngle(Eighth * (int)place.aiHelper.GetUnitStandDirectionToBuilding(item));
    }

    Basics.Dice Chance => Combat.IsOn ? Combat.Dice : item.App.Dice;

    void WanderOn()
    {
        if (item.state != SceneItemState.Idle) return;
        if (_wanderScene) SetWanderScene(true);
        else if (GetWanderTarget() is { } target) Stroll(target);
    }
}
