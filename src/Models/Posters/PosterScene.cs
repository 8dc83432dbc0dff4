using System.Numerics;

namespace Models;

/// <summary>The objects of a poster and its background.</summary>
sealed class PosterScene : List<PosterObject>
{
    /// <summary>Z coordinate at which the sky meets the sea.</summary>
    public const float Horizon = -195;

    /// <summary>Adds a model of the game.</summary>
    /// <param name="kind">Name of the model in <see cref="Kinds"/>.</param>
    /// <param name="lamps">Factor for the brightness of its lamps. Rows of lamps would make the road too bright otherwise.</param>
    public void Put(string kind, float x, float z, float yaw = 0, float y = 0, float size = 1, float lamps = 0.8f) =>
        Add(new($"{kind} {size}", () =>
    {
        var kit = Kinds.Find(kind)!.Make(0);
        if (size != 1) for (int i = 0; i < kit.Vertices.Count; i++)
            kit.Vertices[i] = kit.Vertices[i] with { Position = kit.Vertices[i].Position * size };
        for (int i = 0; i < kit.Lamps.Count; i++) kit.Lamps[i] = kit.Lamps[i] with { Color = kit.Lamps[i].Color * lamps };
        return kit;
    }, new(x, y, z), yaw));

    /// <summary>Adds one of the people in <see cref="Cast"/>, with weapon and luggage.</summary>
    /// <param name="yaw">Angle in degrees by which the person is turned; 0 for looking into the camera.</param>
    public void PutPerson(string name, float x, float z, float yaw = 0) => Add(new(name, () =>
    {
        ModelBuilder kit = new();
        var man = Cast.Find(name)!;
        kit.Scale(new(1.18f), () => Figures.Person(kit, man, Pose.Of("idle", 0.2f, man.Grip)));
        return kit;
    }, new(x, 0.08f, z), yaw));

    public void Build(string name, Action<ModelBuilder> model, bool isBackdrop = false) => Add(new(name, () =>
    {
        ModelBuilder kit = new();
        model(kit);
        return kit;
    }, IsBackdrop: isBackdrop));

    /// <summary>Adds a sky with the colours of dusk, and the sea.</summary>
    public void PaintSky(bool hasSun = true) => Build("sky", kit =>
    {
        kit.HorizontalRectangle(new(-160, -0.15f, Horizon + 5), new(160, -0.15f, -20), Hex(0x1E4C8C), Surface.Water);
        (float Y, uint Color)[] bands =
            [(-2, 0xFFB45A), (6, 0xFF8A5E), (16, 0xF0568A), (32, 0xA03C9C), (56, 0x4A2A86), (90, 0x1E1650), (150, 0x0E0C30)];
        for (int i = 0; i + 1 < bands.Length; i++)
            PaintBand(kit, bands[i].Y, bands[i + 1].Y, 260, Horizon, Hex(bands[i].Color), Hex(bands[i + 1].Color));
        if (hasSun) PaintSun(kit);
    }, isBackdrop: true);

    static void PaintSun(ModelBuilder kit)
    {
        const int Corners = 72;
        const float Radius = 24;
        Vector3 sun = new(0, 12, Horizon + 1);
        for (int i = 0; i < Corners; i++)
            foreach (var point in new[] { sun, Rim(i), Rim(i + 1) })
                Shine(kit, point, Vector3.Lerp(Hex(0xFF5A8A), Hex(0xFFE07A), Math.Clamp((point.Y + 4) / 38, 0, 1)), 0.8f);
        for (int i = 0; i < 5; i++) // stripes of mist in front of the sun
        {
            float y = -1.5f + i * 4.1f;
            var color = Vector3.Lerp(Hex(0xFF8A5E), Hex(0xF0568A), i / 4f);
            PaintBand(kit, y, y + 1.5f - i * 0.24f, Radius, Horizon + 2, color, color);
        }

        Vector3 Rim(int corner) =>
            sun + Radius * new Vector3(MathF.Cos(corner * MathF.Tau / Corners), MathF.Sin(corner * MathF.Tau / Corners), 0);
    }

    static void PaintBand(ModelBuilder kit, float low, float high, float side, float z, Vector3 below, Vector3 above)
    {
        foreach (var (x, isHigh) in new[] { (-1, false), (1, false), (1, true), (-1, false), (1, true), (-1, true) })
            Shine(kit, new(x * side, isHigh ? high : low, z), isHigh ? above : below, 0.55f);
    }

    static void Shine(ModelBuilder kit, Vector3 at, Vector3 color, float glow) =>
        kit.Vertices.Add(new() { Position = at, Normal = Vector3.UnitZ, Color = color, Surface = Surface.Lamp, Glow = glow });
}
