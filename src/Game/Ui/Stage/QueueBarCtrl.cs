namespace Game;

/// <summary>Who is being trained or taught now, who comes next, and the way to have all of it at once.</summary>
public sealed class QueueBarCtrl : Component<Box>
{
    [Part] public Box Running, Cells, Whole, Space, Beds;
    [Part] public Scroll View;
    [Part] public Image Picture;

    /// <summary>Loads the picture of who is at it by its address.</summary>
    [Part] public ImageItemCtrl Face;

    [Part] public Label Who, Time, Empty, WholeTime, Taken, BedsTaken;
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

    /// <summary>How long all of them take together.</summary>
    /// <param name="seconds">0 where that is not known.</param>
    public void ShowWhole(long seconds) => (WholeTime.Text, Whole.Active) = (Texts.Time(seconds), seconds > 0);

    /// <summary>Nobody is at it: one line says so.</summary>
    public void ShowEmpty(string hint)
    {
        Empty.Text = hint;
        SetRunning(false);
    }

    /// <summary>Red when nobody else fits in.</summary>
    /// <param name="room">Places in the line; 0 where only one can be at it.</param>
    public void ShowSpace(int taken, int room)
    {
        (Taken.Text, Space.Active) = ($"{taken}/{room}", room > 0);
        Taken.Color = taken < room ? Color.White : Styles.Missing;
    }

    /// <summary>Where those go who are ready, house by house. Red where nobody else fits in.</summary>
    public void ShowBeds(params IEnumerable<(int Taken, int Room)> houses)
    {
        BedsTaken.Text = string.Join(", ", houses.Select(static house => house.Taken < house.Room
            ? $"{house.Taken}/{house.Room}" : $"<color=#FF8A70>{house.Taken}/{house.Room}</color>"));
        Beds.Active = BedsTaken.Text != "";
    }

    void SetRunning(bool isRunning)
    {
        Running.Active = SpeedUp.Node.Active = isRunning;
        Empty.Active = !isRunning;
    }
}
