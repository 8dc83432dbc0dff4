/*
 * Draws the huts, arcade, stall and roller coaster of a beach city from boxes, tubes, balls and
 * extruded outlines. Each public method gets a Building, adds its shapes to it in fixed
 * coordinates and returns nothing; they don't call one another and share only the four colours
 * below. Within a method, control runs through nested lambdas: At, Side and RotY set a local
 * frame, and the lambda draws in it. Cities.Houses holds the methods as delegates, with Booth
 * listed once for each pair of colours.
 */
using System.Numerics;

namespace Models;

/// <summary>Buildings of the Boardwalk, a city with a beach and a funfair.</summary>
static class Boardwalk
{
    static readonly Vector3 White = Hex(0xFFF6E6), Rose = Hex(0xF0607E), Sea = Hex(0x25A9B5), Sun = Hex(0xFFBC3A);

    /// <summary>Three changing huts with stripes in different colours.</summary>
    public static void Huts(Building b)
    {
        Vector3[] colors = [Rose, Sea, Sun];
        for (int i = 0; i < colors.Length; i++)
        {
            var color = colors[i];
            // The huts stand at x = -0.92, 0 and 0.92, so floors 0.88 wide leave gaps of 0.04. The
            // lambda reads the loop's i, which all turns share, so it relies on At running it
            // before i moves on.
            b.At(-0.92f + i * 0.92f, 0, -0.15f, () =>
            {
                b.BoxAt(0, 0, 0.1f, 0.88f, 0.12f, 2.2f, Palette.Wood * 1.25f, Surface.Wood, 0.02f);
                // Five strips of 0.16 fill the front from -0.4 to 0.4. Even strips take the hut's
                // colour, so both outer strips are coloured.
                for (int stripe = 0; stripe < 5; stripe++)
                    b.Box(-0.4f + stripe * 0.16f, 0.1f, -0.8f, -0.24f + stripe * 0.16f, 1.12f, 0.8f,
                        stripe % 2 == 0 ? color : White, Surface.Plain, 0);
                // Only the last hut has no neighbour on its right, so only its right wall gets
                // stripes. Eight strips of 0.2 cover z from -0.8 to 0.8 and reach x = 0.41, just
                // past the wall at 0.4, so they aren't hidden in it.
                if (i == 2) for (int stripe = 0; stripe < 8; stripe++)
                    b.Box(0.39f, 0.1f, -0.8f + stripe * 0.2f, 0.41f, 1.12f, -0.6f + stripe * 0.2f,
                        stripe % 2 == 0 ? color : White, Surface.Plain, 0);
                // The gable starts at 1.08, below the wall tops at 1.12, which leaves no slit, and
                // it runs past the walls at both ends as eaves.
                b.Extrude([new(-0.5f, 1.08f), new(0.5f, 1.08f), new(0, 1.62f)], -0.92f, 0.98f,
                    White, Surface.Siding, 0.02f, edge: color * 0.92f, edgeSurface: Surface.Siding);
                b.Side(0, 0.8f, () => b.Door(0, 0.36f, 0.76f, color * 0.8f, White, light: 0.3f));
                b.Ball(V(0, 1.7f, 0.9f), 0.06f, 0.06f, 0.06f, Palette.NGold, Surface.Lamp, 2, 1);
            });
        }
    }

