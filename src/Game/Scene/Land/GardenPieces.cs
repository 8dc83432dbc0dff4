using Models;

namespace Game;

/// <summary>The designed pieces of ground, such as ponds and flower beds, and the places that they suit.</summary>
public static class GardenPieces
{
    /// <summary>Pieces that can be used anywhere, in the order in which the districts use them.</summary>
    public static readonly string[] DefaultPieces =
        ["court", "pond", "skatepark", "sun", "lido", "roses", "court2", "compass", "maze", "volley", "blossom", "lido2"];

    /// <summary>Pieces of variable size for the remaining space, with their relative frequency.</summary>
    public static readonly (Floor Bed, float Weight)[] Beds = [.. new (string Name, float Weight)[]
    {
        ("lawn", 1.2f), ("tulips", 2), ("hedge", 1.2f), ("brick", 0.8f),
        ("chili", 1.2f), ("sandpit", 0.4f), ("parking", 0.05f), ("deck", 0.2f),
    }.Select(static it => (Find(it.Name), it.Weight))];

    /// <summary>
    /// Pieces that bosses use instead, by the ground of their scene: first pieces
    /// of fixed size, then beds. At least one bed must fit into narrow places.
    /// </summary>
    static readonly Dictionary<string, string[]> PiecesByBossGround = new()
    {
        ["GROUND_BOSS_1"] = ["targets", "court", "parking", "brick", "chili"],
        ["GROUND_BOSS_2"] = ["disco", "blossom", "tulips", "hedge"],
        ["GROUND_BOSS_3"] = ["lido2", "pond", "lido", "hedge", "lawn"],
        ["GROUND_BOSS_4"] = ["chess", "maze", "parking", "brick", "hedge"],
        ["GROUND_BOSS_5"] = ["roses", "pond", "tulips", "chili", "lawn"],
        ["GROUND_BOSS_6"] = ["compass", "lido", "pond", "lido2", "parking", "deck", "hedge"],
        ["GROUND_BOSS_7"] = ["sun", "chili", "brick"],
        ["GROUND_BOSS_8"] = ["crownbed", "ban", "roses", "tulips", "hedge"],
    };

    static readonly (string Building, string[] Pieces)[] PiecesByBuilding =
    [
        ("tc", ["sun", "crownbed", "tulips"]), ("pub", ["disco", "chess"]), ("ammo-shop", ["targets"]), ("taco-shop", ["chili", "brick"]),
        ("boss-camp", ["helipad", "blossom"]), ("mob-camp", ["court2", "lido"]),
        ("merc-camp", ["skatepark", "parking"]), ("depot", ["ban", "parking"]), ("lab", ["chili"]),
    ];

    /// <summary>Returns the only pieces that may be used on a ground, or null if there is no restriction.</summary>
    public static IReadOnlyList<Floor>? GetAllowedPieces(string ground) =>
        PiecesByBossGround.GetValueOrDefault(ground) is { } pieces ? [.. pieces.Select(Find)] : null;

    public static Floor Find(string name) => Floors.All.First(floor => floor.Name == name);

    /// <summary>Returns the pieces that suit a building and are placed near it.</summary>
    public static string[] GetPiecesFor(string look) =>
        PiecesByBuilding.FirstOrDefault(it => look.Split('/').Contains(it.Building)).Pieces ?? [];
}
