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
                while (IsFree(free.Cell, free.Along)) yield return Wait.Seconds(1);
            }
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>Along the two sides that the player sees, where nothing else stands and nobody drives.</summary>
    (Vector3 Cell, Vector3 Along)? FindPlace()
    {
        var (at, size) = (parent.GetPosition(), parent.GetSize());
        for (int i = (int)size.X - 2; i >= 0; i--) if (Fits(at + new Vector3(i, 0, size.Z), Vector3.UnitX)) return (at + new Vector3(i, 0, size.Z), Vector3.UnitX);
        for (int i = (int)size.Z - 2; i >= 0; i--) if (Fits(at + new Vector3(size.X, 0, i), Vector3.UnitZ)) return (at + new Vector3(size.X, 0, i), Vector3.UnitZ);
        return null;

        bool Fits(Vector3 cell, Vector3 along) => cell != Figures.DoorOf(parent) && cell + along != Figures.DoorOf(parent) && IsFree(cell, along);
    }

    static bool IsFree(Vector3 cell, Vector3 along)
    {
        return IsFree(cell) && IsFree(cell + along);

        static bool IsFree(Vector3 cell) => GroundController.instance!.IsFree((int)cell.X, (int)cell.Z);
    }
}