    /// <summary>An amusement arcade with a giant box of popcorn on its roof.</summary>
    public static void Arcade(Building b)
    {
        // Walls, plinth and parapet use W in full, while Side needs W / 2, the distance from the
        // centre to a wall.
        const float W = 3.2f, High = 1.5f;
        b.Plinth(W, W, 0.12f, Palette.StoneD);
        b.Storey(W, W, 0, High, Hex(0xFF9DB4), Surface.Siding, White, 0.12f, 0.08f);
        for (int side = 0; side < 2; side++)
            b.Side(side, W / 2, () =>
            {
                // On side 0 the shop window stops at 0.75 to leave wall for the door at 1.15; the
                // other side has no door and uses the full width.
                b.Shop(-1.45f, side == 0 ? 0.75f : 1.45f, 0.24f, 0.62f, side == 0 ? 3 : 4, White, Sea);
                if (side == 0) b.Door(1.15f, 0.5f, 0.84f, Sea, White, light: 0.7f);
                b.Awning(-1.6f, 1.6f, 1.12f, 0.24f, 0.42f, side == 0 ? Rose : Sea, White, 11);
                b.SignBoard(side == 0 ? "ARCADE" : "POPCORN", 0, 1.16f, 0.5f, Palette.Ink,
                    Palette.NGold, side == 0 ? Palette.NPink : Palette.NCyan, glow: 0.6f);
                b.BulbRow(V(-1.55f, High + 0.16f, 0.07f), V(1.55f, High + 0.16f, 0.07f), 13, Palette.NGold);
            });
        b.Parapet(W, W, High, 0.2f, Hex(0xFF9DB4), White);
        b.At(0.25f, High + 0.05f, 0.25f, () =>
        {
            // Twelve panels, 30 degrees apart, form the popcorn box. At the inner depth of 0.62 a
            // panel needs a half width of 0.62 * tan 15° = 0.166, so 0.17 just closes the ring at
            // the bottom. Another count needs another angle and width, and an even count keeps red
            // and white alternating.
            for (int i = 0; i < 12; i++)
                b.RotY(i * 30, () => b.Extrude([new(-0.17f, 0), new(0.17f, 0), new(0.25f, 1.25f), new(-0.25f, 1.25f)],
                    0.62f, 0.82f, i % 2 == 0 ? Hex(0xE8323F) : White, Surface.Paint, 0.02f));
            for (int i = 0; i < 26; i++)
            {
                // Places the popcorn on a spiral: the angle grows by 2.4 radians a piece, and the
                // square root keeps the density even. The last piece, i = 25, has r = 0.85 and
                // lies at 1.62 - 0.85 * 0.42 = 1.26, about level with the box's rim at 1.25.
                float a = i * 2.4f, r = 0.17f * MathF.Sqrt(i);
                b.Ball(V(MathF.Cos(a) * r, 1.62f - r * 0.42f, MathF.Sin(a) * r),
                    0.21f, 0.19f, 0.21f, i % 3 == 0 ? Hex(0xFFD977) : Hex(0xFFF3CF), Surface.Plain);
            }
        });
        b.AcUnit(-1.05f, High + 0.05f, -1.05f, 0.8f);
    }

    /// <summary>A stall with a striped roof and teddy bears as prizes.</summary>
    public static void Booth(Building b, Vector3 cloth, Vector3 counter)
    {
        b.BoxAt(0, 0, 0, 1.6f, 0.1f, 1.6f, Palette.Wood * 1.25f, Surface.Wood, 0.02f);
        b.BoxAt(0, 0.08f, 0, 1.3f, 0.46f, 1.3f, counter, Surface.Siding, 0.03f);
        b.BoxAt(0, 0.52f, 0, 1.44f, 0.06f, 1.44f, White, Surface.Plain, 0.02f, bottom: true);
        b.BoxAt(0, 0.56f, 0, 0.9f, 0.6f, 0.9f, Hex(0xFFE0A0), Surface.Lamp, 0, 0.5f);
        foreach (int x in new[] { -1, 1 }) foreach (int z in new[] { -1, 1 })
            b.BoxAt(x * 0.64f, 0.5f, z * 0.64f, 0.07f, 0.68f, 0.07f, White, Surface.Plain, 0.01f);
        for (int side = 0; side < 4; side++)
            for (int i = 0; i < 6; i++)
            {
                // A copy for each turn, because lambdas in a for loop share the one variable i.
                int stripe = i;
                b.Side(side, 0, () =>
                {
                    float from = -0.84f + stripe * 0.28f, to = from + 0.28f;
                    // Each stripe is a triangle from the eaves to the common tip. The roof rises
                    // 0.64 over a depth of 0.84, so (0, 0.84, 0.64) is at right angles to the
                    // slope; change it along with the tip or the eaves.
                    Vector3 left = V(from, 1.14f, 0.84f), right = V(to, 1.14f, 0.84f),
                        top = V(0, 1.78f, 0), n = Vector3.Normalize(V(0, 0.84f, 0.64f));
                    var color = stripe % 2 == 0 ? cloth : White;
                    b.Tri(left, right, top, n, n, n, color, Surface.Cloth);
                    b.Quad(left with { Y = 1.02f }, right with { Y = 1.02f }, right, left, Vector3.UnitZ, color * 0.94f, Surface.Cloth);
                });
            }
        // The counter's top is at 0.58, and balls centred at 0.68 with a half height of 0.14 sink
        // into it slightly, so they seem to sit.
        var bears = new[] { (0.5f, 0.3f, Sea), (0.5f, -0.2f, Hex(0xB57BFF)), (-0.3f, 0.52f, Rose), (0.2f, 0.52f, Hex(0x8A5A3C)) };
        foreach (var (x, z, color) in bears) b.Ball(V(x, 0.68f, z), 0.12f, 0.14f, 0.12f, color, Surface.Cloth);
        b.Light(V(0.5f, 0, 0.5f), Vector3.UnitY, new Vector3(1, 0.74f, 0.5f), 2.6f);
    }

