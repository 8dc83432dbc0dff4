/*
 * Builds the taco stall, which gets a storey at look 2, balcony rails, mission gables and sauce
 * bottles at look 3, and a second storey with gold trim at look 4. The variable roof starts at the
 * top of the stall and is replaced by the result of AddStoreys; parapet, gables, bottles, emblem
 * and vent are placed from it and must come later. Café, pots, lights and palm are added last, in
 * lot coordinates.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A taco stall that turns into a hacienda, with a giant taco as its emblem.</summary>
    internal static Building TacoShop(int look)
    {
        Building b = new();
        Vector3 wall = Hex(0xFF8A3C), teal = Hex(0x17A398), yellow = look > 3 ? Palette.Gold : Hex(0xFFD23F);
        b.At(-0.2f, 0, -0.3f, () =>
        {
            float w = 2.2f, d = 2.0f, roof = 1.3f;
            b.Plinth(w, d, 0.12f, Hex(0xB8604A));
            b.Storey(w, d, 0, 1.3f, wall, Surface.Plaster, Cream, 0.1f, 0.07f, 0.06f);
            // A painted base that stands out by 0.01, so that its faces don't coincide with those
            // of the wall. It ends at 0.42, where the shop windows begin.
            b.BoxAt(0, 0.12f, 0, w + 0.02f, 0.3f, d + 0.02f, teal, Surface.Plain, 0.02f);
            b.Side(0, d / 2, () =>
            {
                b.Shop(-0.95f, 0.25f, 0.42f, 0.48f, 2, yellow, teal * 0.8f, 1.3f);
                b.Box(-1.0f, 0.38f, 0, 0.3f, 0.44f, 0.24f, Palette.Wood * 1.3f, Surface.Wood, 0.015f, bottom: true);
                b.Door(0.68f, 0.42f, 0.82f, teal, yellow, light: 0.9f);
                b.Awning(-1.05f, 1.05f, 1.14f, 0.24f, 0.46f, Hot, Palette.White, 9);
            });
            b.Side(1, w / 2, () =>
            {
                b.Shop(-0.8f, 0.8f, 0.42f, 0.48f, 2, yellow, teal * 0.8f, 1.2f);
                b.Awning(-0.95f, 0.95f, 1.14f, 0.24f, 0.46f, Hot, Palette.White, 9);
            });
            if (look > 1)
            {
                // Shutters and rails exclude each other: look 2 has shutters, look 3 and above
                // have rails.
                roof = b.AddStoreys(w - 0.1f, d - 0.1f, 1.3f, look > 3 ? 2 : 1, new(look > 2 ? Hex(0xFFC069) : Hex(0xFFB257), Cream)
                {
                    Height = 0.98f, WindowSize = new(0.34f, 0.46f), WindowSpacing = 0.72f,
                    Shutter = look < 3 ? teal : null, Rail = look > 2 ? teal : null, Flowers = Hot,
                });
                b.Cornice(w, d, roof, yellow, look > 3 ? Surface.Metal : Surface.Plain);
            }
            b.Parapet(w, d, roof, 0.18f, wall, yellow);
            float front = look > 2 ? 0.32f : 0; // in front of the balconies
            // The depth counts for side 0 and the width for side 1. With balconies the signs move
            // from 1.0 and 1.1 out to 1.32 and 1.42; otherwise the rails would cover them.
            for (int side = 0; side < 2; side++)
                b.Side(side, (side == 0 ? d : w) / 2 + front,
                    () => b.SignBoard("TACOS", 0, look > 1 ? 1.14f : 1.18f, 0.47f,
                        Palette.Ink, Palette.NOrange, Palette.NOrange, glow: 0.6f));
            if (look > 2)
            {
                // The gables stand on the parapet line of sides 0 and 1. The bottles take three
                // corners of the roof; the one at -x and -z stays empty.
                for (int side = 0; side < 2; side++) b.Side(side, (side == 0 ? d : w) / 2, () => MissionGable(b, roof, wall, yellow));
                foreach (var (x, z) in new[] { (-w / 2 + 0.05f, d / 2 - 0.05f), (w / 2 - 0.05f, d / 2 - 0.05f),
                    (w / 2 - 0.05f, -d / 2 + 0.05f) }) Sauce(b, x, roof + 0.24f, z);
            }
            Emblem(b, 0, roof + 0.06f, 0, 0.82f * EmblemScales[look], Emblems.Taco, look > 2 ? 1.15f : 0.95f, 0.5f, yellow);
            b.Vent(-0.8f, roof + 0.04f, -0.7f, 0.4f);
        });
        b.At(0.95f, 0, 1.05f, () => b.Scale(new(0.86f), () => Furniture.Cafe(b, teal, Palette.White)));
        // pots with chilies
        foreach (var (x, z) in new[] { (-1.2f, 1.05f), (-0.85f, 1.2f) }) Pot(b, x, z, look > 3 ? Palette.Gold : teal, 0.9f, Hot);
        Bulbs(b, V(-1.3f, 1.3f, 1.3f), V(0.9f, 1.3f, 1.35f), 7, 0.1f);
        Pole(b, -1.3f, 1.3f, 1.32f);
        Pole(b, 0.9f + 0.45f, 1.35f, 1.32f);
        Bulbs(b, V(1.35f, 1.3f, 1.35f), V(1.35f, 1.3f, -1.2f), 7, 0.1f);
        Pole(b, 1.35f, -1.2f, 1.32f);
        Plants.Palm(b, 1.22f, -1.2f, 1.5f, 0.2f, 1.2f, 1);
        return b;
    }

    /// <summary>The curved gable of an old mission, with a chili of neon tubes.</summary>
    static void MissionGable(Building b, float y, Vector3 wall, Vector3 cap)
    {
        // The right half of the outline, from the foot up to the peak at x = 0.
        Vector2[] half = [new(0.72f, 0), new(0.7f, 0.2f), new(0.5f, 0.26f), new(0.44f, 0.44f), new(0.22f, 0.6f), new(0, 0.66f)];
        // Take(5) leaves out the peak, which would otherwise appear twice. The rest is mirrored
        // and reversed, so the 11 points run in one line from the right foot over the peak to the
        // left foot.
        Vector2[] outline = [.. half, .. half.Take(5).Reverse().Select(static p => p with { X = -p.X })];
        b.At(0, y, -0.1f, () =>
        {
            b.Extrude(outline, -0.04f, 0.12f, wall, Surface.Plaster, 0.02f);
            // Skips the two foot points, so the cap follows the curve but not the bottom edge. At
            // z = 0.04 it runs along the middle of the wall, which is 0.16 thick.
            b.Tube([.. outline.Skip(1).Take(9).Select(static p => V(p.X, p.Y, 0.04f))], 0.055f, cap, Surface.Plain, 6);
            Vector3[] chili = [V(-0.22f, 0.34f, 0.15f), V(-0.1f, 0.2f, 0.15f), V(0.1f, 0.16f, 0.15f), V(0.3f, 0.26f, 0.15f)];
            // The tube's centre is 0.03 in front of the wall and its radius larger than that, so
            // the chili touches the plaster. The factor falls from 1.1 to 0.3 and gives it a thin
            // tip; the stem starts at the thick end.
            b.Tube(chili, 0.06f, Palette.NRed, Surface.Neon, 7, 0.9f, static t => 1.1f - 0.8f * t);
            b.Tube([V(-0.22f, 0.34f, 0.15f), V(-0.27f, 0.44f, 0.15f)], 0.025f, Palette.NGreen, Surface.Neon, 5, 0.9f);
            // The position goes through the full transform, the direction through TransformNormal,
            // which ignores the shift and just turns it with the side.
            b.Light(Vector3.Transform(V(0, 0, 0.5f), b.Place), Vector3.TransformNormal(Vector3.UnitZ, b.Place), Palette.NRed * 0.4f, 1.8f);
        });
    }

    /// <summary>A small bottle of sauce on the corner of a roof.</summary>
    static void Sauce(Building b, float x, float y, float z) =>
        b.At(x, y, z, () => b.Scale(new(0.22f), () => b.At(0, 1, 0, () => MakeLuminous(b, () => Emblems.Sauce(b)))));
}
