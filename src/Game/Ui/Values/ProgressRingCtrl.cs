namespace Game;

/// <summary>A ring that fills clockwise from the top, with a marker at the end of the filled part.</summary>
public sealed class ProgressRingCtrl : Component<Box>
{
    Tween? _lastTween;
    float _progress;
    bool _playedFocus;

    [Part] public Image Filler;
    [Part] public Image? FillerTip;
    [Part] public Animator? Animator;

    /// <summary>If true, the ring is full at 0 and empty at 1.</summary>
    public bool reverseFill;

    /// <summary>Colours from empty to full. If there are fewer than two, the colours from the template are used.</summary>
    public Color[] colors = [];

    /// <summary>When an animation passes this value, the clip "focus" is played once; -1 for never.</summary>
    public float focusOnProgress = -1;

    /// <summary>Distance in units between the centre of the ring and the marker.</summary>
    public float edgeSparkRadius = 10;

    public Action? OnUpdateProgressCallback;

    /// <summary>From 0 to 1.</summary>
    public float progress
    {
        get => _progress;
        set
        {
            _progress = Math.Clamp(value, 0, 1);
            Refresh();
        }
    }

    public void AnimateProgress(float toProgress, float timeDuration)
    {
        _lastTween?.Cancel();
        _playedFocus = false;
        _lastTween = Tween(_progress, toProgress, timeDuration, Step);
    }

    public void Show() => Filler.Active = true;

    public void Hide()
    {
        _lastTween?.Cancel();
        Filler.Active = false;
    }

    protected override void OnCreate() => Refresh();

    void Step(float value)
    {
        progress = value;
        if (focusOnProgress == -1 || value <= focusOnProgress || _playedFocus) return;
        _playedFocus = true;
        Animator?.Trigger("focus");
    }

    void Refresh()
    {
        Filler.Filled = reverseFill ? 1 - _progress : _progress;
        var (sine, cosine) = MathF.SinCos(_progress * MathF.Tau);
        if (FillerTip is not null) FillerTip.Offset = new Vector2(sine, cosine) * edgeSparkRadius;
        if (Gradient.At(colors, _progress) is { } color)
        {
            Filler.Tint = color;
            if (FillerTip is not null) FillerTip.Tint = color;
        }
        OnUpdateProgressCallback?.Invoke();
    }
}
