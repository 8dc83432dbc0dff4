using Catalogue;

namespace Game;

/// <summary>Goes for somebody, hits him until he falls, and looks for the next one.</summary>
public sealed partial class SI_AIHelper
{
    /// <summary>Seconds until it looks for the next one.</summary>
    const double Glance = 0.1;

    SceneItemBaseCtrl? _destroyTarget, _engageTarget, _lockedTarget;
    bool _searchAndDestroy, _waitingForFirstTarget;
    double _firstTargetAt = Never, _nextTargetAt = Never;

    /// <summary>Whom it is hitting.</summary>
    public SceneItemBaseCtrl? GetDestroyTarget() => _destroyTarget.OrNull();

    /// <summary>Whom it is after.</summary>
    public SceneItemBaseCtrl? GetEngageTarget() => _engageTarget.OrNull();

    /// <summary>It fights by itself.</summary>
    public bool GetSearchAndDestroy() => _searchAndDestroy;

    /// <summary>It is about to look for somebody else.</summary>
    internal bool IsLookingFurther => _nextTargetAt < Never;

    bool IsBusyWithBomb => item.wallBreakerHelper is { IsReady: false };

    public void SetSearchAndDestroy(bool val)
    {
        if (Battle.IsPlayedBack || item.attackSkippable || val == _searchAndDestroy) return;
        _searchAndDestroy = val;
        if (val && item.walkHelper is not null)
        {
            if (item.assigneeHelper is { } guard) guard.OnFinishSearchAndDestroyTarget();
            else
            {
                _waitingForFirstTarget = true;
                TriggerFindFirstTarget();
            }
        }
        EnableColliders(val);
    }

    public void TriggerFindFirstTarget()
    {
        if (Battle.IsPlayedBack || item.attackSkippable) return;
        Combat.Join(this);
        _firstTargetAt = Combat.Now + Glance;
    }

    /// <summary>Others notice it, and it notices them.</summary>
    public void EnableColliders(bool state)
    {
        if (Battle.IsPlayedBack || item.attackSkippable || state == IsSolid || state && item.isDestroyed) return;
        IsSolid = state;
        if (state)
        {
            Combat.Join(this);
            FindCenter();
        }
        Range.SetRange(state ? GetRange() : 0);
        item.assignmentHelper?.OnEnableColliders(state);
    }

    /// <summary>The fight is over. Whoever stays in the scene can be in the next one.</summary>
    internal void Leave()
    {
        (_searchAndDestroy, _waitingForFirstTarget, IsSolid, Place) = (false, false, false, -1);
        (_destroyTarget, _engageTarget, _lockedTarget, _order, _errand, _afterRound, _walkEnded) =
            (null, null, null, null, null, null, null);
        (_firstTargetAt, _nextTargetAt) = (Never, Never);
        StopAttackLoop();
        if (item is { IsGone: false, isFreezed: true }) Thaw();
        Range.SetRange(0);
        Range.ClearAllTargets();
    }

    /// <summary>It goes for somebody. What is in the way is its own affair.</summary>
    /// <param name="isExplicitReTarget">The player has said so.</param>
    public void SetEngageTarget(SceneItemBaseCtrl? target, bool isExplicitReTarget = false)
    {
        if (IsBusyWithBomb || target is not null && Weapon.GetAttackAffinity(target.ItemID) == 0) return;
        item.walkHelper?.SetRunMode(target is not null);
        if (target == _engageTarget) return;
        if (!isExplicitReTarget && item.walkHelper is { } walker) walker.enablePathRenderer = false;
        if (target != _order?.Target) _order = null;
        if (Weapon.lockEngagedTarget && target is not null) target = Locked(target);
        _engageTarget = target;
        if (target is null) return;
        target.aiHelper.EnableColliders(true);
        if (Range.IsTargetInRange(target)) SetDestroyTarget(target);
        else if (item.walkHelper is { } legs)
            legs.WalkToItem(target,
                new() { targetPositionType = IsReachedAtItsMiddle(target)
                    ? TargetPositionType.CENTER : TargetPositionType.RandomVolumeEdge });

        static bool IsReachedAtItsMiddle(SceneItemBaseCtrl target) => target.walkHelper is not null || target.wallHelper is not null;
    }

