/*
 * Builds a house from the ground up: base, storeys, roof, emblem and signs, all added to one
 * Building. Make turns the level into LevelFeatures and then carries three running values through
 * the steps: w is the current width, y the height reached so far, and deck the height on which the
 * emblem stands. Hip and Barrel add a roof and return that height, while Garden fills the lot
 * around a house. Towers and garden houses are drawn under a pushed transform, so each Push needs
 * its Pop at the right step.
 */
using System.Numerics;

namespace Models;

/// <summary>Generates buildings from a <see cref="Recipe"/> and a level.</summary>
public static class BuildingGenerator
{
    public static Building Make(Recipe r, int level)
    {
        var b = new Building();
        var s = new LevelFeatures(level, r);
        // Gold replaces only trim; cream keeps the recipe's colour, so that window frames don't
        // turn gold.
        Vector3 wall = Hex(r.Wall), foot = Hex(r.Foot), accent = Hex(r.Accent), neon = Hex(r.Neon),
            trim = s.Gold ? Palette.Gold : Hex(r.Trim), cream = Hex(r.Trim);
        if (level == 1)
        {
            // Moves each channel 30% of the way to a grey: 0.2 becomes 0.2 + 0.3 * (0.72 - 0.2) =
            // 0.356 for red. The foot and neon colours stay as they are.
            wall = Vector3.Lerp(wall, new(0.72f, 0.68f, 0.66f), 0.3f);
            accent = Vector3.Lerp(accent, new(0.6f, 0.55f, 0.55f), 0.3f);
        } // faded colours
        bool tower = r.Cells >= 5 && r.Roof == Roof.Flat,
            garden = r.Cells >= 6 && r.Roof == Roof.Tiles; // on large lots, a tower on a wide base, or a house in a garden
        // The house is a little narrower than its lot: 2 cells give 1.5, 3 give 2.25 and 5 give
        // 4.25. In a garden the width is fixed. g is the height of the ground floor, h that of
        // each upper storey.
        float w = garden ? 4.1f : r.Cells - (r.Cells <= 2 ? 0.5f : 0.75f),
            g = r.Cells <= 2 ? 1.05f : 1.22f, h = r.Cells <= 2 ? 0.9f : 1.02f;
        // Windows per side, about one for each 1.02 units: 2.25 gives 2 and 4.25 gives 4. The
        // minimum keeps one on a very narrow wall.
        int n = Math.Max(1, (int)MathF.Round(w / 1.02f));

        if (garden)
        {
            // The garden uses the coordinates of the lot, so it comes before the Push that moves
            // the house back. The matching Pop is the last step of Make.
            Garden(b, r.Cells, s.Gold ? Palette.Gold : cream, level);
            b.Push(Matrix4x4.CreateTranslation(-0.7f, 0.04f, -0.7f));
        }

        // ground floor: shop front and door
        b.Plinth(w, w, 0.12f, Palette.StoneD);
        b.Storey(w, w, 0, g, foot, s.Bands ? Surface.Plaster : r.WallSurface, s.Bands ? trim : null, 0.1f, 0.07f);
        float door = r.Cells <= 2 ? 0.36f : 0.5f;
        for (int side = 0; side < 4; side++)
            b.Side(side, w / 2, () =>
            {
                // Left and right ends of the usable wall, measured from its middle and kept 0.16
                // away from the corners.
                float l = -w / 2 + 0.16f, e = w / 2 - 0.16f;
                if (side == 0)
                {
                    // The door stands at the right end and the shop front takes the rest. For a
                    // width of 2.25, e is 0.965 and dx is 0.635; the shop then runs from -0.965 to
                    // 0.205 with (int)(1.6 / 0.75) = 2 panes.
                    float dx = e - door / 2 - 0.08f;
                    b.Door(dx, door, r.Cells <= 2 ? 0.72f : 0.86f, accent * 0.85f, cream, true, false, s.Lit ? 0.6f : 0.25f);
                    // Tested before Lit, so a barrel-roofed building has a roller door at every
                    // level.
                    if (r.Roof == Roof.Barrel) b.Roller(l + 0.1f, dx - door / 2 - 0.35f, 0.92f, accent, Palette.Dark);
                    else if (s.Lit)
                        b.Shop(l, dx - door / 2 - 0.18f, 0.28f, g - 0.62f, Math.Max(1, (int)((dx - l) / 0.75f)),
                            Palette.Dark, accent * 0.6f);
                    else b.Window((l + dx - door) / 2, 0.42f, MathF.Min(0.7f, (dx - l) * 0.5f), 0.42f, cream);
                }
                else if (side == 1 && s.Lit)
                    b.Shop(l, e, 0.28f, g - 0.62f, Math.Max(1, (int)(w / 0.75f)), Palette.Dark, accent * 0.6f);
                else b.Row(n, w - 0.2f, 0.42f, 0.4f, 0.42f, cream);
                // Only the two sides towards the camera get an awning. The "| 1" makes the number
                // of stripes odd: a width of 2.25 gives 8, which becomes 9.
                if (s.Awnings && side < 2 && r.Roof != Roof.Barrel)
                    b.Awning(
                        l - 0.06f, e + 0.06f, g - 0.12f, level >= 5 ? 0.25f : 0.18f, r.Cells <= 2 ? 0.26f : 0.4f, accent,
                        level >= 3 ? Palette.White : accent * 0.85f, Math.Max(5, (int)(w / 0.28f) | 1), level < 5);
            });

        // upper storeys
        float y = g, u = w - 0.08f, wide = w;
        // The terrace is drawn while w is still the width of the base. Afterwards w, u and n
        // describe the narrower tower, and wide keeps the base for later.
        if (tower)
        { // a terrace on the wide base, and the tower behind it
            b.Parapet(w, w, g, 0.2f, foot, s.Gold ? Palette.Gold : accent, Hex(0xA88C86));
            float t = w / 2 - 0.45f;
            if (level >= 3) b.Plants(-t * 0.55f, g + 0.03f, t + 0.1f, 1.1f);
            if (level >= 5)
            {
                Furniture.Umbrella(b, -t * 0.1f, t - 0.3f, accent, Palette.White, g);
                b.Side(1, 0, () => b.Plants(t * 0.3f, g + 0.03f, t + 0.1f, 1.1f));
            }
            if (level >= 7) Furniture.Umbrella(b, t - 0.3f, -t * 0.35f, accent, Palette.White, g);
            b.Skylight(-t * 0.85f, g + 0.03f, t - 0.1f, 0.6f, 0.5f);
            b.Skylight(t - 0.1f, g + 0.03f, -t * 0.8f, 0.5f, 0.8f);
            if (level < 5)
            {
                b.AcUnit(-t * 0.1f, g + 0.03f, t - 0.1f, 0.8f);
                b.Hatch(t - 0.15f, g + 0.03f, 0.1f, 0.6f, 0.6f);
            }
            // Must come before w shrinks, because the shift is a share of the base. A base of 4.25
            // moves the tower back by 0.64 and makes it 2.89 wide, so its rear edge at -2.08 stays
            // within the base's -2.125.
            b.Push(Matrix4x4.CreateTranslation(-w * 0.15f, 0, -w * 0.15f));
            u = w = w * 0.68f;
            n = Math.Max(1, (int)MathF.Round(w / 1.02f));
            // The loop below adds nothing for a single storey, so this block lifts the roof off
            // the terrace.
            if (s.Storeys == 1)
            {
                b.BoxAt(0, g, 0, w, 0.7f, w, wall, r.WallSurface, 0.04f);
                y += 0.7f;
            }
        }
        // Starts at 1 because the ground floor exists already. With g = 1.22, h = 1.02 and 3
        // storeys, y goes 1.22, 2.24 and ends at 3.26, the height for the roof. The callbacks read
        // f and y, which the loop changes, so they rely on being run within the same pass.
        for (int f = 1; f < s.Storeys; f++, y += h)
        {
            b.Storey(u, u, y, h, wall, r.WallSurface, s.Bands && f + 1 < s.Storeys ? cream : null, 0.09f, 0.045f, 0.02f);
            for (int side = 0; side < 4; side++)
                b.Side(side, u / 2, () => b.Row(
                        n,
                        u - 0.1f,
                        y + 0.3f,
                        r.Cells <= 2 ? 0.32f : 0.4f,
                        0.5f,
                        cream,
                        (x, i) =>
                        {
                            // Balconies go on even floors at every second window, shifted by one
                            // from side to side: windows 1 and 3 on side 0, but 0 and 2 on side 1.
                            // Flowers are left to windows without a balcony: all of these on floor
                            // 2, and on floor 1 all in large buildings, otherwise just the first
                            // of at least three.
                            if (s.Balconies && f % 2 == 0 && (i + side) % 2 == 1)
                                b.Balcony(x, y + 0.2f, 0.62f, 0.26f, cream, s.Gold ? Palette.Gold * 0.9f : Palette.Dark * 1.4f);
                            else if (s.Flowers && (f == 2 || f == 1 && (r.Cells >= 5 || i == 0 && n > 2)))
                            {
                                b.BoxAt(x, y + 0.17f, 0.12f, 0.48f, 0.09f, 0.13f, Palette.Wood, Surface.Wood, 0.015f);
                                for (int k = 0; k < 4; k++)
                                    b.Ball(
                                        new(x - 0.17f + k * 0.11f, y + 0.28f, 0.13f),
                                        0.07f, 0.065f, 0.065f, k % 2 == 0 ? Palette.Green : Hex(r.Neon),
                                        Surface.Leaf, 2);
                            }
                        },
                        shutter: level is >= 3 and < 7 ? accent * 0.9f : null));
        }
        // Corner piers span the upper storeys from g to y. Without an upper storey, a building
        // that isn't a tower would give them a height of 0.
        if (s.Piers && s.Storeys > 1)
            foreach (int i in new[] { -1, 1 })
                foreach (int k in new[] { -1, 1 })
                    b.BoxAt(i * (u / 2 - 0.07f), g, k * (u / 2 - 0.07f), 0.22f, y - g, 0.22f, cream, Surface.Plaster, 0.03f);
        if (s.Piers)
        {
            // The moulding ends at y + 0.04 and the roof starts at y + 0.03, so the two overlap
            // and leave no gap.
            b.BoxAt(0, y - 0.09f, 0, w + 0.14f, 0.13f, w + 0.14f, trim, s.Gold ? Surface.Metal : Surface.Plain, 0.035f, bottom: true);
            y += 0.03f;
        }

        // roof
        float deck = y;
        if (r.Roof == Roof.Tiles) deck = Hip(b, y, w, accent);
        else if (r.Roof == Roof.Barrel) deck = Barrel(b, y, w, accent);
        else
        {
            b.Parapet(w, w, y, 0.2f, s.Piers ? wall : foot, level == 1 ? wall * 0.85f : s.Gold ? Palette.Gold : accent);
            deck = y + 0.03f;
            float q = w / 2 - 0.55f;
            // The attic has priority over the penthouse, and either replaces the machinery below.
            if (s.Attic && (r.Cells is 3 or 4))
            {
                // Moving the attic back along both axes frees the front corner for the emblem. A
                // width of 2.25 gives p = 1.125 and z = -0.405, so the rear edge at -0.97 stays on
                // the roof.
                float p = w * 0.5f, z = -w * 0.18f;
                b.At(z, deck, z, () =>
                {
                    b.BoxAt(0, 0, 0, p, 0.62f, p, wall, r.WallSurface, 0.04f);
                    // Just the two sides that the camera sees get windows.
                    for (int side = 0; side < 2; side++)
                        b.Side(side, p / 2,
                            () => b.Row(Math.Max(1, (int)(p / 0.7f)), p - 0.1f, 0.16f, 0.34f, 0.3f, cream, null, false, false));
                    b.BoxAt(0, 0.6f, 0, p + 0.16f, 0.08f, p + 0.16f, accent, Surface.Plain, 0.03f, bottom: true);
                    b.Vent(0, 0.66f, 0, 0.25f);
                });
            }
            else if (s.Penthouse && r.Cells > 2)
            {
                float p = w * 0.46f, z = -w * 0.2f;
                b.At(z, deck, z, () =>
                {
                    b.BoxAt(0, 0, 0, p, 0.95f, p, wall, Surface.Plaster, 0.04f);
                    for (int side = 0; side < 2; side++)
                        b.Side(side, p / 2, () => b.Row(Math.Max(1, (int)(p / 0.8f)), p - 0.1f, 0.24f, 0.42f, 0.5f, cream));
                    b.BoxAt(0, 0.93f, 0, p + 0.2f, 0.1f, p + 0.2f, Palette.Gold, Surface.Metal, 0.03f, bottom: true);
                    b.Cyl(0, 1f, 0, 0.05f, 0.015f, 0.8f, Palette.Gold, Surface.Metal, 8);
                });
            }
            else if (r.Cells > 2)
            {
                b.AcUnit(-q, deck, -q, 0.85f);
                if (tower)
                {
                    b.Tank(q - 0.1f, deck, -q + 0.1f, 0.9f);
                    b.Duct(-q, 0.2f, 0.3f, q, deck);
                }
                // Clutter adds in steps: a value of 0.5 gives the vent, the skylight and the dish,
                // but no second air conditioner. Nothing is put at (q, q), the corner of the
                // emblem.
                if (s.Clutter > 0.25f) b.Vent(q, deck, -q, 0.4f);
                if (s.Clutter > 0.45f)
                {
                    b.Skylight(-q, deck, q * 0.35f, 0.6f, 0.8f);
                    b.Dish(q, deck, -q * 0.2f);
                }
                if (s.Clutter > 0.65f) b.AcUnit(-q + 0.8f, deck, -q, 0.85f);
            }
            else b.Vent(-q, deck, -q, 0.3f);
        }

        if (tower)
        {
            // Leaves the tower's transform and returns to the base, so that the emblem and the
            // signs below go on the terrace and the wide front. y still holds the top of the
            // tower.
            b.Pop();
            w = wide;
            deck = g + 0.03f;
        }

        // emblem at the corner that faces the camera
        var icon = Emblems.All.First(i => i.name == r.Emblem);
        // The name lookup above throws if no emblem matches. On a flat roof the larger the emblem,
        // the further it moves in from the edge: with s.Emblem at 1 and a width of 2.25, e0 is
        // 0.85 and at is 0.2. Other roofs carry it in the middle.
        float e0 =
                s.Emblem
                * (r.Cells <= 2 ? 0.62f : r.Cells == 3 ? 0.85f : r.Cells >= 5 ? 1.25f : 1.05f),
            at = r.Roof == Roof.Flat ? w / 2 - e0 * 0.95f - 0.12f : 0;
        b.At(at, deck, at, () =>
        {
            float mast = r.Roof == Roof.Flat ? 0.18f : 0.1f;
            b.Cyl(0, 0, 0, 0.3f * e0, 0.24f * e0, mast + 0.1f, s.Gold ? Palette.Gold : Palette.Dark, Surface.Metal, 12, 0.02f);
            // The turn of 45 degrees points the emblem out over the corner between sides 0 and 1.
            b.At(0, mast + e0 * 0.98f, 0, () => b.RotY(45, () => b.Scale(new(e0), () =>
                    {
                        b.RotY(icon.turn * 0.35f, () => icon.make(b));
                    })));
            if (s.NeonRim)
                b.RotY(45, () =>
                {
                    var ring = new List<Vector3>();
                    // Twenty steps need 21 points; the last repeats the first and closes the ring.
                    for (int i = 0; i <= 20; i++)
                    {
                        float a = i * MathF.Tau / 20;
                        ring.Add(new(MathF.Cos(a) * e0 * 1.22f, mast + e0 * 0.98f + MathF.Sin(a) * e0 * 1.22f, -e0 * 0.35f));
                    }
                    b.Tube(ring, 0.032f, neon, Surface.Neon, 6, 0.9f);
                    // The light gets its position and direction already transformed by b.Place,
                    // unlike the shapes, which take local coordinates. TransformNormal leaves the
                    // translation out of the direction.
                    b.Light(Vector3.Transform(new(0, 0, 0.4f), b.Place),
                        Vector3.TransformNormal(Vector3.UnitZ, b.Place), neon * 0.4f, 1.8f);
                });
        });

        // signs
        float sh = r.Cells <= 2 ? 0.34f : 0.5f, sy = s.Storeys > 1 && r.Cells > 2 && !tower ? g + 0.02f : g - 0.06f,
            fit = MathF.Min(1, (w - 0.3f) / Building.BoardWidth(r.Sign, sh));
        // Shrinks a sign that is too wide but never enlarges one: on a width of 2.25, a board 2.6
        // wide gives 1.95 / 2.6 = 0.75, and the height drops from 0.5 to 0.375.
        sh *= fit;
        void Board(int side) => b.Side(side, w / 2 + (s.Storeys > 1 ? 0.03f : 0), () =>
            {
                if (s.Lit) b.SignBoard(r.Sign, 0, sy, sh, Palette.Ink, neon, neon, glow: 0.5f);
                else b.SignBoard(r.Sign, 0, sy, sh * 0.85f, Palette.Wood, cream, Palette.WoodD, neon: false, glow: 0);
            });
        Board(0);
        if (s.SecondSign) Board(1);
        // For a tower the line follows the edge of the terrace, since y is the top of the tower.
        float rim = tower ? g + 0.12f : y + 0.07f;
        if (s.NeonRim)
            for (int side = 0; side < 2; side++)
                b.Side(side, w / 2, () =>
                {
                    b.NeonLine(neon, 0.024f, 0.8f, new(-w / 2 - 0.09f, rim, 0.09f), new(w / 2 + 0.09f, rim, 0.09f));
                    // Upright lines would miss a tower's walls, which stand further in than the
                    // base.
                    if (level >= 10 && !tower)
                        foreach (int k in new[] { -1, 1 })
                            b.NeonLine(neon, 0.02f, 0.6f, new(k * (w / 2 - 0.08f), g + 0.1f, 0.07f),
                                new(k * (w / 2 - 0.08f), y - 0.1f, 0.07f));
                    b.Light(Vector3.Transform(new(0, 1, 0.5f), b.Place),
                        Vector3.TransformNormal(Vector3.UnitZ, b.Place), neon * 0.38f, 1.2f + w * 0.35f);
                });
        if (s.Carpet && r.Cells > 2)
            b.Side(0, w / 2, () =>
            {
                // Repeats the door's position from the ground floor; change both together or the
                // carpet no longer meets the door.
                float dx = w / 2 - 0.16f - door / 2 - 0.08f;
                b.Box(dx - 0.24f, 0.005f, 0.3f, dx + 0.24f, 0.02f, 0.6f, Palette.Red, Surface.Cloth, 0);
                foreach (int k in new[] { -1, 1 })
                {
                    b.Cyl(dx + k * 0.34f, 0, 0.52f, 0.016f, 0.016f, 0.33f, Palette.Gold, Surface.Metal, 6);
                    b.Ball(new(dx + k * 0.34f, 0.36f, 0.52f), 0.035f, 0.035f, 0.035f, Palette.Gold, Surface.Metal, 2);
                }
            });
        if (garden) b.Pop();
        return b;
    }

