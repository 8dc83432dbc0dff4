using Models;

namespace Game;

/// <summary>
/// Draws the neon sign letter by letter. The glow of each letter fades towards
/// its neighbours. Otherwise, it would be cut off next to a dark letter.
/// </summary>
public sealed class NeonTubes : Image
{
    /// <summary>Number of steps in which the glow fades, and width of a step as a fraction of the sign.</summary>
    const int Steps = 6;
    const float Step = 0.003f;

    /// <summary>Brightness of each letter, from 0 to 1.</summary>
    public float[] Light { get; } = new float[Logo.Edges.Count - 1];

    protected override void Paint(Painter painter)
    {
        if (Sprite is not { } sprite) return;
        if (Array.TrueForAll(Light, static light => light == 1)) painter.Sprite(Area, sprite, Color.White);
        else for (int i = 0; i < Light.Length; i++)
            if (Light[i] > 0) PaintLetter(painter, sprite, Logo.Edges[i], Logo.Edges[i + 1], Light[i]);
    }

    void PaintLetter(Painter painter, Sprite sprite, float from, float to, float light)
    {
        for (int i = 0; i < Steps; i++)
        {
            float part = (i + 0.5f) / Steps * light;
            Paint(from + i * Step, from + (i + 1) * Step, part);
            Paint(to - (i + 1) * Step, to - i * Step, part);
        }
        Paint(from + Steps * Step, to - Steps * Step, light);

        void Paint(float left, float right, float alpha) => painter.Sprite(
            Area with { X = Area.X + left * Area.Width, Width = (right - left) * Area.Width },
            sprite, Color.White with { A = alpha }, new(left, 0, right - left, 1));
    }
}
