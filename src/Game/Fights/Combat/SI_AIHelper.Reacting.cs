using Catalogue;

namespace Game;

/// <summary>Reacts to opponents in range, to hits and to orders of the player.</summary>
public sealed partial class SI_AIHelper
{
    static readonly string[] Answers = ["Alright", "Ok", "On It", "On My Way", "Yes Boss", "Ok Boss", "As You Wish"];

    /// <summary>Order that follows after the current round of shots: a target or a position.</summary>
    (SceneItemBaseCtrl? Target, Vector3 Place)? _afterRound;
    (SceneItemBaseCtrl? Target, Vector3 Place)? _order;

    /// <summary>
    /// Last order of the player. It stays until the target is destroyed, so that the unit continues after a fence or a guard on the way.
    /// </summary>
    (SceneItemBaseCtrl? Target, Vector3 Place)? _lastOrder;
    WalkEvent? _walkEnded;
    bool _activeReTargetedMode;

    /// <summary>
    /// The player's current order for this unit: a target or a position. Null once the unit arrives or
    /// picks another target. Fences that it has to destroy on the way don't count as other targets.
    /// </summary>
    public (SceneItemBaseCtrl? Target, Vector3 Place)? Order => UnlessDestroyed(_order ?? (IsBlockedByFence ? _lastOrder : null));

    bool IsBlockedByFence => (GetDestroyTarget() ?? GetEngageTarget()) is { wallHelper: not null } fence && fence != _lastOrder?.Target;

    public void OnItemEnteredInRange(SceneItemBaseCtrl target)
    {
        item.assignmentHelper?.OnItemEnteredInRange();
        if (IsBusyWithBomb || _waitingForFirstTarget) return;
        if (item.assigneeHelper is { isMovedToUnitsStand: true }) return; // the building chooses their targets
        if (target == GetEngageTarget()) SetDestroyTarget(target);
        else if (GetEngageTarget() is null)
        {
            if (_activeReTargetedMode || GetDestroyTarget() is not null) return;
            if (Range.GetNextTarget(considerMinRange: true) is { } best) SetDestroyTarget(best);
            else RecheckTooCloseTargets();
        }
        else if (GetDestroyTarget() is null && !_activeReTargetedMode && target.wallHelper is null
            && FindNearestTarget(considerMinRange: true) == target) SetEngageTarget(target);
    }

    public void OnItemExitedFromRange(SceneItemBaseCtrl target)
    {
        item.assignmentHelper?.OnItemExitedFromRange(target);
        if (target != GetDestroyTarget()) return;
        if (IsReloading) _isDestroyTargetRangedOut = true;
        else OnFinishSearchAndDestroyTarget();
    }

    /// <summary>Called when a fence blocks the path, and the way around it is too long.</summary>
    public void OnWalkObstacleFound(SceneItemBaseCtrl wall) => SetEngageTarget(wall);

    /// <summary>Handles a tap of the player on a target or on the ground while this unit is selected.</summary>
    public void ReTargetToNextOpponent(SceneItemBaseCtrl? tapSceneItem, Vector3 tapPosition) => Combat.OnBeat(() =>
    {
        if (!item.isDestroyed && !Combat.IsDecided) FindTappedTarget(tapSceneItem, tapPosition);
    });

    void FindTappedTarget(SceneItemBaseCtrl? tapSceneItem, Vector3 tapPosition)
    {
        const float Reach = 1.5f;
        SceneItemBaseCtrl? closest = null;
        float nearest = Reach;
        // Streets, flower beds and ruins cannot be attacked, so they only count as positions.
        var tapped = tapSceneItem is { stats: not null, isDestroyed: false } ? tapSceneItem : null;
        foreach (var other in Battle.OpponentsOf(item))
        {
            if (IsHidden(other) || ScoreOf(other, tapPosition, considerMinRange: false) <= 0) continue;
            float away = MathF.Max(0,
                Vector3.Distance(tapPosition, other.GetTransformCenterPoint()) - other.itemConf!.sceneItemInfo.volumeSize.X / 2);
            if (away <= nearest) (closest, nearest) = (other, away);
        }
        closest ??= tapped;
        _activeReTargetedMode = true;
        tapPosition = Vector3.Clamp(tapPosition, PLAYABLE_AREA_MIN, PLAYABLE_AREA_MAX);
        ReTargetToNextOpponentExec(closest, tapPosition);
        Battle.OnOrder(item, closest, tapPosition);

        // a tap on a roof or a fence hits the ground behind it: ignore everything there
        bool IsHidden(SceneItemBaseCtrl other) => tapped is not null && other != tapped
            && (other.walkHelper is null || other.EvalCornerDepth() < tapped.EvalCornerDepth());
    }

