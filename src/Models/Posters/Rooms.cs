/*
 * Builds background scenes as 3D models and pairs them with a camera and light in Poster records.
 * All names the pictures; Room wraps a scene method in a lambda, so its geometry is made when the
 * poster's object is built, through Model, which hands the method a fresh Building. BackRoom,
 * AmmoCounter, Taproom and Hall call Walls first, then add wall pieces through OnWall and
 * furniture in room coordinates: floor at y 0, back wall at z -6, camera at positive z.
 * NightMarket lays its own ground and sky instead. Nested At, Rot and Scale calls set the local
 * space for shapes drawn in their lambdas.
 */
using System.Numerics;

namespace Models;

/// <summary>
/// Backgrounds of windows: rooms of the hood, seen from their open front. The
/// middle contains few details, because there is always something in front of it.
/// </summary>
static partial class Rooms
{
    /// <summary>
    /// Wide is half the width, since the side walls stand at x -9 and 9. Deep is how far the back
    /// wall lies behind z 0. Walls multiplies High by 1.6, so the walls end at y 8.
    /// </summary>
    const float Wide = 9, Deep = 6, High = 5;

    static readonly Vector3 Hot = Hex(0xE6283A), Cream = Hex(0xFFF3D6);

    /// <summary>
    /// The list is evaluated anew on every read, so callers get new posters each time. The shooting
    /// range keeps the camera position from Room, but its picture is 2:1 instead of 16:9 and its
    /// view angle 34 instead of 31.
    /// </summary>
    public static IEnumerable<Poster> All =>
    [
        Room("mob-recruit-bg", BackRoom), Room("ammo-train-bg", AmmoCounter),
        Room("pub-train-bg", Taproom), Room("mansion-bg", Hall), Room("market-bg", NightMarket),
        Room("workshop-merc-bg", Workshop), Room("workshop-mob-bg", Gym), Room("workshop-boss-bg", Spa), Room("introducing-bg", Stage),
        Room("shooting-range", Range) with { Width = 2400, Height = 1200, FieldOfView = 34 }, .. RangeThings(),
        Rays("upgrade-complete-bg", 0xB0142E, 0xFF5A3A, false), Rays("research-complete-bg", 0x0E6E78, 0x2FC8B8, true),
    ];

    /// <summary>
    /// The camera stands at z 9.4, beyond the floor's front edge at 8, and looks slightly down from
    /// y 2.3 to 2.05. Furniture has to be placed for this one view, because the rooms made here
    /// share it.
    /// </summary>
    static Poster Room(string name, Action<Building> make) =>
        new(name, 1600, 900, new(0, 2.3f, 9.4f), new(0, 2.05f, 0),
            31) { Objects = [new(name, () => Model(make))], Light = PosterLight.Stage };

    static Building Model(Action<Building> make)
    {
        Building b = new() { DetailReduction = -1 };
        make(b);
        return b;
    }

    /// <summary>Adds a floor and three walls with a skirting board and low panelling.</summary>
    static void Walls(Building b, Vector3 wall, Vector3 panel, Vector3 floor, float surface = Surface.Plaster, float ground = Surface.Wood)
    {
        // The floor runs forward to z 8 while the side walls stop at 4, which leaves the front
        // open for the camera.
        b.HorizontalRectangle(new(-Wide, 0, -Deep), new(Wide, 0, 8), floor, ground);
        b.Box(-Wide, 0, -Deep - 0.4f, Wide, High * 1.6f, -Deep, wall, surface, 0);
        // The factor 0.92 darkens the side walls a little, so that the corners stand out against
        // the back wall. For s = -1 the x values run from -9 to -9.4, so this relies on Box taking
        // its corners in either order.
        foreach (int s in new[] { -1, 1 }) b.Box(s * Wide, 0, -Deep, s * (Wide + 0.4f), High * 1.6f, 4, wall * 0.92f, surface, 0);
        b.Box(-Wide, 0, -Deep, Wide, 1.15f, -Deep + 0.1f, panel, Surface.Siding, 0.02f);
        // The rail starts at 1.12, below the panel's top at 1.15, and is 0.18 deep against 0.1, so
        // it covers the panel's upper edge without a gap.
        b.Box(-Wide, 1.12f, -Deep, Wide, 1.26f, -Deep + 0.18f, panel * 1.25f, Surface.Plain, 0.03f);
        foreach (int s in new[] { -1, 1 })
        {
            b.Box(s * Wide, 0, -Deep, s * (Wide - 0.1f), 1.15f, 4, panel, Surface.Siding, 0.02f);
            b.Box(s * Wide, 1.12f, -Deep, s * (Wide - 0.18f), 1.26f, 4, panel * 1.25f, Surface.Plain, 0.03f);
        }
    }

