using System.Numerics;

namespace Models;

/// <summary>The first thing a player sees: the neon road that runs down to the sea, into the setting sun.</summary>
static class Boulevard
{
    const float Horizon = -195, Step = 4.6f;

    static readonly string[] Left = ["club", "casino", "pizza", "flats", "bank", "casino"], Right = ["laundry", "flats", "ammo", "pawn", "casino", "flats"];

    public static Poster Make()
    {
        List<Stand> stands =
        [
            new("ground", () => Build(LayGround), IsBackdrop: true),
            new("sky", () => Build(PaintSky), IsBackdrop: true),
        ];
        for (int i = 0; i < Left.Length; i++)
        {
            float z = 6.2f - i * Step;
            // Each turns its two good sides to the camera.
            Put(Left[i], -6.1f, z);
            Put(Right[i], 6.1f, z, -90);
            Put($"palm{1 + i % 3}", -3.1f, z + 2.4f, i * 70);
            Put($"palm{1 + (i + 1) % 3}", 3.1f, z + 2.4f, 30 + i * 50);
            Put("lamp", -2.75f, z + 0.2f);
            Put("lamp", 2.75f, z + 0.2f, 180);
        }
        Put("car-red", -1.15f, 2.2f, -90);
        Put("car-taxi", 1.15f, -2, 90);
        Put("car-teal", -1.15f, -6, -90);
        Put("gull", -2.9f, 6.6f, 200, 3.9f);
        Put("gull", 2.6f, 3, 230, 5.6f);
        Put("gull", 3.4f, 1.4f, 220, 6.3f);
        return new("boulevard", 1920, 1080, new(0, 1.9f, 13.2f), new(0, 3.1f, 0), 50) { Stands = stands };

        void Put(string kind, float x, float z, float yaw = 0, float y = 0) => stands.Add(new(kind, () => Dim(Kinds.Find(kind)!.Make(0), kind == "lamp" ? 0.45f : 0.8f), new(x, y, z), yaw));
    }

    /// <summary>So many lamps in a row would burn out the road.</summary>
    static Kit Dim(Kit kit, float strength)
    {
        for (int i = 0; i < kit.Lamps.Count; i++) kit.Lamps[i] = kit.Lamps[i] with { Color = kit.Lamps[i].Color * strength };
        return kit;
    }

    static void LayGround(Kit kit)
    {
        const float Near = 20, Beach = -28, Surf = -36, Kerb = 2.3f, Far = 26;
        kit.Quad2(new(-Kerb, 0, Beach), new(Kerb, 0, Near), Hex(0x4A4668), Surface.Asphalt);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Quad2(new(side > 0 ? Kerb + 0.1f : -Far, 0.07f, Beach), new(side > 0 ? Far : -Kerb - 0.1f, 0.07f, Near), Hex(0x8E86A8), Surface.Slab);
            kit.Box(side > 0 ? Kerb : -Kerb - 0.2f, -0.1f, Beach, side > 0 ? Kerb + 0.2f : -Kerb, 0.09f, Near, Hex(0xB4A8C4), bevel: 0.02f);
        }
        for (float z = Beach + 1; z < Near - 2; z += 1.9f) kit.Quad2(new(-0.06f, 0.006f, z), new(0.06f, 0.006f, z + 1), Hex(0xFFF4DC), Surface.Decal);
        kit.Quad2(new(-60, -0.05f, Surf), new(60, -0.05f, Beach), Hex(0xF0D9A8), Surface.Sand);
        kit.Quad2(new(-160, -0.15f, Horizon + 5), new(160, -0.15f, Surf), Hex(0x1E4C8C), Surface.Water);
    }

    static void PaintSky(Kit kit)
    {
        (float Y, uint Color)[] bands = [(-2, 0xFFB45A), (6, 0xFF8A5E), (16, 0xF0568A), (32, 0xA03C9C), (56, 0x4A2A86), (90, 0x1E1650), (150, 0x0E0C30)];
        for (int i = 0; i + 1 < bands.Length; i++) Band(bands[i].Y, bands[i + 1].Y, 220, Horizon, Hex(bands[i].Color), Hex(bands[i + 1].Color), 0.55f);

        const int Corners = 72;
        Vector3 sun = new(0, 12, Horizon + 1);
        for (int i = 0; i < Corners; i++)
        {
            var (from, to) = (Rim(i), Rim(i + 1));
            foreach (var point in new[] { sun, from, to })
                Add(point, Vector3.Lerp(Hex(0xFF5A8A), Hex(0xFFE07A), Math.Clamp((point.Y + 4) / 38, 0, 1)), 0.8f);
        }
        for (int i = 0; i < 5; i++) // mist before it, in stripes
        {
            float y = -1.5f + i * 4.1f;
            var color = Vector3.Lerp(Hex(0xFF8A5E), Hex(0xF0568A), i / 4f);
            Band(y, y + 1.5f - i * 0.24f, 24, Horizon + 2, color, color, 0.55f);
        }

        Vector3 Rim(int corner) => sun + 24 * new Vector3(MathF.Cos(corner * MathF.Tau / Corners), MathF.Sin(corner * MathF.Tau / Corners), 0);

        void Band(float low, float high, float side, float z, Vector3 below, Vector3 above, float glow)
        {
            foreach (var (x, isHigh) in new[] { (-1, false), (1, false), (1, true), (-1, false), (1, true), (-1, true) })
                Add(new(x * side, isHigh ? high : low, z), isHigh ? above : below, glow);
        }

        void Add(Vector3 at, Vector3 color, float glow) =>
            kit.Vertices.Add(new() { Position = at, Normal = Vector3.UnitZ, Color = color, Surface = Surface.Lamp, Glow = glow });
    }

    static Kit Build(Action<Kit> model)
    {
        Kit kit = new();
        model(kit);
        return kit;
    }
}
