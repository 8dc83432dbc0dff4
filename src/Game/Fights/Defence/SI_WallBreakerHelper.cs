using Catalogue;

namespace Game;

/// <summary>
/// A unit that blows holes into fences. It throws a bomb, runs away from it, and then waits for the explosion and for its next bomb.
/// </summary>
public sealed class SI_WallBreakerHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Distance of the retreat in cells, and seconds between the explosion and the next target.</summary>
    const float Back = 3;
    const double Looks = 0.5;

    bool _reloadState;

    /// <summary>False while the unit is throwing a bomb, or the bomb has not exploded yet.</summary>
    public bool IsReady { get; private set; } = true;

    public void OnTakeAim() => IsReady = false;

    public void OnThrow(Vector3 at)
    {
        (IsReady, _reloadState) = (false, true);
        if (!SceneController.instance!.combatHelper.Battle.IsPlayedBack) Retreat(at); // in a replay, the retreat is recorded
    }

    public void OnExplode()
    {
        IsReady = true;
        SceneController.instance!.combatHelper.After(Looks, () =>
        {
            if (!parent.isDestroyed && !_reloadState) parent.aiHelper.OnFinishSearchAndDestroyTarget();
        });
    }

    public void OnReloadTimeEnd()
    {
        (_reloadState, IsReady) = (false, true);
        parent.aiHelper.OnFinishSearchAndDestroyTarget();
    }

    void Retreat(Vector3 from)
    {
        var here = parent.GetPosition();
        var way = from - parent.GetTransformCenterPoint();
        way = way.LengthSquared() < 1e-6f ? Vector3.UnitX : Vector3.Normalize(way) * Back;
        var safe = here - way;
        if (!IsInside(safe.X) || !IsInside(safe.Z)) safe = here + way;
        if (SceneController.instance!.combatHelper.Battle.IsUnsafe(safe)) safe = parent.aiHelper.SpawnPoint(safe);
        parent.walkHelper!.WalkToPoint(Util.RoundVector3(safe));

        static bool IsInside(float at) => at is >= DropZone.Nearest and <= DropZone.LastCell;
    }
}