    /// <summary>Adds shapes to the back wall.</summary>
    static void OnWall(Building b, float x, float y, Action shapes) => b.At(x, y, -Deep + 0.02f, shapes);

    /// <summary>
    /// Note the order of the arguments: z comes before y. The height y is where the cord meets the
    /// shade, and the cord goes up 4 units from there.
    /// </summary>
    static void HangingLamp(Building b, float x, float z, float y, Vector3 shade)
    {
        b.Cyl(x, y, z, 0.015f, 0.015f, 4, Palette.Ink, Surface.Plain, 5);
        b.Cyl(x, y - 0.1f, z, 0.62f, 0.14f, 0.42f, shade, Surface.Paint, 22, 0.02f, bottom: true);
        b.Ball(V(x, y - 0.1f, z), 0.2f, 0.17f, 0.2f, Palette.NWhite, Surface.Lamp, 3, 1.2f);
        // The light is placed at floor height with an upward direction, not at the bulb, so its
        // position doesn't change with the height of the lamp.
        b.Light(V(x, 0, z), Vector3.UnitY, new Vector3(1, 0.74f, 0.42f), 4.5f);
    }

    /// <summary>
    /// The origin is the middle of the picture's lower edge, and the border adds 0.12 on every
    /// side. The inner panel ends at z 0.14, so contents must lie further forward to be seen, as
    /// the names on the blackboard do at 0.15.
    /// </summary>
    static void Frame(Building b, float w, float h, Vector3 frame, Vector3 inside)
    {
        b.Box(-w / 2 - 0.12f, -0.12f, 0, w / 2 + 0.12f, h + 0.12f, 0.12f, frame, Surface.Paint, 0.04f, bottom: true);
        b.Box(-w / 2, 0, 0.1f, w / 2, h, 0.14f, inside, Surface.Plain, 0.01f, bottom: true);
    }

    /// <summary>
    /// The person is scaled and turned about its own origin before being moved to its place, so
    /// size and yaw don't shift it. The name must exist in Cast, since the ! adds no check at run
    /// time. A y above 0 lifts people who stand behind a counter.
    /// </summary>
    static void Person(Building b, string name, float x, float z, float size, float yaw, Pose pose, float y = 0) =>
        b.At(x, y, z, () => b.RotY(yaw, () => b.Scale(new(size), () => Figures.Person(b, Cast.Find(name)!, pose))));

