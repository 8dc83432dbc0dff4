namespace Game;

/// <summary>Who is being trained or taught now, who comes next, and the way to have all of it at once.</summary>
public sealed class QueueBarCtrl : Component<Box>
{
    [Part] public Box Running, Cells, Space, Beds;
    [Part] public Scroll View;
    [Part] public Image Picture;

    /// <summary>Loads the picture of who is at it by its address.</summary>
    [Part] public ImageItemCtrl Face;

    [Part] public Label Who, Time, Empty, Taken, BedsTaken;
    [Part] public Bar Progress;

    /// <summary>Costs diamonds.</summary>
    [Part] public PriceButtonCtrl SpeedUp;

    /// <param name="pictureUrl">His face.</param>
    /// <param name="who">With how many of them: "Goon x4".</param>
    public void Show(string? pictureUrl, string who)
    {
        Face.SetUrl(pictureUrl);
        Who.Text = who;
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
        Empty.Text = hint;
        SetRunning(false);
    }

    /// <param name="room">Places in the line; 0 where only one can be at it.</param>
    public void ShowSpace(int taken, int room) => (Taken.Text, Space.Active) = ($"{taken}/{room}", room > 0);

    /// <summary>Where those go who are ready. Red when nobody else fits in.</summary>
    public void ShowBeds(int taken, int room)
    {
        (BedsTaken.Text, Beds.Active) = ($"{taken}/{room}", true);
        BedsTaken.Color = taken < room ? Color.White : Styles.Missing;
    }

    void SetRunning(bool isRunning)
    {
        Running.Active = SpeedUp.Node.Active = isRunning;
        Empty.Active = !isRunning;
    }
}
