namespace Game;

/// <summary>Animates a progress bar, sets its colour according to its value, and moves a spark along its end.</summary>
public sealed class ProgressBarCtrl : Component<Bar>
{
    Tween? _lastTween;

    public Box? EdgeSparkTransform;

    /// <summary>Colours from empty to full. If there are fewer than two, the colour from the template is used.</summary>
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
            timeDuration = MathF.Min(timeDuration, NumberTweenCtrl.MaxCatchUpSeconds);
        }
        _lastTween = Tween(progress, toProgress, timeDuration, value => progress = value);
    }
}
