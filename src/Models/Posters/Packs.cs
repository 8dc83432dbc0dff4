/*
 * Models prizes, diamond packs and the glove from simple shapes, each in a box from -1 to 1. All
 * passes each modelling method to Cards.Prize, which shows a fixed area from -1.08 to 1.08 instead
 * of measuring the model, so parts that reach further are cut off. The methods add their shapes to
 * the Building they receive; At, the Rot methods and Scale apply to what their callback adds, and
 * the innermost one acts first. Heap, Suitcase, Boat and Panel are shared by several pictures or
 * repeated parts.
 */
using System.Numerics;

namespace Models;

/// <summary>The packs in which diamonds are sold, prizes and trophies, and the glove that points at buttons in the tutorial.</summary>
static class Packs
{
    static readonly Vector3 Steel = Hex(0xC9D2E6), Hot = Hex(0xE6283A), Pink = Hex(0xFF5AA8), Gold = Hex(0xFFC21A), Cream = Hex(0xFFF3D6),
        Wood = Hex(0xB8703A), Dark = Hex(0x2B2440);

    /// <summary>
    /// Each read creates new posters, but no model yet: Cards.Prize wraps the method, and with a
    /// fixed area it runs only when the object is needed. The lambdas fill in the second argument
    /// of Suitcase and Boat.
    /// </summary>
    public static IEnumerable<Poster> All =>
    [
        Cards.Prize("pack-1", Thimble), Cards.Prize("pack-2", Sock), Cards.Prize("pack-3", Hat),
        Cards.Prize("pack-4", Boatload), Cards.Prize("pack-5", Truckload), Cards.Prize("pack-6", Vault),
        Cards.Prize("pack-limited", k => Suitcase(k, Gems)), Cards.Prize("suitcase-cash", k => Suitcase(k, Notes)),
        Cards.Prize("chest", Chest), Cards.Prize("glove", Glove), Cards.Prize("air-gift", AirGift),
        Cards.Prize("trnm-boardwalk", Belt), Cards.Prize("trnm-neon", Disco),
        Cards.Prize("trnm-wharf", Anchovy), Cards.Prize("trnm-sauce", SauceCup),
        Cards.Prize("boat-product", k => Boat(k, false)), Cards.Prize("boat-cash", k => Boat(k, true)),
    ];

    /// <summary>
    /// Adds a heap of diamonds that stands on y = 0. Each diamond is turned
    /// differently, so that it can be distinguished from its neighbours.
    /// </summary>
    /// <param name="rows">Number of diamonds in each row, from bottom to top.</param>
    static void Heap(Building k, float size, params ReadOnlySpan<int> rows)
    {
        // Counts on across all rows, so that the pattern of turns and sizes does not start again
        // in each row.
        int n = 0;
        for (int row = 0; row < rows.Length; row++)
            for (int i = 0; i < rows[row]; i++, n++)
            {
                // Centres the row on x = 0: four diamonds get -1.5, -0.5, 0.5 and 1.5. The outer
                // ones lean outwards, and n % 3 adds -11, 0 or 11 degrees. It is computed here
                // because a lambda cannot use the span rows.
                float along = i - (rows[row] - 1) / 2f, turn = along * -9 + (n % 3 - 1) * 11;
                // A lambda holds the variable n and not its value, so each diamond gets its own
                // copy.
                int its = n;
                // Every second diamond stands half a size further forward, and each higher row
                // 0.34 sizes further back, so the heap leans away from the camera. The sizes vary
                // from 0.95 to 1.1 times the given one.
                k.At(along * size * 1.62f, (0.8f + row * 1.02f) * size, (n % 2 * 0.5f - row * 0.34f) * size, () =>
                    k.RotZ(turn, () => k.RotX(16 + its % 3 * 7, () =>
                    k.RotY(its * 31, () => k.Scale(new(size * (0.95f + its % 4 * 0.05f)), () => Emblems.Gem(k))))));
            }
    }

