namespace Game;

/// <summary>
/// Lets a character slide in from below when its model or picture is ready. Both are created in the
/// background, so it would appear abruptly otherwise. All characters of a group appear together.
/// </summary>
public sealed class StepsInCtrl : Component<Image>
{
    /// <summary>Not zero, because models that are not drawn at all are never built. Still too little to be visible.</summary>
    const float Hidden = 0.01f;

    double _readySince = double.PositiveInfinity;

    /// <summary>True if the character has appeared.</summary>
    public bool HasAppeared { get; private set; }

    protected override void OnCreate() => Node.Alpha = Hidden;

    protected override void OnUpdate()
    {
        const float Seconds = 0.28f, Below = 46, Patience = 4; // Patience: maximum seconds to wait for the rest of a group
        if (HasAppeared || !(Node is ModelView { Picture: not null } || Node.Sprite is { Size.X: > 0 })) return;
        _readySince = Math.Min(_readySince, App.Clock.RealTime);
        if (Node.Get<LineUpCtrl>() is { IsComplete: false } && App.Clock.RealTime < _readySince + Patience) return;
        HasAppeared = true;
        Tween(Hidden, 1, Seconds / 2, alpha => Node.Alpha = alpha).InRealTime();
        Tween(-Below, 0, Seconds, y => Node.Offset = new(0, y), Ease.BackOut).InRealTime();
    }
}