    /// <summary>Adds a lawn, hedges, plants and a fountain around a house at the back of its lot.</summary>
    static void Garden(Building b, int cells, Vector3 trim, int level)
    {
        // Half of the lot less a small margin: 2.88 for 6 cells.
        float q = cells / 2f - 0.12f;
        b.Box(-q, -0.02f, -q, q, 0.05f, q, Hex(0x76BF50), Surface.Grass, 0.02f);
        // The path starts at 1.2, slightly under the front wall, which Make's shift puts at 4.1 /
        // 2 - 0.7 = 1.35.
        b.Box(0.7f, 0.02f, 1.2f, 1.35f, 0.06f, q, Hex(0xE6D7C6), Surface.Slab, 0.01f);
        // Position, angle and length of each hedge. On 6 cells the first ends at -2.78 + 3.4 =
        // 0.62 and the second starts at 1.5, which leaves the path from 0.7 to 1.35 open.
        foreach (var (x, z, r, l) in new[] { (-q + 0.1f, q - 0.15f, 0f, 3.4f), (1.5f, q - 0.15f, 0f, 1.2f),
            (q - 0.15f, q - 0.1f, 90f, 5.4f) })
            b.At(x, 0.04f, z, () => b.RotY(r, () => Plants.Hedge(b, l)));
        if (level >= 4)
            b.At(2.1f, 0.05f, 1.75f, () =>
            { // fountain
                b.Cyl(0, 0, 0, 0.52f, 0.5f, 0.16f, trim, Surface.Plain, 18, 0.03f, top: Hex(0x38D3E8));
                b.Cyl(0, 0.1f, 0, 0.42f, 0.42f, 0.075f, Hex(0x38D3E8), Surface.Water, 18, 0, 0.7f);
                b.Cyl(0, 0.1f, 0, 0.07f, 0.05f, 0.38f, trim, Surface.Plain, 10);
                b.Lathe([new(0.04f, 0.42f), new(0.2f, 0.48f), new(0.24f, 0.55f), new(0.2f, 0.54f), new(0.001f, 0.5f)],
                    trim, Surface.Plain, 14);
                b.Ball(new(0, 0.6f, 0), 0.08f, 0.1f, 0.08f, Hex(0xBDF3FF), Surface.Lamp, 3, 0.5f);
                b.Light(Vector3.Transform(new(0, 0.2f, 0), b.Place), Vector3.UnitY, Palette.NCyan * 0.6f, 1.5f);
            });
        foreach (var (x, z) in new[] { (-2.3f, 2.1f), (-1.6f, 2.2f), (2.3f, 0.4f), (2.25f, -0.5f) })
            Plants.Bush(b, x, z, 0.24f, 0.04f);
        Plants.Tree(b, 2.2f, -1.9f, 0.8f);
    }

