namespace Photography;

/// <summary>
/// A surface as a small, repeating texture, for 3D models in windows. It has the same bricks and boards as the photographs. Red, green
/// and blue are half the factor by which the colour of the model is multiplied, and alpha is half the amount of sky that is added.
/// </summary>
/// <param name="Gleam">Strength and sharpness of the sun's reflection.</param>
/// <param name="Shine">Factor for the surface's own light.</param>
sealed record SurfacePicture(byte[] Dots, Vector2 Gleam, float Mirror, float Edge, float Wrap, float Shine)
{
    /// <summary>Width and height in pixels.</summary>
    public const int Side = 256;

    /// <summary>Colour of the sky in window panes.</summary>
    public static readonly Vector3 Pane = new(0.13f, 0.17f, 0.18f);

    /// <summary>Height in units at which a wall has its original colour. Above, walls are lighter.</summary>
    const float Even = 1.726f;

    /// <summary>True if the texture does not change any colour.</summary>
    public bool IsPlain { get; } = Array.TrueForAll(Dots, static dot => dot is 0 or 127 or 128);

    public bool IsShiny => Gleam.X > 0.1f || Mirror > 0;

    public static SurfacePicture Of(int surface)
    {
        byte[] dots = new byte[Side * Side * 4];
        var step = SizeOf(surface) / Side;
        Points black = default, grey = default;
        for (int row = 0; row < Side; row++)
        {
            for (int column = 0; column < Side; column += 8)
            {
                (black, grey) = (At(row, column, 0), At(row, column, 0.5f));
                Patterns.Paint(surface, ref black);
                Patterns.Paint(surface, ref grey);
                V3 times = grey.Color + black.Color * -1;
                V sky = black.Color.Z * (0.5f / Pane.Z);
                for (int lane = 0; lane < 8; lane++)
                {
                    int to = (row * Side + column + lane) * 4;
                    (dots[to], dots[to + 1], dots[to + 2], dots[to + 3]) = (Byte(times.X[lane]), Byte(times.Y[lane]), Byte(times.Z[lane]), Byte(sky[lane]));
                }
            }
        }
        return new(dots, new(grey.Gleam, grey.Gloss), grey.Mirror, grey.Edge, grey.Wrap, grey.Glow.X[0] * 2);

        Points At(int row, int column, float light)
        {
            V u = (F(column + 0.5f) + Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7)) * step.X, v = F((row + 0.5f) * step.Y);
            return new() { U = u, V = v, X = u, Z = v, Y = F(Even), Color = new(new Vector3(light)), Normal = new(Vector3.UnitY), Shine = V.One, SlopeU = F(step.X), SlopeV = F(step.Y) };
        }

        static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
    }

    /// <summary>Returns the texture coordinates of a corner.</summary>
    public static Vector2 Place(in Vertex vertex)
    {
        var at = vertex.Position;
        Vector2 place = vertex.Surface switch
        {
            Surface.Leaf => new(at.X + at.Y * 5 / 7, at.Z + at.Y * 5 / 7),
            Surface.Grass or Surface.Asphalt or Surface.Road or Surface.Gravel or Surface.Sand or Surface.Water => new(at.X, at.Z),
            Surface.Wood => vertex.Uv with { X = vertex.Uv.X + MathF.Floor(vertex.Seed * 32) * 0.12f }, // so that all boards differ
            _ => vertex.Uv,
        };
        return place / SizeOf((int)vertex.Surface);
    }

    /// <summary>Returns the factor for the brightness of a surface at this height.</summary>
    public static float LightAt(float height, float surface) => surface is Surface.Glass or Surface.Neon or Surface.Water ? 1 : Patterns.LightAt(F(height))[0];

    /// <summary>Returns the size of the texture in units. It ends with a complete row of bricks, boards or tiles.</summary>
    static Vector2 SizeOf(int surface) => surface switch
    {
        (int)Surface.Glass => Vector2.One,
        (int)Surface.Brick => new(0.26f * 8, 0.11f * 18),
        (int)Surface.Siding => new(2, 0.16f * 12),
        (int)Surface.Corrugated => new(MathF.Tau / 52 * 16, 2),
        (int)Surface.Tiles => new(0.15f * 14, 0.17f * 12),
        (int)Surface.Wood => new(0.12f * 16, 2),
        _ => new(4),
    };
}
