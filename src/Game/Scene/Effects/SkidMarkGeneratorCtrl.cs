namespace Game;

/// <summary>A wheel that leaves marks on the ground when its car slides.</summary>
/// <param name="side">Units from the middle of the car: to the right, and to the left below zero.</param>
public sealed class SkidMarkGeneratorCtrl(float side) : Component<Thing>
{
    /// <summary>Units between two points of a mark, at least and at most, and from the middle of a car to its rear axle.</summary>
    const float Step = 0.12f, Jump = 1, Axle = 0.5f;

    Trail _skidMarkItem = null!;
    double _end;
    Vector2 _last;
    bool _isDrawing;

    /// <summary>While one is being drawn, no other begins.</summary>
    public void MakeSkidMark(float seconds)
    {
        if (_isDrawing) return;
        _end = App.Clock.Time + seconds;
        _skidMarkItem.Add(_last = Wheel, begins: true);
        _isDrawing = true;
    }

    /// <summary>The car leaves the scene.</summary>
    public void ClearSkidMarks() => _skidMarkItem.Clear();

    protected override void OnCreate() =>
        _skidMarkItem = (SceneController.instance?.particlesHelper.TrailItemsContainer ?? Node.Parent!).Add(new Trail());

    protected override void OnUpdate()
    {
        if (!_isDrawing) return;
        float way = Vector2.Distance(_last, Wheel);
        _isDrawing = App.Clock.Time < _end && way < Jump; // or it has been put somewhere else
        if (_isDrawing && way >= Step) _skidMarkItem.Add(_last = Wheel);
    }

    protected override void OnDestroy() => _skidMarkItem.Destroy();

    Vector2 Wheel
    {
        get
        {
            var (x, z) = MathF.SinCos(Node.Heading * MathF.PI / 180);
            return new Vector2(Node.WorldPosition.X, Node.WorldPosition.Z) - new Vector2(x, z) * Axle + new Vector2(-z, x) * side;
        }
    }
}
