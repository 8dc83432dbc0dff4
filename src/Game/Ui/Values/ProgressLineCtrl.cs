namespace Game;

/// <summary>A progress bar with its numbers, such as "6,240 / 10,000".</summary>
public sealed class ProgressLineCtrl : Component<Box>
{
    [Part] public ProgressBarCtrl Bar;
    [Part] public Label Text;

    public Style Color { set => Bar.Node.Filling = value; }

    /// <param name="whole">Maximum value; 0 if there is none, so that the bar is full.</param>
    public void Show(long value, long whole, bool animate = false)
    {
        Text.Text = whole > 0 ? $"{Texts.Number(value)} / {Texts.Number(whole)}" : Texts.Number(value);
        float filled = whole > 0 ? (float)value / whole : 1;
        Bar.Node.Least = value > 0 ? 14 : 0;
        if (animate) Bar.AnimateProgress(filled, 0.6f);
        else Bar.progress = filled;
    }
}
