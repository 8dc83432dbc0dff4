namespace Game;

/// <summary>Rays or a glow behind a character. They are switched on when the <see cref="StepsInCtrl"/> next to them has appeared.</summary>
public sealed class StageLightCtrl : Component<Box>
{
    float _alpha;
    bool _isOn;

    protected override void OnCreate() => (_alpha, Node.Alpha) = (Node.Alpha, 0);

    protected override void OnUpdate()
    {
        const float Flash = 0.2f;
        if (_isOn || Node.Parent?.Down<StepsInCtrl>() is not { HasAppeared: true }) return;
        _isOn = true;
        Tween(0, _alpha, Flash, alpha => Node.Alpha = alpha).InRealTime();
    }
}
