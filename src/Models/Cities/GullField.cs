/*
 * Draws the buildings, jet and luggage trolley of an airport city into the Building that the
 * caller passes in. The public methods are independent of one another; Tower calls the private
 * Gull and Hangar calls the private Nose, each inside a frame that already has its place, turn and
 * scale. Planes are modelled along the x axis with the nose at +x and then turned by -90 degrees
 * to face the front. Paired parts are drawn in loops over s = -1 and 1, which mirrors them by
 * sign.
 */
using System.Numerics;

namespace Models;

/// <summary>Buildings of Gull Field, a city around an airport.</summary>
static class GullField
{
    static readonly Vector3 White = Hex(0xF6F8FA), Blue = Hex(0x2C6FC4), Orange = Hex(0xFF8A2E);

    /// <summary>The control tower, with a gull on its roof.</summary>
    public static void Tower(Building b)
    {
        b.BoxAt(0, 0, 0, 3.4f, 1.2f, 3.4f, White, Surface.Plaster, 0.04f);
        b.BoxAt(0, 1.14f, 0, 3.56f, 0.14f, 3.56f, Blue, Surface.Plain, 0.03f, bottom: true);
        b.Side(0, 1.7f, () =>
        {
            b.Shop(-1.5f, 0.5f, 0.2f, 0.66f, 3, Blue, Blue);
            b.Door(1.05f, 0.5f, 0.86f, Blue, White, light: 0.7f);
        });
        b.Side(1, 1.7f, () => b.Shop(-1.5f, 1.5f, 0.2f, 0.66f, 4, Blue, Blue));
        // Six rings of 0.62 make the shaft. Each ring's top radius equals the next one's bottom
        // radius, so the taper has no steps, and the last ends at 0.6, where the cab's profile
        // begins. The shaft reaches 4.92 and so overlaps the cab, which starts at 4.85.
        for (int i = 0; i < 6; i++)
            b.Cyl(0, 1.2f + i * 0.62f, 0, 0.78f - i * 0.03f, 0.75f - i * 0.03f, 0.62f, i % 2 == 0 ? Orange : White, Surface.Plaster, 22, 0);
        b.At(0, 4.85f, 0, () =>
        {
            b.Lathe([new(0.6f, 0), new(1.12f, 0.3f), new(1.12f, 0.42f)], White, Surface.Paint, 8);
            b.Cyl(0, 0.4f, 0, 1.04f, 1.26f, 0.72f, Hex(0x3E9CC8), Surface.Lamp, 8, 0, 0.45f);
            // One bar for each edge of the eight-sided glass. The bars lean out from 1.05 to 1.28,
            // just outside the glass with 1.04 to 1.26; a change to the number of sides needs a
            // new count and angle here.
            for (int i = 0; i < 8; i++)
                b.RotY(i * 45, () => b.Tube([V(1.05f, 0.4f, 0), V(1.28f, 1.14f, 0)], 0.04f, White, Surface.Paint, 5));
            b.Cyl(0, 1.1f, 0, 1.42f, 1.3f, 0.16f, Blue, Surface.Paint, 8, 0.03f, bottom: true);
            b.Dish(-0.5f, 1.24f, -0.4f, 1.1f);
            b.At(0.2f, 1.24f, 0.2f, () => b.RotY(45, () => b.Scale(new(1.1f), () => Gull(b))));
        });
        b.Light(V(1.8f, 0, 1.8f), Vector3.UnitY, Palette.NCyan * 0.7f, 4);
    }

