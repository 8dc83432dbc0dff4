namespace Engine;

/// <summary>
/// On or off. Its knob slides from side to side; where there is no room for that, it is a mark that shows while it is on.
/// </summary>
public sealed class Switch : Box
{
    const float Seconds = 0.12f;

    readonly Box _knob = new();
    readonly Image _mark = new();
    Frame? _lit;
    Tween? _sliding;

    public Switch() => Add(_knob).Add(_mark);

    /// <summary>Raised by code too.</summary>
    public Signal<bool> Changed;

    /// <summary>Of the nearest switches with the same name, one is on: switching it on switches the others off.</summary>
    public string Group { get; set; } = "";

    public bool On
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Slide();
            if (value && Group != "") foreach (var other in Others()) other.On = false;
            Changed.Raise(value);
        }
    }

    /// <summary>How the knob looks; it is as wide as the switch is high.</summary>
    public Style Knob { set => _knob.Style = value; }

    /// <summary>A picture on the knob.</summary>
    public Sprite? Mark { get => _mark.Sprite; set => _mark.Sprite = value; }

    /// <summary>How the frame looks while it is on.</summary>
    public Style Lit { set => _lit = value.Frame; }

    protected override bool IsSolid => true;

    protected internal override bool IsPressable => true;

    protected internal override bool Take(PointerStep step, Pointer pointer)
    {
        if (step != PointerStep.Click) return base.Take(step, pointer);
        if (Group == "" || !On) On = !On;
        base.Take(step, pointer);
        return true;
    }

    protected override void ArrangeContent(Rect inside)
    {
        Place(_knob, inside with { Width = inside.Height });
        Put(On ? 1 : 0);
    }

    protected internal override void Paint(Painter painter)
    {
        if (((On ? _lit : null) ?? Frame) is { } frame) PaintFrame(painter, frame);
    }

    void Slide()
    {
        _sliding?.Cancel();
        if (ActiveInTree) _sliding = Tween(On ? 0 : 1, On ? 1 : 0, Seconds, Put).InRealTime();
        else Put(On ? 1 : 0);
    }

    void Put(float on)
    {
        float way = Size.X - Pad.Across - _knob.Size.X;
        _knob.Offset = new(MathF.Max(0, way) * on, 0);
        _knob.Alpha = way < 1 ? on : 1;
    }

    /// <summary>The others of its group below the nearest node that has any.</summary>
    List<Switch> Others()
    {
        for (var above = Parent; above is not null; above = above.Parent)
        {
            var others = above.All<Switch>();
            others.RemoveAll(other => other == this || other.Group != Group);
            if (others.Count > 0) return others;
        }
        return [];
    }
}
