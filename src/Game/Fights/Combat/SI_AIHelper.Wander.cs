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
    int _corner;

    /// <summary>Hundredths of a cell a second: everybody strolls in his own way.</summary>
    float _pace;

    /// <summary>Seconds.</summary>
    float? _roundRest;

    public SceneItemBaseCtrl? GetWanderTarget() => _wanderTarget.OrNull();

    bool IsWandering => GetWanderTarget() is not null || _wanderScene;

    /// <summary>Round a building, from now on. Who has his place up on one stays there.</summary>
    /// <param name="wanderFront">Only on the sides that the player sees. It stays so until he stops.</param>
    public void SetWander(SceneItemBaseCtrl? target, bool wanderFront = false)
    {
        if (item.assigneeHelper is { isMovedToUnitsStand: true }) return;
        _wanderFront |= wanderFront;
        _wanderTarget = target;
        if (target is null || item.walkHelper is not { } legs || Battle.IsPlayedBack) return;
        legs.speedOverride = -1;
        Stroll(target);
    }

    void Stroll(SceneItemBaseCtrl target)
    {
        bool isFront = _wanderFront || item.assigneeHelper?.assignmentTarget?.assignmentHelper is { wanderFrontEdge: true };
        item.walkHelper!.WalkToItem(target,
            new() { targetPositionType = isFront ? TargetPositionType.RandomFrontEdge : TargetPositionType.RandomEdge });
    }

    /// <summary>All over the hood, to whatever stands about.</summary>
    public void SetWanderScene(bool wander)
    {
        _wanderScene = wander;
        if (!wander) item.walkHelper?.CancelWalk();
        else if (NextCorner is { } corner) item.walkHelper?.WalkToPoint(corner.GetPosition());
        else if (Scene.itemsHelper.GetRandomObstacle() is { } goal) item.walkHelper?.WalkToPoint(FindRandomTargetFrontBoundaryCell(goal));
        else item.walkHelper?.WalkToPoint(new(Chance.Between(PLAYABLE_AREA_MIN.X, PLAYABLE_AREA_MAX.X),
            0, Chance.Between(PLAYABLE_AREA_MIN.Z, PLAYABLE_AREA_MAX.Z)));
    }

    /// <summary>Who has a round of his own walks from one of its corners to the next. Null for everybody else.</summary>
    SceneItemBaseCtrl? NextCorner =>
        item.data[ThingMark.Round] is { Count: > 0 } round ? Scene.itemsHelper.GetSceneItem(round[_corner++ % round.Count]!.Text) : null;

    public void StopWander()
    {
        if (IsWandering) item.walkHelper?.CancelWalk();
        (_wanderTarget, _wanderScene, _wanderFront) = (null, false, false);
    }

    /// <summary>Once, when he comes into the scene.</summary>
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
            if (Combat.IsOn) _walkEnded = walkEvent; // what comes next is decided on the beat
            return;
        }
        if (!Combat.IsOn && item.vehicleHelper is null) item.walkHelper!.speedOverride = _pace; // he is where he was sent, and has time
        LookAtWork();
        item.walkHelper!.Rest(FindRest(), _wanderOn!);
    }

    /// <summary>In a fight some are on their rounds, and each of them always rests alike.</summary>
    float FindRest()
    {
        const float Differs = 0.5f;
        if (!Combat.IsOn || Weapon.wanderWaitTime <= 0) return Chance.Between(ShortestRest, LongestRest);
        return _roundRest ??= Weapon.wanderWaitTime + Chance.Between(0, Differs);
    }

    /// <summary>Whoever makes product keeps an eye on it while he stands there.</summary>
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
