/*
 * Makes cut-out posters of single figures. All pairs a picture name with a Figures.Man that is
 * written out, varied from Girl or looked up by Named. Stand adds the camera and light and passes
 * Build on as a lambda, which creates the figure with the given walk value.
 */
namespace Models;

/// <summary>Those who talk to the player: how they look, and how they stand.</summary>
static class Cast
{
    /// <summary>
    /// Basis of three pictures. A with expression changes a copy, so this shared value stays as it
    /// is.
    /// </summary>
    static readonly Figures.Man Girl = new(Hex(0xF0B890), Hex(0xE83F8A), Hex(0xFFD0E0), Hex(0x2A2740), Hex(0xF2B138), Wide: 0.88f, Woman: true);

    public static IEnumerable<Poster> All =>
    [
        Stand("girl_default", Girl with { Shades = false }, 0.25f, 18), Stand("girl_attack", Girl with { Gun = true }, -0.5f, 24), Stand("girl_back", Girl, 0.9f, -34),
        Stand("pub_guy", new(Hex(0xD9966A), Hex(0x4C6B3A), Hex(0xFFF0D0), Hex(0x4A3A30), Hex(0x7A3A1C), Shades: false, Bat: true, Wide: 1.28f), 0.2f, 14),
        Stand("uncle_vin", new(Hex(0xE8B088), Hex(0xF7F0E4), Hex(0x2A2740), Hex(0xF7F0E4), Hex(0xC8C0D0), Hat: 1, Wide: 1.18f), 0.2f, 16),
        Stand("biggie_b", new(Hex(0x8A5638), Hex(0xC8243E), Hex(0xFFE0A0), Hex(0x2A1830), Palette.Ink, Wide: 1.4f), 0.2f, -14),
        Stand("mobs", Named("shooter"), 0.4f, -16), Stand("mercs_bazookas", Named("enforcer") with { Gun = true }, 0.4f, -20),
    ];

    static Figures.Man Named(string name) => Array.Find(Figures.All, figure => figure.Name == name).Man;

    /// <summary>
    /// The camera is the same for all figures, so their sizes can be compared between pictures.
    /// </summary>
    static Poster Stand(string name, Figures.Man man, float walk, float yaw) => new(name, 480, 720, new(0, 0.72f, 4.4f), new(0, 0.53f, 0), 15)
    {
        Stands = [new(name, () => Build(man, walk), Yaw: yaw)],
        IsCut = true,
        Light = PosterLight.Stage,
    };

    static Kit Build(Figures.Man man, float walk)
    {
        Kit kit = new();
        Figures.Person(kit, man, walk);
        return kit;
    }
}
