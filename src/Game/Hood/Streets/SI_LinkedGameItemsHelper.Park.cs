using Catalogue;

namespace Game;

/// <summary>A car that belongs to a building.</summary>
public sealed partial class SI_LinkedGameItemsHelper
{
    bool _isParked;

    /// <summary>It stands at the kerb. When something is built there, or the building is moved, it drives to another place.</summary>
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
                Take(free, isTaken: true);
                try
                {
                    while (IsParking(free.Cell) && IsParking(free.Cell + free.Along)) yield return Wait.Seconds(1);
                }
                finally { Take(free, isTaken: false); } // also when the building goes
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

    /// <summary>It is longer than a cell.</summary>
    static Vector3 MiddleOf((Vector3 Cell, Vector3 Along) place) => place.Cell + place.Along / 2;

    /// <summary>
    /// As near as possible, and rather on the two sides that the player sees. There is room between the car and every house: there people
    /// walk. On its other side may be the street, and only where there is no pavement left does it stand among flowers.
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
                // another car
                if (!IsFree(at) || SceneController.instance!.grid.GetCellAt((int)at.X, (int)at.Z) is not { walkable: [true, ..] })
                    return false;
                if (i is 0 or 1 && (!IsParking(at) || !IsOpen(at - Aside(way)) || !IsOpen(at + Aside(way)))) return false;
            }
            return true;
        }

        bool IsOpen(Vector3 cell) => IsFree(cell) || parent.App.Scene.Ground.IsStreet((int)cell.X, (int)cell.Z);
    }

    static bool IsFree(Vector3 cell) => GroundController.instance!.IsFree((int)cell.X, (int)cell.Z);

    /// <summary>Gardens come and go, with their pools and courts. Nobody parks on those.</summary>
    bool IsParking(Vector3 cell) => IsFree(cell) && !parent.App.Scene.Ground.Garden.IsDesigned((int)cell.X, (int)cell.Z);

    /// <summary>People go round it. Something can be built there all the same.</summary>
    static void Take((Vector3 Cell, Vector3 Along) place, bool isTaken)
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
