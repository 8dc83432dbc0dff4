/*
 * Builds what a person holds, wears on the chest or back, or stands on, as series of shape calls
 * on a ModelBuilder. Most methods fit Action<ModelBuilder, PersonLook>, so a caller can store one
 * and run it later; methods that take a colour return such an action with the colour captured.
 * Held objects ignore the person, while many chest and back parts read Wide, Shirt or Jacket to
 * fit the body. Transforms such as At, RotX and Scale take a callback, and the shapes drawn in it
 * follow the moved axes. MuzzleOf recognises a gun by comparing the stored action with the methods
 * here.
 */
using System.Numerics;

namespace Models;

/// <summary>Everything that people hold in their hands, wear on the chest, carry on the back or stand on.</summary>
public static class Gear
{
    /// <summary>
    /// Steel is a separate colour from Palette.Steel, which Tray and Cleaver use, so changing one
    /// does not touch the other. Hot is the red accent shared by hand and chest objects.
    /// </summary>
    static readonly Vector3 Steel = Hex(0x55597A), Dark = Hex(0x2A2840), Wood = Hex(0xC07A42), Hot = Hex(0xE6283A);

    // Objects in the hand. They point towards -y, and +z is up while aiming.

    /// <summary>Returns the distance from the hand to the muzzle; null for objects that don't shoot.</summary>
    public static float? MuzzleOf(Action<ModelBuilder, PersonLook>? held) =>
        held == Typewriter ? 0.47f : held == Pistol ? 0.21f : held == FlarePistol ? 0.19f : held == Soaker ? 0.38f : held == PlasterGun ? 0.29f : null;

    /// <summary>
    /// Adds the muzzle flash. While it is not visible, it is tiny and hidden in the
    /// barrel, because all phases of a clip must have the same number of vertices.
    /// </summary>
    public static void Flash(ModelBuilder k, bool isSeen) => k.At(0, isSeen ? 0 : 0.1f, 0, () => k.Scale(new(isSeen ? 1 : 0.12f), () =>
    {
        // No shape here may depend on isSeen; leaving one out while hidden would change the number
        // of vertices.
        k.Ball(V(0, -0.045f, 0), 0.03f, 0.06f, 0.03f, Hex(0xFFF6D0), Surface.Neon, 3, 3.5f);
        // Even spikes are 0.15 long and lean 34 degrees off the barrel line, odd ones 0.1 and 58
        // degrees, so they reach about 0.12 and 0.05 forward. The factor 1 - t thins them to a
        // point. The lambdas share the one loop variable i, so they must run before the loop moves
        // on.
        for (int i = 0; i < 6; i++) k.RotY(i * 60, () => k.RotZ(i % 2 == 0 ? 34 : 58, () => k.Tube([V(0, 0, 0), V(0, i % 2 == 0 ? -0.15f : -0.1f, 0)], 0.022f, Hex(0xFFC23F), Surface.Neon, 5, 3, static t => 1 - t)));
    }));

    /// <summary>
    /// The barrel ends at y = -0.19 and MuzzleOf returns 0.21, so the muzzle point lies 0.02 in
    /// front of it. The other guns listed there keep the same gap, so a new barrel length needs a
    /// new number there too. The lookup relies on delegates to the same static method being equal;
    /// a gun wrapped in a lambda would count as an object that doesn't shoot.
    /// </summary>
    public static void Pistol(ModelBuilder k, PersonLook m)
    {
        k.Box(-0.02f, -0.19f, 0.015f, 0.02f, 0.03f, 0.075f, Steel, Surface.Metal, 0.014f, bottom: true);
        k.Box(-0.016f, -0.035f, -0.06f, 0.016f, 0.015f, 0.03f, Dark, Surface.Metal, 0.01f, bottom: true);
    }

