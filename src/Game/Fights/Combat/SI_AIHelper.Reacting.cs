using Catalogue;

namespace Game;

/// <summary>Somebody comes near, strikes at it, or the player points somewhere else.</summary>
public sealed partial class SI_AIHelper
{
    static readonly string[] Answers = ["Alright", "Ok", "On It", "On My Way", "Yes Boss", "Ok Boss", "As You Wish"];

    /// <summary>What it does once its round is over: go for somebody, or to a place.</summary>
    (SceneItemBaseCtrl? Target, Vector3 Place)? _afterRound;
    (SceneItemBaseCtrl? Target, Vector3 Place)? _order;

    /// <summary>The same until it has fallen: he goes on with it when a wall or a guard that came in between is gone.</summary>
    (SceneItemBaseCtrl? Target, Vector3 Place)? _errand;
    WalkEvent? _walkEnded;
    bool _activeReTargetedMode;

    /// <summary>
    /// Whom the player has sent it to, or where: until it is there, or has found something else to do. A fence on the way is part of it.
    /// </summary>
    public (SceneItemBaseCtrl? Target, Vector3 Place)? Order => Open(_order ?? (IsHeldUp ? _errand : null));

    bool IsHeldUp => (GetDestroyTarget() ?? GetEngageTarget()) is { wallHelper: not null } fence && fence != _errand?.Target;

