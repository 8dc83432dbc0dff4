/*
 * Builds the bodies of a police car, an army truck, a smuggling boat and a biplane from simple
 * solids. The front points to +X, Y is up, and parts on both sides come from loops in which s is
 * the sign of Z. The car, truck and boat are added to the caller's builder, and other methods of
 * the class put doors, people or cash on them at fixed coordinates. The plane gets a builder of
 * its own in Biplane, which both Plane overloads extend.
 */
using System.Numerics;

namespace Models;

public static partial class Vehicles
{
    /// <summary>
    /// OpenPolice lays its doors over this body. They share the front edge at 0.34 and the top at
    /// 0.5 with the white panels, so move both together.
    /// </summary>
    public static void Police(ModelBuilder k)
    {
        Car(k, Hex(0x24408C));
        foreach (int s in new[] { -1, 1 })
        {
            k.Box(-0.42f, 0.24f, s * 0.425f - 0.006f, 0.34f, 0.5f, s * 0.425f + 0.006f, Palette.White, Surface.Paint, 0);
            // The star is extruded from 0 outwards, so the left and right copies need opposite
            // turns. It starts at 0.434, just outside the panel, which ends at 0.431.
            k.At(-0.04f, 0.37f, s * 0.434f, () => k.RotY(s > 0 ? 0 : 180,
                () => k.Extrude(Emblems.StarOutline(0.09f, 0.04f), 0, 0.008f, Palette.Gold, Surface.Metal, 0)));
            // Each half of the light bar stops 0.02 from the middle, which leaves a gap between
            // red and blue.
            k.Box(-0.22f, 0.83f, s > 0 ? 0.02f : -0.27f, -0.08f, 0.92f, s > 0 ? 0.27f : -0.02f,
                s > 0 ? Palette.NRed : Hex(0x2C6CFF), Surface.Lamp, 0.02f, 1.3f);
        }
        // a doughnut on the roof
        k.At(0.1f, 0.87f, 0,
            () => k.Lathe([new(0.045f, 0.02f), new(0.08f, 0.055f), new(0.12f, 0.02f), new(0.1f, -0.02f), new(0.045f, 0)],
                Hex(0xFF8FC0), Surface.Paint, 14));
    }