    /// <summary>Submachine gun with a drum magazine.</summary>
    public static void Typewriter(ModelBuilder k, PersonLook m)
    {
        k.Box(-0.022f, -0.32f, 0.01f, 0.022f, 0.06f, 0.07f, Steel, Surface.Metal, 0.012f, bottom: true);
        // Cylinders grow towards +y, so the half turn around x makes the barrel grow forwards and
        // turns z = -0.04 into 0.04 above the hand. It starts at 0.31, inside the body that ends
        // at 0.32, and reaches 0.31 + 0.14 = 0.45.
        k.RotX(180, () => k.Cyl(0, 0.31f, -0.04f, 0.015f, 0.015f, 0.14f, Dark, Surface.Metal, 7, 0, top: Palette.Ink));
        // The quarter turn lays the drum's axis across the gun. Starting at -0.03 with a height of
        // 0.06 keeps it centred from side to side.
        k.At(0, -0.1f, -0.03f, () => k.RotZ(90, () => k.Cyl(0, -0.03f, 0, 0.075f, 0.075f, 0.06f, Dark, Surface.Metal, 14, 0.015f, bottom: true)));
        k.Box(-0.02f, 0.04f, -0.05f, 0.02f, 0.2f, 0.05f, Wood, Surface.Wood, 0.015f);
        k.Box(-0.016f, -0.26f, -0.06f, 0.016f, -0.2f, 0.02f, Wood, Surface.Wood, 0.01f);
    }

    /// <summary>
    /// The bat stands along z, so it rises from the fist instead of pointing forwards. The steps in
    /// the width function give its five points the radii 0.018, 0.018, 0.025, 0.036 and 0.036, from
    /// grip to head.
    /// </summary>
    public static void Bat(ModelBuilder k, PersonLook m) =>
        k.Tube([V(0, 0, -0.07f), V(0, 0, 0.02f), V(0, 0, 0.2f), V(0, 0, 0.4f), V(0, 0, 0.47f)],
            0.036f, Hex(0xE0A15E), Surface.Plain, 9, 0, static t => t < 0.3f ? 0.5f : t < 0.6f ? 0.7f : 1);

    public static void Knuckles(ModelBuilder k, PersonLook m)
    {
        // The balls are 0.026 apart but have a radius of 0.02 in x, so they merge into one bar.
        for (int i = -1; i <= 1; i++) k.Ball(V(i * 0.026f, -0.035f, 0.02f), 0.02f, 0.018f, 0.03f, Palette.Gold, Surface.Metal, 2);
    }

    public static void Sling(ModelBuilder k, PersonLook m)
    {
        k.Tube([V(0, 0, -0.03f), V(0, 0, 0.09f)], 0.017f, Wood, Surface.Wood, 6);
        foreach (int s in new[] { -1, 1 }) k.Tube([V(0, 0, 0.08f), V(s * 0.06f, 0, 0.13f), V(s * 0.065f, 0, 0.21f)], 0.015f, Wood, Surface.Wood, 6);
        // The band runs from one fork tip back to y = 0.16, towards the shooter, and on to the
        // other tip. The stone below uses the same middle point, so both must move together.
        k.Tube([V(-0.065f, 0, 0.2f), V(0, 0.16f, 0.17f), V(0.065f, 0, 0.2f)], 0.008f, Hot, Surface.Cloth, 4);
        k.Ball(V(0, 0.16f, 0.17f), 0.026f, 0.026f, 0.026f, Palette.StoneD, Surface.Plain, 2);
    }

    public static void FlarePistol(ModelBuilder k, PersonLook m)
    {
        // After the half turn the barrel runs from y = 0.03 to -0.17 and widens from 0.036 to
        // 0.042 towards the muzzle.
        k.RotX(180, () => k.Cyl(0, -0.03f, -0.045f, 0.036f, 0.042f, 0.2f, Hex(0xFF7A2A), Surface.Paint, 12, 0.01f, top: Palette.Ink));
        k.Box(-0.016f, -0.03f, -0.07f, 0.016f, 0.02f, 0.03f, Dark, Surface.Plain, 0.01f, bottom: true);
    }

