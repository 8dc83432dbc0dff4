using System.Globalization;

namespace Game;

/// <summary>A number that counts up or down to its new value.</summary>
public sealed class NumberTweenCtrl : Component<Label>
{
    /// <summary>
    /// Maximum duration in seconds if the number is still counting to an earlier value, so that it keeps up with frequent changes.
    /// </summary>
    public const float MaxCatchUpSeconds = 0.3f;

    /// <summary>Minimum seconds between two sounds while the number is counting.</summary>
    const float SoundInterval = 0.11f;

    /// <summary>
    /// Minimum seconds between two steps while the number is counting. PERF: each step creates a new text and a new layout.
    /// </summary>
    const double StepInterval = 0.05;

    Tween? _lastTween;
    long _value, _shown;
    double _nextStepAt;
    bool _formatAsTime;

    public string prefix = "", postfix = "";

    /// <summary>Plays a sound while the number is counting.</summary>
    public bool playScrollSound;

    /// <summary>Target value while the number is counting, otherwise the current value.</summary>
    public long Value => _value;

    /// <summary>Value that is displayed at the moment.</summary>
    public long Shown => _shown;

    /// <summary>If true, values are displayed as durations. They have to be in seconds.</summary>
    public void FormatAsTime(bool status) => _formatAsTime = status;

    public void SetValue(long value)
    {
        if (value == _value) return;
        _lastTween?.Cancel();
        Display(_value = value);
    }

    /// <summary>Unlike <see cref="SetValue"/>, also stops the number if it is already counting to this value.</summary>
    public void SetAtOnce(long value)
    {
        _lastTween?.Cancel();
        Display(_value = value);
    }

    public void AnimateValue(long value) => AnimateValue(value, 1);

    public void AnimateValue(long value, float duration)
    {
        if (value == _value)
        {
            if (_lastTween is not { IsRunning: true }) Display(value);
            return;
        }
        long from = _shown;
        if (_lastTween is { IsRunning: true } earlier)
        {
            earlier.Cancel();
            duration = MathF.Min(duration, MaxCatchUpSeconds);
        }
        _value = value;
        // Animates the progress from 0 to 1 instead of the value, so that large numbers end exactly.
        _lastTween = Tween(0, 1, duration, part =>
        {
            if (playScrollSound && part < 1) UiSounds.Play("number_scroll", SoundInterval);
            if (part < 1 && App.Clock.RealTime < _nextStepAt) return;
            _nextStepAt = App.Clock.RealTime + StepInterval;
            double change = (value - from) * (double)part;
            long rounded = (long)(change < 0 ? Math.Floor(change) : Math.Ceiling(change)); // shows a change by 1 immediately
            Display(part < 1 ? from + rounded : value);
        });
    }

    public void Show() => Node.Visible = true;

    public void Hide() => Node.Visible = false;

    protected override void OnCreate()
    {
        if (Node.Text == "") Display(_value);
    }

    void Display(long value)
    {
        _shown = value;
        Node.Text = _formatAsTime ? prefix + Texts.Time(value) + postfix
            : string.Create(CultureInfo.InvariantCulture, $"{prefix}{value:n0}{postfix}");
    }
}
