/*
 * Builds the poster of a road lined with buildings, palms and lamps, seen from z = 13.2 towards
 * -z. Make paints the sky, adds the ground as backdrop, then places one row of objects per index
 * of Left and Right, and last the cars and gulls. LayGround works in the same coordinates, so the
 * kerbs and the positions in Make must be changed together.
 */
namespace Models;

/// <summary>The first picture that players see: a neon-lit road that leads to the sea and the setting sun.</summary>
static class Boulevard
{
    /// <summary>
    /// Both lists run from the camera towards the sea. Make counts by Left.Length, so Right needs
    /// at least as many entries.
    /// </summary>
    static readonly string[] Left = ["club", "casino", "pizza", "flats", "bank", "casino"],
        Right = ["laundry", "flats", "ammo", "pawn", "casino", "flats"];

    public static Poster Make()
    {
        PosterScene all = [];
        all.PaintSky();
        all.Build("ground", LayGround, isBackdrop: true);
        for (int i = 0; i < Left.Length; i++)
        {
            // The rows start at z = 6.2 and reach 6.2 - 5 * 4.6 = -16.8, still in front of the
            // beach at -28.
            float z = 6.2f - i * 4.6f;
            // Turn the two decorated sides of each building towards the camera.
            all.Put(Left[i], -6.1f, z);
            all.Put(Right[i], 6.1f, z, -90);
            all.Put($"palm{1 + i % 3}", -3.1f, z + 2.4f, i * 70);
            all.Put($"palm{1 + (i + 1) % 3}", 3.1f, z + 2.4f, 30 + i * 50);
            all.Put("lamp", -2.75f, z + 0.2f, lamps: 0.45f);
            all.Put("lamp", 2.75f, z + 0.2f, 180, lamps: 0.45f);
        }
        all.Put("car-red", -1.15f, 2.2f, -90);
        all.Put("car-taxi", 1.15f, -2, 90);
        all.Put("car-teal", -1.15f, -6, -90);
        all.Put("gull", -2.9f, 6.6f, 200, 3.9f);
        all.Put("gull", 2.6f, 3, 230, 5.6f);
        all.Put("gull", 3.4f, 1.4f, 220, 6.3f);
        return new("boulevard", 1920, 1080, new(0, 1.9f, 13.2f), new(0, 3.1f, 0), 50) { Objects = all };
    }

    static void LayGround(ModelBuilder kit)
    {
        const float Near = 20, Beach = -28, Kerb = 2.3f, Far = 26;
        kit.HorizontalRectangle(new(-Kerb, 0, Beach), new(Kerb, 0, Near), Hex(0x4A4668), Surface.Asphalt);
        foreach (int side in new[] { -1, 1 })
        {
            // The pavement starts 0.1 beyond the edge of the road, inside the 0.2 wide kerb, whose
            // top at 0.09 covers the joint.
            kit.HorizontalRectangle(new(side > 0 ? Kerb + 0.1f : -Far, 0.07f, Beach),
                new(side > 0 ? Far : -Kerb - 0.1f, 0.07f, Near), Hex(0x8E86A8), Surface.Slab);
            kit.Box(side > 0 ? Kerb : -Kerb - 0.2f, -0.1f, Beach, side > 0 ? Kerb + 0.2f : -Kerb, 0.09f, Near, Hex(0xB4A8C4), bevel: 0.02f);
        }
        // Each dash is 1 long and followed by a gap of 0.9. It lies 0.006 above the asphalt, so
        // that the two surfaces do not coincide.
        for (float z = Beach + 1; z < Near - 2; z += 1.9f)
            kit.HorizontalRectangle(new(-0.06f, 0.006f, z), new(0.06f, 0.006f, z + 1), Hex(0xFFF4DC), Surface.Decal);
        kit.HorizontalRectangle(new(-60, -0.05f, Beach - 8), new(60, -0.05f, Beach), Hex(0xF0D9A8), Surface.Sand);
    }
}
