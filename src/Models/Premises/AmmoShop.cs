/*
 * Builds the ammo shop for an upgrade level, along with the towers, rounds and props it is made
 * of. AmmoShop works upwards: the variable roof starts at the ground floor's top, is raised when
 * storeys are added, and then places the battlements, the belt of rounds and the towers, so it
 * must be final before those are drawn. Levels above 1, 2 and 3 each add parts. Shell exposes a
 * single round for use in other scenes.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A shop like a bunker that turns into a fortress. The emblem is a belt of rounds with chilies for tips.</summary>
    internal static Building AmmoShop(int look)
    {
        Building b = new();
        Vector3 wall = Hex(0x86A85A), dark = Hex(0x46602F), yellow = look > 3 ? Palette.Gold : Palette.Mustard;
        // The building is moved back and to the left, which leaves space in front and on the right
        // for the props added after this block in plot coordinates.
        b.At(-0.3f, 0, -0.45f, () =>
        {
            float w = 2.9f, d = 2.5f, roof = 1.52f;
            b.Plinth(w, d, 0.14f, Palette.Dark);
            b.Storey(w, d, 0, 1.4f, wall, Surface.Siding);
            b.BoxAt(0, 1.2f, 0, w + 0.14f, 0.34f, d + 0.14f, dark, Surface.Plain, 0.05f, bottom: true);
            if (look > 1)
            {
                // The upper walls start at 1.54, the top of the dark band, and are 0.06 narrower.
                // Levels 2 and 3 get one more storey and level 4 gets two; the returned height
                // replaces roof.
                roof = b.AddStoreys(w - 0.06f, d - 0.06f, 1.54f, look > 3 ? 2 : 1,
                    new(look > 2 ? Hex(0x9AB86C) : wall, yellow, Surface.Siding) { Height = 0.92f, WindowSize = new(0.46f, 0.3f) });
                b.Cornice(w, d, roof, dark, h: 0.22f, o: 0.1f);
                roof += 0.04f;
            }
            if (look > 2) Battlement(b, w + 0.12f, d + 0.12f, roof, dark, yellow);
            else b.Parapet(w + 0.1f, d + 0.1f, roof, 0.16f, dark, yellow);
            b.Side(0, d / 2, () =>
            {
                b.Shop(-1.25f, 0.25f, 0.34f, 0.52f, 2, yellow, dark, 1.1f);
                b.Door(0.85f, 0.5f, 0.86f, Hot * 0.9f, yellow, light: 0.9f);
                b.Awning(-1.35f, 0.35f, 1.16f, 0.2f, 0.4f, Palette.Mustard, Palette.Ink, 9);
                b.At(0, 0, 0.05f, () => b.SignBoard("AMMO", 0.1f, 1.2f, 0.56f, Palette.Ink, Palette.NRed, Palette.NRed, glow: 0.7f));
            });
            b.Side(1, w / 2, () =>
            {
                b.Row(2, 1.7f, 0.5f, 0.5f, 0.42f, yellow, lit: 1.3f);
                b.At(0, 0, 0.05f, () => b.SignBoard("BANG!", 0, 1.2f, 0.5f, Palette.Ink, Palette.NGold, Palette.NGold, glow: 0.5f));
            });
            // a giant ammunition belt; the red tips of the rounds are chilies
            int rounds = look > 2 ? 4 : 3;
            // Turned by 45 degrees, the belt faces the corner between the front and the side with
            // the signs. It grows by a tenth per level, to 1.3 at level 4.
            b.At(0.35f, roof + 0.04f, 0.3f, () => b.RotY(45, () => b.Scale(new(1 + 0.1f * (look - 1)), () =>
            {
                // Four rounds need a smaller step to fit the belt of 1.7: they stand at -0.66,
                // -0.22, 0.22 and 0.66, while three stand at -0.52, 0 and 0.52.
                float step = rounds == 4 ? 0.44f : 0.52f;
                b.BoxAt(0, 0, 0, 1.7f, 0.16f, 0.62f, look > 3 ? Palette.Gold : Palette.Dark, Surface.Metal, 0.04f);
                for (int i = 0; i < rounds; i++)
                {
                    // The rounds in the middle are larger and stand 0.06 higher, so the row rises
                    // towards its centre.
                    bool inner = rounds == 3 ? i == 1 : i is 1 or 2;
                    b.At((i - (rounds - 1) / 2f) * step, 0.13f + (inner ? 0.06f : 0), 0,
                        () => MakeLuminous(b, () => Round(b, (inner ? 1.36f : 1.12f) * (rounds == 4 ? 0.94f : 1))));
                }
                b.BoxAt(0, 0.5f, 0, 1.62f, 0.16f, 0.58f, dark, Surface.Plain, 0.04f);
            })));
            if (look < 3) b.AcUnit(-0.95f, roof + 0.03f, -0.75f, 0.75f);
            else b.At(-w / 2 + 0.3f, 0, -d / 2 + 0.3f, () => Keep(b, roof, wall, dark, yellow));
            // Two thinner towers join at level 4. Only x and z are scaled, so their height follows
            // from roof - 0.75 and they end 0.75 below the main tower. The front right corner
            // stays free for the belt.
            if (look > 3) foreach (var (x, z) in new[] { (-w / 2 + 0.1f, d / 2 - 0.1f), (w / 2 - 0.1f, -d / 2 + 0.1f) })
                b.At(x, 0, z, () => b.Scale(new(0.72f, 1, 0.72f), () => Keep(b, roof - 0.75f, wall, dark, yellow)));
            if (look > 2) b.NeonRim(w + 0.2f, d + 0.2f, roof - 0.04f, Palette.NRed, 0.35f);
        });
        Sandbags(b);
        b.Crate(-1.35f, 1.42f, 0.46f, 12);
        b.Crate(-0.85f, 1.5f, 0.36f, -10);
        // This crate stands on the first one, so its height of 0.46 must equal that crate's size.
        b.Crate(-1.3f, 1.4f, 0.32f, 34, 0.46f);
        b.Barrel(1.5f, 1.45f, Hot);
        b.At(1.2f, 0, 1.6f, () => b.RotY(-25, () => Target(b)));
        Furniture.Lamp(b, -1.75f, 1.72f, 45);
        Flag(b, 1.72f, -1.75f, 2.1f + 0.5f * (look - 1), Hex(0xFF7A2A), Cream);
        return b;
    }

    internal static void Shell(Building b) => Round(b, 1);

    /// <summary>
    /// The case ends at 0.78 with radius 0.2 and the tip starts there with 0.185, which leaves a
    /// small rim. A round is 1.3 times size high.
    /// </summary>
    static void Round(Building b, float size) => b.Scale(new(size), () =>
    {
        b.Lathe([new(0.2f, 0), new(0.21f, 0.06f), new(0.17f, 0.09f), new(0.17f, 0.12f), new(0.2f, 0.15f), new(0.2f, 0.78f)],
            Palette.Gold, Surface.Metal, 16);
        b.Lathe([new(0.185f, 0.78f), new(0.185f, 0.9f), new(0.16f, 1.06f), new(0.1f, 1.2f), new(0.04f, 1.28f), new(0.001f, 1.3f)],
            Hot, Surface.Paint, 16);
    });

    /// <summary>A flat roof behind battlements.</summary>
    static void Battlement(Building b, float w, float d, float y, Vector3 wall, Vector3 cap)
    {
        b.Parapet(w, d, y, 0.12f, wall, wall * 1.1f);
        // Even sides run along w and lie at half of d; odd sides are the other way round.
        for (int side = 0; side < 4; side++)
            b.Side(side, (side % 2 == 0 ? d : w) / 2 - 0.07f, () =>
            {
                float l = side % 2 == 0 ? w : d;
                // The count is the number of gaps, hence the <= below. A length of 3.02 gives 5
                // gaps and 6 blocks, from 0.1 inside one end to 0.1 inside the other. The length
                // must be above 0.28, or the count is 0 and x is not a number.
                int count = (int)MathF.Round(l / 0.56f);
                for (int i = 0; i <= count; i++)
                {
                    float x = -l / 2 + 0.1f + i * (l - 0.2f) / count;
                    b.BoxAt(x, y + 0.14f, 0, 0.26f, 0.24f, 0.2f, wall, Surface.Plaster, 0.025f);
                    b.BoxAt(x, y + 0.36f, 0, 0.31f, 0.06f, 0.25f, cap, Surface.Plain, 0.02f, bottom: true);
                }
            });
    }

    /// <summary>A round tower with battlements at a corner of the building.</summary>
    static void Keep(Building b, float y, Vector3 wall, Vector3 dark, Vector3 cap)
    {
        // The tower starts near the ground and ends 1.25 above y, so y is the height of the roof
        // it overlooks and not its base.
        float top = y + 1.25f;
        b.Cyl(0, 0.1f, 0, 0.5f, 0.5f, top - 0.1f, wall, Surface.Siding, 18);
        b.Cyl(0, top - 0.2f, 0, 0.6f, 0.62f, 0.28f, dark, Surface.Plain, 18, 0.03f, bottom: true);
        b.Cyl(0, top + 0.06f, 0, 0.5f, 0.5f, 0.03f, Palette.Roof, Surface.Gravel, 18, 0);
        for (int i = 0; i < 6; i++)
            b.RotY(i * 60, () =>
            {
                b.BoxAt(0.52f, top + 0.06f, 0, 0.16f, 0.2f, 0.26f, dark, Surface.Plain, 0.02f);
                b.BoxAt(0.52f, top + 0.25f, 0, 0.2f, 0.05f, 0.3f, cap, Surface.Plain, 0.015f);
            });
        b.RotY(45, () => b.At(0, 0, 0.49f, () => b.Window(0, top - 0.75f, 0.14f, 0.36f, cap, false, false, lit: 1.3f)));
    }

    static void Sandbags(Building b)
    {
        // The upper row has one bag less and is shifted by half a bag. Rows are 0.15 apart but
        // bags 0.18 high, so they sink into each other as if heavy.
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < 5 - row; i++)
                b.RoundedBox(V(1.62f, 0.09f + row * 0.15f, -1.45f + (i + row * 0.5f) * 0.42f), V(0.3f, 0.18f, 0.42f),
                    0.08f, Hex(0xD9BE88) * (0.94f + 0.06f * (i % 2)), Surface.Cloth, 2);
    }

    static void Target(Building b)
    {
        b.BoxAt(0, 0, -0.03f, 0.05f, 0.6f, 0.05f, Palette.Wood, Surface.Wood, 0.01f);
        b.At(0, 0.62f, 0, () => b.RotX(90, () =>
        {
            // After the quarter turn, y points forwards, so smaller discs lie in front. Only the
            // largest needs its back face, since it covers the others from behind.
            for (int i = 0; i < 4; i++)
                b.Cyl(0, i * 0.012f, 0, 0.27f - i * 0.07f, 0.27f - i * 0.07f, 0.03f,
                    i % 2 == 0 ? Hot : Palette.White, Surface.Plain, 16, 0.005f, bottom: i == 0);
        }));
    }
}
