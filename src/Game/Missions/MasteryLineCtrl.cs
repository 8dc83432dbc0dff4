namespace Game;

/// <summary>How often something has been mastered, and how far it is to the next time.</summary>
public sealed class MasteryLineCtrl : Component<Box>
{
    [Part] public MasteryStarsCtrl Stars;
    [Part] public Bar Progress;
    [Part] public Label Text;

    /// <param name="progress">From 0 to 1.</param>
    /// <param name="text">The same in figures; null for percents.</param>
    public void Show(int mastered, float progress, string? text = null)
    {
        Stars.Show(mastered);
        (Progress.Filled, Text.Text) = (progress, text ?? $"{progress * 100:0}%");
    }
}
