namespace Engine;

/// <summary>A trough that is filled from the left. Cheap to change in each frame: nothing is laid out.</summary>
public sealed class Bar : Box
{
    Frame? _filling;

    /// <summary>From 0 to 1.</summary>
    public float Filled { get; set; }

    /// <summary>Units that are filled whatever the value; its ends stay round when they are not less than its height.</summary>
    public float Least { get; set; }

    public Style Filling { set => _filling = value.Frame; }

    /// <summary>Colours the filling anew, from light above to dark below.</summary>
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

    /// <summary>Units from its left side to where the filling ends.</summary>
    public float FilledWidth => MathF.Max(Least, (Size.X - Pad.Across) * Math.Clamp(Filled, 0, 1));

    protected internal override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (_filling is not null && FilledWidth > 0) painter.Frame(Area.Shrink(Pad) with { Width = FilledWidth }, _filling);
    }
}