    /// <summary>An army truck with six wheels and a canvas cover.</summary>
    public static void Truck(ModelBuilder k)
    {
        // OpenTruck repeats this green for its doors and must follow a change here.
        Vector3 green = Hex(0x7E9A4A), canvas = Hex(0xC9B070);
        k.Box(-1.25f, 0.26f, -0.44f, 1.2f, 0.4f, 0.44f, Palette.Dark, Surface.Metal, 0.03f);
        k.Extrude([new(0.42f, 0.36f), new(0.42f, 1.0f), new(0.5f, 1.06f), new(0.82f, 1.06f), new(0.98f, 0.72f),
            new(1.24f, 0.66f), new(1.26f, 0.36f)], -0.45f, 0.45f, green, Surface.Paint, 0.05f, 0, 50);
        // The pane follows the slope of the cab outline but lies slightly in front of it. At
        // height 1.0 the cab is at about 0.848 and the pane at 0.86, so the paint does not cover
        // the glass.
        k.Quad(V(0.86f, 1.0f, -0.36f), V(0.86f, 1.0f, 0.36f), V(1.0f, 0.74f, 0.38f),
            V(1.0f, 0.74f, -0.38f), Vector3.Normalize(V(0.9f, 0.45f, 0)), Hex(0x24405E), Surface.Paint);
        k.Box(-1.26f, 0.38f, -0.47f, 0.36f, 0.66f, 0.47f, green * 0.9f, Surface.Paint, 0.03f);
        // Cross-section of the cover: straight sides up to 0.92, then a half ellipse in eight
        // steps. For i = 4 the point is (0, 1.22), the ridge.
        Vector2[] hood = [new(0.46f, 0.62f),
            .. Enumerable.Range(0, 9)
                .Select(static i => new Vector2(MathF.Cos(MathF.PI * i / 8) * 0.46f, 0.92f + MathF.Sin(MathF.PI * i / 8) * 0.3f)),
                new(-0.46f, 0.62f)];
        // The quarter turn maps the extrusion axis to X, so the cover runs from -1.24 to 0.34,
        // within the length of the bed.
        k.RotY(90, () => k.Extrude(hood, -1.24f, 0.34f, canvas, Surface.Cloth, 0.03f, 0, 50));
        // The hoops reuse the outline of the cover, 3 percent wider and 0.012 higher on the arch,
        // so that they stay visible on the cloth and follow changes to it.
        for (int i = 0; i < 4; i++)
            k.At(-1.12f + i * 0.46f, 0, 0,
                () => k.Tube([.. hood.Select(static p => V(0, p.Y + (p.Y > 0.9f ? 0.012f : 0), p.X * 1.03f))],
                    0.022f, canvas * 0.8f, Surface.Cloth, 5));
        foreach (int s in new[] { -1, 1 })
        {
            // Turning by s * 90 makes the cylinder axis point away from the truck on both sides.
            // The hub therefore ends outside the tyre, at 0.12 against 0.09.
            foreach (float x in new[] { -0.92f, -0.42f, 0.82f })
                k.At(x, 0.2f, s * 0.41f, () => k.RotX(s * 90, () =>
                {
                    k.Cyl(0, -0.04f, 0, 0.205f, 0.205f, 0.13f, Hex(0x2A2836), Surface.Plain, 16, 0.035f);
                    k.Cyl(0, 0.07f, 0, 0.11f, 0.09f, 0.05f, Hex(0xFFC02E), Surface.Metal, 12, 0.015f);
                }));
            k.Extrude([new(0.52f, 0.72f), new(0.52f, 0.98f), new(0.8f, 0.98f), new(0.9f, 0.72f)],
                s * 0.452f - 0.008f, s * 0.452f + 0.008f, Hex(0x24405E), Surface.Paint, 0);
            k.RoundedBox(V(1.25f, 0.5f, s * 0.32f), V(0.06f, 0.12f, 0.13f), 0.03f, Palette.NWhite, Surface.Lamp, 2, null, 1.4f);
            k.At(-0.45f, 0.52f, s * 0.475f, () => k.RotY(s > 0 ? 0 : 180,
                () => k.Extrude(Emblems.StarOutline(0.12f, 0.055f), 0, 0.01f, Palette.White, Surface.Paint, 0)));
        }
        k.BoxAt(1.29f, 0.2f, 0, 0.08f, 0.14f, 0.9f, Palette.SteelD, Surface.Metal, 0.03f);
    }

