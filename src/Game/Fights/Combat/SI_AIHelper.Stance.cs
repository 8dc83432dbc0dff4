namespace Game;

/// <summary>
/// Offsets at which units are drawn while they attack, because several can share a cell, and the range of fists is longer than an arm.
/// </summary>
public sealed partial class SI_AIHelper
{
    /// <summary>
    /// Returns the offset from the unit's actual position. Units with a short range step
    /// up to the target, and all units stand beside those that have arrived before them.
    /// </summary>
    Vector3 FindStance(SceneItemBaseCtrl target)
    {
        const float Arm = 0.45f, Fists = 1.5f, LongestStep = 1.2f;
        const int Row = 5, Rows = 3;
        if (item.assigneeHelper is { isMovedToUnitsStand: true }) return default;
        var way = target.GetTransformCenterPoint() - item.GetTransformCenterPoint() with { Y = target.GetTransformCenterPoint().Y };
        float away = way.Length();
        if (away < Arm) return default;
        way /= away;
        float free = away - target.aiHelper.HalfWidth - Arm, forward = Weapon.range <= Fists ? Math.Clamp(free, 0, LongestStep) : 0;
        return Combat.FindRoom(item, Row * Rows, i =>
        {
            const float Shoulders = 0.85f, Behind = 0.7f;
            var (row, place) = Math.DivRem(i, Row);
            int side = place % 2 == 0 ? place / 2 : -(place + 1) / 2; // 0, -1, 1, -2, 2
            return way * (forward - row * Behind) + new Vector3(way.Z, 0, -way.X) * side * Shoulders;
        }, besideFighters: true);
    }
}
