namespace Game;

/// <summary>Shows what is being trained or researched now, the queue behind it, and a button to finish everything immediately.</summary>
public sealed class QueueBarCtrl : Component<Box>
{
    [Part] public Box Running, Cells, Whole, Space, Beds;
    [Part] public Scroll View;
    [Part] public Image Picture;

    /// <summary>Loads the picture of the current unit from its address.</summary>
    [Part] public ImageItemCtrl Face;

    [Part] public Label Who, Time, Empty, WholeTime, Taken, BedsTaken;
    [Part] public Bar Progress;

    /// <summary>Button with the price in diamonds for finishing immediately.</summary>
    [Part] public PriceButtonCtrl SpeedUp;

    /// <param name="pictureUrl">Address of the unit's picture.</param>
    /// <param name="who">Name and number of the units, such as "Goon x4".</param>
    public void Show(string? pictureUrl, string who)
    {
        Face.SetUrl(pictureUrl);
        Who.Text = who;
        SetRunning(true);
    }

    /// <summary>Called once per second.</summary>
    /// <param name="left">Remaining seconds.</param>
    /// <param name="whole">Total duration in seconds.</param>
    public void ShowTime(long left, long whole)
    {
        Progress.Filling = Styles.Amber;
        (Time.Text, Progress.Filled) = (Texts.Time(left), 1 - (float)left / Math.Max(whole, 1));
    }

    /// <summary>Shows a red bar with the reason why a finished unit can't leave the queue.</summary>
    public void ShowBlocked(string why)
    {
        Progress.Filling = Styles.Red;
        (Time.Text, Progress.Filled) = (why, 1);
    }

    /// <summary>Shows the remaining time of the whole queue.</summary>
    /// <param name="seconds">0 if it is not known.</param>
    public void ShowTotalTime(long seconds) => (WholeTime.Text, Whole.Active) = (Texts.Time(seconds), seconds > 0);

    /// <summary>Shows a hint, because the queue is empty.</summary>
    public void ShowEmpty(string hint)
    {
        Empty.Text = hint;
        SetRunning(false);
    }

    /// <summary>Shows how much space of the queue is used. Red if it is full.</summary>
    /// <param name="room">Capacity of the queue; 0 if there is none.</param>
    public void ShowSpace(int taken, int room)
    {
        (Taken.Text, Space.Active) = ($"{taken}/{room}", room > 0);
        Taken.Color = taken < room ? Color.White : Styles.Missing;
    }

    /// <summary>Shows how much space is used in each building for finished units. Red if it is full.</summary>
    public void ShowCampSpace(params IEnumerable<(int Taken, int Room)> houses)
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
