namespace Game;

/// <summary>Leads the view like somebody who carries a heavy camera: it gathers speed, swings a little past its goal and settles.</summary>
sealed class StageCamera : Component
{
    /// <summary>How much of a swing is taken out of it: at 1 it would never swing at all.</summary>
    const float Calm = 0.82f;

    const int Pieces = 4;

    Vector2 _middle, _speed, _goal;
    float _zoom, _growth, _wanted, _haste = 3;
    Func<Vector2>? _followed;

    /// <summary>What is left to go would not be seen.</summary>
    bool IsThere => Vector2.Distance(_middle, _goal) < 0.004f && _speed.Length() < 0.02f
        && MathF.Abs(_wanted - _zoom) < 0.001f && MathF.Abs(_growth) < 0.004f;

    static CameraController View => CameraController.instance!;

    /// <summary>At once.</summary>
    public void Cut(Vector2 middle, float zoom)
    {
        (_middle, _goal, _speed, _followed) = (middle, middle, default, null);
        (_zoom, _wanted, _growth) = (MathF.Log(zoom), MathF.Log(zoom), 0);
        View.Show(middle, zoom);
    }

    /// <param name="haste">The higher, the sooner it is there: about three seconds over this.</param>
    public void Move(Vector2 goal, float zoom, float haste) => (_goal, _wanted, _haste, _followed) = (goal, MathF.Log(zoom), haste, null);

    /// <summary>Whoever moves, and the way before him.</summary>
    public void Follow(Func<Vector2> goal, float zoom, float haste) => (_followed, _wanted, _haste) = (goal, MathF.Log(zoom), haste);

    /// <summary>Something heavy has come to a stop near it.</summary>
    public void Kick(Vector2 way) => _speed += way;

    protected override void OnEnable() => View.Enabled = false; // nobody pans, zooms or taps meanwhile

    protected override void OnDisable()
    {
        if (CameraController.instance is { } view) view.Enabled = true;
    }

    protected override void OnLateUpdate()
    {
        if (_followed is not null) _goal = _followed();
        else if (IsThere) return; // PERF: a view that stands still is drawn in half the time
        float seconds = App.Clock.Delta / Pieces;
        for (int i = 0; i < Pieces; i++) // it stays the same on a slow computer
        {
            _speed += ((_goal - _middle) * _haste - _speed * 2 * Calm) * _haste * seconds;
            _growth += ((_wanted - _zoom) * _haste - _growth * 2 * Calm) * _haste * seconds;
            _middle += _speed * seconds;
            _zoom += _growth * seconds;
        }
        View.Show(_middle, MathF.Exp(_zoom));
    }
}
