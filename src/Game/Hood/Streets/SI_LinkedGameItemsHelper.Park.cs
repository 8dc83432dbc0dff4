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
            car.Node.Active = place is not null;
            if (place is { } free)
            {
                var middle = free.Cell + free.Along / 2; // it is longer than a cell
                if (_isParked)
                {
                    legs.WalkToPoint(free.Cell, new() { snapLastNode = true, snapLastNodePos = middle });
                    yield return Wait.For(legs);
                    SoundController.instance.PlaySceneSound("BRAKE_STOP", car.Node);
                }
                else car.Node.Position = middle;
                car.SetAngle(Headings.Of(new(free.Along.X, free.Along.Z)));
                (_isParked, legs.StandsOnBuilding) = (true, true);
                Take(free, isTaken: true);
                try
                {
                    while (IsFree(free.Cell, free.Along)) yield return Wait.Seconds(1);
                }
                finally { Take(free, isTaken: false); } // also when the building goes
            }
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>Along the two sides that the player sees, with room between the car and every house: there people walk.</summary>
    (Vector3 Cell, Vector3 Along)? FindPlace()
    {
        var (at, size) = (parent.GetPosition(), parent.GetSize());
        for (int i = (int)size.X - 2; i >= 0; i--) if (Fits(at + new Vector3(i, 0, size.Z + 1), Vector3.UnitX)) return (at + new Vector3(i, 0, size.Z + 1), Vector3.UnitX);
        for (int i = (int)size.Z - 2; i >= 0; i--) if (Fits(at + new Vector3(size.X + 1, 0, i), Vector3.UnitZ)) return (at + new Vector3(size.X + 1, 0, i), Vector3.UnitZ);
        return null;

        static bool Fits(Vector3 cell, Vector3 along)
        {
            var aside = new Vector3(along.Z, 0, along.X);
            return IsFree(cell - along, along) && IsFree(cell + along, along) && IsFree(cell - aside, along) && IsFree(cell + aside, along);
        }
    }

    static bool IsFree(Vector3 cell, Vector3 along)
    {
        return IsFree(cell) && IsFree(cell + along);

        static bool IsFree(Vector3 cell) => GroundController.instance!.IsFree((int)cell.X, (int)cell.Z);
    }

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
