namespace Game;

/// <summary>Moves the view like a heavy camera: it accelerates, slightly overshoots its target and settles.</summary>
sealed class StageCamera : Component
{
    /// <summary>Damping ratio of the movement. At 1, the camera would not overshoot.</summary>
    const float DampingRatio = 0.82f;

    const int Pieces = 4;

    Vector2 _middle, _speed, _goal;
    float _zoom, _growth, _wanted, _haste = 3;
    Func<Vector2>? _followed;

    /// <summary>True if the rest of the movement would not be visible.</summary>
    bool IsThere => Vector2.Distance(_middle, _goal) < 0.004f && _speed.Length() < 0.02f
        && MathF.Abs(_wanted - _zoom) < 0.001f && MathF.Abs(_growth) < 0.004f;

    static CameraController View => CameraController.instance!;

    /// <summary>Moves the view without a transition.</summary>
    public void Cut(Vector2 middle, float zoom)
    {
        (_middle, _goal, _speed, _followed) = (middle, middle, default, null);
        (_zoom, _wanted, _growth) = (MathF.Log(zoom), MathF.Log(zoom), 0);
        View.Show(middle, zoom);
    }

    /// <param name="haste">Speed of the movement, which takes about 3 seconds divided by this value.</param>
    public void Move(Vector2 goal, float zoom, float haste) => (_goal, _wanted, _haste, _followed) = (goal, MathF.Log(zoom), haste, null);

    /// <summary>Follows a moving target. The callback can return a point ahead of it.</summary>
    public void Follow(Func<Vector2> goal, float zoom, float haste) => (_followed, _wanted, _haste) = (goal, MathF.Log(zoom), haste);

    /// <summary>Shakes the camera, for example when a car stops close to it.</summary>
    public void Shake(Vector2 way) => _speed += way;

    protected override void OnEnable() => View.Enabled = false; // the player cannot pan, zoom or tap meanwhile

    protected override void OnDisable()
    {
        if (CameraController.instance is { } view) view.Enabled = true;
    }

    protected override void OnLateUpdate()
    {
        if (_followed is not null) _goal = _followed();
        else if (IsThere) return; // PERF: drawing a view that does not move takes half the time
        float seconds = App.Clock.Delta / Pieces;
        for (int i = 0; i < Pieces; i++) // small steps give the same movement at any frame rate
        {
            _speed += ((_goal - _middle) * _haste - _speed * 2 * DampingRatio) * _haste * seconds;
            _growth += ((_wanted - _zoom) * _haste - _growth * 2 * DampingRatio) * _haste * seconds;
            _middle += _speed * seconds;
            _zoom += _growth * seconds;
        }
        View.Show(_middle, MathF.Exp(_zoom));
    }
}
