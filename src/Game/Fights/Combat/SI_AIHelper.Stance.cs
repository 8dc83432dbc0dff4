namespace Game;

/// <summary>
/// Offsets at which units are drawn while they attack, because several can share a cell, and the range of fists is longer than an arm.
/// </summary>
public sealed partial class SI_AIHelper
{
    /// <summary>
    /// Returns the offset from the unit's logical position. Units with a short range step up to the target. All others
    /// stay where they are drawn, so that they don't slide across the ground, unless another unit already stands there.
    /// </summary>
    Vector3 FindStance(SceneItemBaseCtrl target)
    {
        const float Together = 0.05f, Arm = 0.45f, Body = 0.3f, Fists = 1.5f, LongestStep = 1.2f, Farthest = 1.8f;
        const int Row = 5, Rows = 3;
        if (item.assigneeHelper is { isMovedToUnitsStand: true }) return default;
        var (center, now) = (item.GetTransformCenterPoint(), item.renderHelper.Offset);
        var way = target.renderHelper.StandingCenter - center - now; // the target may be stepping up, too
        way.Y = 0;
        float away = way.Length();
        if (away < Arm && target.walkHelper is null) return now;
        var ahead = Headings.WayOf(item.GetAngle());
        way = away < Together ? new(ahead.X, 0, ahead.Y) : way / away;
        float half = target.walkHelper is not null ? Body * SC_CombatHelper.SizeOf(target.itemConf!)
            : target.itemConf!.sceneItemInfo.volumeSize.X / 2 / MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Z)); // buildings are square
        float free = away - half - Arm;
        bool steps = Weapon.range <= Fists;
        var near = now + way * Math.Clamp(free, -LongestStep, steps ? LongestStep : 0);
        if (near.Length() is > Farthest and var far) near *= Farthest / far;
        float shoulders = steps ? 0.85f : 0.6f, size = SC_CombatHelper.SizeOf(item.itemConf!); // units that step up have time to spread out
        return Combat.FindRoom(item, Row * Rows, i =>
        {
            const float Behind = 0.6f;
            var (row, place) = Math.DivRem(i, Row);
            int side = place % 2 == 0 ? place / 2 : -(place + 1) / 2; // 0, -1, 1, -2, 2
            return near + (new Vector3(way.Z, 0, -way.X) * side * shoulders - way * row * Behind) * size;
        }, apart: shoulders * 0.75f, besideFighters: true);
    }
}
