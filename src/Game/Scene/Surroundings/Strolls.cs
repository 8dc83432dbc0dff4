namespace Game;

/// <summary>Closed routes for passers-by: around buildings, or along their free sides, and along the border of the hood.</summary>
/// <param name="hasPromenades">If true, includes the routes along the border of the hood.</param>
public sealed class Strolls(bool hasPromenades = true)
{
    const int Corners = 4;

    /// <summary>Routes along the border of the hood, there and back between the billboards.</summary>
    static readonly Vector2[][] Promenades =
    [
        [new(-24.65f, -22), new(-24.35f, -22), new(-24.35f, 22), new(-24.65f, 22)],
        [new(-22, -25.7f), new(15.6f, -25.7f), new(15.6f, -25.3f), new(-22, -25.3f)],
        [new(24.35f, -16.6f), new(24.4f, -16.6f), new(24.4f, 22), new(24.35f, 22)],
    ];

    readonly Dictionary<(House House, int First, int Sides), Vector2[]> _rounds = [];

    /// <summary>All routes. There are more people on the first ones.</summary>
    public IReadOnlyList<Vector2[]> Ways { get; private set; } = Promenades;

    /// <param name="isFree">Returns true if people can walk across a cell.</param>
    public void Update(IReadOnlyList<House> houses, Func<int, int, bool> isFree) =>
        Ways = [.. houses.Select(house => RoundOf(house, isFree)).OfType<Vector2[]>(), .. hasPromenades ? Promenades : []];

    public Vector2[] Pick(Dice dice) => Ways[(int)(Ways.Count * MathF.Pow(dice.Between(0, 0.999f), 1.6f))];

    /// <summary>
    /// Returns the route around a building, half a cell away from its walls, or null if all sides are blocked. If
    /// only some sides are free, the route leads there and back. All routes have the same number of corners. The
    /// same route object is returned until something changes, so that people don't have to leave their route.
    /// </summary>
    Vector2[]? RoundOf(House house, Func<int, int, bool> isFree)
    {
        var (first, sides) = FreeSides(house, isFree);
        if (sides == 0) return null;
        if (_rounds.TryGetValue((house, first, sides), out var round)) return round;
        Vector2 a = Corner(house, first), b = Corner(house, first + 1), c = Corner(house, first + 2);
        return _rounds[(house, first, sides)] = sides == Corners ? [a, b, c, Corner(house, first + 3)]
            : sides > 1 ? [a, b, c, b] : [a, Vector2.Lerp(a, b, 0.5f), b, Vector2.Lerp(a, b, 0.5f)];
    }

    /// <summary>Returns the longest sequence of free sides: the corner at which it begins, and the number of sides.</summary>
    static (int First, int Sides) FreeSides(House house, Func<int, int, bool> isFree)
    {
        (int First, int Sides) best = default;
        for (int first = 0; first < Corners; first++)
        {
            int sides = 0;
            while (sides < Corners && IsFree(house, first + sides, isFree)) sides++;
            if (sides > best.Sides) best = (first, sides);
        }
        return best;
    }

    static bool IsFree(House house, int side, Func<int, int, bool> isFree)
    {
        Vector2 from = Corner(house, side), to = Corner(house, side + 1);
        for (int i = 0; i <= house.Side + 1; i++)
        {
            var at = Vector2.Lerp(from, to, i / (house.Side + 1f));
            if (!isFree((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y))) return false;
        }
        return true;
    }

    static Vector2 Corner(House house, int corner) => new(
        corner % Corners is 0 or 3 ? house.X - 0.5f : house.X + house.Side + 0.5f,
        corner % Corners is 0 or 1 ? house.Z - 0.5f : house.Z + house.Side + 0.5f);
}