    /// <summary>Water gun with a tank as big as a head.</summary>
    public static void Soaker(ModelBuilder k, PersonLook m)
    {
        k.Box(-0.034f, -0.26f, 0, 0.034f, 0.1f, 0.075f, Hex(0xFFD23F), Surface.Paint, 0.02f, bottom: true);
        // The nozzle starts at 0.24, inside the body that ends at 0.26, and ends at 0.36, just
        // short of the 0.38 in MuzzleOf.
        k.RotX(180, () => k.Cyl(0, 0.24f, -0.036f, 0.026f, 0.02f, 0.12f, Hex(0x2FB36A), Surface.Paint, 8));
        k.Ball(V(0, -0.02f, 0.15f), 0.085f, 0.14f, 0.085f, Hot, Surface.Lamp, 3, 0.35f);
        k.Box(-0.02f, -0.2f, -0.06f, 0.02f, -0.13f, 0.02f, Hex(0x2FB36A), Surface.Paint, 0.012f);
    }

    /// <summary>Fishing rod with a reel and a large barb.</summary>
    public static void Rod(ModelBuilder k, PersonLook m)
    {
        k.Tube([V(0, 0.14f, 0.02f), V(0, -0.55f, 0.05f)], 0.018f, Wood, Surface.Wood, 6);
        k.At(0, -0.08f, -0.01f, () => k.RotZ(90, () => k.Cyl(0, -0.03f, 0, 0.05f, 0.05f, 0.06f, Steel, Surface.Metal, 10, 0.01f, bottom: true)));
        // The triangle lies between z = 0.035 and 0.065, centred on the rod's tip at z = 0.05. Its
        // broad end at y = -0.5 overlaps the rod, which ends at -0.55, so no gap shows.
        k.Extrude([new(-0.05f, -0.5f), new(0.05f, -0.5f), new(0, -0.72f)], 0.035f, 0.065f, Hot, Surface.Paint, 0.008f);
    }

    public static void BowlingBomb(ModelBuilder k, PersonLook m)
    {
        k.Ball(V(0, -0.11f, 0.02f), 0.13f, 0.13f, 0.13f, Hex(0x4A3F8C), Surface.Paint);
        k.Tube([V(0, -0.22f, 0.06f), V(0.02f, -0.28f, 0.1f)], 0.014f, Hex(0xE8C08A), Surface.Cloth, 5);
        k.Ball(V(0.02f, -0.29f, 0.11f), 0.035f, 0.035f, 0.035f, Hex(0xFFB01F), Surface.Lamp, 3, 1.4f);
        // The finger holes are flat dark discs, not real holes. The ball's surface is about 0.143
        // to 0.149 high at these spots, so discs centred on z = 0.145 show just above it.
        foreach (var (x, y) in new[] { (-0.03f, -0.08f), (0.03f, -0.08f), (0f, -0.13f) }) k.Ball(V(x, y, 0.145f), 0.015f, 0.015f, 0.008f, Palette.Ink, Surface.Plain, 2);
    }

    /// <summary>Flamethrower that runs on hot sauce.</summary>
    public static void Flamer(ModelBuilder k, PersonLook m)
    {
        k.RotX(180, () => k.Cyl(0, -0.1f, -0.03f, 0.032f, 0.028f, 0.42f, Steel, Surface.Metal, 9, 0.005f));
        k.RotX(180, () => k.Cyl(0, 0.3f, -0.03f, 0.045f, 0.055f, 0.07f, Palette.Gold, Surface.Metal, 10, 0.01f, top: Palette.Ink));
        // The flame spans y = -0.35 to -0.47, so its rear end sits inside the nozzle, which ends
        // at -0.37.
        k.Ball(V(0, -0.41f, 0.035f), 0.035f, 0.06f, 0.035f, Hex(0xFFB01F), Surface.Lamp, 3, 1.3f);
        k.Box(-0.016f, -0.17f, -0.06f, 0.016f, -0.12f, 0.02f, Wood, Surface.Wood, 0.01f);
    }