    /// <summary>Confirms the order to the player, and follows it as soon as the current round of shots is over.</summary>
    public void ReTargetToNextOpponentExec(SceneItemBaseCtrl? closestTarget, Vector3 tapPosition)
    {
        SoundController.instance.PlaySceneSound("RETARGET_UNIT", null); // it answers a click
        item.uiHelper.ShowCharacterMessage($"<color=#1E9E4A>{item.App.Dice.Pick(Answers)}</color>");
        item.PlaySound(item.itemConf!.soundInfo.dropSoundAsset, targeted: false);
        if (item.walkHelper is { } legs) legs.enablePathRenderer = true;
        ShotEffects.Mark(closestTarget, tapPosition + new Vector3(0.5f, 0, 0.5f));
        _order = (closestTarget, Util.RoundVector3(tapPosition));
        if (Battle.IsPlayedBack) return; // in a replay, the unit follows the recorded events
        _lastOrder = _order;
        Follow((closestTarget, tapPosition));
    }

    /// <summary>
    /// Leaves a building to strike back at an attacker, if the unit can reach the attacker. While the unit follows an order
    /// of the player, it ignores all attackers until it attacks the ordered target. After that, it still ignores guns.
    /// </summary>
    void RespondToAttacker(SceneItemBaseCtrl source)
    {
        if (IsBusyWithBomb || source.itemConf!.aiConfig.isNoRetaliationOther || Weapon.isNoRetaliation || item.walkHelper is null) return;
        if (UnlessDestroyed(_lastOrder) is { Target: var sent }
            && (source.walkHelper is null || sent is null || GetDestroyTarget() != sent)) return;
        if (GetEngageTarget()?.walkHelper is not null || GetDestroyTarget()?.walkHelper is not null
            || source == GetDestroyTarget() || source == GetEngageTarget()) return;
        if (source.assigneeHelper is { isMovedToUnitsStand: true, assignmentTarget.itemConf.aiConfig.isNoRetaliationOther: true }) return;
        if (ScoreOf(source, item.GetTransformCenterPoint(), considerMinRange: true) <= 0) return;
        if (!Range.IsTargetInRange(source)
            && !Scene.grid.GetGraph(AstarGraphIndex.GroundWithWall).Connected(item.GetPosition(), source.GetPosition())) return;
        _activeReTargetedMode = false;
        Follow((source, default));
    }

    void Follow((SceneItemBaseCtrl? Target, Vector3 Place) order)
    {
        if (item.state == SceneItemState.Walk) item.walkHelper?.CancelWalk();
        _afterRound = order;
        if (!IsReloading || _shotAt < Never) Obey(order);
        else if (order.Target is { } target) item.walkHelper?.UpdateLookAtAngle(target.renderHelper.StandingCenter);
    }

    void Obey((SceneItemBaseCtrl? Target, Vector3 Place) order)
    {
        (_afterRound, _destroyTarget, _engageTarget, _walkEnded) = (null, null, null, null);
        (_waitingForFirstTarget, _firstTargetAt, _nextTargetAt) = (false, Never, Never); // the order replaces the search for a target
        StopAttackLoop();
        if (item.state != SceneItemState.Walk) item.SetState(SceneItemState.Idle);
        if (order.Target is { } target)
        {
            if (!target.isDestroyed) SetEngageTarget(target, isExplicitReTarget: target == _lastOrder?.Target);
            if (GetEngageTarget() is not null) return;
            if (target == _lastOrder?.Target) _lastOrder = null; // the unit cannot attack this target
            OnFinishSearchAndDestroyTarget();
        }
        else item.walkHelper?.WalkToPoint(order.Place);
    }

    /// <summary>Continues with the last order of the player.</summary>
    /// <returns>False if there is none, or its target is already destroyed.</returns>
    bool ResumeLastOrder()
    {
        if (UnlessDestroyed(_lastOrder) is not { } errand) return false;
        (_activeReTargetedMode, _order) = (true, errand);
        Obey(errand);
        return true;
    }

    /// <summary>Returns the order, or null if its target is already destroyed.</summary>
    static (SceneItemBaseCtrl? Target, Vector3 Place)? UnlessDestroyed((SceneItemBaseCtrl? Target, Vector3 Place)? order) =>
        order is { Target: { } target } && (target.IsGone || target.isDestroyed) ? null : order;

    /// <summary>Called when the unit has arrived or found no path.</summary>
    void OnWalkEnded(WalkEvent how)
    {
        (_activeReTargetedMode, _order) = (false, null);
        var target = GetEngageTarget();
        if (target is { isDestroyed: false } && Range.IsTargetInRange(target))
        {
            SetDestroyTarget(target);
            return;
        }
        if (target?.walkHelper is null) _lastOrder = null; // a target that walks may still have to be followed
        if (target is not null || _searchAndDestroy && GetDestroyTarget() is null) OnFinishSearchAndDestroyTarget();
    }
}
