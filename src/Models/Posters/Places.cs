/*
 * Composes five full-screen posters from ready-made models, people and a few shapes built on the
 * spot. A scene starts as an empty PosterScene, receives its sky and ground, then houses, props
 * and people, and becomes the Objects of a Poster that adds the name and the camera. The entries
 * hold delegates, so no geometry exists until Make is called on them. The cameras stand at
 * positive z and look towards negative z, so a smaller z is farther away. The name "ground" stands
 * for different geometry from scene to scene, so it identifies a model within one poster only.
 */
using System.Numerics;

namespace Models;

/// <summary>
/// Pictures of the city that cover the screen while a scene is loaded. Their names are the ones used in the configuration.
/// </summary>
static class Places
{
    const int Width = 1600, Height = 900;

    /// <summary>
    /// Composes the posters anew on each access, which costs little because their models are
    /// delegates that have not run yet.
    /// </summary>
    public static IEnumerable<Poster> All => [FromTheSea(), Mansion(), Market(), AmmoShop(), Pub()];

    /// <summary>The skyline behind the beach, and a very large gull.</summary>
    static Poster FromTheSea()
    {
        PosterScene all = [];
        all.PaintSky(hasSun: false);
        all.Build("ground", static kit =>
        {
            // The layers rise like steps: water at -0.12, sand at -0.05, the top of the city block
            // at 0.12. Water and sand overlap between z -6 and -5, where the higher sand hides the
            // edge of the water.
            kit.HorizontalRectangle(new(-60, -0.12f, -6), new(60, -0.12f, 30), Hex(0x2A2F86), Surface.Paint);
            Glitter(kit);
            kit.HorizontalRectangle(new(-60, -0.05f, -12), new(60, -0.05f, -5), Hex(0xF0D9A8), Surface.Sand);
            kit.Box(-60, -0.1f, -40, 60, 0.12f, -12, Hex(0x8E86A8), Surface.Slab, 0);
        }, isBackdrop: true);
        string[] row = ["flats", "club", "casino", "bank", "laundry", "pizza", "casino", "mob-camp/4", "flats"];
        // Index 4 is the middle of the nine names, so x runs evenly from -18.8 to 18.8. Another
        // number of houses needs another middle.
        for (int i = 0; i < row.Length; i++)
        {
            all.Put(row[i], (i - 4) * 4.7f, -15, i < 4 ? 0 : -90);
            // Palms of the same kind share one model, and the growing yaw keeps these copies from
            // looking alike.
            all.Put($"palm{1 + i % 3}", (i - 4) * 4.7f + 2.3f, -12.4f, i * 50);
            all.Put("lamp", (i - 4) * 4.7f - 1, -12.3f, 90);
        }
        all.Put("bigwheel", 8.2f, -5.2f, -20);
        all.Put("lighthouse", -9.5f, -5.5f);
        all.Put("sail1", -4.6f, -1, 40);
        all.Put("sail2", 3.2f, -3.4f, 10);
        // Put scales the vertices around the origin of the model before placing it, so 0.35
        // remains the height in the scene whatever the size.
        all.Put("gull", -1.5f, 7.2f, -60, 0.35f, size: 2.3f);
        return new("SPLASH_BG", Width, Height, new(0, 1.5f, 12), new(0, 2.6f, -8), 44) { Objects = all };
    }

    /// <summary>The lights of the city, reflected by the waves.</summary>
    static void Glitter(ModelBuilder kit)
    {
        Vector3[] colors = [Palette.NPink, Palette.NOrange, Palette.NCyan, Palette.NGold, Palette.NPurple];
        for (int i = 0; i < 260; i++)
        {
            // distributed evenly, but without a visible pattern
            float x = (i * 0.618034f % 1 - 0.5f) * 30, z = i * 0.754877f % 1 * 14 - 5, half = 0.12f + i * 0.37f % 0.5f;
            // The products are reduced from left to right, so x falls into -15 to 15, z into -5 to
            // 9 and half into 0.12 to 0.62. For i = 1 that gives x = 3.54, z = 5.57 and half =
            // 0.49. The bottom lies exactly on the water at -0.12, so both heights must change
            // together.
            kit.Box(x - half, -0.12f, z, x + half, -0.1f, z + 0.035f, colors[i % colors.Length], Surface.Lamp, 0, 0.45f);
        }
    }

    static Poster Mansion()
    {
        PosterScene all = [];
        all.PaintSky(hasSun: false);
        Lawn(all, 0x4E9A48);
        all.Put("tc/6", 0, -4.5f, -45);
        all.Put("fountain", 0, 1.7f);
        foreach (int side in new[] { -1, 1 })
        {
            // The two rows spread with distance, from x = 2.1 at z = 3.4 to x = 6 at z = -4.4,
            // which keeps the view of the building open. The term with side turns opposite palms
            // differently.
            for (int i = 0; i < 4; i++) all.Put($"palm{1 + i % 3}", side * (2.1f + i * 1.3f), 3.4f - i * 2.6f, i * 80 + side * 20);
            all.Put("lamp", side * 1.5f, 3.6f, side > 0 ? 180 : 0);
            all.Put("lamp", side * 1.8f, 0.2f, side > 0 ? 180 : 0);
        }
        all.Put("car-dark", 2.5f, 4.6f, 210);
        all.PutPerson("uncle-vin", -0.5f, 6.6f, 10);
        all.PutPerson("worker-club", -1.75f, 6.1f, 18);
        all.PutPerson("mob-6", 0.8f, 6.1f, -12);
        return new("MANSION_BG", Width, Height, new(0, 1.5f, 11.5f), new(0, 2.2f, 0), 42) { Objects = all };
    }