    /// <summary>Rocket launcher. It rests on the shoulder, and the arm is bent back under it.</summary>
    public static void Launcher(ModelBuilder k, PersonLook m) => k.RotX(-40, () => k.At(-0.05f, 0, 0.1f, () =>
    {
        // In this turned frame the tube runs along y from -0.36 at the back to 0.36 at the front.
        // The flared end covers the back from -0.42, and the rocket starts at 0.34, just inside
        // the mouth, with a radius of 0.055 against the tube's 0.07.
        k.RotX(-90, () =>
        {
            k.Cyl(0, -0.36f, 0, 0.07f, 0.07f, 0.72f, Hex(0x6E8F4E), Surface.Paint, 12, 0.01f, bottom: true, top: Palette.Ink);
            k.Cyl(0, -0.42f, 0, 0.105f, 0.072f, 0.1f, Hex(0x4C6636), Surface.Paint, 12, 0.01f, bottom: true);
            k.Cyl(0, 0.3f, 0, 0.078f, 0.078f, 0.06f, Hex(0xFFC02E), Surface.Paint, 12, 0.01f, bottom: true);
            k.Lathe([new(0.055f, 0.34f), new(0.062f, 0.42f), new(0.03f, 0.53f), new(0.001f, 0.56f)], Hot, Surface.Paint, 10);
        });
    }));

    /// <summary>
    /// The parts are stacked along y before the whole cake is tilted: plate from -0.05, layers from
    /// -0.03 and 0.06, candle from 0.12. Each starts at or slightly inside the top of the one
    /// below, so a changed height means moving what stands on it.
    /// </summary>
    public static void Cake(ModelBuilder k, PersonLook m) => k.At(0, -0.13f, 0.02f, () => k.RotX(40, () =>
    {
        k.Cyl(0, -0.05f, 0, 0.15f, 0.15f, 0.02f, Palette.White, Surface.Paint, 16, 0.005f, bottom: true);
        k.Cyl(0, -0.03f, 0, 0.12f, 0.12f, 0.1f, Hex(0xFF9FC0), Surface.Plain, 16, 0.02f);
        k.Cyl(0, 0.06f, 0, 0.075f, 0.075f, 0.07f, Hex(0xFFF3E0), Surface.Plain, 14, 0.015f);
        k.Cyl(0, 0.12f, 0, 0.014f, 0.014f, 0.08f, Hot, Surface.Plain, 6);
        k.Ball(V(0, 0.22f, 0), 0.022f, 0.035f, 0.022f, Hex(0xFFC02E), Surface.Lamp, 3, 1.4f);
    }));

    public static void PlasterGun(ModelBuilder k, PersonLook m)
    {
        k.Box(-0.03f, -0.2f, 0.005f, 0.03f, 0.05f, 0.075f, Palette.White, Surface.Paint, 0.02f, bottom: true);
        // The band is 0.004 wider than the body on each side; at equal width the faces would
        // coincide and flicker.
        k.Box(-0.034f, -0.12f, 0.03f, 0.034f, -0.03f, 0.05f, Hot, Surface.Paint, 0);
        k.RotX(180, () => k.Cyl(0, 0.18f, -0.04f, 0.02f, 0.016f, 0.09f, Hex(0x2FCBA0), Surface.Paint, 8));
    }