    /// <summary>A sitting gull that looks to the front.</summary>
    static void Gull(Building b)
    {
        // The body and head are centred on x = 0 and face +z, so the caller alone decides where
        // the gull looks.
        b.Ball(V(0, 0.34f, 0), 0.3f, 0.28f, 0.44f, White, Surface.Plain);
        b.Ball(V(0, 0.76f, 0.26f), 0.2f, 0.22f, 0.2f, White, Surface.Plain);
        foreach (int s in new[] { -1, 1 })
        {
            b.Ball(V(s * 0.26f, 0.4f, -0.1f), 0.09f, 0.2f, 0.42f, Hex(0x9AA8BC), Surface.Plain);
            b.Ball(V(s * 0.1f, 0.82f, 0.42f), 0.035f, 0.045f, 0.03f, Palette.Ink, Surface.Plain, 2);
        }
        // A cylinder grows along y, so the quarter turn about x makes the beak point forwards,
        // with its thin end in front.
        b.At(0, 0.74f, 0.42f, () => b.RotX(90, () => b.Cyl(0, 0, 0, 0.07f, 0.015f, 0.26f, Orange, Surface.Paint, 8)));
    }

    /// <summary>
    /// Draws a vaulted shell, puts a dark opening and half-open doors on its front, and lets the
    /// nose of a plane look out. The arch outline serves three times: full size for the shell,
    /// shrunk for the opening and slightly enlarged for the ribs.
    /// </summary>
    public static void Hangar(Building b)
    {
        const float R = 2.05f;
        // The first 17 points run from (2.05, 0.35) over the top at (0, 2.1) to (-2.05, 0.35). The
        // two points added last are the feet on the ground; the ribs rely on this order.
        List<Vector2> arch = [.. Enumerable.Range(0, 17)
            .Select(static i => new Vector2(MathF.Cos(i * MathF.PI / 16) * R, 0.35f + MathF.Sin(i * MathF.PI / 16) * 1.75f)),
            new(-R, 0), new(R, 0)];
        b.BoxAt(0, 0, 0, 4.7f, 0.06f, 4.7f, Hex(0xC9CEDA), Surface.Slab, 0.02f);
        b.Extrude(arch, -2.1f, 1.9f, White, Surface.Corrugated, 0.04f, edge: Hex(0x5FA6DC), edgeSurface: Surface.Corrugated);
        // The shell ends at z = 1.9, so at 1.92 the opening and doors lie in front of its end
        // face.
        b.Side(0, 1.92f, () =>
        {
            b.Extrude([.. arch.Select(static p => p * new Vector2(0.82f, 0.86f))], -0.02f, 0.03f, Hex(0x24304E), Surface.Plain, 0);
            // The door leaves cover 1.02 to 1.7 on either side, which leaves a gap of 2.04 for the
            // plane.
            foreach (int s in new[] { -1, 1 })
                b.Box(s * 1.36f - 0.34f, 0.04f, 0.02f, s * 1.36f + 0.34f, 1.15f, 0.12f, White, Surface.Corrugated, 0.02f);
            b.SignBoard("GATE 9", 0, 1.62f, 0.5f, Blue, Palette.White, Palette.NCyan, glow: 0.4f);
            // The point is given in the side's frame and moved by b.Place before it goes to Light.
            // The direction isn't turned, which suits only the front; Kettles.Kettle turns both
            // for its four sides.
            b.Light(Vector3.Transform(V(0, 0.4f, 0.6f), b.Place), Vector3.UnitZ, new Vector3(1, 0.84f, 0.55f) * 0.9f, 2.8f);
        });
        // Take(17) drops the two feet, so a rib is an open arc and not a closed outline. The
        // factor 1.015 lifts it just off the shell.
        for (int i = 0; i < 4; i++)
            b.Tube([.. arch.Take(17).Select(p => V(p.X * 1.015f, p.Y * 1.015f, -1.9f + i * 1.22f))], 0.05f, White, Surface.Paint, 5);
        b.At(0.1f, 0, 1.2f, () => b.Scale(new(0.72f), () => b.RotY(-90, () => Nose(b))));
    }

