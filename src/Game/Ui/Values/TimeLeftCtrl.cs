namespace Game;

/// <summary>How long something still takes, with the part that is over.</summary>
public sealed class TimeLeftCtrl : Component<Box>
{
    [Part] public Label Time;
    [Part] public Bar Progress;

    /// <param name="left">Seconds.</param>
    /// <param name="whole">Seconds from start to end; 0 when nobody knows.</param>
    public void Show(long left, long whole = 0)
    {
        Time.Text = Texts.Time(left);
        Progress.Filled = whole > 0 ? 1 - (float)left / whole : 0;
        Progress.Least = whole > 0 ? 14 : 0;
    }
}