    /// <summary>
    /// The shape is drawn upright along y, and the quarter turn lays that axis along z. Scale is
    /// innermost, so it shrinks the shaft from 0.64 to about 0.51 but leaves the offset in At
    /// unscaled.
    /// </summary>
    public static void Anchor(ModelBuilder k, PersonLook m) => k.RotX(90, () => k.At(0, 0.02f, -0.05f, () => k.Scale(new(0.8f), () =>
    {
        k.Cyl(0, -0.34f, 0, 0.03f, 0.03f, 0.64f, Steel, Surface.Metal, 8, bottom: true);
        k.Tube([V(-0.24f, -0.16f, 0), V(-0.17f, -0.3f, 0), V(0, -0.36f, 0), V(0.17f, -0.3f, 0), V(0.24f, -0.16f, 0)], 0.04f, Steel, Surface.Metal, 7);
        k.Tube([V(-0.13f, 0.2f, 0), V(0.13f, 0.2f, 0)], 0.026f, Steel, Surface.Metal, 6);
    })));

    public static void Hammer(ModelBuilder k, PersonLook m)
    {
        k.Tube([V(0, 0, -0.06f), V(0, 0, 0.24f)], 0.016f, Wood, Surface.Wood, 6);
        k.Box(-0.03f, -0.085f, 0.2f, 0.03f, 0.085f, 0.27f, Palette.SteelD, Surface.Metal, 0.012f);
    }

    public static void Tray(ModelBuilder k, PersonLook m) => k.At(0, -0.06f, 0.02f, () => k.RotX(80, () =>
    {
        k.Cyl(0, 0, 0, 0.15f, 0.16f, 0.015f, Palette.Steel * 1.3f, Surface.Metal, 16, 0.005f, bottom: true);
        // The taco is drawn in its own larger units, so it is scaled to 0.13 and raised by 0.11 to
        // stand on the tray.
        k.At(0, 0.11f, 0, () => k.Scale(new(0.13f), () => Emblems.Taco(k)));
    }));

    public static void Cards(ModelBuilder k, PersonLook m)
    {
        // The angles are -21, -7, 7 and 21 degrees, which centres the hand of cards. Before the
        // turn, each card is 0.003 thick and starts 0.004 above the last one, leaving a gap of
        // 0.001.
        for (int i = 0; i < 4; i++) k.RotY(i * 14 - 21, () => k.Box(-0.035f, -0.11f, 0.03f + i * 0.004f, 0.035f, 0, 0.033f + i * 0.004f, i % 2 == 0 ? Palette.White : Hex(0xFFE0E0), Surface.Plain, 0));
    }

    public static void Note(ModelBuilder k, PersonLook m) =>
        k.Box(-0.055f, -0.14f, 0.02f, 0.055f, 0.01f, 0.028f, Hex(0x62D052), Surface.Plain, 0, bottom: true);

    public static void TestTube(ModelBuilder k, PersonLook m)
    {
        k.Cyl(0, -0.02f, 0.02f, 0.024f, 0.024f, 0.07f, Palette.White, Surface.Paint, 8);
        k.Ball(V(0, -0.05f, 0.02f), 0.04f, 0.055f, 0.04f, Hex(0x6BE04A), Surface.Lamp, 3, 0.8f);
    }

    /// <summary>
    /// The half turn sends the neck forwards: the body covers 0 to 0.13, and the neck starts at
    /// 0.12, inside it.
    /// </summary>
    public static void Bottle(ModelBuilder k, PersonLook m) => k.At(0, -0.02f, 0.02f, () => k.RotX(180, () =>
    {
        k.Cyl(0, 0, 0, 0.045f, 0.045f, 0.13f, Hot, Surface.Lamp, 10, 0.02f, 0.35f, bottom: true);
        k.Cyl(0, 0.12f, 0, 0.02f, 0.018f, 0.05f, Hex(0x2F9A4A), Surface.Paint, 8);
    }));

    public static void Cleaver(ModelBuilder k, PersonLook m)
    {
        k.Tube([V(0, 0, -0.06f), V(0, 0, 0.08f)], 0.02f, Wood, Surface.Wood, 6);
        k.Box(-0.008f, -0.1f, 0.07f, 0.008f, 0.04f, 0.3f, Palette.Steel * 1.25f, Surface.Metal, 0.004f);
    }

