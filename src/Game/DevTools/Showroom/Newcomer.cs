namespace Game;

/// <summary>
/// The hood of somebody who has just begun: eight houses on ground that grows by rule, between the sea and the city. A game
/// takes houses, streets and palms from a player's saved hood instead.
/// </summary>
public sealed class Newcomer : Layout
{
    static readonly (string Look, int X, int Z)[] Start =
    [
        ("tc/1", -3, -3), ("pub/1", 8, -3), ("ammo-shop/1", -12, -3), ("taco-shop/1", -3, -10), ("boss-camp/1", -12, -12),
        ("mob-camp/1", 14, -10), ("merc-camp/1", 8, 5), ("depot/1", -12, 5),
    ];

    static readonly (int X, int Z)[] Palms = [(-8, -6), (-8, 2), (6, 10), (13, 9), (-1, -15), (6, -8)];

    /// <summary>There and back along the rim of the free ground.</summary>
    static readonly Vector2[][] Promenades =
    [
        [new(-24.6f, -22), new(-24.4f, -22), new(-24.4f, 22), new(-24.6f, 22)], [new(-22, -25.6f), new(22, -25.6f), new(22, -25.4f), new(-22, -25.4f)],
        [new(24.3f, -22), new(24.5f, -22), new(24.5f, 22), new(24.3f, 22)],
    ];

    readonly Dictionary<House, Vector2[]> _rounds = [];
    int _seen;

    /// <param name="houses">How many he has built since.</param>
    public Newcomer(Node root, int houses) : base(root)
    {
        Walkers = 44 + houses;
        foreach (var (look, x, z) in Start) Build(look, x, z);
        foreach (var (x, z) in Palms) Put($"palm{1 + Math.Abs(x + z) % 3}", x + 0.5f, z + 0.5f);
        Days days = new(OwnHouses(), [.. Streets()], Palms);
        if (houses > 12) days.LayStreets();
        foreach (var house in days.Build(houses)) Build(NextLook(house.Side), house.X, house.Z);
        foreach (var (x, z) in days.Streets) Ground.AddStreet(x, z);
        new City(this).Build();
        PutBorder();
        PutSea();
        Follow();
    }

    public override int Walkers { get; }

    public override float Reach => 100;

    /// <summary>The ground gives way to what is built, and grows back where something has gone.</summary>
    public override bool Follow()
    {
        if (_seen == Ground.Version) return false;
        Grow();
        return true;
    }

    void Grow()
    {
        var houses = OwnHouses();
        Growth.Cover(Ground, new(Seed: 4, houses, Ground.IsStreet, Palms.ToHashSet()));
        Walks = [.. houses.Where(house => IsFreeRound(house, houses)).Select(RoundOf), .. Promenades];
        _seen = Ground.Version;
    }

    List<House> OwnHouses() =>
        [.. Buildings.Where(static building => !building.IsCarried).Select(static building => new House(building.Look, building.Corner.X, building.Corner.Z, building.Cells))];

    static IEnumerable<(int X, int Z)> Streets()
    {
        for (int x = 4; x <= 22; x += 2) yield return (x, 2);
        for (int x = -4; x <= 4; x += 2) yield return (x, 4);
        for (int z = -16; z <= 14; z += 2) yield return (-6, z);
    }

    static bool IsFreeRound(House house, List<House> houses)
    {
        for (int x = house.X - 1; x <= house.X + house.Side; x++)
            for (int z = house.Z - 1; z <= house.Z + house.Side; z++)
                if (houses.Exists(other => other != house && other.Covers(x, z))) return false;
        return true;
    }

    /// <summary>Half a cell off its walls. It stays the same one as long as the house stands, so that nobody has to leave it.</summary>
    Vector2[] RoundOf(House house)
    {
        if (_rounds.TryGetValue(house, out var round)) return round;
        float left = house.X - 0.5f, back = house.Z - 0.5f, right = house.X + house.Side + 0.5f, front = house.Z + house.Side + 0.5f;
        return _rounds[house] = [new(left, back), new(right, back), new(right, front), new(left, front)];
    }

    /// <summary>The rim between the free ground and the streets round it.</summary>
    void PutBorder()
    {
        for (int i = 0; i < 12; i++)
        {
            int at = Estate.First + 4 * i;
            string palm = $"palm{1 + i % 3}";
            Put(i % 2 == 0 ? "lamp" : $"tree{1 + i % 2}", at + 1.5f, -25);
            Put(i % 2 == 1 ? "lamp" : palm, 24.9f, at + (i == 6 ? 0.2f : 1.5f)); // a street passes here
            Put(i % 2 == 0 ? "lamp" : "bush", at + 2.5f, 24.9f);
            if (i != 3 && i is < 7 or > 9) Put(palm, -25.4f + 0.3f * (i % 3), at + 0.6f); // two places on the beach stay free for posts
            if (i % 3 == 0) Put("lamp", -24.5f, at + 2.6f);
        }
        foreach (var (name, x, z) in new[]
        {
            ("parasol", -26.9f, -21f), ("parasol", -27.8f, -17), ("cafe", -26.6f, -8), ("cafe", -27.4f, -4), ("cafe", -27.1f, 16), ("cafe", -27.9f, 18.5f),
            ("cafe", -26.7f, 22), ("billboard1", 17, -25.3f), ("billboard2", 25.3f, -18),
        }) Put(name, x, z);
    }
}
