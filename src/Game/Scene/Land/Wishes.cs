using Models;

namespace Game;

/// <summary>Which designed pieces of ground go where.</summary>
public static class Wishes
{
    /// <summary>Pieces that come by themselves, in the order in which the districts draw them.</summary>
    public static readonly string[] Deck = ["court", "pond", "skatepark", "sun", "lido", "roses", "court2", "compass", "maze", "volley", "blossom", "lido2"];

    /// <summary>Beds of any size, with how much each is wanted in what is left.</summary>
    public static readonly (Floor Bed, float Weight)[] Beds = [.. new (string Name, float Weight)[]
    {
        ("lawn", 1.2f), ("tulips", 2), ("hedge", 1.2f), ("brick", 0.8f), ("chili", 1.2f), ("sandpit", 0.4f), ("parking", 0.05f), ("deck", 0.2f),
    }.Select(static it => (Find(it.Name), it.Weight))];

    static readonly (string Building, string[] Pieces)[] Known =
    [
        ("tc", ["sun", "crownbed", "tulips"]), ("pub", ["disco", "chess"]), ("ammo-shop", ["targets"]), ("taco-shop", ["chili", "brick"]),
        ("boss-camp", ["helipad", "blossom"]), ("mob-camp", ["court2", "lido"]), ("merc-camp", ["skatepark", "parking"]), ("depot", ["ban", "parking"]), ("lab", ["chili"]),
    ];

    public static Floor Find(string name) => Floors.All.First(floor => floor.Name == name);

    /// <summary>What lies near a building to its liking.</summary>
    public static string[] Of(string look) => Known.FirstOrDefault(it => look.Split('/').Contains(it.Building)).Pieces ?? [];
}
