namespace Engine;

/// <summary>
/// An on/off switch. Its knob slides from side to side. If the switch is too
/// narrow for this, the knob is a mark that is only visible while it is on.
/// </summary>
public sealed class Switch : Box
{
    /// <summary>Duration of the knob's movement.</summary>
    const float Seconds = 0.12f;

    readonly Box _knob = new();
    readonly Image _mark = new();
    Frame? _lit;
    Tween? _sliding;

    public Switch() => Add(_knob).Add(_mark);

    /// <summary>Raised when the state changes, whether by the player or by code.</summary>
    public Signal<bool> Changed;

    /// <summary>
    /// Name of a group in which only one switch can be on. It consists of the nearest switches with the same name. Empty for no group.
    /// </summary>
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

    /// <summary>Style of the knob, which is as wide as the switch is high.</summary>
    public Style Knob { set => _knob.Style = value; }

    /// <summary>Picture on the knob.</summary>
    public Sprite? Mark { get => _mark.Sprite; set => _mark.Sprite = value; }

    /// <summary>Style of the frame while the switch is on.</summary>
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

    /// <summary>Returns the other switches of the group: those below the nearest ancestor that contains any.</summary>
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