    /// <summary>The back room where thugs are recruited, with a blackboard of crossed-out names.</summary>
    static void BackRoom(Building b)
    {
        Walls(b, Hex(0x5A4A78), Hex(0x6E4630), Hex(0x8A5A3C), Surface.Brick);
        OnWall(b, 0, 1.7f, () =>
        {
            Frame(b, 5.4f, 2.5f, Hex(0xA86B3E), Hex(0x1F3E38));
            string[] names = ["TINY TIM", "LEFTY", "COUSIN BO", "THE SPOON", "BIG LOU", "YOU", "SQUID", "NO NECK"];
            // The lambdas capture the loop variable itself, so At must run them before it returns;
            // run later, they would find i at 8, past the end of names. Integer division picks the
            // column and the remainder the row: i = 5, YOU, lands in the right column at x 1.35
            // and the second row at y 1.39.
            for (int i = 0; i < names.Length; i++)
                b.At(-1.35f + i / 4 * 2.7f, 1.95f - i % 4 * 0.56f, 0.15f, () =>
                {
                    b.Text(names[i], 0.34f, 0.026f, Cream, Surface.Plain, 0, true, 0.01f);
                    // The player's name gets a glowing ring instead of a line through it. The ring
                    // has 19 points for 18 steps, so the last repeats the first and closes the
                    // oval. The other names are struck out at 5, 0 or -5 degrees in turn.
                    if (names[i] == "YOU")
                        b.Tube([.. Enumerable.Range(0, 19)
                            .Select(static k => V(MathF.Cos(k * MathF.Tau / 18) * 0.72f,
                                0.17f + MathF.Sin(k * MathF.Tau / 18) * 0.32f, 0.02f))], 0.026f, Hex(0xFFD23F), Surface.Lamp, 5, 0.4f);
                    else b.RotZ(5 - i % 3 * 5, () => b.Box(-1.0f, 0.13f, 0.01f, 1.0f, 0.19f, 0.03f, Hot, Surface.Plain, 0));
                });
        });
        HangingLamp(b, 0, -2.2f, 4.1f, Hex(0x2F9A6A));
        // The turn of each crate comes from its x, for example -27.6 degrees at x -6.9, so that
        // they don't stand in parallel.
        foreach (var (x, z, s) in new[] { (-6.9f, -4.6f, 1.5f), (-5.4f, -5, 1.1f), (6.8f, -4.7f, 1.6f), (5.2f, -5.1f, 1.0f) })
            b.Crate(x, z, s, x * 4);
        // This crate stands on the first one, whose size of 1.5 is the height given last; change
        // both together.
        b.Crate(-6.7f, -4.7f, 1.0f, 20, 1.5f);
        foreach (float x in new[] { 5.9f, 6.7f }) b.At(x, 0, -2.6f, () => b.Scale(new(2.6f), () => b.Barrel(0, 0, Hot)));
        foreach (int i in new[] { 0, 1, 2 }) b.At(-5.9f + i * 0.2f, 0, -2.2f + i * 0.9f, () => b.Scale(new(2.2f), () => Stool(b)));
    }

    static void Stool(Building b)
    {
        b.Cyl(0, 0.3f, 0, 0.17f, 0.17f, 0.05f, Hot, Surface.Cloth, 14, 0.02f, bottom: true);
        // Steps of 2.1 radians are close to a third of a circle, so the three legs spread evenly
        // from under the seat.
        for (int i = 0; i < 3; i++)
            b.Tube([V(0, 0.3f, 0), V(MathF.Cos(i * 2.1f) * 0.16f, 0, MathF.Sin(i * 2.1f) * 0.16f)], 0.018f, Palette.Dark, Surface.Metal, 5);
    }

    /// <summary>The counter of the ammo shop, with beach weapons on the wall.</summary>
    static void AmmoCounter(Building b)
    {
        Walls(b, Hex(0x6E8F4E), Hex(0x3E5235), Hex(0xA8734A), Surface.Siding);
        OnWall(b, 0, 1.65f, () =>
        {
            Frame(b, 10.5f, 2.7f, Hex(0xFFC02E), Hex(0xD9A86A));
            PersonLook man = Cast.Find("mob-1")!;
            Action<ModelBuilder, PersonLook>[] arms = [Gear.Typewriter, Gear.Soaker, Gear.FlarePistol, Gear.Typewriter, Gear.Soaker];
            // The weapons alternate between heights 1.85 and 0.8, which leaves room for their
            // length although they hang only 1.95 apart.
            for (int i = 0; i < arms.Length; i++)
                b.At(-4.1f + i * 1.95f, 1.85f - i % 2 * 1.05f, 0.3f,
                    () => b.Scale(new(4.6f), () => b.RotZ(90, () => b.RotY(90, () => arms[i](b, man)))));
        });
        b.Box(-Wide, 0, -3.4f, Wide, 1.3f, -2.6f, Hex(0x46602F), Surface.Siding, 0.04f);
        b.Box(-Wide, 1.28f, -3.55f, Wide, 1.44f, -2.45f, Hex(0xC98B52), Surface.Wood, 0.04f);
        // A shell is 1.3 high, so the three scales make them 1.17, 1.04 and 0.91 tall. They stand
        // on the counter top at y 1.44.
        for (int i = 0; i < 3; i++) b.At(-6.4f + i * 0.75f, 1.44f, -3, () => b.Scale(new(0.9f - 0.1f * i), () => Premises.Shell(b)));
        b.At(5.9f, 1.44f, -3, () => b.Scale(new(2.2f), () => b.Crate(0, 0, 0.4f, 14)));
        // The seller stands behind the counter, whose top is at 1.44, and is raised by 0.65 so
        // that more of the body shows above it.
        Person(b, "worker-pawn", 4.3f, -4.4f, 2.7f, -14,
            new() { LeftArm = -30, LeftBend = 60, RightArm = -30, RightBend = 60, Spread = 14 }, 0.65f);
        HangingLamp(b, -3, -1.6f, 4.3f, Hot);
        HangingLamp(b, 3, -1.6f, 4.3f, Hot);
    }