    /// <summary>Adds a hipped tile roof and returns the height of its flat top.</summary>
    static float Hip(Building b, float y, float w, Vector3 c)
    {
        // Half widths of the eaves and of the flat top, and the rise between them. A width of 4.1
        // gives 2.25, 0.82 and 0.82.
        float a = w / 2 + 0.2f, t = w * 0.2f, h = w * 0.2f;
        b.BoxAt(0, y - 0.06f, 0, a * 2, 0.1f, a * 2, Palette.Cream, Surface.Plain, 0.03f, bottom: true);
        for (int s = 0; s < 4; s++)
            b.Side(s, 0, () =>
            {
                Vector3 A = new(-a, y + 0.04f, a), B = new(a, y + 0.04f, a), C = new(t, y + h, t), D = new(-t, y + h, t);
                // Perpendicular to the slope, which goes inwards by a - t while it rises by h.
                var n = Vector3.Normalize(new Vector3(0, a - t, h));
                float l = (C - B).Length();
                // Two triangles sharing the diagonal from A to C make up one sloping side. Texture
                // coordinates are in units, so the tiles keep their size on any width.
                b.Tri(A, B, C, n, n, n, c, Surface.Tiles, new(-a, 0), new(a, 0), new(t, l), 0, 0, false);
                b.Tri(A, C, D, n, n, n, c, Surface.Tiles, new(-a, 0), new(t, l), new(-t, l), 0, 0, false);
                // Each side covers just its right-hand edge; the four turns together cover all
                // four.
                b.Tube([B, C], 0.05f, c * 1.08f, Surface.Plain, 6);
            });
        b.BoxAt(0, y + h - 0.03f, 0, t * 2 + 0.1f, 0.08f, t * 2 + 0.1f, Palette.Cream, Surface.Plain, 0.02f);
        // Slightly below the top of the cap at y + h + 0.05, so that the emblem's stand has no gap
        // under it.
        return y + h + 0.04f;
    }

