/*
 * Shows a number at once or counts to it; both ways cancel a running count, which would otherwise
 * overwrite the text.
 */
namespace Game;

/// <summary>A number that counts its way to a new value.</summary>
public sealed class CounterCtrl : Component<Label>
{
    long _value;
    Tween? _counting;

    public void Set(long value)
    {
        _counting?.Cancel();
        _value = value;
        Node.Text = Texts.Number(value);
    }

    public void CountTo(long value, float seconds = 1)
    {
        // _value is the last target, even if the label hasn't reached it yet.
        long from = _value;
        _counting?.Cancel();
        _counting = Tween(0, 1, seconds, part => Node.Text = Texts.Number(from + (long)((value - from) * (double)part)));
        _value = value;
    }
}
