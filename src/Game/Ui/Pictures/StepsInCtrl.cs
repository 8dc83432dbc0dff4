namespace Game;

/// <summary>
/// Bodies are built beside the game, and large pictures of them taken. Whoever is ready steps in from below, instead of being there all
/// of a sudden. A group comes together.
/// </summary>
public sealed class StepsInCtrl : Component<Image>
{
    /// <summary>So little that nobody sees it: what is not painted at all would never be built.</summary>
    const float Hidden = 0.01f;

    double _readySince = double.PositiveInfinity;

    /// <summary>Its body is built, or the picture that stands in for that has come.</summary>
    public bool IsThere { get; private set; }

    protected override void OnCreate() => Node.Alpha = Hidden;

    protected override void OnUpdate()
    {
        const float Seconds = 0.28f, Below = 46, Patience = 4; // with whoever is late
        if (IsThere || !(Node is ModelView { Picture: not null } || Node.Sprite is { Size.X: > 0 })) return;
        _readySince = Math.Min(_readySince, App.Clock.RealTime);
        if (Node.Get<LineUpCtrl>() is { IsComplete: false } && App.Clock.RealTime < _readySince + Patience) return;
        IsThere = true;
        Tween(Hidden, 1, Seconds / 2, alpha => Node.Alpha = alpha).InRealTime();
        Tween(-Below, 0, Seconds, y => Node.Offset = new(0, y), Ease.BackOut).InRealTime();
    }
}