    static void Thimble(Building k)
    {
        // The heap starts at 0.02, below the rim at 0.26, so that the diamonds seem to fill the
        // thimble.
        k.At(0, 0.02f, 0.06f, () => Heap(k, 0.33f, 2, 1));
        // The profile is a list of radius and height. It runs from the middle of the bottom up the
        // outside, over the rim and a little way down the inside.
        k.Lathe([new(0.001f, -0.9f), new(0.4f, -0.9f), new(0.5f, -0.8f), new(0.62f, 0.1f), new(0.7f, 0.14f), new(0.7f, 0.24f),
            new(0.6f, 0.26f), new(0.54f, 0.1f)], Steel, Surface.Metal, 30);
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 9; i++)
            {
                // Odd rows are shifted by half a step, like bricks. The radius grows by 0.025 per
                // row because the wall widens upwards; without this, the upper dimples would sink
                // into it. Angles from about -78 to 88 degrees cover just the front.
                float angle = (i - 4 + row % 2 * 0.5f) * 0.34f, radius = 0.515f + row * 0.025f, y = -0.66f + row * 0.17f;
                k.Ball(V(MathF.Sin(angle) * radius, y, MathF.Cos(angle) * radius), 0.04f, 0.04f, 0.02f, Hex(0x8793B4), Surface.Paint, 2);
            }
    }

    /// <summary>
    /// The toe reaches x = 0.8 + 0.3 = 1.1, outside the visible area. The shift by -0.14 brings it
    /// back to 0.96.
    /// </summary>
    static void Sock(Building k) => k.At(-0.14f, 0, 0, () =>
    {
        k.At(0, 0.36f, 0.04f, () => Heap(k, 0.24f, 2, 1));
        Vector3[] line = [V(0, 0.5f, 0), V(0, 0.2f, 0), V(0, -0.1f, 0), V(0.02f, -0.4f, 0), V(0.2f, -0.62f, 0.04f), V(0.48f, -0.68f, 0.08f),
            V(0.78f, -0.68f, 0.1f)];
        var bent = k.Bend(line);
        int stripes = 9;
        for (int i = 0; i < stripes; i++)
        {
            // The extra point lets a stripe end where the next one begins. With 37 points, for
            // example, the first stripe takes points 0 to 4 and the second 4 to 8.
            var part = bent.Skip(i * (bent.Count - 1) / stripes).Take((bent.Count - 1) / stripes + 1).ToList();
            k.Tube(part, 0.36f, i % 2 == 0 ? Cream : Pink, Surface.Cloth, 18);
        }
        k.Ball(V(0.8f, -0.68f, 0.1f), 0.3f, 0.35f, 0.35f, Pink, Surface.Cloth, 4);
        k.Ball(V(0.02f, -0.62f, 0), 0.35f, 0.33f, 0.35f, Pink, Surface.Cloth, 4);
        k.Lathe([new(0.36f, 0.42f), new(0.43f, 0.46f), new(0.44f, 0.6f), new(0.38f, 0.64f), new(0.3f, 0.5f)], Pink, Surface.Cloth, 26);
    });

    static void Hat(Building k)
    {
        k.At(0, -0.02f, 0.1f, () => Heap(k, 0.27f, 3, 2, 1));
        // The hat stands upside down: the closed crown is at the bottom, and the wide brim at the
        // top surrounds the diamonds.
        k.Lathe([new(0.001f, -0.9f), new(0.52f, -0.9f), new(0.58f, -0.84f), new(0.56f, 0.02f), new(0.66f, 0.12f), new(0.96f, 0.16f),
            new(0.98f, 0.22f), new(0.7f, 0.2f), new(0.5f, 0.04f)], Dark, Surface.Cloth, 34);
        // The band starts at radius 0.57, just outside the crown, which is about 0.567 wide at
        // this height. A smaller radius would hide it.
        k.Lathe([new(0.57f, -0.3f), new(0.6f, -0.28f), new(0.6f, -0.06f), new(0.57f, -0.04f)], Hot, Surface.Cloth, 34);
    }

    static void Boatload(Building k)
    {
        k.At(0, -0.24f, 0.1f, () => Heap(k, 0.26f, 4, 3, 2, 1));
        // The outline is drawn in x and y and extruded along z, so the camera sees the boat from
        // its side.
        k.Extrude([new(-0.86f, -0.62f), new(0.78f, -0.62f), new(1.02f, 0.02f), new(0.7f, -0.08f), new(-0.7f, -0.08f), new(-1, 0)], -0.42f,
            0.42f, Hex(0xE0493C), Surface.Wood, 0.12f);
        k.Extrude([new(-1.02f, -0.02f), new(-0.7f, -0.1f), new(0.7f, -0.1f), new(1.04f, 0), new(1.04f, 0.08f), new(0.7f, -0.01f),
            new(-0.7f, -0.01f), new(-1.02f, 0.06f)], -0.46f, 0.46f, Cream, Surface.Paint, 0.03f);
        // Ends at z = 0.435, slightly in front of the hull at 0.42, so that the blue stripe is
        // visible on it.
        k.Extrude([new(-0.84f, -0.64f), new(0.76f, -0.64f), new(0.84f, -0.46f), new(-0.88f, -0.46f)], -0.43f, 0.435f, Hex(0x2E4F9A),
            Surface.Paint, 0.05f);
        // A cylinder stands along y. RotX(90) turns its axis to z, so that the porthole faces the
        // camera.
        foreach (int s in new[] { -1, 1 }) k.At(s * 0.34f, -0.28f, 0.42f, () =>
            k.RotX(90, () => k.Cyl(0, 0, 0, 0.1f, 0.1f, 0.05f, Gold, Surface.Paint, 18, 0.02f)));
        for (int i = 0; i < 5; i++) k.Ball(V(-0.9f + i * 0.45f, -0.7f, 0.36f), 0.3f, 0.09f, 0.2f,
            i % 2 == 0 ? Hex(0x38D3E8) : Hex(0x7BE8F4), Surface.Paint, 3);
    }

    /// <summary>
    /// The truck is built along x with its cab at +x. The negative turn brings the cab towards the
    /// camera.
    /// </summary>
    static void Truckload(Building k) => k.RotY(-18, () =>
    {
        k.At(-0.34f, -0.06f, 0.12f, () => Heap(k, 0.235f, 4, 3, 2, 1));
        k.Box(-0.98f, -0.5f, -0.44f, 0.98f, -0.34f, 0.44f, Dark, Surface.Paint, 0.04f, bottom: true);
        k.Extrude([new(-1, 0.14f), new(-0.9f, -0.36f), new(0.28f, -0.36f), new(0.34f, 0.14f)], -0.5f, 0.5f, Gold, Surface.Paint, 0.05f);
        // The ribs begin at z = 0.5, where the side of the load bed ends, and stand out by 0.05.
        for (int i = 0; i < 4; i++) k.Box(-0.8f + i * 0.3f, -0.3f, 0.5f, -0.72f + i * 0.3f, 0.1f, 0.55f, Hex(0xE0901A), Surface.Paint,
            0.02f);
        k.Extrude([new(0.4f, -0.36f), new(1, -0.36f), new(1, 0.02f), new(0.84f, 0.42f), new(0.4f, 0.42f)], -0.45f, 0.45f, Hex(0x23A6A0),
            Surface.Paint, 0.07f);
        k.Extrude([new(0.5f, 0.04f), new(0.88f, 0.04f), new(0.77f, 0.34f), new(0.5f, 0.34f)], -0.46f, 0.47f, Hex(0xBFEFFF), Surface.Glass,
            0.02f);
        k.Box(0.98f, -0.36f, -0.4f, 1.05f, -0.22f, 0.42f, Steel, Surface.Metal, 0.03f, bottom: true);
        foreach (float x in new[] { -0.62f, -0.06f, 0.7f })
            k.At(x, -0.56f, 0.4f, () => k.RotX(90, () =>
            {
                // Before RotX(90), y is the depth. The wheel reaches 0.16 and the hub 0.1 + 0.08 =
                // 0.18, so the hub stands out of the wheel by 0.02.
                k.Cyl(0, 0, 0, 0.23f, 0.23f, 0.16f, Hex(0x1C1830), Surface.Cloth, 26, 0.05f);
                k.Cyl(0, 0.1f, 0, 0.11f, 0.11f, 0.08f, Steel, Surface.Metal, 18, 0.02f);
            }));
    });

    static void Vault(Building k)
    {
        k.At(0.14f, 0.06f, 0, () => k.Scale(new(0.9f), () => k.RotY(-14, () =>
        {
            k.RoundedBox(V(0, 0.08f, -0.2f), V(1.6f, 1.7f, 1), 0.14f, Hex(0x6A7CA8), Surface.Metal, 3);
            // RotX(90) turns y into depth and z into negative height: (0, 0.26, -0.12) ends up at
            // y = 0.12 and z = 0.26. The ring thus reaches z = 0.36, in front of the safe's face
            // at 0.3.
            k.RotX(90, () => k.Cyl(0, 0.26f, -0.12f, 0.7f, 0.7f, 0.1f, Hex(0x8FA0C8), Surface.Metal, 36, 0.04f));
            // The opening is not a hole but a dark disc, which must lie in front of the ring. The
            // heap is therefore placed in front of the safe's face and not inside it.
            k.RotX(90, () => k.Cyl(0, 0.32f, -0.12f, 0.56f, 0.56f, 0.08f, Hex(0x1C1830), Surface.Plain, 36, 0.02f));
            k.At(0, -0.36f, 0.36f, () => Heap(k, 0.21f, 3, 2, 1));
            // the open door
            k.At(-0.72f, 0.12f, 0.34f, () => k.RotY(-58, () => k.At(-0.5f, 0, 0, () =>
            {
                // The inner At moves the door 0.5 away from the hinge before RotY turns it. With
                // the order reversed, it would turn around its own middle.
                k.RotX(90, () => k.Cyl(0, 0, 0, 0.6f, 0.6f, 0.18f, Hex(0xA9B8DA), Surface.Metal, 34, 0.05f, bottom: true));
                k.RotX(90, () => k.Cyl(0, 0.16f, 0, 0.22f, 0.22f, 0.08f, Gold, Surface.Paint, 24, 0.03f));
                // Each bar passes through the middle, so three bars at 0, 60 and 120 degrees look
                // like six spokes.
                for (int i = 0; i < 3; i++) k.At(0, 0, 0.26f, () =>
                    k.RotZ(i * 60, () => k.Box(-0.42f, -0.035f, 0, 0.42f, 0.035f, 0.06f, Hex(0xFFD870), Surface.Paint, 0.025f,
                    bottom: true)));
            })));
        })));
        // Lies outside the turned and scaled group, so its position and size are those of the
        // picture.
        k.At(0.02f, -0.98f, 0.7f, () => Heap(k, 0.225f, 5, 4, 1));
    }

    static void Gems(Building k) => Heap(k, 0.235f, 4, 3);

    static void Notes(Building k)
    {
        // i % 4 is the column and i / 4 the layer: bundle 5 is second from the left in the upper
        // layer, 0.16 higher and 0.1 further back. Bundles are 0.18 high, so the layers overlap by
        // 0.02.
        for (int i = 0; i < 8; i++)
            k.At(-0.54f + i % 4 * 0.36f, i / 4 * 0.16f, 0.06f - i / 4 * 0.1f, () => k.RotY(i * 5 - 14, () =>
            {
                k.BoxAt(0, 0, 0, 0.33f, 0.18f, 0.6f, Hex(0x58C24A), Surface.Paint, 0.03f, bottom: true);
                // The paper band is slightly wider and higher than the bundle and starts 0.005
                // lower, so that it encloses the notes and is not hidden in them.
                k.BoxAt(0, -0.005f, 0, 0.345f, 0.19f, 0.16f, Hex(0xFFE9B0), Surface.Paint, 0.01f, bottom: true);
            }));
    }

    /// <summary>An open suitcase that faces the camera.</summary>
    static void Suitcase(Building k, Action<Building> content) => k.RotX(16, () =>
    {
        var leather = Hex(0x8A3B2A);
        k.RoundedBox(V(0, -0.5f, 0.1f), V(1.84f, 0.5f, 0.9f), 0.1f, leather, Surface.Cloth, 3);
        k.Box(-0.8f, -0.3f, -0.26f, 0.8f, -0.22f, 0.46f, Hex(0x5A1F1A), Surface.Cloth, 0.02f);
        // The content has to stand on y = 0 around x = 0. Its foot is sunk 0.04 into the lining,
        // whose top is at -0.22.
        k.At(0, -0.26f, 0.08f, () => content(k));
        // The origin is the lower edge of the lid, so RotX(-14) leans the lid back around its
        // hinge.
        k.At(0, -0.28f, -0.36f, () => k.RotX(-14, () =>
        {
            k.RoundedBox(V(0, 0.5f, 0), V(1.84f, 1, 0.24f), 0.1f, leather, Surface.Cloth, 3);
            k.RoundedBox(V(0, 0.5f, 0.1f), V(1.6f, 0.8f, 0.08f), 0.04f, Hex(0xE0493C), Surface.Cloth, 2);
        }));
        foreach (int s in new[] { -1, 1 })
        {
            k.Box(s * 0.5f - 0.09f, -0.5f, 0.52f, s * 0.5f + 0.09f, -0.3f, 0.6f, Gold, Surface.Paint, 0.03f, bottom: true);
            foreach (int end in new[] { -1, 1 }) k.Ball(V(s * 0.88f, -0.5f + end * 0.18f, 0.5f), 0.08f, 0.08f, 0.08f, Gold, Surface.Paint,
                3);
        }
        k.Tube(k.Bend(V(-0.24f, -0.54f, 0.56f), V(-0.2f, -0.66f, 0.68f), V(0.2f, -0.66f, 0.68f), V(0.24f, -0.54f, 0.56f)), 0.05f, Dark,
            Surface.Cloth, 10);
    });

    static void Chest(Building k) => k.RotX(12, () => k.RotY(-16, () =>
    {
        k.At(0, -0.1f, 0, () =>
        {
            // The fractional parts of multiples of i scatter the coins without random numbers, so
            // the picture is the same each time. Coin 1 gets x = (0.618 - 0.5) * 1.3 = 0.15 and y
            // = 0.7549 * 0.2 = 0.15.
            for (int i = 0; i < 26; i++) k.At((i * 0.618f % 1 - 0.5f) * 1.3f, i * 0.7549f % 1 * 0.2f, (i * 0.57f % 1 - 0.4f) * 0.6f, () =>
                k.RotX(70 + i % 3 * 12, () => k.RotY(i * 30, () => k.Scale(new(0.17f), () => Icons.Coin(k)))));
            k.At(0, 0.1f, 0.12f, () => Heap(k, 0.2f, 3, 2));
        });
        k.RoundedBox(V(0, -0.48f, 0), V(1.7f, 0.84f, 1), 0.06f, Wood, Surface.Wood, 2);
        foreach (float x in new[] { -0.72f, 0, 0.72f }) k.Box(x - 0.09f, -0.92f, -0.54f, x + 0.09f, -0.04f, 0.54f, Gold, Surface.Paint,
            0.03f, bottom: true);
        k.Box(-0.88f, -0.14f, -0.54f, 0.88f, -0.02f, 0.54f, Gold, Surface.Paint, 0.03f);
        k.RoundedBox(V(0, -0.24f, 0.56f), V(0.34f, 0.36f, 0.12f), 0.05f, Hex(0xFFDD6A), Surface.Paint, 2);
        // After the turn, the keyhole is at y = -0.22 and reaches z = 0.63, just in front of the
        // lock plate, which ends at 0.62.
        k.RotX(90, () => k.Cyl(0, 0.6f, 0.22f, 0.06f, 0.06f, 0.03f, Dark, Surface.Plain, 12, 0));
        k.At(0, 0, -0.5f, () => k.RotX(-66, () => k.RotY(90, () => k.RotX(0, () =>
        {
            // Half an ellipse in 12 steps from x = 0 to x = -1. Its start is the hinge: RotY(90)
            // turns -x to the front, and RotX(-66) then opens the lid backwards.
            Vector2[] arch = [.. Enumerable.Range(0, 13).Select(static i =>
                new Vector2(-0.5f + 0.5f * MathF.Cos(MathF.PI * i / 12), 0.44f * MathF.Sin(MathF.PI * i / 12)))];
            k.Extrude(arch, -0.85f, 0.85f, Wood, Surface.Wood, 0.04f);
            // The bands are the same arch, enlarged around its middle at x = -0.5 so that they lie
            // on the wood. Their positions match the straps of the chest below.
            foreach (float z in new[] { -0.72f, 0, 0.72f }) k.Extrude([.. arch.Select(static it =>
                new Vector2((it.X + 0.5f) * 1.12f - 0.5f, it.Y * 1.14f - 0.015f))], z - 0.09f, z + 0.09f, Gold, Surface.Paint, 0.02f);
        }))));
    }));

    /// <summary>A glove with its finger up. The user interface turns it in the required direction.</summary>
    static void Glove(Building k) => k.At(0.08f, 0, 0, () =>
    {
        var white = Hex(0xFFFDF8);
        k.RoundedBox(V(0, -0.36f, 0), V(0.92f, 0.76f, 0.5f), 0.22f, white, Surface.Cloth, 4);
        k.Tube([V(-0.28f, -0.2f, 0.04f), V(-0.28f, 0.2f, 0.04f), V(-0.28f, 0.6f, 0.04f), V(-0.28f, 0.72f, 0.04f)], 0.19f, white,
            Surface.Cloth, 18);
        // Rounds off the end of the finger, so its radius must be that of the tube.
        k.Ball(V(-0.28f, 0.74f, 0.04f), 0.19f, 0.19f, 0.19f, white, Surface.Cloth, 4);
        // The fingers are 0.27 wide but only 0.24 apart, so no gaps appear. The middle one is 3
        // percent darker, which keeps it distinct from its neighbours.
        for (int i = 0; i < 3; i++) k.RoundedBox(V(0.02f + i * 0.24f, -0.12f - i * 0.03f, 0.2f), V(0.27f, 0.44f, 0.36f), 0.13f,
            white * (1 - 0.03f * (i % 2)), Surface.Cloth, 4);
        k.RotZ(38, () => k.RoundedBox(V(-0.46f, 0.04f, 0.16f), V(0.27f, 0.56f, 0.3f), 0.13f, white * 0.98f, Surface.Cloth, 4));
        k.RoundedBox(V(0, -0.78f, 0), V(0.82f, 0.24f, 0.54f), 0.1f, Pink, Surface.Cloth, 3);
    });

    /// <summary>Prize of the boardwalk tournament: a champion's belt.</summary>
    static void Belt(Building k) => k.RotZ(-5, () =>
    {
        Vector3[] strap = [V(-0.96f, 0.2f, -0.34f), V(-0.7f, 0.06f, 0), V(-0.3f, 0, 0.14f), V(0.3f, 0, 0.14f), V(0.7f, 0.06f, 0),
            V(0.96f, 0.2f, -0.34f)];
        // Five tubes form the strap. They are 0.17 thick and 0.13 apart, so they overlap and look
        // like one padded band.
        foreach (float y in new[] { -0.26f, -0.13f, 0, 0.13f, 0.26f }) k.Tube([.. k.Bend(strap).Select(p => p + V(0, y, 0))], 0.085f, Hot,
            Surface.Cloth, 10);
        k.At(0, 0, 0.2f, () =>
        {
            k.Extrude(Emblems.StarOutline(0.72f, 0.6f, 10), -0.05f, 0.1f, Gold, Surface.Paint, 0.05f);
            k.RotX(90, () => k.Cyl(0, 0.08f, 0, 0.5f, 0.5f, 0.06f, Hex(0x2E4F9A), Surface.Paint, 34, 0.02f));
            k.At(0, -0.04f, 0.16f, () => k.Scale(new(0.4f), () => Icons.Gloves(k)));
            // The small plates are turned outwards by 34 degrees, because the strap bends
            // backwards at the sides.
            foreach (int s in new[] { -1, 1 }) k.At(s * 0.78f, 0.06f, -0.16f, () =>
                k.RotY(s * 34, () => k.Extrude(Emblems.StarOutline(0.24f, 0.2f, 8), 0, 0.08f, Gold, Surface.Paint, 0.03f)));
        });
    });

    /// <summary>Prize of the neon tournament: a cup with a mirror ball.</summary>
    static void Disco(Building k)
    {
        k.At(0, 0.3f, 0, () =>
        {
            for (int row = 0; row < 11; row++)
                for (int i = 0; i < 22; i++)
                {
                    // Both angles are in radians. Rows are about 15 degrees apart and reach from
                    // -75 to 75 degrees; 22 tiles go around in each row.
                    float up = (row - 5) * 0.262f, turn = i * MathF.Tau / 22;
                    var way = V(MathF.Cos(up) * MathF.Sin(turn), MathF.Sin(up), MathF.Cos(up) * MathF.Cos(turn));
                    // Leaves out tiles on the far side, which the camera cannot see, but keeps
                    // those just beyond the edge of the ball.
                    if (way.Z < -0.1f) continue;
                    uint[] colors = [0xFF5AA8, 0x6FE9FF, 0xE6DCFF, 0xA85BFF, 0xFFD45E];
                    // RotX tilts the tile up or down first, then RotY turns it around the ball, so
                    // that it faces along way. The colour index moves by 2 (7 % 5) per tile and by
                    // 3 per row, so direct neighbours differ in colour.
                    k.At(way * 0.56f, () => k.RotY(turn * 180 / MathF.PI, () =>
                        k.RotX(-up * 180 / MathF.PI, () => k.Box(-0.075f, -0.068f, 0, 0.075f, 0.068f, 0.04f,
                        Hex(colors[(row * 3 + i * 7) % 5]), Surface.Metal, 0.012f))));
                }
            // Fills the gaps between the tiles, which start at this radius and stand out by 0.04.
            k.Ball(default, 0.56f, 0.56f, 0.56f, Hex(0x5A45AC), Surface.Metal, 4);
        });
        foreach (int s in new[] { -1, 1 }) k.Tube(k.Bend(V(s * 0.1f, -0.62f, 0), V(s * 0.44f, -0.4f, 0), V(s * 0.72f, 0.06f, 0),
            V(s * 0.78f, 0.5f, 0)), 0.07f, Gold, Surface.Paint, 10);
        k.Lathe([new(0.5f, -0.92f), new(0.5f, -0.8f), new(0.2f, -0.7f), new(0.12f, -0.58f), new(0.3f, -0.34f), new(0.001f, -0.3f)], Gold,
            Surface.Paint, 28);
        k.Cyl(0, -1, 0, 0.6f, 0.56f, 0.12f, Dark, Surface.Paint, 30, 0.04f);
    }

    /// <summary>Prize of the fishing tournament: a golden anchovy.</summary>
    static void Anchovy(Building k)
    {
        k.At(0, 0.22f, 0, () => k.RotZ(34, () =>
        {
            k.Ball(V(0.04f, 0, 0), 0.76f, 0.34f, 0.2f, Gold, Surface.Paint, 6);
            k.Extrude([new(-0.62f, 0), new(-1, 0.34f), new(-0.9f, 0), new(-1, -0.34f)], -0.05f, 0.05f, Hex(0xF0981E), Surface.Paint, 0.03f);
            k.Extrude([new(-0.2f, 0.22f), new(0.22f, 0.24f), new(-0.16f, 0.5f)], -0.04f, 0.04f, Hex(0xF0981E), Surface.Paint, 0.03f);
            k.Ball(V(0.5f, 0.07f, 0.13f), 0.09f, 0.09f, 0.05f, Cream, Surface.Paint, 3);
            k.Ball(V(0.52f, 0.06f, 0.17f), 0.045f, 0.045f, 0.03f, Dark, Surface.Paint, 3);
            for (int i = 0; i < 3; i++) k.Tube([V(0.24f - i * 0.2f, 0.12f, 0.17f), V(0.19f - i * 0.2f, 0, 0.185f),
                V(0.24f - i * 0.2f, -0.12f, 0.17f)], 0.018f, Hex(0xC27A0F), Surface.Paint, 5);
        }));
        // The rod starts inside the base, whose top is at -0.7, and ends at -0.1 inside the fish,
        // so neither joint is visible.
        k.Cyl(0, -0.72f, 0, 0.1f, 0.08f, 0.62f, Gold, Surface.Paint, 16, 0.02f);
        k.BoxAt(0, -0.98f, 0, 1, 0.28f, 0.7f, Hex(0x0F6C7C), Surface.Paint, 0.05f);
        k.Box(-0.3f, -0.92f, 0.34f, 0.3f, -0.76f, 0.38f, Gold, Surface.Paint, 0.02f);
    }

    /// <summary>Prize of the sauce tournament: a cup full of hot sauce, with chilies as handles.</summary>
    static void SauceCup(Building k)
    {
        k.BoxAt(0, -1, 0, 0.96f, 0.26f, 0.7f, Dark, Surface.Paint, 0.05f);
        k.Box(-0.3f, -0.94f, 0.34f, 0.3f, -0.79f, 0.38f, Gold, Surface.Paint, 0.02f);
        k.Lathe([new(0.36f, -0.74f), new(0.3f, -0.66f), new(0.11f, -0.54f),
            new(0.11f, -0.4f), new(0.34f, -0.28f), new(0.54f, 0), new(0.6f, 0.36f),
            new(0.67f, 0.4f), new(0.67f, 0.48f), new(0.56f, 0.48f), new(0.5f, 0.3f)], Gold, Surface.Paint, 32);
        // The surface of the sauce closes the cup just below its rim at 0.48. Its radius is a
        // little larger than the inside there, so that no gap remains at the wall.
        k.Cyl(0, 0.36f, 0, 0.57f, 0.57f, 0.1f, Hot, Surface.Paint, 32, 0.03f);
        foreach (var (turn, down) in new[] { (-52, 0.3f), (-24, 0.62f), (6, 0.38f), (30, 0.74f), (56, 0.34f) }) k.RotY(turn, () =>
        {
            // Runs over the rim, which has a radius of 0.67, and down the outside. The end depends
            // on down: 0.3 gives y = 0.26, and 0.74 gives y = -0.004. It also moves inwards, as
            // the cup narrows.
            k.Tube(k.Bend(V(0, 0.47f, 0.5f), V(0, 0.5f, 0.68f), V(0, 0.36f, 0.69f), V(0, 0.44f - down * 0.6f, 0.63f - down * 0.08f)),
                0.075f, Hot, Surface.Paint, 10);
            k.Ball(V(0, 0.42f - down * 0.6f, 0.63f - down * 0.08f), 0.095f, 0.12f, 0.07f, Hot, Surface.Paint, 4);
        });
        foreach (int s in new[] { -1, 1 })
        {
            k.Tube(k.Bend(V(s * 0.6f, 0.3f, 0), V(s * 0.92f, 0.36f, 0), V(s * 0.96f, 0.02f, 0), V(s * 0.74f, -0.2f, 0)),
                0.12f, Hex(0xFF3B2E), Surface.Paint, 12);
            // The first ball has the place and radius of the tube's end. The following ones shrink
            // from 0.12 to 0.035 and form a point.
            for (int i = 0; i < 6; i++) // its tip
                k.Ball(V(s * (0.74f - i * 0.045f), -0.2f - i * 0.03f, 0),
                    0.12f - i * 0.017f, 0.12f - i * 0.017f, 0.12f - i * 0.017f, Hex(0xFF3B2E), Surface.Paint, 4);
            k.Ball(V(s * 0.66f, 0.32f, 0), 0.1f, 0.16f, 0.16f, Hex(0x3FAE3A), Surface.Paint, 4);
        }
        k.At(0, 0.66f, 0, () => k.RotZ(-12, () => k.Scale(new(0.46f), () => Emblems.Sauce(k))));
    }

    /// <summary>A boat that leaves with sauce and returns with cash.</summary>
    static void Boat(Building k, bool isHome) => k.RotX(14, () =>
        k.RotY(isHome ? -44 : -136, () => k.At(-0.1f, -0.72f, 0, () => k.Scale(new(0.84f), () =>
    {
        // The turns of -44 and -136 degrees mirror each other: the boat's +x end comes towards the
        // camera, to the right when it returns and to the left when it leaves. The cargo uses the
        // boat's coordinates and turns with it.
        Vehicles.SmugglersBoat(k);
        if (isHome)
        {
            k.At(0.36f, 0.98f, 0, () => k.Scale(new(0.34f), () => k.RotY(60, () => Emblems.Cash(k))));
            k.At(0.86f, 0.78f, 0.02f, () => k.Scale(new(0.26f), () => k.RotY(20, () => Emblems.Cash(k))));
        }
        else foreach (var (x, z) in new[] { (0.28f, 0.16f), (0.36f, -0.18f), (0.72f, 0) }) k.At(x, x > 0.5f ? 0.9f : 0.98f, z, () =>
            k.Scale(new(0.25f), () => k.RotY(90, () => Emblems.Sauce(k))));
    }))));

    /// <summary>A gift on a parachute. The origin is in the middle.</summary>
    internal static void AirGift(Building k)
    {
        k.At(0, -0.52f, 0, () => k.Scale(new(0.46f), () => k.RotY(24, () => Emblems.Gift(k))));
        for (int i = 0; i < 8; i++)
        {
            // Eight segments start 45 degrees apart but are only 39 wide, so 6 degrees stay open
            // between them: the first covers 3 to 42, the second starts at 48.
            float from = i * 45 + 3, to = from + 39;
            // A quarter of an ellipse from the rim at (0.82, 0.34) to the top at (0, 0.94), where
            // all segments meet.
            Vector2[] bow = [.. Enumerable.Range(0, 8).Select(static n =>
                new Vector2(0.82f * MathF.Cos(n * MathF.PI / 14), 0.34f + 0.6f * MathF.Sin(n * MathF.PI / 14)))];
            k.RotY(from, () => Panel(k, bow, to - from, i % 2 == 0 ? Pink : Cream));
            float angle = from * MathF.PI / 180;
            // The cord starts near the rim at the segment's first edge. z is negative because RotY
            // turns +x towards -z; otherwise the cords would not match the segments.
            k.Tube([V(MathF.Cos(angle) * 0.8f, 0.36f, -MathF.Sin(angle) * 0.8f), V(0, -0.3f, 0)], 0.014f, Cream, Surface.Cloth, 5);
        }
    }

    /// <summary>One segment of the parachute.</summary>
    static void Panel(Building k, Vector2[] bow, float width, Vector3 color)
    {
        const int Steps = 4;
        for (int step = 0; step < Steps; step++)
            for (int i = 0; i + 1 < bow.Length; i++)
            {
                Vector3 a = At(bow[i], step), b = At(bow[i], step + 1), c = At(bow[i + 1], step + 1), d = At(bow[i + 1], step);
                // The normal points away from a point on the axis below the canopy, so it faces
                // outwards on each segment.
                k.Quad(a, b, c, d, Vector3.Normalize((a + c) / 2 - V(0, 0.1f, 0)), color, Surface.Cloth);
            }

        Vector3 At(Vector2 point, int step)
        {
            // The minus sign makes the segment grow in the direction in which RotY turns. puff is
            // 1 at both edges and 1.05 in the middle, so each segment bulges between its cords.
            float angle = -width * step / Steps * MathF.PI / 180, puff = 1 + 0.05f * MathF.Sin(MathF.PI * step / Steps);
            return V(MathF.Cos(angle) * point.X * puff, point.Y, MathF.Sin(angle) * point.X * puff);
        }
    }
}