    /// <summary>Rubber stamp of the notary, which is also a missile.</summary>
    public static void Stamp(ModelBuilder k, PersonLook m) => k.RotX(180, () =>
    {
        k.Cyl(0, -0.02f, 0, 0.022f, 0.03f, 0.1f, Wood, Surface.Wood, 10);
        k.Cyl(0, 0.07f, 0, 0.075f, 0.08f, 0.05f, Palette.Gold, Surface.Metal, 16, 0.01f, top: Hot);
    });

    public static void Fan(ModelBuilder k, PersonLook m) => k.At(0, 0, 0.02f, () =>
    {
        // Slats are drawn towards +y, so 180 degrees points the middle one forwards and the others
        // spread from 129 to 231. At 17 degrees per step, the outer ends, 0.07 wide at a distance
        // of 0.25, almost touch.
        for (int i = 0; i < 7; i++) k.RotY(0, () => k.RotZ(180 + (i - 3) * 17, () => k.Extrude([new(-0.01f, 0), new(0.01f, 0), new(0.035f, 0.25f), new(-0.035f, 0.25f)], 0, 0.01f, i % 2 == 0 ? Hex(0xE83F8A) : Palette.Gold, Surface.Cloth, 0)));
    });

    // Clothes and objects on the chest. The origin is below the chin, on the surface of the jacket.

    /// <summary>A piece of cloth that follows the curve of the chest.</summary>
    static void Panel(ModelBuilder k, PersonLook m, float x, float y, float w, float h, Vector3 color, float surface = Surface.Cloth)
    {
        // Depth grows only a fifth as fast as Wide. The front face lies at 0.0045 * deep + 0.014,
        // about 0.0185 for Wide = 1, so it hardly moves with body width and the added depth goes
        // backwards.
        float deep = 0.8f + 0.2f * m.Wide;
        k.RoundedBox(V(x, y, -0.108f * deep + 0.006f), V(w, h, 0.225f * deep + 0.016f), 0.04f, color, surface, 2);
    }

    public static Action<ModelBuilder, PersonLook> Apron(uint cloth) => (k, m) =>
    {
        Panel(k, m, 0, 0.37f, 0.26f * m.Wide, 0.3f, Hex(cloth));
        k.RoundedBox(V(0, 0.32f, 0.012f), V(0.12f, 0.07f, 0.02f), 0.01f, Hex(cloth) * 0.82f, Surface.Cloth, 2);
        // The lower ends of the straps move out with Wide like the bib, while the upper ends stay
        // at a fixed distance beside the neck.
        foreach (int s in new[] { -1, 1 }) k.Tube([V(s * 0.07f * m.Wide, 0.5f, 0.005f), V(s * 0.08f, 0.575f, -0.07f)], 0.013f, Hex(cloth) * 0.85f, Surface.Cloth, 5);
    };

    public static void Bow(ModelBuilder k, PersonLook m)
    {
        // The shirt triangle ends at z = 0.022, behind the front of the bow tie at 0.04, so the
        // tie stays visible on top.
        k.Extrude([new(-0.068f, 0.555f), new(0.068f, 0.555f), new(0, 0.34f)], -0.02f, 0.022f, m.Shirt, Surface.Cloth, 0.006f);
        foreach (int s in new[] { -1, 1 }) k.Extrude([new(0, 0.53f), new(s * 0.06f, 0.56f), new(s * 0.06f, 0.5f)], 0.012f, 0.04f, Palette.Ink, Surface.Paint, 0.005f);
    }

    public static void Badge(ModelBuilder k, PersonLook m)
    {
        k.Extrude([new(-0.06f, 0.555f), new(0.06f, 0.555f), new(0, 0.44f)], -0.02f, 0.022f, m.Shirt, Surface.Cloth, 0.006f);
        k.At(0.085f, 0.46f, 0.012f, () => k.Extrude(Emblems.StarOutline(0.045f, 0.02f), 0, 0.02f, Palette.Gold, Surface.Metal, 0.003f));
        k.Cyl(0, 0.3f, -0.11f, 0.155f * m.Wide, 0.155f * m.Wide, 0.04f, Palette.Ink, Surface.Plain, 16, 0.005f);
    }