    /// <summary>A fishing boat that is used for smuggling.</summary>
    public static void SmugglersBoat(ModelBuilder k)
    {
        // Half of the outline mirrors the other half, with the bow at 1.42. All layers of the hull
        // and the rail derive from it.
        Vector2[] deck = [new(-1.15f, -0.42f), new(0.45f, -0.5f), new(1.0f, -0.34f),
            new(1.42f, 0), new(1.0f, 0.34f), new(0.45f, 0.5f), new(-1.15f, 0.42f)];
        // After this turn the extrusion runs upwards, and the second coordinate of the outline
        // becomes -Z. The layers overlap in height, such as 0.16 to 0.2, so no gap shows between
        // them.
        k.RotX(-90, () =>
        {
            k.Extrude([.. deck.Select(static p => p * new Vector2(0.94f, 0.86f))], 0, 0.2f, Hex(0xE6283A), Surface.Paint, 0.05f, 0, 50);
            k.Extrude(deck, 0.16f, 0.42f, Hex(0x2F9A8C), Surface.Paint, 0.05f, 0, 50);
            k.Extrude([.. deck.Select(static p => p * new Vector2(0.9f, 0.8f))], 0.41f, 0.45f, Palette.Wood * 1.2f, Surface.Wood, 0.01f);
        });
        // The rail is built without the turn, hence the explicit -p.Y. Appending the first point
        // closes the loop.
        k.Tube([.. deck.Append(deck[0]).Select(static p => V(p.X, 0.43f, -p.Y))], 0.035f, Hex(0xFFF3D6), Surface.Paint, 6);
        // Boat places the captain behind this cabin, and Stacks holds fixed places for cash on its
        // roof and on the crates. Moving any of these means adjusting those numbers too.
        k.Box(-0.85f, 0.42f, -0.3f, -0.1f, 0.98f, 0.3f, Hex(0xFFF3D6), Surface.Siding, 0.03f);
        k.Box(-0.95f, 0.96f, -0.38f, 0.04f, 1.04f, 0.38f, Hex(0xE6283A), Surface.Paint, 0.02f, bottom: true);
        foreach (int s in new[] { -1, 1 })
            k.Box(-0.74f, 0.66f, s * 0.302f - 0.008f, -0.24f, 0.88f, s * 0.302f + 0.008f, Hex(0xFFD98A), Surface.Lamp, 0, 0.6f);
        k.Box(-0.104f, 0.66f, -0.22f, -0.09f, 0.88f, 0.22f, Hex(0xFFD98A), Surface.Lamp, 0, 0.6f);
        k.Cyl(-0.62f, 1.02f, 0, 0.1f, 0.08f, 0.4f, Palette.Dark, Surface.Paint, 12, 0.02f, top: Palette.Ink);
        // The funnel narrows to about 0.091 at this height, so a band of 0.095 stands out from it.
        k.Cyl(-0.62f, 1.2f, 0, 0.095f, 0.093f, 0.08f, Hex(0xFFC02E), Surface.Paint, 12, 0.01f);
        foreach (var (x, z, size) in new[] { (0.3f, 0.16f, 0.3f), (0.34f, -0.2f, 0.26f), (0.7f, 0f, 0.24f) })
        {
            k.BoxAt(x, 0.44f, z, size, size, size, Palette.Wood, Surface.Wood, 0.015f);
            // The band is 0.02 wider than the crate to lie outside its faces. On a crate of 0.3 it
            // spans 0.56 to 0.62, the middle fifth.
            k.BoxAt(x, 0.44f + size * 0.4f, z, size + 0.02f, size * 0.2f, size + 0.02f, Hex(0xE6283A), Surface.Plain, 0);
        }
        k.Ball(V(1.24f, 0.54f, 0), 0.05f, 0.05f, 0.05f, Palette.NGold, Surface.Lamp, 3, 1.3f);
    }

    /// <summary>An old biplane with a banner, or with a gift below it.</summary>
    public static ModelBuilder Plane(float t, bool hasBanner)
    {
        // This overload suggests a pilot with two balls, while the other one seats a whole person
        // or nobody. Here the present appears exactly when there is no banner.
        var k = Biplane(t, hasBanner);
        k.Ball(V(-0.04f, 0.78f, 0), 0.13f, 0.13f, 0.13f, Hex(0x7A4A2A), Surface.Cloth, 3); // the pilot's cap
        k.Ball(V(0.04f, 0.79f, 0), 0.09f, 0.05f, 0.1f, Hex(0x7FE9FF), Surface.Lamp, 2, 0.4f);
        if (!hasBanner) HangPresent(k);
        return k;
    }

    /// <summary>
    /// The box reaches from 0 to 0.24, where the underside of the fuselage begins. The ribbon is
    /// slightly taller and longer, so it shows on the faces.
    /// </summary>
    static void HangPresent(ModelBuilder k)
    {
        k.BoxAt(0.25f, 0, 0, 0.3f, 0.24f, 0.3f, Hex(0x2CB8D8), Surface.Paint, 0.02f, bottom: true);
        k.BoxAt(0.25f, -0.002f, 0, 0.07f, 0.25f, 0.31f, Hex(0xFFD23F), Surface.Paint, 0, bottom: true);
    }

