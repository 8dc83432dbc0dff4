/*
 * Builds the pub from a ground floor, one to three half-timbered storeys and a hipped roof, then
 * sets up the beer garden around it. The variable top carries the height: the storey loop raises
 * it, and the roof, chimney, gable, belfry, kettle and emblem are placed from its final value, so
 * they have to follow the loop. Higher values of look add storeys and roof details and turn the
 * trim to gold. The private helpers each draw one part in the local frame of their caller.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A half-timbered pub with a giant mug of beer as its emblem.</summary>
    internal static Building Pub(int look)
    {
        Building b = new();
        Vector3 beam = Hex(0x7A4630), green = Hex(0x1F8A5B), yellow = look > 3 ? Palette.Gold : Hex(0xFFC845);
        b.At(-0.3f, 0, -0.35f, () =>
        {
            float w = 2.9f, d = 2.6f, top = 1.25f;
            b.Plinth(w, d, 0.14f, Palette.StoneD);
            b.Storey(w, d, 0, top, green, Surface.Siding, beam, 0.12f, 0.08f);
            // Look 1 gives one storey, looks 2 and 3 give two, and look 4 or more gives three.
            int storeys = look > 3 ? 3 : look > 1 ? 2 : 1;
            // Timbered gets top before the loop raises it, so the storeys start at 1.25, 2.2 and
            // 3.15, and three of them end at 4.1. The step must equal the storey height of 0.95 in
            // Timbered, or gaps or overlaps appear. The extra 0.12 lets the storeys jut out by
            // 0.06 on each side, and the lowest one gets no flowers.
            for (int i = 0; i < storeys; i++, top += 0.95f) Timbered(b, w + 0.12f, d + 0.12f, top, beam, i > 0 ? Hot : null);
            b.Side(0, d / 2, () =>
            {
                b.Shop(-1.3f, 0.2f, 0.34f, 0.54f, 3, yellow, green * 0.7f, 1.2f);
                b.Door(0.78f, 0.54f, 0.88f, Hex(0xB0382E), yellow, light: 0.9f);
                b.SignBoard("BEER", -0.5f, 0.98f, 0.48f, Palette.Ink, Palette.NGold, Palette.NGold, glow: 0.5f, depth: 0.14f);
            });
            b.Side(1, w / 2, () =>
            {
                b.Shop(-1.0f, 1.0f, 0.34f, 0.54f, 3, yellow, green * 0.7f, 1.2f);
                b.SignBoard("PUB", 0, 0.98f, 0.5f, Palette.Ink, Palette.NGreen, Palette.NGreen, glow: 0.6f, depth: 0.14f);
            });
            Hip(b, top + 0.06f, w + 0.06f, d + 0.06f, 0.62f,
                look > 3 ? Hex(0x2F8F62) : Hex(0xC2553C), 0.18f, look > 3 ? Palette.Gold : beam);
            b.BoxAt(-0.85f, top + 0.2f, -0.5f, 0.4f, 0.85f, 0.4f, Palette.Brick, Surface.Brick, 0.02f);
            if (look > 1) Gable(b, 0, w * 0.25f, d / 2, top, beam);
            // The belfry starts at ground level, not on the roof, because Belfry builds its shaft
            // from y = 0.2 upwards and takes top as the height where its timber frame begins.
            if (look > 2) b.At(-w / 2 + 0.45f, 0, -d / 2 + 0.45f, () => Belfry(b, top, beam));
            if (look > 2) Kettle(b, w / 2 - 0.42f, top + 0.2f, -d / 2 + 0.5f);
            if (look > 2) b.NeonRim(w + 0.3f, d + 0.3f, top, Palette.NGreen, 0.3f);
            Emblem(b, 0.42f, top + 0.36f, 0.42f, 0.74f * EmblemScales[look], Emblems.Mug, 0.95f, 0.72f, look > 3 ? Palette.Gold : beam);
        });
        // beer garden with barrels as tables and strings of light bulbs
        foreach (var (x, z) in new[] { (-1.25f, 1.5f), (0.1f, 1.58f), (1.6f, 0.35f) }) BarrelTable(b, x, z);
        Pole(b, -1.8f, 1.82f, 1.35f);
        Pole(b, 1.82f, 1.82f, 1.35f);
        Pole(b, 1.82f, -1.6f, 1.35f);
        // The strings start and end at the x and z of the poles and hang 0.01 below their tops, so
        // moving a pole means moving the string ends too.
        Bulbs(b, V(-1.8f, 1.34f, 1.82f), V(1.82f, 1.34f, 1.82f), 10, 0.14f);
        Bulbs(b, V(1.82f, 1.34f, 1.82f), V(1.82f, 1.34f, -1.6f), 9, 0.14f);
        Pot(b, 1.05f, 1.2f, look > 3 ? Palette.Gold : Hex(0xE0693A), 1, Hex(0xFFD23F));
        Furniture.Lamp(b, -1.78f, 1.1f, 45);
        Plants.Tree(b, 1.68f, -1.68f, 0.66f);
        return b;
    }

    /// <summary>A half-timbered storey.</summary>
    static void Timbered(Building b, float w, float d, float y, Vector3 beam, Vector3? blossom)
    {
        b.Storey(w, d, y, 0.95f, Hex(0xFFE3B5), Surface.Plaster);
        // Sides 0 and 2 stand d / 2 from the centre and are w long; sides 1 and 3 are the other
        // way round. That is why the distance here and the length l below pick opposite values.
        for (int side = 0; side < 4; side++)
            b.Side(side, (side % 2 == 0 ? d : w) / 2, () =>
            {
                float l = side % 2 == 0 ? w : d;
                // The upper beam starts at 0.83 and is 0.12 thick, so it ends flush with the
                // storey at 0.95.
                foreach (float at in new[] { 0, 0.83f })
                    b.Box(-l / 2, y + at, 0, l / 2, y + at + 0.12f, 0.045f, beam, Surface.Plain, 0.012f, bottom: true);
                // Five posts need four gaps. Taking 0.12 off the length keeps the outer posts
                // inside the corners: with l = 3.02 they stand 0.725 apart, from -1.45 to 1.45.
                for (int i = 0; i < 5; i++)
                    b.BoxAt(-l / 2 + 0.06f + i * (l - 0.12f) / 4, y + 0.05f, 0.01f, 0.1f, 0.8f, 0.07f, beam, Surface.Plain, 0.012f);
                // The brace hangs from -0.42 to 0.42 around its origin, so it tilts about its
                // middle. The sign q mirrors both place and angle, which makes the two braces lean
                // in opposite directions.
                foreach (int q in new[] { -1, 1 })
                    b.At(q * (l / 2 - 0.38f), y + 0.47f, 0.02f,
                        () => b.RotZ(q * 38, () => b.BoxAt(0, -0.42f, 0, 0.08f, 0.84f, 0.05f, beam, Surface.Plain, 0.01f)));
                // Row hands the callback the position of a window. A null blossom leaves the
                // window boxes out.
                b.Row(2, l * 0.52f, y + 0.25f, 0.36f, 0.42f,
                    beam, (x, _) => { if (blossom is { } red) b.WindowBox(x, y + 0.1f, red); }, false, lit: 1.3f);
            });
    }

    /// <summary>A gable in the roof with a window.</summary>
    static void Gable(Building b, int side, float x, float distance, float y, Vector3 beam) =>
        b.Side(side, distance, () => b.At(-x, y, 0, () =>
    {
        // The slope rises 0.44 over a half width of 0.5, about 41 degrees, which is the angle of
        // the roof slabs below. Change one and the other must follow.
        Vector2[] front = [new(-0.5f, 0), new(0.5f, 0), new(0.5f, 0.42f), new(0, 0.86f), new(-0.5f, 0.42f)];
        b.Extrude(front, -0.9f, 0.12f, Hex(0xFFE3B5), Surface.Plaster, 0.02f);
        // Both slabs are hinged at the ridge. The one for s = -1 extends to the left and the other
        // to the right, and each runs 0.1 past the front wall.
        foreach (int s in new[] { -1, 1 })
            b.At(0, 0.9f, 0,
                () => b.RotZ(s * -41, () => b.Box(s < 0 ? -0.82f : 0, -0.04f, -0.9f, s < 0 ? 0 : 0.82f, 0.05f, 0.22f,
                    Hex(0xC2553C), Surface.Plain, 0.02f, bottom: true)));
        b.Window(0, 0.16f, 0.3f, 0.34f, beam, false, lit: 1.3f);
    }));

    /// <summary>A small tower with a clock on each side.</summary>
    static void Belfry(Building b, float y, Vector3 beam)
    {
        float top = y + 1.5f;
        // The shaft is measured from 0.2 to top, so it passes through the storeys below, while the
        // corner posts cover just the 1.5 above y.
        b.BoxAt(0, 0.2f, 0, 0.95f, top - 0.2f, 0.95f, Hex(0xFFE3B5), Surface.Plaster, 0.03f);
        foreach (int i in new[] { -1, 1 })
            foreach (int k in new[] { -1, 1 }) b.BoxAt(i * 0.44f, y, k * 0.44f, 0.12f, 1.5f, 0.12f, beam, Surface.Plain, 0.015f);
        foreach (float at in new[] { y + 0.62f, top - 0.08f })
            b.BoxAt(0, at, 0, 1.02f, 0.1f, 1.02f, beam, Surface.Plain, 0.015f, bottom: true);
        // Clocks go on sides 0 and 1. RotX turns the cylinder axis outwards, so local y is now
        // depth and -z points up. The dial, from y + 0.82 to y + 1.34, fits between the two beams.
        for (int side = 0; side < 2; side++)
            b.Side(side, 0.48f, () => b.At(0, top - 0.42f, 0.02f, () => b.RotX(90, () =>
            {
                b.Cyl(0, 0, 0, 0.26f, 0.26f, 0.05f, Palette.Gold, Surface.Metal, 18, 0.015f);
                b.Cyl(0, 0.03f, 0, 0.21f, 0.21f, 0.035f, Palette.NWhite, Surface.Lamp, 18, 0.01f, 0.8f);
                // The hands start at 0.06, just under the surface of the dial at 0.065, and rise
                // above it. The long one points up and the short one to the right: three o'clock.
                b.Box(-0.018f, 0.06f, -0.16f, 0.018f, 0.08f, 0.02f, Palette.Ink, Surface.Plain, 0);
                b.Box(-0.02f, 0.06f, -0.018f, 0.12f, 0.08f, 0.018f, Palette.Ink, Surface.Plain, 0);
            })));
        Vector3 copper = Hex(0x2FA084);
        b.BoxAt(0, top, 0, 1.2f, 0.07f, 1.2f, Palette.Gold, Surface.Plain, 0.02f, bottom: true);
        // Pairs of radius and height, turned around the y axis. With 8 segments the roof is
        // octagonal, not round.
        b.Lathe([new(0.78f, top + 0.05f), new(0.46f, top + 0.36f), new(0.24f, top + 0.8f), new(0.03f, top + 1.25f)],
            copper, Surface.Tiles, 8);
        b.Ball(V(0, top + 1.28f, 0), 0.09f, 0.09f, 0.09f, Palette.Gold, Surface.Metal);
    }

    /// <summary>A copper kettle in which beer is brewed.</summary>
    static void Kettle(Building b, float x, float y, float z) => b.At(x, y, z, () =>
    {
        Vector3 copper = Hex(0xE0803C);
        // The base reaches 0.3 below the origin, so that it sinks into the sloping roof and no gap
        // shows under the kettle.
        b.Cyl(0, -0.3f, 0, 0.3f, 0.3f, 0.4f, Palette.Dark, Surface.Metal, 16);
        b.Lathe([new(0.3f, 0.05f), new(0.42f, 0.16f), new(0.44f, 0.42f), new(0.34f, 0.62f),
            new(0.14f, 0.74f), new(0.1f, 1.0f), new(0.001f, 1.02f)], copper, Surface.Metal, 20);
        b.Cyl(0, 0.4f, 0, 0.455f, 0.45f, 0.05f, copper * 0.7f, Surface.Metal, 20, 0.01f);
        b.Tube([V(0, 0.95f, 0), V(0.16f, 1.08f, 0.05f), V(0.3f, 0.9f, 0.1f), V(0.34f, 0.2f, 0.12f)],
            0.05f, copper * 1.1f, Surface.Metal, 7);
    });

    static void BarrelTable(Building b, float x, float z) => b.At(x, 0, z, () =>
    {
        // The profile is widest in the middle, which gives the barrel its belly. The table top
        // starts at 0.35, 0.01 below the barrel's end, so the two overlap.
        b.Lathe([new(0.17f, 0), new(0.21f, 0.12f), new(0.21f, 0.24f), new(0.17f, 0.36f)], Palette.Wood, Surface.Wood, 12);
        b.Cyl(0, 0.35f, 0, 0.25f, 0.25f, 0.035f, Palette.Wood * 1.3f, Surface.Wood, 12, 0.01f, bottom: true);
        b.Cyl(0.07f, 0.38f, 0.04f, 0.045f, 0.045f, 0.1f, Hex(0xFFB21E), Surface.Lamp, 8, 0.01f, 0.5f);
        b.Ball(V(0.07f, 0.5f, 0.04f), 0.05f, 0.03f, 0.05f, Palette.White, Surface.Plain, 2);
        foreach (int s in new[] { -1, 1 }) b.Cyl(s * 0.34f, 0, -s * 0.1f, 0.085f, 0.085f, 0.2f, Hot * 0.9f, Surface.Plain, 8, 0.015f);
    });
}
