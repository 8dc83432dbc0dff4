using System.Globalization;

namespace Game;

/// <summary>A number that counts its way to a new value.</summary>
public sealed class NumberTweenCtrl : Component<Label>
{
    /// <summary>Seconds that it takes when it is on its way already: it keeps up with whoever goes on spending.</summary>
    public const float Hurry = 0.3f;

    /// <summary>Seconds between two notes under the thumb of whoever counts.</summary>
    const float Beat = 0.11f;

    Tween? _lastTween;
    long _value, _shown;
    bool _formatAsTime;

    public string prefix = "", postfix = "";

    /// <summary>Heard while it counts.</summary>
    public bool playScrollSound;

    /// <summary>Where it is, or where it is counting to.</summary>
    public long Value => _value;

    /// <summary>What can be read now.</summary>
    public long Shown => _shown;

    /// <summary>Shows values as time, which they are in seconds.</summary>
    public void FormatAsTime(bool status) => _formatAsTime = status;

    public void SetValue(long value)
    {
        if (value == _value) return;
        _lastTween?.Cancel();
        Display(_value = value);
    }

    /// <summary>Also when it is on its way there already.</summary>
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
            duration = MathF.Min(duration, Hurry);
        }
        _value = value;
        // The way is counted in parts of one, which is exact at its end however large the number is.
        _lastTween = Tween(0, 1, duration, part =>
        {
            if (playScrollSound && part < 1) UiSounds.Play("number_scroll", Beat);
            Display(part < 1 ? from + (long)((value - from) * (double)part) : value);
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
        Node.Text = prefix + (_formatAsTime ? Texts.Time(value) : value.ToString("n0", CultureInfo.InvariantCulture)) + postfix;
    }
}
