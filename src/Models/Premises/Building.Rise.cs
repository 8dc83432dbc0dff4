using System.Numerics;

namespace Models;

/// <summary>Appearance of the walls of upper storeys.</summary>
public sealed record Facade(Vector3 Wall, Vector3 Trim, float Surface = Surface.Plaster)
{
    /// <summary>Height of one storey in units.</summary>
    public float Height { get; init; } = 1.02f;

    /// <summary>Width and height of a window in units.</summary>
    public Vector2 WindowSize { get; init; } = new(0.4f, 0.52f);

    /// <summary>Width of the wall in units for each window.</summary>
    public float WindowSpacing { get; init; } = 0.95f;

    public Vector3? Shutter { get; init; }

    /// <summary>Colour of the rails of balconies; null for no balconies.</summary>
    public Vector3? Rail { get; init; }

    /// <summary>Colour of the flowers in boxes under some of the windows; null for no flowers.</summary>
    public Vector3? Flowers { get; init; }
}

public partial class Building
{
    /// <summary>Adds storeys with a row of windows on each side.</summary>
    /// <returns>Height of the upper edge.</returns>
    public float AddStoreys(float w, float d, float y, int storeys, Facade look)
    {
        for (int storey = 0; storey < storeys; storey++, y += look.Height)
        {
            Storey(w, d, y, look.Height, look.Wall, look.Surface, storey + 1 < storeys ? look.Trim : null, 0.08f, 0.045f, 0.03f);
            for (int side = 0; side < 4; side++)
            {
                float along = side % 2 == 0 ? w : d, bottom = y;
                int windows = Math.Max(1, (int)MathF.Round(along / look.WindowSpacing)), turn = side + storey;
                Side(side, (side % 2 == 0 ? d : w) / 2, () => Row(
                    windows, along - 0.1f, bottom + (look.Height - look.WindowSize.Y) * 0.55f,
                    look.WindowSize.X, look.WindowSize.Y, look.Trim,
                    (x, i) => Adorn(look, x, bottom, i + turn), look.Rail is null, shutter: look.Shutter));
            }
        }
        return y;
    }

    void Adorn(Facade look, float x, float y, int turn)
    {
        if (look.Rail is { } rail && turn % 2 == 0) Balcony(x, y + 0.18f, look.WindowSize.X + 0.26f, 0.26f, look.Trim, rail);
        else if (look.Flowers is { } blossom && turn % 2 == 1) WindowBox(x, y + 0.12f, blossom);
    }

    public void WindowBox(float x, float y, Vector3 blossom, float w = 0.48f)
    {
        BoxAt(x, y, 0.12f, w, 0.09f, 0.13f, Palette.Wood, Surface.Wood, 0.015f);
        int count = (int)MathF.Round(w / 0.11f);
        for (int i = 0; i < count; i++)
            Ball(V(x + ((i + 0.5f) / count - 0.5f) * w, y + 0.11f, 0.13f),
                0.07f, 0.065f, 0.065f, i % 2 == 0 ? Palette.Green : blossom, Surface.Leaf, 2);
    }

    /// <summary>Adds a ledge around the top of a wall.</summary>
    public void Cornice(float w, float d, float y, Vector3 color, float surface = Surface.Plain, float h = 0.13f, float o = 0.08f) =>
        BoxAt(0, y - h, 0, w + 2 * o, h, d + 2 * o, color, surface, 0.035f, bottom: true);

    /// <summary>Adds a line of neon along the two sides that the player sees.</summary>
    public void NeonRim(float w, float d, float y, Vector3 color, float light = 0.4f)
    {
        for (int side = 0; side < 2; side++)
        {
            float half = (side == 0 ? w : d) / 2;
            Side(side, (side == 0 ? d : w) / 2, () =>
            {
                NeonLine(color, 0.024f, 0.85f, V(-half - 0.04f, y, 0.045f), V(half + 0.04f, y, 0.045f));
                Light(Vector3.Transform(V(0, 1, 0.5f), Place), Vector3.TransformNormal(Vector3.UnitZ, Place), color * light, 1.2f + half);
            });
        }
    }

    /// <summary>Adds a row of light bulbs along a wall or an edge.</summary>
    public void BulbRow(Vector3 from, Vector3 to, int count, Vector3? color = null)
    {
        for (int i = 0; i < count; i++)
            Ball(Vector3.Lerp(from, to, (i + 0.5f) / count), 0.042f, 0.042f, 0.042f, color ?? Palette.NGold, Surface.Lamp, 2, 1.5f);
    }
}
