namespace Game;

/// <summary>Where somebody is seen while he strikes. Several count as standing on one cell, and fists reach further than arms.</summary>
public sealed partial class SI_AIHelper
{
    /// <summary>
    /// Cells from the place where he counts as standing: up to what he hits with his hands, and beside those who came before him.
    /// </summary>
    Vector3 FindStance(SceneItemBaseCtrl target)
    {
        const float Arm = 0.45f, Fists = 1.5f, LongestStep = 1.2f, Shoulders = 0.85f;
        if (item.assigneeHelper is { isMovedToUnitsStand: true }) return default;
        var way = target.GetTransformCenterPoint() - item.GetTransformCenterPoint() with { Y = target.GetTransformCenterPoint().Y };
        float away = way.Length();
        if (away < Arm) return default;
        way /= away;
        float free = away - target.aiHelper.HalfWidth - Arm, forward = Weapon.range <= Fists ? Math.Clamp(free, 0, LongestStep) : 0;
        int before = Combat.CountBeside(this), side = before % 2 == 0 ? before / 2 : -(before + 1) / 2; // 0, -1, 1, -2, 2
        return way * forward + new Vector3(way.Z, 0, -way.X) * Math.Clamp(side, -2, 2) * Shoulders;
    }
}
