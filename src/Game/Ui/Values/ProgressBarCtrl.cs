namespace Game;

/// <summary>Moves a bar, colours it by how full it is, and lets a spark follow its end.</summary>
public sealed class ProgressBarCtrl : Component<Bar>
{
    Tween? _lastTween;

    public Box? EdgeSparkTransform;

    /// <summary>From empty to full; fewer than two leave the template's colour.</summary>
    public Color[] colors = [];

    /// <summary>From 0 to 1.</summary>
    public float progress
    {
        get => Node.Filled;
        set
        {
            Node.Filled = Math.Clamp(value, 0, 1);
            if (Gradient.At(colors, Node.Filled) is { } color) Node.Color = color;
            if (EdgeSparkTransform is not null) EdgeSparkTransform.Offset = new(Node.FilledWidth, 0);
        }
    }

    public void AnimateProgress(float toProgress, float timeDuration)
    {
        if (_lastTween is { IsRunning: true } earlier)
        {
            earlier.Cancel();
            timeDuration = MathF.Min(timeDuration, NumberTweenCtrl.Hurry);
        }
        _lastTween = Tween(progress, toProgress, timeDuration, value => progress = value);
    }
}