    /// <summary>The nose of a plane that looks out of the hangar.</summary>
    static void Nose(Building b)
    {
        b.RoundedBox(V(0.4f, 0.85f, 0), V(1.7f, 0.85f, 0.85f), 0.4f, White, Surface.Paint, 3);
        b.RoundedBox(V(0.95f, 1.02f, 0), V(0.4f, 0.2f, 0.6f), 0.08f, Hex(0x24405E), Surface.Paint, 2);
        // The stripe reaches 0.432 to either side and the hull 0.425, so the stripe stays visible.
        b.Box(-0.4f, 0.66f, -0.432f, 1.1f, 0.76f, 0.432f, Orange, Surface.Paint, 0);
        b.Cyl(0.7f, 0, 0, 0.1f, 0.1f, 0.5f, Palette.Ink, Surface.Metal, 8);
    }

    /// <summary>The Mayor's private jet.</summary>
    public static void Jet(Building b) => b.RotY(-90, () =>
    {
        // The function tapers the tail and lifts it. At p.X = -0.3 both factors are 1 and the lift
        // is 0, so there is no step; at p.X = -0.8 the height shrinks to 0.65, the width to 0.6,
        // and the lift is 0.25.
        b.RoundedBox(V(0, 0.95f, 0), V(5.1f, 0.92f, 0.9f), 0.44f, White, Surface.Paint, 4,
            static p => p.X < -0.3f ? new(p.X, p.Y * (1 + 0.7f * (p.X + 0.3f)) - 0.5f * (p.X + 0.3f), p.Z * (1 + 0.8f * (p.X + 0.3f))) : p);
        b.Box(-1.6f, 0.8f, -0.452f, 2.0f, 0.9f, 0.452f, Orange, Surface.Paint, 0);
        b.RoundedBox(V(2.33f, 1.16f, 0), V(0.42f, 0.2f, 0.6f), 0.08f, Hex(0x24405E), Surface.Paint, 2);
        foreach (int s in new[] { -1, 1 })
        {
            for (int i = 0; i < 9; i++)
                b.Box(-1.2f + i * 0.34f, 0.99f, s * 0.44f - 0.012f, -1.06f + i * 0.34f, 1.12f, s * 0.44f + 0.012f,
                    Hex(0xFFE3A0), Surface.Lamp, 0, 0.6f);
            // The wing is outlined upright and laid flat by RotX, which turns the outline's y into
            // z. Multiplying y by s sends each wing outwards, but it also reverses the order of
            // the points for one of them, so Extrude gets both directions.
            b.At(0.2f, 0.74f, s * 0.36f,
                () => b.RotX(90, () => b.Extrude([new(0.65f, 0), new(-0.55f, s * 2.05f), new(-0.95f, s * 2.05f), new(-0.65f, 0)],
                    -0.05f, 0.05f, Hex(0xD5DCE6), Surface.Paint, 0.03f)));
            b.At(-2.0f, 1.28f, s * 0.1f,
                () => b.RotX(90, () => b.Extrude([new(0.3f, 0), new(-0.3f, s * 0.9f), new(-0.55f, s * 0.9f), new(-0.3f, 0)],
                    -0.04f, 0.04f, White, Surface.Paint, 0.02f)));
            // The turn by -90 degrees about z lays the engine along x with its top to the front.
            // The dark disc ends at 0.37, just beyond the casing's 0.36, and so shows as the
            // intake.
            b.At(0.05f, 0.52f, s * 1.0f, () => b.RotZ(-90, () =>
            {
                b.Cyl(0, -0.3f, 0, 0.17f, 0.2f, 0.66f, Blue, Surface.Paint, 16, 0.03f);
                b.Cyl(0, 0.35f, 0, 0.15f, 0.15f, 0.02f, Palette.Ink, Surface.Plain, 14, 0);
            }));
            b.Cyl(-0.35f, 0, s * 0.42f, 0.13f, 0.13f, 0.4f, Palette.Ink, Surface.Plain, 8);
        }
        b.Cyl(1.8f, 0, 0, 0.1f, 0.1f, 0.55f, Palette.Ink, Surface.Plain, 8);
        b.Light(V(2.6f, 0, 0), Vector3.UnitY, new Vector3(1, 0.9f, 0.7f) * 0.8f, 2.4f);
        b.Extrude([new(-1.5f, 1.3f), new(-2.1f, 2.45f), new(-2.6f, 2.45f), new(-2.45f, 1.3f)], -0.05f, 0.05f, Blue, Surface.Paint, 0.03f);
        // The discs are centred on the faces of the tail fin, which is 0.05 thick to either side,
        // so half of each stands out.
        foreach (int s in new[] { -1, 1 }) b.Ball(V(-2.16f, 1.92f, s * 0.05f), 0.2f, 0.2f, 0.02f, Palette.Gold, Surface.Paint);
    });

