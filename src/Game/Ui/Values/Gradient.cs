namespace Game;

/// <summary>Blends the colours of a progress bar.</summary>
static class Gradient
{
    /// <summary>Returns the colour for a progress from 0 to 1, or null if there are fewer than two colours.</summary>
    public static Color? At(IReadOnlyList<Color> colors, float progress)
    {
        if (colors.Count < 2) return null;
        float at = progress * (colors.Count - 1);
        int i = Math.Min(colors.Count - 2, (int)at);
        return Color.Lerp(colors[i], colors[i + 1], at - i);
    }
}
