namespace Game;

/// <summary>Repeats the actions of a unit in a replay.</summary>
public sealed partial class SI_AIHelper
{
    /// <summary>Repeats a walk. The target is null if the unit was not following anybody.</summary>
    internal void ReplayWalk(Vector3 start, Vector3 goal, SceneItemBaseCtrl? target)
    {
        if (item.walkHelper is not { } legs) return;
        if (IsBusyWithBomb && _shotAt < Never) Fire(_shotAt); // the unit was running from a bomb that it had thrown
        StopAttackLoop();
        (_destroyTarget, _engageTarget, _walkEnded) = (null, target, null);
        if (_order is null) legs.enablePathRenderer = false;
        Put(start);
        if (target is not null) legs.SetRunMode(true); // as in the fight, the unit keeps running after its first target
        bool isToFence = target is { wallHelper: not null } && target.GetPosition() == goal; // the unit stops in front of it
        legs.WalkToPoint(goal, new() { target = isToFence ? target : null });
    }

    /// <summary>Repeats an attack from the same position.</summary>
    internal void ReplayAttack(Vector3 place, SceneItemBaseCtrl target)
    {
        if (item.walkHelper is not null) Put(place);
        _walkEnded = null; // the unit has already arrived
        SetDestroyTarget(null);
        SetDestroyTarget(target);
    }

    /// <summary>
    /// Returns true if the target is out of range. In a replay, targets are not detected when they enter or leave the
    /// range, and there is no event if an attack ends because of this.
    /// </summary>
    bool HasEscapedInReplay(SceneItemBaseCtrl target)
    {
        var post = item.assigneeHelper is { isMovedToUnitsStand: true, assignmentTarget: { } building } ? building : item;
        float reach = MathF.Max(GetRange(), post.aiHelper.GetRange()) + target.itemConf!.sceneItemInfo.volumeSize.X / 2
            + SI_RangeColliderCtrl.Slack + SI_RangeColliderCtrl.Hold;
        return Vector3.Distance(post.GetTransformCenterPoint(), target.GetTransformCenterPoint()) > reach;
    }

    /// <summary>Moves the unit to its recorded position. It is not seen to jump if it was already near.</summary>
    internal void Put(Vector3 place)
    {
        const float Near = 2;
        var way = (place - item.Node.Position) with { Y = 0 };
        item.Node.Position += way;
        if (way.Length() is > 0 and < Near) item.renderHelper.KeepSeenPosition(way);
    }
}