    public static void Cross(ModelBuilder k, PersonLook m)
    {
        k.Box(-0.016f, 0.36f, 0, 0.016f, 0.48f, 0.016f, Hot, Surface.Paint, 0);
        k.Box(-0.06f, 0.404f, 0, 0.06f, 0.436f, 0.016f, Hot, Surface.Paint, 0);
    }

    public static Action<ModelBuilder, PersonLook> Stripes(uint color) => (k, m) =>
    {
        // The bands sit at heights 0.34, 0.415 and 0.49 and get slightly wider upwards. They are
        // centred inside the torso at z = -0.108, so they show at the front, sides and back.
        for (int i = 0; i < 3; i++)
            k.RoundedBox(V(0, 0.34f + i * 0.075f, -0.108f), V((0.335f + i * 0.01f) * m.Wide, 0.034f, 0.235f),
                0.016f, Hex(color), Surface.Cloth, 2);
    };

    public static void Vest(ModelBuilder k, PersonLook m)
    {
        // Each half is centred at 0.105 and 0.125 wide, both times Wide, which leaves an opening
        // of 0.085 * Wide in the middle.
        foreach (int s in new[] { -1, 1 }) Panel(k, m, s * 0.105f * m.Wide, 0.425f, 0.125f * m.Wide, 0.28f, m.Shirt);
        for (int i = 0; i < 3; i++)
            k.RoundedBox(V(0.1f * m.Wide, 0.35f + i * 0.06f, 0.018f), V(0.075f, 0.042f, 0.03f),
                0.012f, i == 1 ? Hot : Palette.Gold, Surface.Metal, 2);
    }

    /// <summary>Open jacket over a shirt, with a belt and a chain.</summary>
    public static void OpenJacket(ModelBuilder k, PersonLook m)
    {
        Panel(k, m, 0, 0.42f, 0.13f * m.Wide, 0.275f, m.Shirt);
        // The turn is around the origin, not the lapel's own centre, so it also shifts the lapel
        // sideways by about 0.47 * sin 7° = 0.06. Multiplying by s mirrors both sides.
        foreach (int s in new[] { -1, 1 })
            k.RotZ(s * 7,
                () => k.RoundedBox(V(s * 0.1f * m.Wide, 0.47f, 0.004f), V(0.05f, 0.16f, 0.03f), 0.013f, m.Jacket * 0.8f, Surface.Cloth, 2));
        k.Cyl(0, 0.285f, -0.108f, 0.152f * m.Wide, 0.15f * m.Wide, 0.035f, Palette.Ink, Surface.Cloth, 18, 0.005f);
        k.Box(-0.025f, 0.285f, 0.01f, 0.025f, 0.32f, 0.035f, Palette.Gold, Surface.Metal, 0.005f);
        Chain(k, m);
    }

    public static void Medals(ModelBuilder k, PersonLook m)
    {
        for (int i = 0; i < 6; i++)
        {
            // The remainder i % 3 picks the column and the whole-number division i / 3 the row.
            // For i = 4 that is column 1, row 1: the ribbon starts at x = 0.068, y = 0.38. Three
            // columns are an odd number, so the colours alternate between rows too.
            k.Box(0.03f + i % 3 * 0.038f, 0.44f - i / 3 * 0.06f, 0.005f, 0.058f + i % 3 * 0.038f, 0.475f - i / 3 * 0.06f, 0.018f, i % 2 == 0 ? Hot : Hex(0x3F8CFF), Surface.Cloth, 0);
            k.Ball(V(0.044f + i % 3 * 0.038f, 0.43f - i / 3 * 0.06f, 0.012f), 0.014f, 0.014f, 0.008f, Palette.Gold, Surface.Metal, 2);
        }
        foreach (int s in new[] { -1, 1 })
            k.RoundedBox(V(s * 0.17f * m.Wide, 0.565f, -0.1f), V(0.12f, 0.035f, 0.14f), 0.015f, Palette.Gold, Surface.Metal, 2);
    }

