namespace Game;

/// <summary>Remaining time of a process, with a progress bar.</summary>
public sealed class TimeLeftCtrl : Component<Box>
{
    [Part] public Label Time;
    [Part] public Bar Progress;

    /// <param name="left">Remaining seconds.</param>
    /// <param name="whole">Total duration in seconds; 0 if it is not known.</param>
    public void Show(long left, long whole = 0)
    {
        Time.Text = Texts.Time(left);
        Progress.Filled = whole > 0 ? 1 - (float)left / whole : 0;
        Progress.Least = whole > 0 ? 14 : 0;
    }
}
