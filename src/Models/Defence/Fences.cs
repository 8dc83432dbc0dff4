/*
 * Builds the meshes of fence cells: a post in the middle and one arm for each side on which the
 * cell continues. Plain and Electric are the entry points. Both take a look and a mask of joined
 * sides, and hand a callback to ForEachArm, which runs it once per set side, turned that way. The
 * arm builders therefore work only along +x, from inside the post out to End. SidesOf translates a
 * piece number into the mask that both expect.
 */
using System.Numerics;

namespace Models;

/// <summary>One cell of a fence. It continues on some of its sides, given as the sum of 1 = towards +x, 2 = +z, 4 = -x, 8 = -z.</summary>
public static class Fences
{
    public const int Looks = 4;

    /// <summary>
    /// The sides on which each piece continues, in the order in which the game numbers the pieces: two
    /// straight ones, four corners, four junctions and a crossing. The end of a fence is a straight piece.
    /// </summary>
    static readonly int[] Sides = [10, 5, 9, 6, 3, 12, 7, 11, 14, 13, 15, 5, 10, 10];

    /// <summary>
    /// There are 14 pieces but only 11 different masks, as the last three repeat 5 and 10. Valid
    /// piece numbers run from 0 to 13.
    /// </summary>
    public static int Pieces => Sides.Length;

    /// <summary>
    /// Piece 4 gives 3 = 1 + 2, so its arms go towards +x and +z. A number outside the table
    /// throws.
    /// </summary>
    public static int SidesOf(int piece) => Sides[piece];

    /// <summary>
    /// Distance from the middle of the cell to the end of an arm. It goes
    /// slightly beyond the cell, so that there is no gap between neighbours.
    /// </summary>
    const float End = 0.51f;

    static readonly Vector3 Cream = Hex(0xFFF3D6), Hot = Hex(0xE6283A);

    public static void Plain(Building b, int look, int joins)
    {
        // The straight runs: 5 = 1 + 4 lies along x, and 10 = 2 + 8 along z.
        bool isRun = joins is 5 or 10;
        ForEachArm(b, joins, () =>
        {
            switch (look)
            {
                case 1: Pickets(b); break;
                case 2: Bricks(b); break;
                case 3: Railing(b); break;
                default: Golden(b); break;
            }
        });
        var (color, surface, cap, r) = look switch
        {
            1 => (Hex(0xF4F0E6), Surface.Plain, Hex(0x18A99E), 0.11f),
            2 => (Hex(0xD9BFA8), Surface.Plaster, Hex(0x9A83C2), 0.17f),
            3 => (Hex(0x4E4488), Surface.Plaster, Hex(0x2CE5FF), 0.15f),
            _ => (Hex(0x5A2F96), Surface.Plaster, Palette.Gold, 0.18f),
        };
        // Look 1 gives 0.6 in a run and 0.72 elsewhere; the other looks give 0.82 and 0.94.
        float h = (look == 1 ? 0.6f : 0.82f) + (isRun ? 0 : 0.12f);
        b.BoxAt(0, 0, 0, r * 2, h, r * 2, color, surface, 0.03f);
        b.BoxAt(0, h - 0.02f, 0, r * 2 + 0.08f, 0.09f, r * 2 + 0.08f,
            look == 3 ? Palette.SteelD : cap, look > 3 ? Surface.Metal : Surface.Plain, 0.03f, bottom: true);
        // The ball, the lamp and the light mark corners, junctions and crossings, so a long
        // straight fence adds no lights.
        if (isRun) return;
        if (look == 1) b.Ball(V(0, h + 0.13f, 0), 0.085f, 0.085f, 0.085f, cap, Surface.Paint);
        else
        {
            b.Ball(V(0, h + 0.17f, 0), 0.1f, 0.105f, 0.1f, look == 3 ? Palette.NCyan : Palette.NGold, Surface.Lamp, 3, 1.1f);
            b.Light(default, Vector3.UnitY, (look == 3 ? Palette.NCyan : Palette.NGold) * 0.45f, 1.3f);
        }
    }

    /// <summary>Glowing wires on insulators.</summary>
    public static void Electric(Building b, int look, int joins)
    {
        Vector3 post = look switch { 1 => Hex(0xFFC02E), 2 => Hex(0x8FA0B5), 3 => Hex(0x5A4AA0),
            _ => Palette.Gold }, neon = look > 2 ? look > 3 ? Palette.NGold : Palette.NPink : Palette.NCyan;
        int wires = look > 2 ? 4 : 3;
        ForEachArm(b, joins, () =>
        {
            b.Box(0.1f, 0, -0.09f, End, 0.1f, 0.09f, Palette.StoneD, Surface.Plain, 0.02f);
            for (int i = 0; i < wires; i++)
            {
                // Three wires hang at about 0.22, 0.43 and 0.63; four hang at 0.22, 0.375, 0.53
                // and 0.685.
                float y = 0.22f + i * 0.62f / wires;
                // The wire sags by 0.012 halfway, but returns to y at End, so that it meets the
                // wire of the next cell.
                b.Tube([V(0.04f, y, 0), V(0.3f, y - 0.012f, 0), V(End, y, 0)], 0.02f, neon, Surface.Neon, 5, 0.85f, caps: false);
            }
            // The stripes start at x = 0.13, 0.26 and 0.39. They stand 0.004 to 0.005 proud of the
            // base, since faces in the same plane would flicker.
            if (look != 1) return;
            // warning stripes
            for (int i = 0; i < 3; i++)
                b.Box(0.13f + i * 0.13f, 0.004f, -0.095f, 0.2f + i * 0.13f, 0.104f, 0.095f, Palette.Ink, Surface.Plain, 0);
        });
        b.BoxAt(0, 0, 0, 0.17f, 0.92f, 0.17f, post, look > 1 ? Surface.Metal : Surface.Paint, 0.025f);
        if (look == 1) foreach (float y in new[] { 0.3f, 0.6f }) b.BoxAt(0, y, 0, 0.18f, 0.12f, 0.18f, Palette.Ink, Surface.Paint, 0.01f);
        // Uses the spacing of the wires, but starts 0.03 lower, which is half the height of an
        // insulator, so each wire meets the middle of its insulator. Change both formulas
        // together.
        for (int i = 0; i < wires; i++)
            b.Cyl(0, 0.19f + i * 0.62f / wires, 0, 0.115f, 0.115f, 0.06f, Cream, Surface.Paint, 10, 0.02f, bottom: true);
        b.Ball(V(0, 1.0f, 0), 0.1f, 0.11f, 0.1f, neon, Surface.Lamp, 3, 1.1f);
        b.Light(default, Vector3.UnitY, neon * 0.4f, 1.3f);
    }

