namespace Game;

/// <summary>Shows how often something has been mastered, and the progress to the next time.</summary>
public sealed class MasteryLineCtrl : Component<Box>
{
    [Part] public MasteryStarsCtrl Stars;
    [Part] public Bar Progress;
    [Part] public Label Text;

    /// <param name="progress">From 0 to 1.</param>
    /// <param name="text">Text on the progress bar; null for the percentage.</param>
    public void Show(int mastered, float progress, string? text = null)
    {
        Stars.Show(mastered);
        (Progress.Filled, Text.Text) = (progress, text ?? $"{progress * 100:0}%");
    }
}
