namespace Engine;

/// <summary>A progress bar that is filled from the left. Its value can change in each frame, because this needs no new layout.</summary>
public sealed class Bar : Box
{
    Frame? _filling;

    /// <summary>From 0 to 1.</summary>
    public float Filled { get; set; }

    /// <summary>Minimum width of the filled part in units. If this is at least the height of the bar, the ends stay round.</summary>
    public float Least { get; set; }

    public Style Filling { set => _filling = value.Frame; }

    /// <summary>Colour of the filled part, slightly lighter at the top and darker at the bottom.</summary>
    public Color Color
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (_filling is not null)
                _filling = _filling with { Top = Color.Lerp(value, Color.White, 0.25f), Bottom = Color.Lerp(value, Shade, 0.25f) };
        }
    }

    static Color Shade => new(0x1B1338);

    /// <summary>Width of the filled part in units.</summary>
    public float FilledWidth => MathF.Max(Least, (Size.X - Pad.Across) * Math.Clamp(Filled, 0, 1));

    protected internal override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (_filling is not null && FilledWidth > 0) painter.Frame(Area.Shrink(Pad) with { Width = FilledWidth }, _filling);
    }
}
