namespace Game;

/// <summary>Who is being trained or taught now, who comes next, and the way to have all of it at once.</summary>
public sealed class QueueBarCtrl : Component<Box>
{
    [Part] public Box Running, Cells, Space;
    [Part] public Image Picture;
    [Part] public Label Who, Time, Empty, Taken;
    [Part] public Bar Progress;

    /// <summary>Costs diamonds.</summary>
    [Part] public PriceButtonCtrl SpeedUp;

    /// <param name="who">With how many of them: "Goon x4".</param>
    public void Show(Sprite? picture, string who)
    {
        (Picture.Sprite, Who.Text) = (picture, who);
        SetRunning(true);
    }

    /// <summary>Each second.</summary>
    /// <param name="left">Seconds.</param>
    /// <param name="whole">Seconds from start to end.</param>
    public void ShowTime(long left, long whole)
    {
        Progress.Filling = Styles.Amber;
        (Time.Text, Progress.Filled) = (Texts.Time(left), 1 - (float)left / Math.Max(whole, 1));
    }

    /// <summary>He is ready and can't come out: the bar is red, and says why.</summary>
    public void ShowHeld(string why)
    {
        Progress.Filling = Styles.Red;
        (Time.Text, Progress.Filled) = (why, 1);
    }

    /// <summary>Nobody is at it: one line says so.</summary>
    public void ShowEmpty(string hint)
    {
        Cells.DestroyChildren();
        Empty.Text = hint;
        SetRunning(false);
    }

    /// <param name="room">Places in the line; 0 where only one can be at it.</param>
    public void ShowSpace(int taken, int room) => (Taken.Text, Space.Active) = ($"{taken}/{room}", room > 0);

    void SetRunning(bool isRunning)
    {
        Running.Active = SpeedUp.Node.Active = isRunning;
        Empty.Active = !isRunning;
    }
}