    /// <summary>
    /// The phase t should run from 0 to 1 for a seamless loop: the banner wave then completes a
    /// full period and the propeller half a turn.
    /// </summary>
    static ModelBuilder Biplane(float t, bool hasBanner)
    {
        ModelBuilder k = new() { DetailReduction = 1 };
        Vector3 body = hasBanner ? Hex(0xFFC02E) : Hex(0xE6283A), wing = Hex(0xFFF3D6);
        // Only the rear half is reshaped. At the tail, x = -0.875, the width shrinks to 0.475 and
        // the body is lifted by 0.105; at x = 0 both effects vanish, so the halves meet without a
        // step.
        k.RoundedBox(V(0, 0.45f, 0), V(1.75f, 0.42f, 0.4f), 0.18f, body, Surface.Paint, 3,
            static q => q.X < 0 ? new(q.X, q.Y * (1 + 0.55f * q.X) - 0.12f * q.X, q.Z * (1 + 0.6f * q.X)) : q);
        foreach (float y in new[] { 0.3f, 0.86f })
        {
            k.RoundedBox(V(0.26f, y, 0), V(0.5f, 0.06f, 2.4f), 0.028f, wing, Surface.Paint, 2);
            // The coloured wing ends are sleeves, slightly thicker and deeper than the wing, so
            // they cover it.
            foreach (int s in new[] { -1, 1 }) k.RoundedBox(V(0.26f, y, s * 0.95f), V(0.52f, 0.064f, 0.2f), 0.03f, body, Surface.Paint, 2);
        }
        foreach (int s in new[] { -1, 1 })
        {
            // The struts span exactly the two wing heights, 0.3 and 0.86, and must change with
            // them.
            foreach (float x in new[] { 0.1f, 0.42f })
                k.Tube([V(x, 0.3f, s * 0.75f), V(x, 0.86f, s * 0.75f)], 0.02f, Palette.Wood, Surface.Wood, 5);
            k.Tube([V(0.4f, 0.3f, s * 0.18f), V(0.46f, 0.1f, s * 0.26f)], 0.025f, Palette.Steel, Surface.Metal, 5);
            k.At(0.46f, 0.1f, s * 0.28f,
                () => k.RotX(90,
                    () => k.Cyl(0, -0.04f, 0, 0.1f, 0.1f, 0.08f, Palette.Ink * 1.5f, Surface.Plain, 12, 0.025f, bottom: true)));
        }
        k.RoundedBox(V(-0.8f, 0.56f, 0), V(0.28f, 0.045f, 0.8f), 0.02f, wing, Surface.Paint, 2);
        k.Extrude([new(-0.98f, 0.54f), new(-0.66f, 0.56f), new(-0.82f, 0.92f), new(-0.98f, 0.92f)],
            -0.03f, 0.03f, body, Surface.Paint, 0.015f);
        // Two equal blades look the same after 180 degrees, so t = 1 matches t = 0.
        k.At(0.92f, 0.45f, 0, () => k.RotX(t * 180, () =>
        {
            k.Box(-0.02f, -0.42f, -0.05f, 0.02f, 0.42f, 0.05f, Palette.WoodD, Surface.Wood, 0.01f, bottom: true);
            k.Ball(V(0.03f, 0, 0), 0.08f, 0.08f, 0.08f, Palette.Gold, Surface.Metal, 3);
        }));
        if (!hasBanner) return k;
        k.Tube([V(-0.95f, 0.6f, 0), V(-1.4f, 0.55f, 0)], 0.01f, Palette.White, Surface.Cloth, 4);
        for (int i = 0; i < 10; i++)
        {
            // A corner depends only on its column and height, so neighbouring pieces share their
            // edge and the cloth stays closed while it waves.
            Vector3 P(int at, float y) => V(-1.4f - at * 0.19f, y, 0.05f * MathF.Sin(at * 1.1f + t * MathF.Tau));
            // Each piece is drawn twice with normals to opposite sides, so that both faces are
            // lit.
            foreach (int s in new[] { -1, 1 })
                k.Quad(P(i, 0.3f), P(i + 1, 0.3f), P(i + 1, 0.8f), P(i, 0.8f), V(0, 0.2f, s),
                    i is 0 or 9 ? Hex(0xE6283A) : Palette.White, Surface.Cloth);
        }
        // The text sits at the middle of the banner, which runs from -1.4 to -3.3. Its distance of
        // 0.07 exceeds the wave of 0.05, so the cloth cannot swallow the letters.
        foreach (int s in new[] { -1, 1 })
            k.At(-2.35f, 0.44f, s * 0.07f,
                () => k.RotY(s > 0 ? 0 : 180, () => k.Text("VOTE GULL", 0.22f, 0.022f, Hex(0x24408C), Surface.Plain, 0, true, 0.01f)));
        return k;
    }
}