    /// <summary>A luggage trolley with suitcases.</summary>
    public static void Luggage(Building b)
    {
        b.BoxAt(0, 0.1f, 0, 0.62f, 0.06f, 0.4f, Palette.Gold, Surface.Paint, 0.02f);
        foreach (int s in new[] { -1, 1 })
        {
            b.Tube([V(s * 0.3f, 0.12f, 0), V(s * 0.3f, 0.85f, 0), V(0, 0.95f, 0)], 0.022f, Palette.Gold, Surface.Metal, 5);
            b.Ball(V(s * 0.22f, 0.06f, 0.14f), 0.06f, 0.06f, 0.04f, Palette.Ink, Surface.Plain, 2);
        }
        Vector3[] cases = [Hex(0xE0483A), Hex(0x2D8FB8), Hex(0x8A5A3C), Hex(0xF0A0C0)];
        // The cases lie 0.15 apart and are 0.14 high, so they don't overlap. Each is 0.05 narrower
        // than the one below, and they shift by 0.04 to the left and right in turn.
        for (int i = 0; i < cases.Length; i++)
            b.RoundedBox(V(i % 2 * 0.08f - 0.04f, 0.24f + i * 0.15f, 0), V(0.5f - i * 0.05f, 0.14f, 0.3f), 0.04f,
                cases[i], Surface.Cloth, 2);
    }

    /// <summary>A terminal with glass fronts.</summary>
    public static void Terminal(Building b, Vector3 roof)
    {
        b.Plinth(3.5f, 3.5f, 0.1f, Palette.StoneD);
        b.BoxAt(0, 0, 0, 3.3f, 1.5f, 3.3f, Hex(0xE9EEF4), Surface.Plaster, 0.04f);
        for (int side = 0; side < 4; side++)
            b.Side(side, 1.65f, () =>
            {
                b.Shop(-1.5f, 1.5f, 0.14f, 1.0f, 5, White, Blue);
                if (side == 0) b.Door(0, 0.7f, 0.86f, Blue, White, false, true, 0.8f);
            });
        // The outline follows the roof's upper edge and comes back along the lower one, giving a
        // curved shell 0.12 thick at its ends and up to 0.22 between. The quarter turn puts the
        // curve from front to back.
        b.At(0, 1.5f, 0,
            () => b.RotY(90,
                () => b.Extrude([new(-1.95f, 0), new(-1.95f, 0.12f), new(-0.9f, 0.56f), new(0.4f, 0.62f), new(1.95f, 0.3f),
                    new(1.95f, 0.18f), new(0.4f, 0.44f), new(-0.9f, 0.34f)], -1.9f, 1.9f,
                    White, Surface.Paint, 0.03f, 0, 60, edge: roof, edgeSurface: Surface.Paint)));
        b.Side(0, 1.75f, () => b.SignBoard("DELAYED", 0, 1.0f, 0.5f, Palette.Ink, Palette.NGold, Palette.NGold, glow: 0.5f, depth: 0.26f));
        b.Side(1, 1.75f, () => b.SignBoard("GULL AIR", 0, 1.0f, 0.5f, Palette.Ink, Palette.NGold, Palette.NGold, glow: 0.5f, depth: 0.26f));
    }
}
