using Catalogue;

namespace Game;

/// <summary>
/// Blows holes into fences: he throws his bomb, runs from it, and does nothing else until it has gone off and he has the next one.
/// </summary>
public sealed class SI_WallBreakerHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Cells that he runs back, and seconds that he looks at what he has done.</summary>
    const float Back = 3;
    const double Looks = 0.5;

    bool _reloadState;

    /// <summary>He has neither a bomb in the air nor one in his hand.</summary>
    public bool IsReady { get; private set; } = true;

    public void OnTakeAim() => IsReady = false;

    public void OnThrow(Vector3 at)
    {
        (IsReady, _reloadState) = (false, true);
        Retreat(at);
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

        static bool IsInside(float at) => at is >= DropZone.Nearest and <= DropZone.Farthest;
    }
}
