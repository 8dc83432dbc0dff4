/*
 * Builds the gang's brick house from parts added to one new Building, which is then returned. The
 * short overload only picks the boombox emblem and calls the longer one, which does the work.
 * There the height roof climbs storey by storey, and the cornice, rim and roof props use its final
 * value, so the storeys must come first. Sofa, Hoop, FireBin and Scooter draw around their own
 * origin, and the caller moves and turns them with At and RotY. Higher looks add roof props and,
 * above 3, gold trim.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A brick house with graffiti, a sofa and a boombox on its roof.</summary>
    internal static Building GangHouse(int look) =>
        GangHouse(look, k => Emblems.Boombox(k, look > 3 ? Palette.Gold : Hex(0xFF8A2A)));

    /// <summary>
    /// Takes the emblem as a callback, so the same house can carry a different one. The callback is
    /// only handed on to Emblem, together with a place and a size that depend on look.
    /// </summary>
    static Building GangHouse(int look, Action<Building> emblem)
    {
        Building b = new();
        Vector3 brick = Hex(0x9C5A8C), dark = Hex(0x3E2E5C), lime = Hex(0xB8F03A), trim = look > 3 ? Palette.Gold : lime;
        b.At(GangWalls, () =>
        {
            float w = 3.1f, d = 2.8f, roof = GangHall;
            b.Plinth(w, d, 0.14f, dark);
            b.Storey(w, d, 0, roof, brick, Surface.Brick, dark, 0.12f, 0.05f);
            b.Side(0, d / 2, () =>
            {
                b.Roller(-1.35f, -0.35f, 0.98f, Hex(0x2FBBD0), dark);
                // Centred on -0.85 and 0.9 wide, the paint runs from -1.3 to -0.4 and so stays
                // within the -1.35 to -0.35 given to the roller door.
                Scrawl(b, -0.85f, 0.2f, 0.9f);
                b.Door(0.95f, 0.52f, 0.88f, Hot, dark, light: 0.8f);
                b.Window(0.25f, 0.42f, 0.5f, 0.46f, dark, lit: 1.3f);
                b.SignBoard("THE GANG", -0.05f, 1.08f, 0.46f, Palette.Ink, Palette.NGreen, Palette.NPink, glow: 0.7f, depth: 0.14f);
            });
            b.Side(1, w / 2, () => Mural(b, 2.4f, 0.2f, 0.96f));
            // Inside the loop roof is the floor of the current storey, and after it the height of
            // the finished roof. The callbacks capture the variables roof, side and i themselves,
            // not copies of their values, so they have to run before the loops move on.
            for (int i = 0; i < GangStoreys(look); i++, roof += GangStorey)
            {
                // Upper storeys are 0.06 narrower than the hall, so their walls lie 0.03 further
                // in on each side. The side offset in the loop below takes off the same 0.03,
                // which puts the front windows at 1.4 - 0.03 = 1.37. Change both together, or the
                // windows leave the wall.
                b.Storey(w - 0.06f, d - 0.06f, roof, GangStorey, i == 0 ? Hex(0xB56A94) : brick, Surface.Brick, dark, 0.08f, 0.04f);
                for (int side = 0; side < 2; side++)
                    b.Side(side, (side == 0 ? d : w) / 2 - 0.03f, () => b.Row(3, 2.5f, roof + 0.24f, 0.48f, 0.46f, dark, (x, k) =>
                    {
                        // True only for side 0 of the first upper storey, straight above the sign,
                        // where a balcony is left out. Elsewhere the remainder moves the balcony
                        // along: side 1 has it at k = 2 for i = 0 and at k = 1 for i = 1.
                        bool isAboveSign = side + i == 0;
                        if ((k + side + i) % 3 == 0 && !isAboveSign) b.Balcony(x, roof + 0.16f, 0.8f, 0.3f, dark, trim);
                    }, lit: 1.3f));
            }
            b.Cornice(w, d, roof, trim, look > 3 ? Surface.Metal : Surface.Plain);
            b.Parapet(w - 0.02f, d - 0.02f, roof, 0.16f, brick * 0.85f, trim, surface: Surface.Brick);
            if (look > 2) b.NeonRim(w, d, roof + 0.02f, Palette.NGreen);
            b.At(-0.95f, roof + 0.04f, 0.75f, () => b.RotY(75, () => Sofa(b, Hot)));
            if (look > 1) b.At(0.95f, roof + 0.04f, -0.9f, () => b.RotY(-10, () => Hoop(b)));
            if (look > 2) b.Tank(-0.95f, roof + 0.03f, -0.75f, 0.8f);
            // The height of the emblem comes from EmblemPlace and not from roof, so a storey
            // height changed only in this method would leave the emblem where it was.
            var place = EmblemPlace(look);
            Emblem(b, place.X, place.Y, place.Z, EmblemSize(look), emblem, EmblemFoot, 0.7f, dark);
        });
        b.At(1.45f, 0, 1.45f, () => FireBin(b));
        b.At(-1.0f, 0, 1.55f, () => b.RotY(-12, () => Scooter(b, Hex(0x2CB8D8))));
        b.At(-0.35f, 0, 1.6f, () => b.RotY(-20, () => Scooter(b, Hex(0xFFC02E))));
        b.Crate(1.62f, 0.6f, 0.34f, 10);
        Furniture.Lamp(b, -1.75f, 1.6f, 45);
        return b;
    }

    /// <summary>Thick strokes of spray paint.</summary>
    static void Scrawl(Building b, float x, float y, float w)
    {
        Vector3[] paints = [Hex(0xFF3D9A), Hex(0xFFE04A), Hex(0x4FE07A)];
        // Nine points are needed because k / 8 has to reach both 0 and 1 to span the width w. The
        // strokes lie 0.17 apart, and i * 2 shifts their waves so that they don't run parallel. A
        // z of 0.05 with a radius of 0.036 keeps the paint in front of the surface.
        for (int i = 0; i < 3; i++)
            b.Tube([.. Enumerable.Range(0, 9)
                .Select(k => V(x - w / 2 + w * k / 8, y + 0.18f + i * 0.17f + 0.09f * MathF.Sin(k * 1.7f + i * 2), 0.05f))],
                0.036f, paints[i], Surface.Plain, 5);
    }

    /// <summary>A mural that shows a chili with a crown.</summary>
    static void Mural(Building b, float w, float y, float h)
    {
        b.Box(-w / 2, y, 0, w / 2, y + h, 0.02f, Hex(0x2A7FC8), Surface.Plain, 0);
        // Here k is the wanted height of a spot and r its radius. A spot is flattened to 0.6 of
        // its height, so Clamp keeps its centre r * 0.6 away from the lower and upper edges.
        // Math.Clamp throws if its limits cross, so the largest r of 0.42 needs an h of at least
        // 0.504. The rotation stays inside the scale: the disc first turns to face outwards, and
        // then its height is squashed instead of its thickness.
        foreach (var (x, k, r, c) in new[] { (-0.85f, 0.3f, 0.36f, Hex(0xFF6FA8)), (0.8f, 0.62f, 0.42f, Hex(0xFFC02E)),
            (0.2f, 0.2f, 0.3f, Hex(0x2FCBA0)), (-0.3f, 0.75f, 0.26f, Hex(0x8A4FD0)) })
            b.At(x, y + Math.Clamp(k, r * 0.6f, h - r * 0.6f), 0.02f,
                () => b.Scale(V(1, 0.6f, 1), () => b.RotX(90, () => b.Cyl(0, 0, 0, r, r, 0.01f, c, Surface.Plain, 20, 0))));
        // The function at the end scales the tube's radius along its length, from 1.05 at t = 0 to
        // 0.1 at t = 1. The chili thus narrows from about 0.16 to 0.015 at its tip.
        b.Tube([V(-0.62f, y + 0.62f, 0.04f), V(-0.36f, y + 0.36f, 0.04f), V(0.05f, y + 0.24f, 0.04f), V(0.5f, y + 0.34f, 0.04f),
            V(0.82f, y + 0.6f, 0.04f)], 0.15f, Hex(0xFF2F45), Surface.Lamp, 8, 0.35f, static t => 1.05f - 0.95f * t);
        b.Tube([V(-0.66f, y + 0.64f, 0.06f), V(-0.8f, y + 0.84f, 0.06f)], 0.05f, Hex(0x2FA64B), Surface.Plain, 6);
        b.At(-0.34f, y + 0.56f, 0.05f,
            () => b.Extrude([new(-0.2f, 0), new(0.2f, 0), new(0.24f, 0.26f), new(0.1f, 0.13f), new(0, 0.3f),
                new(-0.1f, 0.13f), new(-0.24f, 0.26f)], 0, 0.04f, Palette.NGold, Surface.Lamp, 0, 0.5f));
        // The position and direction are converted with b.Place by hand, to carry them from the
        // wall's space into the building's. The direction goes through TransformNormal, which
        // leaves out the translation that Transform applies to the position.
        b.Light(Vector3.Transform(V(0, 0.6f, 0.5f), b.Place), Vector3.TransformNormal(Vector3.UnitZ, b.Place), Palette.NPink * 0.5f, 2.2f);
    }

    static void Sofa(Building b, Vector3 cloth)
    {
        b.RoundedBox(V(0, 0.12f, 0), V(0.95f, 0.2f, 0.42f), 0.07f, cloth, Surface.Cloth, 2);
        b.RoundedBox(V(0, 0.28f, -0.18f), V(0.95f, 0.36f, 0.16f), 0.07f, cloth * 0.92f, Surface.Cloth, 2);
        foreach (int s in new[] { -1, 1 })
            b.RoundedBox(V(s * 0.46f, 0.2f, 0), V(0.15f, 0.3f, 0.44f), 0.06f, cloth * 0.95f, Surface.Cloth, 2);
        b.RoundedBox(V(0.2f, 0.26f, 0.02f), V(0.22f, 0.18f, 0.1f), 0.05f, Hex(0xFFD23F), Surface.Cloth, 2);
    }

    static void Hoop(Building b)
    {
        b.Cyl(0, 0, 0, 0.04f, 0.035f, 1.2f, Palette.Dark, Surface.Metal, 7);
        b.Box(-0.34f, 0.95f, 0.03f, 0.34f, 1.42f, 0.07f, Palette.White, Surface.Paint, 0.02f, bottom: true);
        b.Box(-0.12f, 1.02f, 0.07f, 0.12f, 1.2f, 0.08f, Hot, Surface.Paint, 0);
        // Thirteen points make twelve segments, as the last point repeats the first and closes the
        // ring. With its centre at z 0.24 and a radius of 0.14, the ring comes back to z 0.10,
        // just in front of the board.
        b.At(0, 1.02f, 0.24f,
            () => b.Tube([.. Enumerable.Range(0, 13)
                .Select(static i => V(MathF.Cos(i * MathF.Tau / 12) * 0.14f, 0, MathF.Sin(i * MathF.Tau / 12) * 0.14f))],
                0.022f, Hex(0xFF7A2A), Surface.Metal, 5));
    }

    static void FireBin(Building b)
    {
        b.Cyl(0, 0, 0, 0.17f, 0.18f, 0.4f, Palette.Rust, Surface.Metal, 14, 0.02f, top: Palette.Ink);
        // A flame is 1.6 r high on either side of its centre, which lies 0.6 r above 0.44, so its
        // lowest point is 0.44 - r. For r = 0.12 that is 0.32, below the bin's edge at 0.4, and
        // the fire seems to rise from inside.
        foreach (var (x, z, r, c) in new[] { (0f, 0f, 0.12f, Hex(0xFF7A2A)), (0.06f, 0.05f, 0.08f, Hex(0xFFC02E)),
            (-0.05f, 0.03f, 0.07f, Hex(0xFFE680)) })
            b.Ball(V(x, 0.44f + r * 0.6f, z), r, r * 1.6f, r, c, Surface.Lamp, 3, 1);
        b.Light(Vector3.Transform(default, b.Place), Vector3.UnitY, Palette.NOrange * 0.8f, 1.7f);
    }

    static void Scooter(Building b, Vector3 paint)
    {
        // The wheel's radius equals its height of 0.1, so it just touches the ground. The cylinder
        // starts at -0.035, half its length, which keeps the wheel centred on the scooter after
        // RotX has laid it on its side.
        foreach (float x in new[] { -0.24f, 0.26f })
            b.At(x, 0.1f, 0,
                () => b.RotX(90, () => b.Cyl(0, -0.035f, 0, 0.1f, 0.1f, 0.07f, Palette.Ink * 1.5f,
                    Surface.Plain, 14, 0.02f, bottom: true, top: Palette.Steel)));
        b.RoundedBox(V(-0.16f, 0.26f, 0), V(0.36f, 0.2f, 0.17f), 0.07f, paint, Surface.Paint, 2);
        b.RoundedBox(V(-0.16f, 0.37f, 0), V(0.32f, 0.07f, 0.14f), 0.03f, Palette.Dark, Surface.Cloth, 2);
        b.Box(-0.05f, 0.13f, -0.07f, 0.2f, 0.17f, 0.07f, paint, Surface.Paint, 0.015f);
        b.Extrude([new(0.17f, 0.14f), new(0.23f, 0.14f), new(0.16f, 0.5f), new(0.1f, 0.5f)], -0.08f, 0.08f, paint, Surface.Paint, 0.02f);
        b.Tube([V(0.12f, 0.54f, -0.15f), V(0.12f, 0.54f, 0.15f)], 0.018f, Palette.Ink, Surface.Metal, 5);
        b.Ball(V(0.2f, 0.44f, 0), 0.045f, 0.045f, 0.045f, Palette.NWhite, Surface.Lamp, 3, 0.8f);
    }
}