    static void ForEachArm(Building b, int joins, Action arm)
    {
        // Bit i stands for a turn of i * -90 degrees, which takes +x to +z for bit 1, to -x for
        // bit 2 and to -z for bit 3. This order must match the values in Sides.
        for (int i = 0; i < 4; i++) if ((joins >> i & 1) != 0) b.RotY(i * -90, arm);
    }

    static void Pickets(Building b)
    {
        foreach (float y in new[] { 0.16f, 0.36f })
            b.Box(0.08f, y, -0.03f, End, y + 0.06f, 0.01f, Hex(0x18A99E), Surface.Plain, 0.012f, bottom: true);
        // The pickets stand at x = 0.175, 0.3 and 0.425. The callback reads the shared loop
        // variable i for its colour, so it relies on At running it at once.
        for (int i = 0; i < 3; i++)
            b.At(0.175f + i * 0.125f, 0, 0,
                () => b.Extrude([new(-0.045f, 0.03f), new(0.045f, 0.03f), new(0.045f, 0.46f), new(0, 0.54f), new(-0.045f, 0.46f)],
                    0, 0.04f, i == 1 ? Hex(0xFFE6A8) : Hex(0xF8F4EA), Surface.Plain, 0.012f));
    }

    static void Bricks(Building b)
    {
        // The footing, wall and coping overlap in height, and start at most 0.15 from the middle,
        // inside the post's half width of 0.17, which hides their inner ends.
        b.Box(0.15f, 0, -0.16f, End, 0.14f, 0.16f, Hex(0xA898AE), Surface.Plain, 0.03f);
        b.Box(0.15f, 0.1f, -0.12f, End, 0.7f, 0.12f, Hex(0xD98A5E), Surface.Brick, 0.02f);
        b.Box(0.13f, 0.68f, -0.17f, End, 0.78f, 0.17f, Hex(0x9A83C2), Surface.Plain, 0.035f, bottom: true);
    }

    static void Railing(Building b)
    {
        b.Box(0.13f, 0, -0.13f, End, 0.34f, 0.13f, Hex(0x4E4488), Surface.Plaster, 0.025f);
        b.Box(0.13f, 0.33f, -0.15f, End, 0.39f, 0.15f, Palette.SteelD, Surface.Metal, 0.02f, bottom: true);
        foreach (int s in new[] { -1, 1 })
            b.Tube([V(0.14f, 0.24f, s * 0.138f), V(End, 0.24f, s * 0.138f)], 0.018f, Palette.NCyan, Surface.Neon, 5, 0.8f, caps: false);
        b.Box(0.13f, 0.66f, -0.03f, End, 0.71f, 0.03f, Palette.Steel, Surface.Metal, 0.01f, bottom: true);
        for (int i = 0; i < 3; i++)
        {
            // Each bar reaches from 0.36, inside the lower rail, to 0.78, where its spike begins;
            // the upper rail crosses it at 0.66.
            b.Cyl(0.19f + i * 0.125f, 0.36f, 0, 0.02f, 0.02f, 0.42f, Palette.Steel, Surface.Metal, 5);
            b.Cyl(0.19f + i * 0.125f, 0.78f, 0, 0.045f, 0.004f, 0.13f, Palette.Steel * 1.2f, Surface.Metal, 6, 0, bottom: true);
        }
    }

    /// <summary>A golden fence with chilies on top.</summary>
    static void Golden(Building b)
    {
        b.Box(0.16f, 0, -0.18f, End, 0.13f, 0.18f, Palette.Gold, Surface.Metal, 0.03f);
        b.Box(0.16f, 0.1f, -0.13f, End, 0.74f, 0.13f, Hex(0x6E3CB4), Surface.Plaster, 0.02f);
        b.Box(0.14f, 0.72f, -0.18f, End, 0.83f, 0.18f, Palette.Gold, Surface.Metal, 0.035f, bottom: true);
        // One diamond for each face of the wall. The half turn at -z makes its thickness point
        // outwards there too.
        foreach (int s in new[] { -1, 1 })
            b.At(0.36f, 0.42f, s * 0.13f, () => b.RotY(s > 0 ? 0 : 180,
                () => b.RotZ(45, () => b.Box(-0.08f, -0.08f, 0, 0.08f, 0.08f, 0.025f, Palette.Gold, Surface.Metal, 0.01f))));
        foreach (float x in new[] { 0.24f, 0.42f }) b.Cyl(x, 0.82f, 0, 0.05f, 0.005f, 0.2f, Hot, Surface.Paint, 8, 0.01f, bottom: true);
    }
}
