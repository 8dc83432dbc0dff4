namespace Game;

/// <summary>What can be done next. It comes out from behind its button when there is something to say, and goes back there: the city stays in sight.</summary>
public sealed class TaskRibbonCtrl : Component<Box>
{
    /// <summary>Seconds in which it is read.</summary>
    const float Reading = 7, Moving = 0.3f;

    Tween? _moving;
    Routine? _reading;

    [Part] public Box Sheet;
    [Part] public Image Picture;
    [Part] public Label Task;
    [Part] public ProgressLineCtrl Way;

    /// <param name="done">Of <paramref name="wanted"/>; all of it means that a reward waits.</param>
    public void Show(string task, Sprite picture, long done, long wanted)
    {
        (Task.Text, Picture.Sprite) = (task, picture);
        Way.Color = done < wanted ? Styles.Amber : Styles.Green;
        Way.Show(done, wanted);
        if (!Node.Active) UiSounds.Play("woosh_quick");
        Node.Active = true;
        Move(0);
        _reading?.Stop();
        _reading = After(Reading, FoldAway);
    }

    public void FoldAway() => Move(-Node.Size.X);

    protected override void OnCreate() => Node.Active = false;

    void Move(float to)
    {
        _moving?.Cancel();
        float from = to < 0 ? Sheet.Offset.X : -Node.Width;
        _moving = Tween(from, to, Moving, x => Sheet.Offset = new(x, 0), Ease.CubicOut).InRealTime().Then(() => Node.Active = to == 0);
    }
}
