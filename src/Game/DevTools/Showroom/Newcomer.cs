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

    readonly Strolls _strolls = new();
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
        new City(Props).Build();
        new Junctions(Shore.PutRim(Props)).Follow(Ground);
        Shore.PutSea(Props);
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
        _strolls.Follow(houses);
        Walks = _strolls.Ways;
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
}
