namespace Game;

/// <summary>Draws the skid marks of one wheel of a car.</summary>
/// <param name="side">Distance of the wheel from the centre of the car in units; negative on the left side.</param>
public sealed class SkidMarkGeneratorCtrl(float side) : Component<Thing>
{
    /// <summary>
    /// Minimum and maximum distance between two points of a skid mark, and distance from the centre of the car to its rear axle, in units.
    /// </summary>
    const float Step = 0.12f, Jump = 1, Axle = 0.5f;

    Trail _skidMarkItem = null!;
    double _end;
    Vector2 _last;
    bool _isDrawing;

    /// <summary>Starts a skid mark. Ignored while another one is being drawn.</summary>
    public void MakeSkidMark(float seconds)
    {
        if (_isDrawing) return;
        _end = App.Clock.Time + seconds;
        _skidMarkItem.Add(_last = Wheel, begins: true);
        _isDrawing = true;
    }

    /// <summary>Removes the skid marks because the car leaves the scene.</summary>
    public void ClearSkidMarks() => _skidMarkItem.Clear();

    protected override void OnCreate() =>
        _skidMarkItem = (SceneController.instance?.particlesHelper.TrailItemsContainer ?? Node.Parent!).Add(new Trail());

    protected override void OnUpdate()
    {
        if (!_isDrawing) return;
        float way = Vector2.Distance(_last, Wheel);
        _isDrawing = App.Clock.Time < _end && way < Jump; // a larger distance means that the car was moved somewhere else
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