    /// <summary>It hits him from where it stands. One at a time: who has somebody goes on with him.</summary>
    public void SetDestroyTarget(SceneItemBaseCtrl? target)
    {
        if (item.attackSkippable || IsBusyWithBomb) return;
        if (target is null)
        {
            _destroyTarget = null;
            item.walkHelper?.CancelWalk();
            item.SetState(SceneItemState.Idle);
            return;
        }
        if (GetDestroyTarget() is not null) return;
        if (target.isDestroyed)
        {
            OnFinishSearchAndDestroyTarget();
            return;
        }
        _order = null;
        _destroyTarget = Weapon.lockEngagedTarget ? Locked(target) : target;
        if (item.walkHelper is { } legs)
        {
            StopWander();
            legs.CancelWalk();
            if (item.vehicleHelper is null)
            {
                legs.UpdateLookAtAngle(_destroyTarget.GetTransformCenterPoint());
                item.renderHelper.TakeStance(FindStance(_destroyTarget));
            }
        }
        item.assignmentHelper?.OnSetDestroyTarget(_destroyTarget);
        if (Weapon.attackPower > 0 || Weapon.defensePower > 0 || Weapon is { attackPower: < 0, targetSameTeam: true })
            RunAttackLoop(Combat.Now);
        else (_destroyTarget, _engageTarget) = (null, null);
        if (_destroyTarget is not null) Battle.OnAim(item, _destroyTarget);
    }

    /// <summary>This one is done with, or out of reach. In a moment it looks for the next.</summary>
    public void OnFinishSearchAndDestroyTarget()
    {
        if (item.attackSkippable || IsBusyWithBomb) return;
        item.walkHelper?.CancelWalk();
        if (!item.isDestroyed && _destroyTarget is not null) item.SetState(SceneItemState.Idle);
        (_destroyTarget, _engageTarget) = (null, null);
        StopAttackLoop();
        if (!Combat.IsOn) return;
        Combat.Join(this);
        _nextTargetAt = Combat.Now + Glance;
    }

    /// <summary>One beat of the fight.</summary>
    internal void Act(double now)
    {
        if (item.IsGone || item.isDestroyed) return;
        if (now >= _thawsAt) Thaw();
        if (_walkEnded is { } how)
        {
            _walkEnded = null;
            OnWalkEnded(how);
        }
        if (now >= _firstTargetAt) FindFirstTarget();
        if (now >= _nextTargetAt) EngageNext();
        while (now >= _shotAt) Fire(_shotAt);
        if (now >= _reloadedAt) OnReloaded(_reloadedAt);
    }

    void FindFirstTarget()
    {
        _firstTargetAt = Never;
        _waitingForFirstTarget = false;
        if (GetEngageTarget() is not null || GetDestroyTarget() is not null) return;
        if (item.missionCopHelper is { } officer)
        {
            officer.OnFinishSearchAndDestroyTarget();
            return;
        }
        if (FindNearestTarget(considerMinRange: true) is not { } target) return;
        if (Range.IsTargetInRange(target)) SetDestroyTarget(target);
        else SetEngageTarget(target);
    }

    void EngageNext()
    {
        _nextTargetAt = Never;
        if (GetEngageTarget() is not null || GetDestroyTarget() is not null) return;
        if (_afterRound is { } order) Obey(order, isExplicit: false); // his round has ended early
        else if (GoesOn()) return;
        else if (item.assigneeHelper is { } guard) guard.OnFinishSearchAndDestroyTarget();
        else if (!_searchAndDestroy) return;
        else if (item.missionCopHelper is { } officer) officer.OnFinishSearchAndDestroyTarget();
        else if (item.walkHelper is null)
        {
            if (Range.GetNextTarget(considerMinRange: true) is { } near) OnItemEnteredInRange(near);
            else WatchWhoIsTooNear();
        }
        else if (FindNearestTarget(considerMinRange: true) is { } next) SetEngageTarget(next);
        else if (Weapon.minRange > 0 && FindNearestTarget(considerMinRange: false) is { } tooNear) BackAway(tooNear);
    }

    /// <summary>A gun cannot back away. Whoever stands under it may walk on to where it can hit him.</summary>
    void WatchWhoIsTooNear()
    {
        const double Pause = 0.5;
        if (item.walkHelper is null && Weapon.minRange > 0 && Range.IsAnybodyIn) _nextTargetAt = Combat.Now + Pause;
    }

    /// <summary>It needs room for its weapon, and takes it in a hurry.</summary>
    void BackAway(SceneItemBaseCtrl from)
    {
        const float Enough = 1.5f;
        var here = item.GetTransformCenterPoint();
        var way = here - from.GetTransformCenterPoint();
        way = way.Length() < 1e-5f ? Vector3.Zero : Vector3.Normalize(way) * MinRangeTo(from);
        var free = SpawnPoint(here + way);
        if (Vector3.Distance(free, here) < Enough) free = SpawnPoint(here - way);
        item.walkHelper!.speedOverride = 2 * Weapon.speed;
        item.walkHelper.WalkToPoint(free);
    }

    internal Vector3 SpawnPoint(Vector3 near) => Scene.itemsHelper.GetPrefSpawnPoint(item.itemConf!, ((int)near.X, (int)near.Z));

    /// <summary>Whom it has chosen once it keeps until he has fallen.</summary>
    SceneItemBaseCtrl Locked(SceneItemBaseCtrl target) =>
        _lockedTarget = _lockedTarget.OrNull() is { isDestroyed: false } kept ? kept : target;
}
