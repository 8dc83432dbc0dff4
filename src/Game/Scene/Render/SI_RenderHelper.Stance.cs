namespace Game;

/// <summary>
/// Several people count as standing on one cell. Each of them is seen on a place of his own, up to a step or two from there.
/// </summary>
public sealed partial class SI_RenderHelper
{
    Tween? _step;

    /// <summary>Steps from the place where he counts as standing: now, soon, and for as long as he walks.</summary>
    Vector3 _stance, _goal, _lane;

    /// <summary>The middle of where he is seen.</summary>
    public Vector3 SeenCenter => _parent.GetTransformCenterPoint() + _stance;

    /// <summary>The same, once he has taken his step.</summary>
    public Vector3 StandingCenter => _parent.GetTransformCenterPoint() + _goal;

    /// <summary>He strikes from a step beside the place where he counts as standing.</summary>
    public void TakeStance(Vector3 by)
    {
        if (by == _goal || Thing is not { } thing) return; // PERF: everybody who walks asks
        _goal = by;
        Step(thing, by);
    }

    /// <summary>He sets out, and walks beside those who have come with him.</summary>
    public void TakeLane() => TakeStance(_lane);

    /// <param name="lane">Cells from the place where he counts as standing, for as long as he is there.</param>
    public void LandInLane(Vector3 lane)
    {
        if (Thing is not { } thing) return;
        thing.Position += lane - _stance;
        _stance = _goal = _lane = lane;
    }

    void Step(Thing thing, Vector3 by)
    {
        const float Seconds = 0.25f;
        var (from, way) = (_stance, by - _stance);
        _step?.Cancel();
        _step = _parent.Tween(0, 1, Seconds, part =>
        {
            thing.Position += from + way * part - _stance;
            _stance = from + way * part;
            _parent.uiHelper.OnMoveToCell();
        });
    }
}
