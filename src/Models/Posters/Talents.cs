/*
 * Makes square, transparent portraits of four characters, three of them with something in their
 * hands. All joins a look, a turn and a method that draws the props; Bust stores them in a lambda,
 * and Build later draws the person and then the props into one kit. The props are placed in the
 * person's coordinates and don't follow the arms, so they have to match the pose set in Build.
 */
namespace Models;

/// <summary>
/// The talents of players, each with a face: money, sauce or fists. Players who haven't chosen one are shown as a shadow.
/// </summary>
static class Talents
{
    /// <summary>
    /// The props below read Skin from these looks, so a fist keeps the colour of its owner. Shadow
    /// uses shades of purple for its five colours and sets no hat, face or front.
    /// </summary>
    internal static readonly PersonLook
        Racketeer = new(Hex(0xE8B088), Hex(0x1F8A5A), Hex(0xFFF3D0), Hex(0x1F8A5A), Hex(0x3A2418))
        {
            Hat = Hats.Felt(0x1F8A5A, 0xFFC02E), Face = Faces.Moustache, HasSunglasses = true, Wide = 1.1f
        },
        Brewer = new(Hex(0xF0BE98), Hex(0xF08A2E), Hex(0xFFF3D0), Hex(0x4A3A30), Hex(0xC8482A))
        {
            Hat = Hats.Bun, Suit = false, Front = Gear.Apron(0xFFF3D6), Woman = true, Wide = 0.94f
        },
        Brawler = new(Hex(0x9A6142), Hex(0x5A3FB0), Hex(0xF7F1E6), Hex(0x2A2740), Hex(0x2B2438))
        {
            Hat = Hats.Bandana(0xFFC02E), Suit = false, Front = Gear.Chain, HasSunglasses = true, Wide = 1.36f
        },
        Shadow = new(Hex(0x8E78E6), Hex(0x5A45AC), Hex(0x6C57B8), Hex(0x5A45AC), Hex(0x46358A)) { Suit = false };

    public static IEnumerable<Poster> All =>
    [
        Bust("race_c", Racketeer, 14, Notes), Bust("race_p", Brewer, -12, Bottle),
        Bust("race_s", Brawler, 12, Gloves), Bust("race_none", Shadow, 0, static _ => { }),
    ];

    /// <summary>
    /// The narrow view of 9.6, aimed at y 0.67, crops the figure to its upper part, so props must
    /// stay near the chest to be seen. The yaw turns the model, not the camera.
    /// </summary>
    static Poster Bust(string name, PersonLook man, float yaw, Action<ModelBuilder> hold) =>
        new(name, 256, 256, new(0, 0.72f, 4.4f), new(0, 0.67f, 0), 9.6f)
    {
        Objects = [new(name, () => Build(man, hold), Yaw: yaw)],
        IsTransparent = true,
        Light = PosterLight.Stage,
    };

    static ModelBuilder Build(PersonLook man, Action<ModelBuilder> hold)
    {
        ModelBuilder kit = new();
        Figures.Person(kit, man, new() { Spread = 12, LeftBend = 18, RightBend = 18 });
        hold(kit);
        return kit;
    }

    /// <summary>Banknotes, held like a hand of playing cards.</summary>
    static void Notes(ModelBuilder k) => k.At(0.19f, 0.36f, 0.24f, () =>
    {
        k.RoundedBox(V(0, 0, 0), V(0.1f, 0.1f, 0.1f), 0.045f, Racketeer.Skin, Surface.Skin, 2);
        // The notes turn about the fist by 30, 8, -14 and -36 degrees, because their centres lie
        // 0.14 above it. Each is 0.012 in front of the last and 0.01 thick, so they don't cut into
        // each other.
        for (int i = 0; i < 4; i++) k.At(0, 0, i * 0.012f, () => k.RotZ(30 - i * 22, () =>
        {
            k.RoundedBox(V(0, 0.14f, 0), V(0.1f, 0.2f, 0.01f), 0.004f, Hex(i % 2 == 0 ? 0x7ED957u : 0x5CC040u), Surface.Cloth, 1);
            k.Ball(V(0, 0.15f, 0.006f), 0.03f, 0.03f, 0.004f, Hex(0xE8FFD8), Surface.Cloth);
        }));
    });

    static void Bottle(ModelBuilder k) => k.At(0.2f, 0.34f, 0.2f, () =>
    {
        k.Cyl(0, 0, 0, 0.062f, 0.062f, 0.17f, Hex(0xE03A2A), Surface.Paint, 18, 0.02f, bottom: true);
        // The label is 0.003 wider than the bottle, just enough to cover its paint.
        k.Cyl(0, 0.045f, 0, 0.065f, 0.065f, 0.08f, Hex(0xFFF3D0), Surface.Cloth, 18, 0.002f);
        k.Cyl(0, 0.17f, 0, 0.05f, 0.026f, 0.05f, Hex(0xE03A2A), Surface.Paint, 18, 0.01f);
        k.Cyl(0, 0.215f, 0, 0.03f, 0.03f, 0.045f, Hex(0x2FA53A), Surface.Cloth, 14, 0.006f);
        k.RoundedBox(V(0.03f, 0.05f, 0.05f), V(0.08f, 0.06f, 0.05f), 0.022f, Brewer.Skin, Surface.Skin, 2);
    });

    static void Gloves(ModelBuilder k)
    {
        foreach (int side in new[] { -1, 1 }) k.At(side * 0.2f, 0.44f, 0.24f, () =>
        {
            k.RoundedBox(V(0, 0.05f, 0), V(0.17f, 0.17f, 0.16f), 0.075f, Hex(0xE0263E), Surface.Paint, 3);
            // The offset has the opposite sign to the side, so both thumbs point inwards.
            k.RoundedBox(V(side * -0.075f, 0.05f, 0.03f), V(0.06f, 0.1f, 0.08f), 0.028f, Hex(0xC81F36), Surface.Paint, 2);
            k.Cyl(0, -0.075f, 0, 0.06f, 0.065f, 0.06f, Hex(0xFFFFFF), Surface.Cloth, 16, 0.01f, bottom: true);
        });
    }
}
