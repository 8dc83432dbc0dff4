using Catalogue;

namespace Game;

/// <summary>The car that belongs to a building.</summary>
public sealed partial class SI_LinkedGameItemsHelper
{
    bool _isParked;

    /// <summary>
    /// Parks the car at the kerb. When something is built there, or when the building has been moved, the car drives to another space.
    /// </summary>
    IEnumerator<Wait> Park(SceneItemBaseCtrl car)
    {
        var legs = car.walkHelper!;
        while (true)
        {
            var place = FindPlace();
            car.Node.Active = place is not null && !_isInRuins;
            if (place is { } free)
            {
                if (_isParked)
                {
                    legs.WalkToPoint(free.Cell, new() { snapLastNode = true, snapLastNodePos = MiddleOf(free) });
                    yield return Wait.For(legs);
                    SoundController.instance.PlaySceneSound("BRAKE_STOP", car.Node);
                }
                Stand(car, free);
                _isParked = true;
                SetBlocked(free, isTaken: true);
                try
                {
                    while (IsParking(free.Cell) && IsParking(free.Cell + free.Along)) yield return Wait.Seconds(1);
                }
                finally { SetBlocked(free, isTaken: false); } // also when the building is removed
            }
            yield return Wait.Seconds(1);
        }
    }

    static void Stand(SceneItemBaseCtrl car, (Vector3 Cell, Vector3 Along) place)
    {
        car.Node.Position = MiddleOf(place);
        car.SetAngle(Headings.Of(new(place.Along.X, place.Along.Z)));
        car.walkHelper!.StandsOnBuilding = true;
    }

    /// <summary>Returns the centre of the two cells that a car occupies.</summary>
    static Vector3 MiddleOf((Vector3 Cell, Vector3 Along) place) => place.Cell + place.Along / 2;

    /// <summary>
    /// Returns the nearest parking space, preferably on the two sides of the building that face the player. There is always
    /// a free cell between the car and a building, where people can walk. Grass is used only if there is no paved space.
    /// </summary>
    (Vector3 Cell, Vector3 Along)? FindPlace() => FindPlace(Soil.Paving) ?? FindPlace(Soil.Grass);

    (Vector3 Cell, Vector3 Along)? FindPlace(Soil soil)
    {
        const int Farthest = 10;
        var (at, size) = (parent.GetPosition(), parent.GetSize());
        for (int away = 1; away <= Farthest; away++)
        {
            if ((Along(Vector3.UnitX, size.Z + away) ?? Along(Vector3.UnitZ, size.X + away)
                ?? Along(Vector3.UnitX, -1 - away) ?? Along(Vector3.UnitZ, -1 - away)) is { } place) return place;

            (Vector3, Vector3)? Along(Vector3 way, float aside)
            {
                int length = (int)Vector3.Dot(size, way);
                for (int i = length - 2 + away; i >= -away; i--)
                    if (at + way * i + Aside(way) * aside is var cell && Fits(cell, way)) return (cell, way);
                return null;
            }
        }
        return null;

        static Vector3 Aside(Vector3 way) => new(way.Z, 0, way.X);

        Soil SoilAt(Vector3 cell) => parent.App.Scene.Ground[(int)cell.X, (int)cell.Z];

        bool Fits(Vector3 cell, Vector3 way)
        {
            if (!BuildingArea.IsInside((int)cell.X, (int)cell.Z) || SoilAt(cell) != soil || SoilAt(cell + way) != soil) return false;
            for (int i = -1; i <= 2; i++)
            {
                var at = cell + way * i;
                // A parked car blocks its cells.
                if (!IsFree(at) || SceneController.instance!.grid.GetCellAt((int)at.X, (int)at.Z) is not { walkable: [true, ..] })
                    return false;
                if (i is 0 or 1 && (!IsParking(at) || !IsOpen(at - Aside(way)) || !IsOpen(at + Aside(way)))) return false;
            }
            return true;
        }

        bool IsOpen(Vector3 cell) => IsFree(cell) || parent.App.Scene.Ground.IsStreet((int)cell.X, (int)cell.Z);
    }

    static bool IsFree(Vector3 cell) => GroundController.instance!.IsFree((int)cell.X, (int)cell.Z);

    /// <summary>Returns true if a car can park on this cell. Designed gardens, with pools and courts, are excluded.</summary>
    bool IsParking(Vector3 cell) => IsFree(cell) && !parent.App.Scene.Ground.Garden.IsDesigned((int)cell.X, (int)cell.Z);

    /// <summary>Blocks or frees a parking space for people. Blocked cells can still be built on.</summary>
    static void SetBlocked((Vector3 Cell, Vector3 Along) place, bool isTaken)
    {
        var grid = SceneController.instance!.grid;
        foreach (var cell in (ReadOnlySpan<Vector3>)[place.Cell, place.Cell + place.Along])
        {
            if (grid.GetCellAt((int)cell.X, (int)cell.Z) is not { sceneItem: null } on) continue;
            on.walkable[0] = on.walkable[1] = !isTaken;
            grid.UpdateSceneItemGraphNodesFromCellInfo(cell, Vector3.One);
        }
    }
}