    public void OnItemEnteredInRange(SceneItemBaseCtrl target)
    {
        item.assignmentHelper?.OnItemEnteredInRange();
        if (IsBusyWithBomb || _waitingForFirstTarget) return;
        if (item.assigneeHelper is { isMovedToUnitsStand: true }) return; // his house tells him
        if (target == GetEngageTarget()) SetDestroyTarget(target);
        else if (GetEngageTarget() is null)
        {
            if (_activeReTargetedMode || GetDestroyTarget() is not null) return;
            if (Range.GetNextTarget(considerMinRange: true) is { } best) SetDestroyTarget(best);
            else WatchWhoIsTooNear();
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

    /// <summary>A wall is in the way, and the way round it is too long.</summary>
    public void OnWalkObstacleFound(SceneItemBaseCtrl wall) => SetEngageTarget(wall);

    /// <summary>The player points at somebody, or at the ground.</summary>
    public void ReTargetToNextOpponent(SceneItemBaseCtrl? tapSceneItem, Vector3 tapPosition) => Combat.OnBeat(() =>
    {
        if (!item.isDestroyed) FindWhoIsMeant(tapSceneItem, tapPosition);
    });

    void FindWhoIsMeant(SceneItemBaseCtrl? tapSceneItem, Vector3 tapPosition)
    {
        const float Reach = 1.5f;
        SceneItemBaseCtrl? closest = null;
        float nearest = Reach;
        var opponents = Battle.OpponentsOf(item);
        var house = tapSceneItem is not null && opponents.Contains(tapSceneItem) ? tapSceneItem : null;
        foreach (var other in opponents)
        {
            if (IsHidden(other) || ScoreOf(other, tapPosition, considerMinRange: false) <= 0) continue;
            float away = MathF.Max(0,
                Vector3.Distance(tapPosition, other.GetTransformCenterPoint()) - other.itemConf!.sceneItemInfo.volumeSize.X / 2);
            if (away <= nearest) (closest, nearest) = (other, away);
        }
        // A street or a flower bed never falls, and a ruin has: they are only places.
        if (tapSceneItem is { stats: not null, isDestroyed: false }) closest ??= tapSceneItem;
        _activeReTargetedMode = true;
        tapPosition = Vector3.Clamp(tapPosition, PLAYABLE_AREA_MIN, PLAYABLE_AREA_MAX);
        ReTargetToNextOpponentExec(closest, tapPosition);
        Battle.OnOrder(item, closest, tapPosition);

        // who taps on a roof points at the ground of the next house, and means this one
        bool IsHidden(SceneItemBaseCtrl other) => house is not null && other != house
            && (other.walkHelper is null || other.EvalCornerDepth() < house.EvalCornerDepth());
    }

    /// <summary>He answers, and goes as soon as his round is over.</summary>
    public void ReTargetToNextOpponentExec(SceneItemBaseCtrl? closestTarget, Vector3 tapPosition)
    {
        SoundController.instance.PlaySceneSound("RETARGET_UNIT", item.Node);
        item.uiHelper.ShowCharacterMessage($"<color=#1E9E4A>{item.App.Dice.Pick(Answers)}</color>");
        item.PlaySound(item.itemConf!.soundInfo.dropSoundAsset, targeted: false);
        if (item.walkHelper is { } legs) legs.enablePathRenderer = true;
        ShotEffects.Mark(closestTarget, tapPosition + new Vector3(0.5f, 0, 0.5f));
        _order = (closestTarget, Util.RoundVector3(tapPosition));
        if (Battle.IsPlayedBack) return; // it is told what he did then
        _errand = _order;
        Follow((closestTarget, tapPosition), isExplicit: true);
    }

    /// <summary>
    /// He lets go of a house to strike back at whoever strikes at him, if he can get at him. Whom the player has sent somewhere heeds
    /// nobody on his way, and no gun once he is there.
    /// </summary>
    void RespondToAttacker(SceneItemBaseCtrl source)
    {
        if (IsBusyWithBomb || source.itemConf!.aiConfig.isNoRetaliationOther || Weapon.isNoRetaliation || item.walkHelper is null) return;
        if (Open(_errand) is { Target: var sent } && (source.walkHelper is null || sent is null || GetDestroyTarget() != sent)) return;
        if (GetEngageTarget()?.walkHelper is not null || GetDestroyTarget()?.walkHelper is not null
            || source == GetDestroyTarget() || source == GetEngageTarget()) return;
        if (source.assigneeHelper is { isMovedToUnitsStand: true, assignmentTarget.itemConf.aiConfig.isNoRetaliationOther: true }) return;
        if (ScoreOf(source, item.GetTransformCenterPoint(), considerMinRange: true) <= 0) return;
        if (!Range.IsTargetInRange(source)
            && !Scene.grid.GetGraph(AstarGraphIndex.GroundWithWall).Connected(item.GetPosition(), source.GetPosition())) return;
        _activeReTargetedMode = false;
        Follow((source, default), isExplicit: false);
    }

    void Follow((SceneItemBaseCtrl? Target, Vector3 Place) order, bool isExplicit)
    {
        if (item.state == SceneItemState.Walk) item.walkHelper?.CancelWalk();
        _afterRound = order;
        if (!IsReloading || _shotAt < Never) Obey(order, isExplicit);
        else if (order.Target is { } target) item.walkHelper?.UpdateLookAtAngle(target.GetTransformCenterPoint());
    }

    void Obey((SceneItemBaseCtrl? Target, Vector3 Place) order, bool isExplicit)
    {
        (_afterRound, _destroyTarget, _engageTarget, _walkEnded) = (null, null, null, null);
        (_waitingForFirstTarget, _firstTargetAt, _nextTargetAt) = (false, Never, Never); // he need not look for anybody himself
        StopAttackLoop();
        if (item.state != SceneItemState.Walk) item.SetState(SceneItemState.Idle);
        if (order.Target is { } target)
        {
            if (!target.isDestroyed) SetEngageTarget(target, isExplicit);
            if (GetEngageTarget() is not null) return;
            if (target == _errand?.Target) _errand = null; // he can do nothing about it
            OnFinishSearchAndDestroyTarget();
        }
        else item.walkHelper?.WalkToPoint(order.Place);
    }

    /// <returns>False when the player has sent him nowhere, or there is nothing left of it.</returns>
    bool GoesOn()
    {
        if (Open(_errand) is not { } errand) return false;
        (_activeReTargetedMode, _order) = (true, errand);
        Obey(errand, isExplicit: false);
        return true;
    }

    /// <returns>Null when there is nothing left of it.</returns>
    static (SceneItemBaseCtrl? Target, Vector3 Place)? Open((SceneItemBaseCtrl? Target, Vector3 Place)? order) =>
        order is { Target: { } target } && (target.IsGone || target.isDestroyed) ? null : order;

    /// <summary>He is there, or nowhere.</summary>
    void OnWalkEnded(WalkEvent how)
    {
        (_activeReTargetedMode, _order) = (false, null);
        var target = GetEngageTarget();
        if (target is { isDestroyed: false } && Range.IsTargetInRange(target))
        {
            SetDestroyTarget(target);
            return;
        }
        if (target?.walkHelper is null) _errand = null; // who walks is still to be caught
        if (target is not null || _searchAndDestroy && GetDestroyTarget() is null) OnFinishSearchAndDestroyTarget();
    }
}