    /// <summary>The taproom of the pub. The Mayor's head is on the dartboard.</summary>
    static void Taproom(Building b)
    {
        Walls(b, Hex(0xE8C48A), Hex(0x1F6E4B), Hex(0x8A5A3C));
        for (int i = -3; i <= 3; i++) b.BoxAt(i * 2.9f, 1.2f, -Deep + 0.08f, 0.24f, 5, 0.2f, Hex(0x7A4630), Surface.Wood, 0.03f);
        // The quarter turn about X points the cylinders' axis into the room, so y inside this
        // lambda is the distance from the wall. Each ring is 0.2 smaller and 0.012 further forward
        // than the one before, which keeps the inner rings visible.
        OnWall(b, 0, 2.75f, () => b.RotX(90, () =>
        {
            b.Cyl(0, 0, 0, 1.12f, 1.12f, 0.16f, Palette.Ink, Surface.Plain, 32, 0.04f);
            for (int i = 0; i < 4; i++)
                b.Cyl(0, 0.13f + i * 0.012f, 0, 0.96f - i * 0.2f, 0.96f - i * 0.2f, 0.03f,
                    i % 2 == 0 ? Hot : Cream, Surface.Plain, 32, 0.005f);
        }));
        // Halving the depth scale relative to nothing else would distort a free-standing head, but
        // here it flattens the head into a relief on the board.
        OnWall(b, 0, 2.5f, () => b.At(0, 0, 0.2f, () => b.Scale(V(2.1f, 2.1f, 0.5f), () => Animals.GullHead(b, Cast.Find("boss-8")!))));
        // At 70 degrees instead of 90 the darts stick out of the board with their tails tilted
        // slightly up.
        foreach (var (x, y) in new[] { (0.24f, 2.95f), (-0.3f, 2.6f), (0.42f, 2.35f) })
            b.At(x, y, -Deep + 0.42f,
                () => b.RotX(70, () => { b.Cyl(0, 0, 0, 0.02f, 0.03f, 0.4f, Palette.Gold, Surface.Metal, 6);
                b.Cyl(0, 0.36f, 0, 0.01f, 0.09f, 0.16f, Hex(0x3F8CFF), Surface.Cloth, 4); }));
        b.Box(-Wide, 0, -3.2f, -3.4f, 1.5f, -2.3f, Hex(0x1F6E4B), Surface.Siding, 0.05f);
        b.Box(-Wide, 1.48f, -3.4f, -3.2f, 1.66f, -2.1f, Hex(0xC07A42), Surface.Wood, 0.05f);
        // The term i / 2 is 1 for the third mug alone, so the mugs stand at x -7.2, -6.15 and -4,
        // and the gap leaves the innkeeper at -5.4 in view. The emblem is lifted by 1 before
        // scaling, so the lift shrinks with it to 0.4.
        for (int i = 0; i < 3; i++)
            b.At(-7.2f + i * 1.05f + i / 2 * 1.1f, 1.66f, -2.8f, () => b.Scale(new(0.4f), () => b.At(0, 1, 0, () => Emblems.Mug(b))));
        Person(b, "pub-guy", -5.4f, -4.3f, 2.9f, 14,
            new() { RightArm = -40, RightBend = 70, LeftArm = -10, LeftBend = 20, Spread = 12 }, 0.6f);
        for (int i = 0; i < 2; i++)
            b.At(5.4f + i * 1.9f, 0, -4.6f, () => b.Scale(new(1.15f), () => b.At(0, 0.92f, 0, () => Emblems.Barrel(b))));
        b.At(6.3f, 2.0f, -4.6f, () => b.Scale(new(1.05f), () => b.At(0, 0.92f, 0, () => Emblems.Barrel(b))));
        HangingLamp(b, -4.6f, -1.4f, 4.4f, Hex(0xFFB21E));
        HangingLamp(b, 4.6f, -1.4f, 4.4f, Hex(0xFFB21E));
    }

