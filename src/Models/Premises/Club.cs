/*
 * Builds the model of a night club: a ground floor, a stack of shrinking tiers and a crown with a
 * luminous dance floor. NightClub keeps the running height in roof, and each part that raises it
 * must come before the parts that stand on it. The helpers draw into the same Building, in the
 * local space of the callback that calls them. Neon, arches and window bands go on sides 0 and 1
 * only.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A dark building that glows pink at night.</summary>
    internal static Building NightClub(int look)
    {
        Building b = new();
        Vector3 night = Hex(0x43297C), violet = Hex(0x7A4BC8), trim = look > 3 ? Palette.Gold : violet;
        b.At(-0.1f, 0, -0.15f, () =>
        {
            float w = 3.3f, d = 3.2f, roof = 1.55f;
            b.Plinth(w, d, 0.12f, Palette.Ink);
            b.Storey(w, d, 0, roof, night, Surface.Plaster, null, bevel: 0.14f);
            for (int side = 0; side < 2; side++)
                b.Side(side, (side == 0 ? d : w) / 2, () =>
                {
                    // Side 0 has arches only at its ends: their inner edges at 0.98 leave room for
                    // the entrance canopy, which reaches 0.85.
                    foreach (float x in side == 0 ? new[] { -1.25f, 1.25f } : [-1.2f, -0.4f, 0.4f, 1.2f])
                        NeonArch(b, x, 0.25f, x > 0 ? Palette.NPink : Palette.NCyan);
                    b.Light(Vector3.Transform(V(0, 1.2f, 0.6f), b.Place),
                        Vector3.TransformNormal(Vector3.UnitZ, b.Place), Palette.NPurple * 0.6f, 2.6f);
                });
            b.Side(0, d / 2, () => Entrance(b, trim));
            // Look 1 adds no tier. Look 4 adds three, with insets of 0.28, 0.56 and 0.84, and
            // lifts roof from 1.55 over 2.5 and 3.25 to 4. Odd tiers are violet with pink neon,
            // even ones dark with cyan.
            for (int i = 1; i < look; i++)
            {
                float inset = 0.28f * i, h = i == 1 ? 0.95f : 0.75f;
                b.At(0, roof, 0,
                    () => Tier(b, w - inset, d - inset, h, i % 2 == 0 ? night : violet, i % 2 == 0 ? Palette.NCyan : Palette.NPink));
                roof += h;
            }
            // Equals the inset of the last tier, so that crown, parapet and rims fit the walls
            // below. It must change along with the 0.28 in the loop.
            float top = look == 1 ? 0 : 0.28f * (look - 1);
            b.Storey(w - top + 0.12f, d - top + 0.12f, roof - 0.04f, 0.28f,
                trim, look > 3 ? Surface.Metal : Surface.Plain, null, bevel: 0.08f);
            b.Parapet(w - top, d - top, roof + 0.22f, 0.14f, night, trim, Palette.Ink * 1.7f);
            b.NeonRim(w - top + 0.12f, d - top + 0.12f, roof + 0.06f, Palette.NPink, 0.5f);
            b.NeonRim(w - top + 0.12f, d - top + 0.12f, roof + 0.17f, Palette.NCyan, 0.3f);
            // The crown ends 0.24 above the walls. From here on roof means the floor on top of it,
            // so the parapet and rims above have to use the old value.
            roof += 0.26f;
            // 0.42 less in width and depth leaves a margin of 0.21 on each side for the parapet.
            DanceFloor(b, w - top - 0.42f, d - top - 0.42f, roof + 0.032f);
            Emblem(b, 0.3f, roof, 0.3f, 0.78f * EmblemScales[look], Emblems.DiscoBall, 1.04f, 0.4f, Palette.Gold);
            if (look > 2) foreach (var (x, z) in new[] { (-0.9f, 0.85f), (0.85f, -0.9f) })
                b.At(x, roof, z, () => Searchlight(b, x > 0 ? 60 : 30, x > 0 ? Palette.NCyan : Palette.NPink));
        });
        Plants.Palm(b, 1.8f, -1.75f, 1.5f, 0.15f, 2.2f, 1);
        Plants.Palm(b, -1.8f, 1.75f, 1.3f, 0.15f, 1.2f, 2);
        return b;
    }

    /// <summary>Luminous tiles.</summary>
    static void DanceFloor(Building b, float w, float d, float y)
    {
        const int Rows = 6;
        Vector3[] colors = [Hex(0xFF4FA8), Hex(0x3FC8F0), Hex(0x9A5AF0), Hex(0xFFB84A)];
        // Each tile fills its cell from 6 to 94 percent, which leaves dark joints. The integer
        // division i * j / 2 breaks up the plain diagonals: i = 1, j = 3 gives 1 + 6 + 1 = 8 and
        // so colour 0. The 4 must match the number of colours.
        for (int i = 0; i < Rows; i++)
            for (int j = 0; j < Rows; j++)
                b.Box((i + 0.06f) * w / Rows - w / 2, y, (j + 0.06f) * d / Rows - d / 2, (i + 0.94f) * w / Rows - w / 2,
                    y + 0.03f, (j + 0.94f) * d / Rows - d / 2, colors[(i + 2 * j + i * j / 2) % 4] * 0.8f, Surface.Lamp, 0, 0.22f);
    }

    static void NeonArch(Building b, float x, float y, Vector3 color)
    {
        b.Box(x - 0.27f, y, 0, x + 0.27f, y + 1.1f, 0.04f, Palette.Ink, Surface.Plain, 0.02f);
        // The order of the points is the path of the tube: up the left, over the top and down the
        // right, open at the foot. Their z of 0.05 keeps it in front of the panel, which ends at
        // 0.04.
        Vector3[] arch = [V(x - 0.19f, y + 0.08f, 0.05f), V(x - 0.19f, y + 0.72f, 0.05f), V(x - 0.13f, y + 0.88f, 0.05f),
            V(x, y + 0.98f, 0.05f), V(x + 0.13f, y + 0.88f, 0.05f), V(x + 0.19f, y + 0.72f, 0.05f), V(x + 0.19f, y + 0.08f, 0.05f)];
        b.NeonLine(color, 0.022f, 1.0f, arch);
    }

    /// <summary>The entrance with a canopy, a sign, a carpet and ropes.</summary>
    static void Entrance(Building b, Vector3 trim)
    {
        b.Door(0, 0.86f, 0.95f, Palette.RedD, Palette.Gold, true, true);
        // The underside is needed because it is in view above the door; the ten bulbs below are
        // set into it at the same height of 1.06.
        b.Box(-0.85f, 1.06f, 0, 0.85f, 1.2f, 0.56f, Palette.Ink, Surface.Plain, 0.05f, bottom: true);
        b.At(0, 0, 0.46f, () => b.SignBoard("CLUB", 0, 1.14f, 0.62f, Palette.Ink, Palette.NPink, Palette.NCyan, glow: 1.2f));
        for (int i = 0; i < 5; i++)
            for (int k = 0; k < 2; k++)
                b.Ball(V(-0.6f + i * 0.3f, 1.06f, 0.16f + k * 0.24f), 0.035f, 0.02f, 0.035f, Palette.NWhite, Surface.Lamp, 2, 1.2f);
        b.Box(-0.36f, 0.005f, 0.1f, 0.36f, 0.03f, 0.52f, Palette.Red, Surface.Cloth, 0.008f);
        foreach (int s in new[] { -1, 1 })
        {
            foreach (float z in new[] { 0.16f, 0.46f })
            {
                b.Cyl(s * 0.52f, 0, z, 0.016f, 0.016f, 0.36f, Palette.Gold, Surface.Metal, 6);
                b.Ball(V(s * 0.52f, 0.38f, z), 0.035f, 0.035f, 0.035f, Palette.Gold, Surface.Metal, 2);
            }
            // The middle point is 0.08 lower than the ends, so the rope sags between the two
            // posts.
            b.Tube([V(s * 0.52f, 0.33f, 0.16f), V(s * 0.52f, 0.25f, 0.31f), V(s * 0.52f, 0.33f, 0.46f)], 0.018f, trim, Surface.Cloth);
        }
        b.Light(Vector3.Transform(V(0, 1, 0.7f), b.Place), Vector3.TransformNormal(Vector3.UnitZ, b.Place), Palette.NPink * 1.4f, 2.4f);
    }

    /// <summary>A storey with a band of coloured windows.</summary>
    static void Tier(Building b, float w, float d, float h, Vector3 wall, Vector3 neon)
    {
        b.Storey(w, d, 0, h, wall, Surface.Plaster, null, bevel: 0.12f);
        for (int side = 0; side < 2; side++)
            b.Side(side, (side == 0 ? d : w) / 2, () =>
            {
                // Leaves 0.25 free at each end of the wall. The first tier has 3.02 on side 0, so
                // l = 2.52 and 2.52 / 0.34 rounds to 7 panes. Their width is then l / panes, which
                // fills the band exactly.
                float l = (side == 0 ? w : d) - 0.5f;
                int panes = (int)MathF.Round(l / 0.34f);
                b.Box(-l / 2 - 0.06f, h * 0.24f, 0, l / 2 + 0.06f, h * 0.78f, 0.03f, Palette.Ink, Surface.Plain, 0.015f);
                for (int i = 0; i < panes; i++)
                    b.Box(-l / 2 + (i + 0.08f) * l / panes, h * 0.3f, 0.02f, -l / 2 + (i + 0.92f) * l / panes, h * 0.72f, 0.045f,
                        (i % 3) switch { 0 => Hex(0xFF5FB0), 1 => Hex(0x5FD8FF), _ => Hex(0xB070FF) }, Surface.Lamp, 0, 0.55f);
                b.NeonLine(neon, 0.02f, 0.9f, V(-l / 2 - 0.15f, h * 0.12f, 0.02f), V(l / 2 + 0.15f, h * 0.12f, 0.02f));
            });
    }

    static void Searchlight(Building b, float turn, Vector3 color)
    {
        b.Cyl(0, 0, 0, 0.2f, 0.16f, 0.12f, Palette.Dark, Surface.Metal, 12);
        // The tilt has to be the inner rotation: the lamp first leans 38 degrees from upright,
        // then turn picks the direction. The other way round, turn would only spin the round lamp
        // about its own axis.
        b.At(0, 0.3f, 0, () => b.RotY(turn, () => b.RotX(38, () =>
        {
            b.Cyl(0, -0.14f, 0, 0.17f, 0.21f, 0.3f, Palette.Steel, Surface.Metal, 14, 0.02f, bottom: true);
            // The lens ends at 0.18 and the housing at 0.16, so it stands out by 0.02.
            b.Cyl(0, 0.14f, 0, 0.18f, 0.18f, 0.04f, color, Surface.Lamp, 14, 0.01f, 1.3f);
        })));
    }
}
