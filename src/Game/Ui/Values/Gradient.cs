namespace Game;

/// <summary>Colours from empty to full.</summary>
static class Gradient
{
    /// <summary>Null when there are too few colours to blend.</summary>
    public static Color? At(IReadOnlyList<Color> colors, float progress)
    {
        if (colors.Count < 2) return null;
        float at = progress * (colors.Count - 1);
        int i = Math.Min(colors.Count - 2, (int)at);
        return Color.Lerp(colors[i], colors[i + 1], at - i);
    }
}
