/*
 * Builds the spa as a stack of one to three shrinking tiers, each made of PaperWalls with a
 * PagodaRoof on top, and puts a tub with the duck on the uppermost roof. In Spa, y is the running
 * height: walls, roof, tub and emblem are placed from it in that order. The garden pieces and the
 * sign are added afterwards in lot coordinates. Lights are given points already transformed by
 * b.Place, so those helpers must be called inside the frame they belong to.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A building with pagoda roofs, and a rubber duck with sunglasses as its emblem.</summary>
    internal static Building Spa(int look)
    {
        Building b = new();
        Vector3 wall = Hex(0xFFF4E2), teal = Hex(0x149E98), wood = Hex(0xA3512E), rim = look > 3 ? Palette.Gold : Hex(0xFF8FB0);
        b.At(-0.2f, 0, -0.2f, () =>
        {
            float w = 2.1f, y = 0.16f;
            b.BoxAt(0, 0, 0, w + 0.36f, 0.16f, w + 0.36f, Palette.Stone, Surface.Slab, 0.04f);
            int tiers = Math.Min(look, 3);
            for (int i = 0; i < tiers; i++)
            {
                // The tiers are 2.1, 1.76 and 1.42 wide. The lowest is 1.0 high, the others 0.66.
                float s = w - i * 0.34f, h = i == 0 ? 1.0f : 0.66f;
                b.At(0, y, 0, () => PaperWalls(b, s, h, wall, wood, i == 0));
                y += h;
                // Below another tier the roof narrows to s - 0.34, exactly the width of the walls
                // that follow. A single tier instead ends in a head of 1.4, so that the tub has
                // room.
                if (i + 1 < tiers || look == 1)
                    b.At(0, y - 0.04f, 0, () => PagodaRoof(b, s + 0.62f, s - (i + 1 < tiers ? 0.34f : 0.7f), 0.34f, teal, rim));
                else b.At(0, y - 0.04f, 0, () => PagodaRoof(b, s + 0.6f, s - 0.36f, 0.32f, teal, rim));
                // Less than the roof's height, so the next walls start 0.04 below the head of the
                // roof and leave no gap. After one tier y is 1.42, after two 2.34 and after three
                // 3.26.
                y += 0.26f;
            }
            // Approximates the width of the uppermost roof's head: 1.48, 1.46 and 1.12 for one,
            // two and three tiers. The tub's radius follows from it, from about 0.83 down to 0.63.
            float deck = look == 1 ? w - 0.62f : w - (tiers - 1) * 0.34f - 0.3f;
            b.At(0, y + 0.02f, 0, () => Tub(b, deck * 0.56f, wood, look));
            // The duck starts at y + 0.2, below the water's surface at y + 0.35, so it seems to
            // float.
            Emblem(b, 0, y + 0.2f, 0, 0.52f * EmblemScales[look] * (look == 1 ? 1.12f : 1), Emblems.Duck, 0.62f, 0.2f, Palette.White);
        });
        b.At(1.12f, 0, 0.95f, () => LotusPond(b));
        foreach (var (x, z) in new[] { (-1.3f, 1.22f), (-1.0f, 1.32f), (1.3f, -1.1f), (1.32f, -0.75f) }) Bamboo(b, x, z);
        b.At(0.55f, 0, 1.32f, () => StoneLantern(b));
        b.At(-0.32f, 0, 1.32f, () =>
        {
            foreach (int s in new[] { -1, 1 }) b.BoxAt(s * 0.3f, 0, 0, 0.06f, 0.5f, 0.06f, wood, Surface.Plain, 0.01f);
            b.SignBoard("SPA", 0, 0.3f, 0.36f, Hex(0x0E5A64), Palette.NCyan, Palette.NPink, glow: 0.5f, depth: 0.08f);
        });
        return b;
    }

    /// <summary>Walls of luminous paper in a wooden frame.</summary>
    static void PaperWalls(Building b, float s, float h, Vector3 wall, Vector3 wood, bool hasDoor)
    {
        b.BoxAt(0, 0, 0, s, h, s, wall, Surface.Plaster, 0.02f);
        for (int side = 0; side < 4; side++)
            b.Side(side, s / 2, () =>
            {
                // Rounds to panes of about 0.46: widths of 2.1, 1.76 and 1.42 give 5, 4 and 3. The
                // width must be above 0.23, or panes becomes 0 and the post's position is no
                // longer a number.
                int panes = (int)MathF.Round(s / 0.46f);
                // One more post than panes, so that both ends are closed.
                for (int i = 0; i <= panes; i++) b.BoxAt(-s / 2 + i * s / panes, 0, 0.01f, 0.07f, h, 0.07f, wood, Surface.Plain, 0.012f);
                foreach (float y in new[] { 0, h - 0.08f })
                    b.Box(-s / 2, y, 0, s / 2, y + 0.08f, 0.05f, wood, Surface.Plain, 0.012f, bottom: true);
                // Leaves just this side's lambda, not the loop. Sides 2 and 3 keep their frame but
                // get no panes, door or light.
                if (side > 1) return;
                for (int i = 0; i < panes; i++)
                {
                    // Integer division picks the middle pane: index 2 of 5 puts the door at x = 0.
                    // An even number of panes would put it off centre.
                    if (hasDoor && side == 0 && i == panes / 2)
                    {
                        b.Door(-s / 2 + (i + 0.5f) * s / panes, 0.36f, h * 0.8f, Hex(0xD8364E), Palette.Gold, false, light: 0.8f);
                        continue;
                    }
                    // The inset of 0.05 at each end keeps the pane clear of the posts, which reach
                    // 0.035 to either side of their centre.
                    b.Box(-s / 2 + i * s / panes + 0.05f, h * 0.22f, 0, -s / 2 + (i + 1) * s / panes - 0.05f, h - 0.12f, 0.025f,
                        Hex(0xFFE3A8), Surface.Lamp, 0, 0.6f);
                    b.Box(-s / 2 + i * s / panes + 0.05f, h * 0.56f, 0,
                        -s / 2 + (i + 1) * s / panes - 0.05f, h * 0.56f + 0.025f, 0.035f, wood, Surface.Plain, 0);
                }
                AddWarmLight(b, 0, 0.4f, 0.4f, 1.8f, 0.6f);
            });
    }

    /// <summary>A roof whose corners are bent upwards.</summary>
    static void PagodaRoof(Building b, float foot, float head, float h, Vector3 tiles, Vector3 rim)
    {
        const int Steps = 8, Rows = 3;
        for (int side = 0; side < 4; side++)
            b.Side(side, 0, () =>
            {
                // Maps u, from -1 to 1 along the eave, and t, from 0 at the eave to 1 at the head,
                // to a point on the roof. The squared part makes the slope flat at first and then
                // steeper: at t = 1/3 the height is 0.23 h instead of 0.33 h. The fourth power
                // bends just the corners: at the eave the lift is 0.2 at u = 1 but 0.0125 at u =
                // 0.5.
                Vector3 At(float u, float t)
                {
                    float half = (foot + (head - foot) * t) / 2, curl = 0.2f * (1 - t) * MathF.Pow(MathF.Abs(u), 4);
                    return V(u * half, h * t * t * 0.45f + h * t * 0.55f + curl, half + curl * 0.25f);
                }
                for (int row = 0; row < Rows; row++)
                    for (int i = 0; i < Steps; i++)
                    {
                        float u = -1 + 2f * i / Steps, v = -1 + 2f * (i + 1) / Steps, t = (float)row / Rows, s = (row + 1f) / Rows;
                        // The corners go around the patch from a to f, and this order of the cross
                        // product points the normal up and outwards. Both triangles share it, so
                        // each patch is shaded as one flat face.
                        Vector3 a = At(u, t), c = At(v, t), e = At(v, s), f = At(u, s), n = Vector3.Normalize(Vector3.Cross(c - a, f - a));
                        Vector2 Uv(Vector3 p, float q) => new(p.X, q * foot * 0.4f);
                        b.Tri(a, c, e, n, n, n, tiles, Surface.Tiles, Uv(a, t), Uv(c, t), Uv(e, s), planar: false);
                        b.Tri(a, e, f, n, n, n, tiles, Surface.Tiles, Uv(a, t), Uv(e, s), Uv(f, s), planar: false);
                        // The lowest row also closes the underside of the eave, 0.3 inwards. That
                        // reaches about to the walls, since Spa passes a foot 0.6 or 0.62 wider
                        // than them.
                        if (row == 0)
                            b.Quad(a, c, c with { Z = foot / 2 - 0.3f }, a with { Z = foot / 2 - 0.3f },
                                -Vector3.UnitY, rim * 0.7f, Surface.Plain);
                    }
                b.Tube([.. Enumerable.Range(0, Steps + 1).Select(i => At(-1 + 2f * i / Steps, 0))], 0.04f, rim, Surface.Plain, 6);
                // Draws the ridge at u = 1 alone; the neighbouring side draws the other corner, so
                // four sides make four ridges.
                b.Tube([At(1, 0), At(1, 0.5f), At(1, 1)], 0.04f, rim, Surface.Plain, 6);
            });
        // Covers the square opening that the four sides leave at the head.
        b.BoxAt(0, h - 0.04f, 0, head + 0.04f, 0.07f, head + 0.04f, rim, Surface.Plain, 0.02f);
    }

    internal static void Tub(Building b, float r, Vector3 wood, int look)
    {
        b.Cyl(0, 0, 0, r, r + 0.04f, 0.32f, wood * 1.15f, Surface.Wood, 24, 0.02f);
        foreach (float y in new[] { 0.05f, 0.22f })
            b.Cyl(0, y, 0, r + 0.03f, r + 0.045f, 0.045f, look > 3 ? Palette.Gold : Palette.Dark, Surface.Metal, 24, 0.01f);
        // The water ends at 0.33, just above the wood at 0.32; any lower and it would disappear
        // inside the tub.
        b.Cyl(0, 0.28f, 0, r - 0.05f, r - 0.05f, 0.05f, Hex(0x4FDDF0), Surface.Water, 24, 0, 0.9f);
        // Nine balls of foam at steps of 0.7 radians reach 5.6 of the 6.28 in a circle, which
        // makes the ring nearly even.
        for (int i = 0; i < 9; i++)
            b.Ball(V(MathF.Cos(i * 0.7f) * (r - 0.12f), 0.36f, MathF.Sin(i * 0.7f) * (r - 0.12f)),
                0.09f, 0.07f, 0.09f, Hex(0xF2FCFF), Surface.Paint);
        b.Light(Vector3.Transform(V(0.8f, 0, 0.8f), b.Place), Vector3.UnitY, Palette.NCyan * 0.4f, 2);
    }

    static void LotusPond(Building b)
    {
        b.Cyl(0, 0, 0, 0.36f, 0.34f, 0.1f, Palette.StoneD, Surface.Plain, 16, 0.03f);
        b.Cyl(0, 0.06f, 0, 0.28f, 0.28f, 0.05f, Hex(0x38D3E8), Surface.Water, 16, 0, 0.8f);
        foreach (var (x, z) in new[] { (0.1f, 0.08f), (-0.12f, -0.02f) })
        {
            // The leaves lie at 0.11, exactly where the water ends.
            b.Cyl(x, 0.11f, z, 0.1f, 0.1f, 0.012f, Hex(0x3FA64B), Surface.Leaf, 10, 0);
            b.Ball(V(x, 0.15f, z), 0.055f, 0.04f, 0.055f, Hex(0xFF8FC0), Surface.Leaf, 2);
        }
    }

    internal static void Bamboo(Building b, float x, float z)
    {
        for (int i = 0; i < 3; i++)
        {
            // Steps of 2.1 radians are about a third of a circle, so the stalks form a triangle.
            // They are 0.9, 1.15 and 1.4 high.
            float px = x + MathF.Cos(i * 2.1f) * 0.07f, pz = z + MathF.Sin(i * 2.1f) * 0.07f, h = 0.9f + 0.25f * i;
            b.Cyl(px, 0, pz, 0.026f, 0.022f, h, Hex(0x6CBF4A), Surface.Paint, 6);
            // Leaves sit at 62, 79 and 96 percent of the stalk's height. Adding i to the angle
            // turns them differently on each stalk.
            for (int k = 0; k < 3; k++)
                b.Ball(V(px + MathF.Cos(k * 2.3f + i) * 0.09f, h * (0.62f + 0.17f * k), pz + MathF.Sin(k * 2.3f + i) * 0.09f),
                    0.11f, 0.035f, 0.07f, Hex(0x57B04A), Surface.Leaf, 2);
        }
    }

    static void StoneLantern(Building b)
    {
        b.BoxAt(0, 0, 0, 0.2f, 0.06f, 0.2f, Palette.StoneD, Surface.Plain, 0.02f);
        b.Cyl(0, 0.05f, 0, 0.05f, 0.045f, 0.22f, Palette.StoneD, Surface.Plain, 8);
        b.BoxAt(0, 0.27f, 0, 0.15f, 0.14f, 0.15f, Palette.NWhite, Surface.Lamp, 0.02f, 1);
        // With 4 segments the cylinder becomes a small pyramid, the lantern's roof.
        b.Cyl(0, 0.4f, 0, 0.17f, 0.02f, 0.12f, Palette.StoneD, Surface.Plain, 4, 0.01f, bottom: true);
        b.Light(Vector3.Transform(default, b.Place), Vector3.UnitY, new Vector3(1, 0.74f, 0.42f) * 0.6f, 1.2f);
    }
}