    /// <summary>Adds a half-round roof of corrugated metal with ribs, and returns its height.</summary>
    static float Barrel(Building b, float y, float w, Vector3 c)
    {
        float h = w * 0.26f;
        var arc = new List<Vector2>();
        for (int i = 0; i <= 12; i++)
        {
            // Half an ellipse in 12 steps, from the right edge over the crest to the left one. It
            // starts 0.05 below y to overlap the wall.
            float t = MathF.PI * i / 12;
            arc.Add(new(MathF.Cos(t) * (w / 2 + 0.07f), y - 0.05f + MathF.Sin(t) * h));
        }
        b.Extrude(arc, -w / 2 - 0.05f, w / 2 + 0.05f, Palette.SteelD * 1.1f,
            Surface.Corrugated, 0.03f, edge: c, edgeSurface: Surface.Corrugated);
        for (int i = 0; i < 3; i++)
        {
            // Places the ribs at the front end, the middle and the back end: -w / 2 - 0.06, 0 and
            // w / 2 + 0.06.
            float z = -w / 2 - 0.06f + i * (w + 0.12f) / 2;
            b.Tube(arc.Select(p => new Vector3(p.X * 1.01f, p.Y * 1.01f, z)).ToList(), 0.045f, c * 0.7f, Surface.Plain, 6);
        }
        // The crest is at y + h - 0.05; 0.03 less sinks the emblem's stand into the curve.
        return y + h - 0.08f;
    }
}
