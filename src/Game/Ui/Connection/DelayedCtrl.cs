namespace Game;

/// <summary>Hides its box at first, so that it does not flash if the server answers immediately. For signs of waiting.</summary>
public sealed class DelayedCtrl : Component<Box>
{
    const float Seconds = 0.25f;

    double _end;

    protected override void OnEnable()
    {
        _end = App.Clock.RealTime + Seconds;
        Node.Visible = false;
    }

    protected override void OnUpdate() => Node.Visible = App.Clock.RealTime >= _end;
}
