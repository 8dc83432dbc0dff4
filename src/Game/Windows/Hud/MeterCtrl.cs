namespace Game;

/// <summary>One resource in the head-up display: how much there is, and how full the store.</summary>
public sealed class MeterCtrl : Component<Box>
{
    [Part] public CounterCtrl Number;
    [Part] public Image Picture;
    [Part] public Box Filling;

    Tween? _filling;
    float _filled;

    public Sprite Icon { set => Picture.Sprite = value; }

    public Style Color { set => Filling.Style = value; }

    /// <param name="room">What the store holds; zero for what needs none.</param>
    public void Show(long value, long room, bool animate = true)
    {
        float filled = room > 0 ? Math.Clamp((float)value / room, 0.06f, 1) : 0;
        Filling.Active = room > 0;
        _filling?.Cancel();
        if (animate)
        {
            Number.CountTo(value);
            _filling = Tween(_filled, filled, 1, Fill);
        }
        else
        {
            Number.Set(value);
            Fill(filled);
        }
    }

    void Fill(float part)
    {
        _filled = part;
        Filling.Anchor = new(0, 0, part, 1);
    }
}
