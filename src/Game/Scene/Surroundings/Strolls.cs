namespace Game;

/// <summary>Closed ways for passers-by: round the houses whose pavement is free, and along the rim of the free ground.</summary>
public sealed class Strolls
{
    /// <summary>There and back.</summary>
    static readonly Vector2[][] Promenades =
    [
        [new(-24.6f, -22), new(-24.4f, -22), new(-24.4f, 22), new(-24.6f, 22)], [new(-22, -25.6f), new(22, -25.6f), new(22, -25.4f), new(-22, -25.4f)],
        [new(24.3f, -22), new(24.5f, -22), new(24.5f, 22), new(24.3f, 22)],
    ];

    readonly Dictionary<House, Vector2[]> _rounds = [];

    /// <summary>The first are the busiest.</summary>
    public IReadOnlyList<Vector2[]> Ways { get; private set; } = Promenades;

    public void Follow(IReadOnlyList<House> houses) => Ways = [.. houses.Where(house => IsFreeRound(house, houses)).Select(RoundOf), .. Promenades];

    public Vector2[] Pick(Dice dice) => Ways[(int)(Ways.Count * MathF.Pow(dice.Between(0, 0.999f), 1.6f))];

    static bool IsFreeRound(House house, IReadOnlyList<House> houses)
    {
        for (int x = house.X - 1; x <= house.X + house.Side; x++)
            for (int z = house.Z - 1; z <= house.Z + house.Side; z++)
                foreach (var other in houses) if (other != house && other.Covers(x, z)) return false;
        return true;
    }

    /// <summary>Half a cell off its walls. It stays the same one as long as the house stands, so that nobody has to leave it.</summary>
    Vector2[] RoundOf(House house)
    {
        if (_rounds.TryGetValue(house, out var round)) return round;
        float left = house.X - 0.5f, back = house.Z - 0.5f, right = house.X + house.Side + 0.5f, front = house.Z + house.Side + 0.5f;
        return _rounds[house] = [new(left, back), new(right, back), new(right, front), new(left, front)];
    }
}
