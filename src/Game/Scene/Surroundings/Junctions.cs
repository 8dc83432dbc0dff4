using Catalogue;

namespace Game;

/// <summary>
/// Connects the streets that end at the border of the hood to the streets of the city, and hides objects that are in the way.
/// </summary>
/// <param name="rim">Objects between the hood and the city, such as palms and lamps.</param>
sealed class Junctions(IReadOnlyList<Thing> rim)
{
    /// <summary>
    /// Position of the last street piece in the hood, and width of the gap between it and
    /// the street of the city. There is no connection in the west, because of the beach.
    /// </summary>
    const int Last = BuildingArea.Last - 1, Gap = 2;

    readonly List<(int X, int Z)> _laid = [];

    public void Follow(Ground ground)
    {
        foreach (var (x, z) in _laid) ground.RemoveStreet(x, z);
        _laid.Clear();
        foreach (var (x, z) in ground.Streets)
        {
            if (!BuildingArea.IsInside(x, z)) continue;
            Join(x, z, Gap, 0, x == Last);
            Join(x, z, 0, Gap, z == Last);
            Join(x, z, 0, -Gap, z == BuildingArea.First);
        }
        foreach (var (x, z) in _laid) ground.AddStreet(x, z);
        foreach (var thing in rim) thing.Active = !IsInTheWay(thing);

        void Join(int x, int z, int right, int front, bool isAtRim)
        {
            if (isAtRim && ground.HasStreet(x + 2 * right, z + 2 * front)) _laid.Add((x + right, z + front));
        }
    }

    bool IsInTheWay(Thing thing)
    {
        const float Kerb = 0.3f;
        var (x, z) = (thing.Position.X, thing.Position.Z);
        return _laid.Exists(street => x > street.X - Kerb && x < street.X + Gap + Kerb && z > street.Z - Kerb && z < street.Z + Gap + Kerb);
    }
}