    /// <summary>A roller coaster with a loop and a hill.</summary>
    public static void Coaster(Building b)
    {
        const int Loop = 24, Round = 64;
        List<Vector3> track = [];
        for (int i = 0; i < Loop; i++)
        {
            // The loop starts at (0, 0.55, 3.05) and drifts 0.35 in z while it turns, so its way
            // out passes beside its way in. The point for a full turn is left out, as the round
            // below begins with it.
            float a = i * MathF.Tau / Loop;
            track.Add(V(MathF.Sin(a) * 1.45f, 2.0f - MathF.Cos(a) * 1.45f, 3.05f + 0.35f * i / Loop));
        }
        for (int i = 0; i <= Round; i++)
        {
            // The round starts at (0, 0.55, 3.4), where the loop ends, and the drift in z fades
            // out within the first eighth. Its last point, part = 1, is the loop's start again,
            // which closes the track. Halfway, hill is 1 and the height is 0.55 + 3.4 = 3.95; at a
            // quarter it is only about 1.3, which makes a lower shoulder.
            float part = i / (float)Round, a = MathF.PI / 2 - part * MathF.Tau, hill = MathF.Sin(part * MathF.PI);
            track.Add(V(MathF.Cos(a) * 3.2f, 0.55f + 3.4f * hill * hill * (0.72f + 0.28f * MathF.Cos(part * MathF.Tau * 2)),
                MathF.Sin(a) * 3.05f + 0.35f * MathF.Max(0, 1 - part * 8)));
        }
        b.Box(-3.8f, 0, -3.8f, 3.8f, 0.1f, 3.8f, Palette.Wood * 1.2f, Surface.Wood, 0.03f);
        b.Tube(track, 0.15f, Rose, Surface.Paint, 7);
        b.Tube([.. track.Select(static p => p - V(0, 0.26f, 0))], 0.08f, White, Surface.Paint, 5);
        // Starts behind the loop's points, so the loop gets no posts. Posts end 0.2 below the
        // track, inside the lower tube; points above 1.6 get a second, slanted post with its foot
        // nearer the centre.
        for (int i = Loop; i < track.Count - 1; i += 3)
        {
            var at = track[i];
            b.Tube([V(at.X, 0.05f, at.Z), at - V(0, 0.2f, 0)], 0.06f, White, Surface.Paint, 5);
            if (at.Y > 1.6f) b.Tube([V(at.X * 0.78f, 0.05f, at.Z * 0.78f), at - V(0, 0.2f, 0)], 0.05f, White, Surface.Paint, 5);
        }
        for (int i = 0; i < track.Count; i += 2)
            b.Ball(track[i] + V(0, 0, 0.16f), 0.055f, 0.055f, 0.055f, i % 4 == 0 ? Palette.NGold : Palette.NCyan, Surface.Lamp, 2, 1.2f);
        foreach (var (x, z) in new[] { (2.6f, 2.6f), (-2.2f, 2.6f), (2.6f, -2.2f) })
            b.Light(V(x, 0, z), Vector3.UnitY, Palette.NPink * 0.8f, 3.2f);
        for (int i = 0; i < 4; i++)
        {
            // The cars sit at points 76, 78, 80 and 82, on the way down. The direction comes from
            // the points before and after, so place must keep one neighbour on either side. Only
            // the heading is used, so the cars stay level on the slope.
            int place = Loop + Round - 12 + i * 2;
            Vector3 at = track[place], way = track[place + 1] - track[place - 1];
            b.At(at + V(0, 0.26f, 0), () => b.RotY(MathF.Atan2(-way.Z, way.X) * 180 / MathF.PI,
                () => b.RoundedBox(default, V(0.56f, 0.36f, 0.44f), 0.1f, i % 2 == 0 ? Sun : Sea, Surface.Paint, 2)));
        }
        b.At(-0.4f, 0.1f, 0.2f, () =>
        {
            b.BoxAt(0, 0, 0, 2.0f, 0.9f, 1.6f, Hex(0x7FD4DC), Surface.Siding, 0.04f);
            b.Extrude([new(-1.2f, 0.88f), new(1.2f, 0.88f), new(0, 1.5f)], -0.95f, 1.0f,
                White, Surface.Siding, 0.02f, edge: Rose, edgeSurface: Surface.Tiles);
            // The distances 0.8 and 1.0 are half the depth and half the width of the box above;
            // change them together.
            b.Side(0, 0.8f, () => b.Shop(-0.9f, 0.9f, 0.2f, 0.5f, 3, White, Rose));
            b.Side(1, 1.0f, () => b.Row(2, 1.5f, 0.3f, 0.36f, 0.4f, White));
        });
        b.At(-0.4f, 1.42f, 0.2f, () => b.RotY(45, () =>
        {
            foreach (int s in new[] { -1, 1 }) b.BoxAt(s * 0.9f, 0, 0, 0.08f, 0.5f, 0.08f, White, Surface.Paint, 0.01f);
            b.SignBoard("THE GULP", 0, 0.32f, 0.7f, Palette.Ink, Palette.NPink, Palette.NGold, glow: 0.8f);
        }));
    }
}