    /// <summary>The hall of the mansion with stairs, a red carpet and a portrait of Uncle Vin.</summary>
    static void Hall(Building b)
    {
        Walls(b, Hex(0xF2D9B8), Hex(0x8A4FD0), Hex(0xE6D7C6), Surface.Plaster, Surface.Slab);
        // The carpet starts 0.005 above the floor, because surfaces at the same height would
        // flicker.
        b.Box(-1.5f, 0.005f, -Deep, 1.5f, 0.03f, 8, Hot, Surface.Cloth, 0);
        foreach (int s in new[] { -1, 1 })
        {
            // Each step is a block from the floor up, 0.28 higher and 0.62 further out than the
            // last, so the ninth ends at 2.52. Blocks are 0.7 wide and overlap by 0.08, so no gaps
            // show.
            for (int i = 0; i < 9; i++)
            {
                b.Box(s * (2.6f + i * 0.62f), 0, -Deep, s * (3.3f + i * 0.62f), 0.28f * (i + 1), -3.7f, Cream, Surface.Plain, 0.03f);
                b.Box(s * (2.6f + i * 0.62f), 0.28f * (i + 1) - 0.01f, -5.4f,
                    s * (3.3f + i * 0.62f), 0.28f * (i + 1) + 0.03f, -4.3f, Hot, Surface.Cloth, 0.01f);
                b.BoxAt(s * (2.9f + i * 0.62f), 0.28f * (i + 1), -3.8f, 0.07f, 0.9f, 0.07f, Palette.Gold, Surface.Metal, 0.02f);
            }
            // The rail is one straight tube whose slope of about 0.46 follows the steps' 0.28 /
            // 0.62. If the step sizes change, its end points must change too.
            b.Tube([V(s * 2.7f, 1.2f, -3.8f), V(s * 8, 3.62f, -3.8f)], 0.08f, Palette.Gold, Surface.Metal, 8);
            b.At(s * 2.4f, 0, -3.4f,
                () => b.Lathe([new(0.4f, 0), new(0.36f, 0.2f), new(0.28f, 0.3f), new(0.26f, 3.6f), new(0.36f, 3.8f), new(0.4f, 4.6f)],
                    Cream, Surface.Plain, 18));
            Premises.Vase(b, s * 6.9f, -1.6f);
        }
        OnWall(b, 0, 2.05f, () =>
        {
            Frame(b, 2.1f, 2.5f, Palette.Gold, Hex(0x3E2E5C));
            b.At(0, -0.05f, 0.18f,
                () => b.Scale(V(2.9f, 2.9f, 0.9f), () => b.At(0, -0.32f, 0, () => Figures.Bust(b, Cast.Find("uncle-vin")!))));
        });
        b.At(0, 4.2f, -1.4f, () =>
        { // chandelier
            b.Cyl(0, 0, 0, 0.03f, 0.03f, 4, Palette.Gold, Surface.Metal, 6);
            b.Lathe([new(0.05f, -0.1f), new(0.4f, 0), new(1.1f, 0.16f), new(1.06f, 0.22f), new(0.05f, 0.2f)],
                Palette.Gold, Surface.Metal, 20);
            for (int i = 0; i < 8; i++)
                b.Ball(V(MathF.Cos(i * MathF.Tau / 8), 0.36f, MathF.Sin(i * MathF.Tau / 8)),
                    0.11f, 0.15f, 0.11f, Palette.NWhite, Surface.Lamp, 3, 1.2f);
            b.Light(V(0, 0, -1.4f), Vector3.UnitY, new Vector3(1, 0.8f, 0.5f), 5);
        });
    }

