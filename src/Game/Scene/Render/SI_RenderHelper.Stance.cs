namespace Game;

/// <summary>
/// Several units can share a cell. Each of them is drawn at a separate position, up to one or two cells away from its logical position.
/// </summary>
public sealed partial class SI_RenderHelper
{
    Tween? _step;

    /// <summary>
    /// Offsets in cells from the logical position: the current one, the next one, and the one that is used while walking.
    /// </summary>
    Vector3 _stance, _goal, _lane;

    /// <summary>Centre of the unit as it is drawn.</summary>
    public Vector3 SeenCenter => _parent.GetTransformCenterPoint() + _stance;

    /// <summary>Centre of the unit as soon as it has reached its next offset.</summary>
    public Vector3 StandingCenter => _parent.GetTransformCenterPoint() + _goal;

    /// <summary>Current offset of the unit from its logical position.</summary>
    public Vector3 Offset => _stance;

    /// <summary>True while a unit moves to another offset. It is then shown running, even if it is already attacking.</summary>
    public bool IsStepping { get; private set; }

    /// <summary>Moves a fighting unit to an offset from its logical position.</summary>
    /// <param name="firstShot">Seconds until the unit attacks from there. It hurries to be there in time.</param>
    public void MoveToOffset(Vector3 by, float firstShot = float.MaxValue)
    {
        if (by == _goal || Thing is not { } thing) return; // PERF: called for each walking unit
        _goal = by;
        Step(thing, by, firstShot);
    }

    /// <summary>Moves the unit to its offset for walking, so that the units of a group walk side by side.</summary>
    public void MoveToWalkOffset() => MoveToOffset(_lane);

    /// <summary>Sets the offsets of a unit that has just landed, in cells from its logical position.</summary>
    /// <param name="place">Used until the unit moves.</param>
    /// <param name="lane">Used whenever the unit walks.</param>
    public void SetOffsets(Vector3 place, Vector3 lane)
    {
        if (Thing is not { } thing) return;
        thing.Position += place - _stance;
        (_stance, _goal, _lane) = (place, place, lane);
    }

    /// <summary>Keeps the unit where it is drawn after its logical position has changed.</summary>
    /// <param name="way">Movement of the logical position.</param>
    public void KeepSeenPosition(Vector3 way)
    {
        if (Thing is not { } thing) return;
        _step?.Cancel();
        thing.Position -= way;
        _goal = _stance -= way;
        IsStepping = false;
    }

    void Step(Thing thing, Vector3 by, float deadline)
    {
        const float LeastSeconds = 0.1f, LeastSpeed = 2, Sprint = 5, Noticeable = 0.3f; // in cells per second, and in cells
        var (from, way) = (_stance, by - _stance);
        float speed = MathF.Max(LeastSpeed, _parent.itemConf!.aiConfig.speedRun / 100), length = way.Length();
        float seconds = MathF.Min(length / speed, MathF.Max(deadline, length / MathF.Max(speed, Sprint)));
        IsStepping = length > Noticeable;
        _step?.Cancel();
        _step = _parent.Tween(0, 1, MathF.Max(LeastSeconds, seconds), part =>
        {
            thing.Position += from + way * part - _stance;
            _stance = from + way * part;
            _parent.uiHelper.OnMoveToCell();
            if (part < 1 || !IsStepping) return;
            IsStepping = false;
            UpdatePrefabAnimation();
        }, Ease.Linear);
    }
}