    /// <summary>A street market at night under strings of lights.</summary>
    static Poster Market()
    {
        PosterScene all = [];
        all.PaintSky();
        Paving(all);
        string[] left = ["taco-shop/4", "pizza", "taco-shop/2"], right = ["pawn-shop/4", "laundromat/4", "pawn-shop/2"];
        // Both arrays need the same length, because the loop counts the left one and indexes the
        // right one too.
        for (int i = 0; i < left.Length; i++)
        {
            all.Put(left[i], -5, 3.8f - i * 4.6f);
            all.Put(right[i], 5, 3.8f - i * 4.6f, -90);
            all.Put(i % 2 == 0 ? "cafe" : "parasol", -2.4f, 4.4f - i * 4);
            all.Put(i % 2 == 0 ? "parasol" : "cafe", 2.5f, 2.9f - i * 4);
        }
        all.Put("hotdog", 1.5f, 5.6f, -30);
        all.Build("lights", static kit =>
        {
            Vector3[] colors = [Palette.NGold, Palette.NPink, Palette.NCyan, Palette.NGreen];
            for (int row = 0; row < 7; row++)
            {
                for (int i = 0; i <= 18; i++)
                {
                    float part = i / 18f;
                    // The string sags as a parabola: 3.6 high at both ends and 3.6 - 3.2 * 0.25 =
                    // 2.8 in the middle.
                    Vector3 at = new((part - 0.5f) * 7.6f, 3.6f - 3.2f * part * (1 - part), 6 - row * 2.4f);
                    kit.Ball(at, 0.075f, 0.075f, 0.075f, colors[(i + row) % 4], Surface.Lamp, 2, 1.3f);
                    // True for bulbs 3, 9 and 15, so three real lights per string stand in for its
                    // 19 glowing balls. They sit lower, at 1.5, closer to the ground and the
                    // people.
                    if (i % 6 == 3) kit.Light(at with { Y = 1.5f }, Vector3.UnitY, colors[(i + row) % 4] * 0.35f, 2);
                }
            }
        });
        all.PutPerson("tourist", -0.9f, 4.9f, 150);
        all.PutPerson("worker-taco", -0.2f, 3.5f, -20);
        all.PutPerson("dancer", 0.9f, 1.6f, 60);
        return new("MARKET_BG", Width, Height, new(0, 1.7f, 10.6f), new(0, 2.1f, 0), 44) { Objects = all };
    }

    static Poster AmmoShop()
    {
        PosterScene all = [];
        all.PaintSky(hasSun: false);
        Paving(all);
        all.Put("ammo-shop/4", -2.6f, -1.6f);
        all.Put("merc-camp/4", 3.1f, -2, -90);
        all.Put("flats", -8, -5);
        all.Put("warehouse", 8.6f, -5, -90);
        all.Put("palm3", 0.4f, 0.6f, 40);
        all.Put("lamp", 0.5f, 2.2f);
        all.Put("lamp", -5.2f, 2.4f);
        all.Put("car-van", 3.6f, 3.2f, 200);
        string[] crew = ["merc-2", "merc-1", "merc-3", "merc-7"];
        // The two in the middle step forward to z = 4.5, and the yaw falls from 14 to -22 along
        // the row.
        for (int i = 0; i < crew.Length; i++) all.PutPerson(crew[i], -2.3f + i * 1.35f, 4.1f + (i is 1 or 2 ? 0.4f : 0), 14 - i * 12);
        return new("AMMO_TRAIN_BG", Width, Height, new(0, 1.25f, 9.2f), new(0, 1.9f, 0), 46) { Objects = all };
    }

    /// <summary>The pub where the crew meets before a job.</summary>
    static Poster Pub()
    {
        PosterScene all = [];
        all.PaintSky(hasSun: false);
        Paving(all);
        all.Put("pub/4", 0, -2.6f, -45);
        all.Put("club", -6.4f, -4.6f);
        all.Put("casino", 6.6f, -5, -90);
        foreach (int side in new[] { -1, 1 })
        {
            all.Put("lamp", side * 3.2f, 2, side > 0 ? 180 : 0);
            all.Put("palm2", side * 3.9f, 0.6f, side * 60);
        }
        string[] crew = ["mob-3", "mob-5", "mob-2", "pub-guy", "mob-1", "mob-7", "mob-8"];
        // The crew forms a wedge around index 3: the middle person stands at z = 4.7, the outer
        // ones at x = -3.24 and 3.24 with z = 4.1. The 3 has to follow the number of names.
        for (int i = 0; i < crew.Length; i++) all.PutPerson(crew[i], (i - 3) * 1.08f, 4.7f - MathF.Abs(i - 3) * 0.2f, (3 - i) * 7);
        return new("MOB_RECRUIT_BG", Width, Height, new(0, 1.25f, 9.6f), new(0, 1.95f, 0), 44) { Objects = all };
    }

    static void Paving(PosterScene all) => Lawn(all, 0x8E86A8, Surface.Slab);

    /// <summary>
    /// The top at 0.07 lies just below the 0.08 at which PutPerson places feet. Raising it would
    /// sink the people into the ground.
    /// </summary>
    static void Lawn(PosterScene all, uint color, float surface = Surface.Grass) =>
        all.Build("ground", kit => kit.Box(-40, -0.2f, -40, 40, 0.07f, 20, Hex(color), surface, 0), isBackdrop: true);
}