    /// <summary>A night market under the pier.</summary>
    static void NightMarket(Building b)
    {
        b.HorizontalRectangle(new(-14, 0, -16), new(14, 0, 9), Hex(0xD9B98A), Surface.Sand);
        b.Box(-30, -1, -30, 30, 14, -29.5f, Hex(0x2A1E5A), Surface.Plain, 0);
        // The water lies 0.02 above the sand and overlaps it by one unit at z -16 to -15, so no
        // gap opens at the shore.
        b.HorizontalRectangle(new(-30, 0.02f, -30), new(30, 0.02f, -15), Hex(0x1E5C9C), Surface.Water);
        for (int i = 0; i < 4; i++)
            foreach (int s in new[] { -1, 1 })
                b.Cyl(s * (4.4f + i * 0.5f), 0, 0.5f - i * 3.6f, 0.3f, 0.27f, 6, Hex(0x6E4330), Surface.Wood, 12);
        b.Box(-12, 5.0f, -16, 12, 5.4f, 6, Hex(0x8A5A3C), Surface.Wood, 0, bottom: true);
        Vector3[] cloths = [Hot, Hex(0x17A398), Hex(0x8A4FD0), Hex(0xFFB01F)];
        for (int i = 0; i < 6; i++)
        {
            // Even numbers go left and odd ones right, and i / 2 is the row. Stall 5 stands at x
            // 5.5, z -7.8. The turn has the opposite sign to the side, so both rows face the
            // middle.
            int side = i % 2 == 0 ? -1 : 1;
            b.At(side * (4.9f + i / 2 * 0.3f), 0, -0.4f - i / 2 * 3.7f, () => b.RotY(side * -34, () => Stall(b, cloths[i % 4], i)));
        }
        for (int i = 0; i < 5; i++)
            b.BulbRow(V(-6, 4.4f - 0.1f * i, -1 - i * 2.6f), V(6, 4.4f - 0.1f * i, -1 - i * 2.6f),
                14, i % 2 == 0 ? Palette.NGold : Palette.NPink);
        for (int i = 0; i < 3; i++) b.Light(V(0, 0, 1 - i * 4), Vector3.UnitY, new Vector3(1, 0.6f, 0.5f), 5);
    }

    static void Stall(Building b, Vector3 cloth, int number)
    {
        b.BoxAt(0, 0, 0, 2.7f, 1.15f, 1.0f, Hex(0xA86B3E), Surface.Wood, 0.04f);
        foreach (int s in new[] { -1, 1 }) b.BoxAt(s * 1.25f, 0, 0.4f, 0.1f, 2.9f, 0.1f, Hex(0x7A4630), Surface.Wood, 0.02f);
        b.At(0, 2.9f, -0.4f, () => b.Awning(-1.5f, 1.5f, 0, 0.5f, 1.3f, cloth, Cream, 9, true));
        Action<Building>[] wares = [Emblems.Sauce, Emblems.Cash, Emblems.Gem, Emblems.Crown, Emblems.Bomb, Emblems.Gift, Emblems.Clock];
        // Starting at twice the stall number gives neighbours different goods, and the remainder
        // wraps round the seven wares: stall 3 shows entries 6, 0 and 1.
        for (int i = 0; i < 3; i++)
            b.At(-0.82f + i * 0.82f, 1.15f, 0.05f,
                () => b.Scale(new(0.36f), () => b.At(0, 1, 0, () => wares[(number * 2 + i) % wares.Length](b))));
        b.Ball(V(0, 2.5f, 0.5f), 0.14f, 0.16f, 0.14f, Palette.NWhite, Surface.Lamp, 3, 1.2f);
    }
}