    public static void Chain(ModelBuilder k, PersonLook m)
    {
        // The ends lie at z = -0.03, behind the jacket's surface, so the chain seems to go around
        // the neck.
        k.Tube(k.Bend(V(-0.09f, 0.56f, -0.03f), V(-0.06f, 0.47f, 0.015f), V(0, 0.43f, 0.025f), V(0.06f, 0.47f, 0.015f), V(0.09f, 0.56f, -0.03f)), 0.012f, Palette.Gold, Surface.Metal, 5);
        k.Cyl(0, 0.385f, 0.015f, 0.028f, 0.028f, 0.03f, Palette.Gold, Surface.Metal, 8, 0.005f, bottom: true);
    }

    // Objects on the back

    public static Action<ModelBuilder, PersonLook> Tanks(uint color) => (k, m) =>
    {
        foreach (int s in new[] { -1, 1 })
        {
            k.Cyl(s * 0.07f, 0.32f, -0.17f, 0.065f, 0.065f, 0.24f, Hex(color), Surface.Paint, 10, 0.03f, bottom: true);
            k.Cyl(s * 0.07f, 0.55f, -0.17f, 0.025f, 0.02f, 0.04f, Palette.Gold, Surface.Metal, 6);
        }
    };

    public static Action<ModelBuilder, PersonLook> Pack(uint color) => (k, m) =>
    {
        k.RoundedBox(V(0, 0.42f, -0.17f), V(0.27f, 0.26f, 0.15f), 0.055f, Hex(color), Surface.Cloth, 2);
        // The flap is wider than the bag and starts at 0.53, below the bag's top at 0.55, so it
        // covers the upper edge.
        k.RoundedBox(V(0, 0.57f, -0.17f), V(0.3f, 0.08f, 0.1f), 0.038f, Hex(color) * 1.15f, Surface.Cloth, 2);
    };

    public static Action<ModelBuilder, PersonLook> Cape(uint color) => (k, m) =>
    {
        // The deforming function works on coordinates relative to the box, from -1 to 1. The width
        // factor is 0.9 at the top and 1.26 at the hem, and the 9-degree turn swings the hem away
        // from the back.
        k.RotX(9, () => k.RoundedBox(V(0, 0.33f, -0.17f), V(0.36f * m.Wide, 0.5f, 0.035f), 0.015f, Hex(color), Surface.Cloth, 2,
            static q => q with { X = q.X * (1.08f - 0.18f * q.Y) }));
    };

    // Objects under the feet

    public static readonly (float, Action<ModelBuilder, PersonLook>) Skateboard = (0.1f, static (k, _) =>
    {
        // Near both ends the deck is raised by 1.6 times its half height, about 0.028, to form
        // nose and tail. Its flat upper face is at 0.0925, just below the 0.1 stored with the
        // action.
        k.RoundedBox(V(0, 0.075f, 0), V(0.2f, 0.035f, 0.72f), 0.016f, Hex(0xB8F03A), Surface.Paint, 2,
            static q => MathF.Abs(q.Z) > 0.8f ? q with { Y = q.Y + 1.6f } : q);
        // The wheel centres are as high as their radius, 0.035, so the wheels touch y = 0.
        foreach (int i in new[] { -1, 1 })
            foreach (int j in new[] { -1, 1 }) k.At(i * 0.07f, 0.035f, j * 0.22f, () => k.RotZ(90, () => k.Cyl(0, -0.02f, 0, 0.035f, 0.035f, 0.04f, Hex(0xFF3D9A), Surface.Lamp, 8, 0.005f, 0.6f, bottom: true)));
    });
}
