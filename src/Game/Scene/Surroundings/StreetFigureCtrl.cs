namespace Game;

/// <summary>A passer-by or a car, which has to continue elsewhere when something is built in its way.</summary>
public abstract class StreetFigureCtrl : Component<Thing>
{
    Action? _appear;

    /// <summary>True while the figure fades out, before it appears elsewhere.</summary>
    protected bool IsLeaving => _appear is not null;

    /// <summary>Moves the figure without a visible jump: it fades out, and fades in elsewhere.</summary>
    /// <param name="appear">Places the figure. If it is already fading out, this replaces the previous function.</param>
    protected void ContinueElsewhere(Action appear)
    {
        const float Seconds = 0.35f;
        bool isLeaving = IsLeaving;
        _appear = appear;
        if (!isLeaving) Tween(1, 0, Seconds, Show, Ease.Linear).Then(() =>
        {
            _appear();
            _appear = null;
            Tween(0, 1, Seconds, Show, Ease.Linear);
        });
    }

    void Show(float alpha) => Node.Tint = Node.Tint with { A = alpha };
}
