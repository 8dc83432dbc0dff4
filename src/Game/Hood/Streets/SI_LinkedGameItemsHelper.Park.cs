namespace Game;

/// <summary>A car that belongs to a building.</summary>
public sealed partial class SI_LinkedGameItemsHelper
{
    readonly List<(Vector3 At, float Angle)> _places = [];

    /// <summary>It drives up and stays at the kerb. If something is built there, it looks for another place.</summary>
    IEnumerator<Wait> Park(SceneItemBaseCtrl car)
    {
        var place = FindPlace();
        car.Node.Active = place is not null;
        if (place is not var (at, angle)) yield break;
        bool isFar = Vector3.Distance(car.Node.Position, at) > parent.GetSize().X + 2;
        car.walkHelper!.WalkToPoint(at);
        yield return Wait.For(car.walkHelper);
        car.SetAngle(angle);
        if (isFar) SoundController.instance.PlaySceneSound("BRAKE_STOP", parent.Node);
        while (IsFree(at, angle)) yield return Wait.Seconds(1);
        _life = car.Run(Park(car));
    }

    /// <summary>Along the two sides that the player sees, where nothing else stands and nobody drives.</summary>
    (Vector3 At, float Angle)? FindPlace()
    {
        _places.Clear();
        var (at, size) = (parent.GetPosition(), parent.GetSize());
        for (int i = 0; i + 1 < size.X; i++) Add(at + new Vector3(i, 0, size.Z), 90);
        for (int i = 0; i + 1 < size.Z; i++) Add(at + new Vector3(size.X, 0, i), 0);
        return _places.Count == 0 ? null : _places[^1];

        void Add(Vector3 cell, float angle)
        {
            if (cell != Figures.DoorOf(parent) && IsFree(cell, angle)) _places.Add((cell, angle));
        }
    }

    /// <summary>A car is longer than a cell.</summary>
    static bool IsFree(Vector3 cell, float angle)
    {
        var ahead = cell + (angle == 90 ? Vector3.UnitX : Vector3.UnitZ);
        return IsFree(cell) && IsFree(ahead);

        static bool IsFree(Vector3 cell) => GroundController.instance!.IsFree((int)cell.X, (int)cell.Z);
    }
}
