using System.Numerics;

namespace Engine;

/// <summary>A text that the player writes, in one line or several. It works as such fields do everywhere on his system.</summary>
public sealed partial class Field : Box
{
    readonly Label _hint = new() { Alpha = 0.5f, Wraps = false };
    readonly Paragraph _paragraph = new();
    readonly Page _page;
    string _text = "";
    Frame? _lit;
    Font? _font; // that of its style: a field without one cannot be written in
    float _size = 18;
    Color _color = Color.White;

    public Field()
    {
        var view = Add(new Box { Clips = true, Touchable = false });
        view.Add(_hint);
        _page = view.Add(new Page(this));
    }

    /// <summary>Set by code, it cannot be undone.</summary>
    public string Text
    {
        get => _text;
        set
        {
            value = Clean(value ?? "", int.MaxValue);
            if (_text == value) return;
            _past.Clear();
            _future.Clear();
            Write(value, value.Length);
        }
    }

    /// <summary>Shown while there is no text.</summary>
    public string Hint { get => _hint.Text; set => _hint.Text = value; }

    /// <summary>So many are in view. With more than one, Enter begins a new line, and Control with Enter is the end.</summary>
    public int Lines
    {
        get;
        set
        {
            field = value;
            (_hint.Wraps, _hint.Align) = (value > 1, value > 1 ? Anchor.TopLeft : Anchor.Left);
            Unsettle();
        }
    } = 1;

    /// <summary>Nothing but digits.</summary>
    public bool Numbers { get; set; }

    /// <summary>
    /// An amount: it stands in groups of three, as everywhere, while nobody writes in it. Whoever clicks into it means another one, and what
    /// he writes takes its place.
    /// </summary>
    public bool Grouped { get; set; }

    /// <summary>Longest text that can be written, counted as programs do: most emoji are two.</summary>
    public int Limit { get; set; } = int.MaxValue;

    /// <summary>How its frame looks while it has the keyboard.</summary>
    public Style Lit { set => _lit = value.Frame; }

    /// <summary>Raised by code too.</summary>
    public Signal<string> Changed;

    /// <summary>The player has pressed Enter.</summary>
    public Signal<string> Done;

    /// <summary>It was given the keyboard, or has lost it.</summary>
    public Signal<bool> Focused;

    public bool IsFocused => App?.Keys.Owner == this;

    /// <summary>Lets the player write here.</summary>
    public void Focus()
    {
        App?.Keys.GiveTo(this);
        Parent?.Up<Scroll>()?.Reveal(this);
    }

    protected override bool IsSolid => true;

    protected override void Apply(Style style)
    {
        base.Apply(style);
        (_font, _size, _color) = (style.Font ?? _font, style.FontSize ?? _size, style.Color ?? _color);
        _hint.Style = style with { Frame = null, Pad = null, Align = null };
        _isBroken = false;
    }

    protected override Vector2 MeasureContent(float width) => new(float.IsFinite(width) ? width : 0, Lines * _size);

    protected internal override void OnKeyboard(bool isMine)
    {
        if (!isMine) (_anchor, _scrolled) = (_caret, default);
        _isBroken &= !Grouped;
        _movedAt = App!.Clock.RealTime;
        Focused.Raise(isMine);
    }

    internal override void Rescale()
    {
        _isBroken = false;
        base.Rescale();
    }

    void Write(string text, int caret)
    {
        _text = text;
        _isBroken = false;
        _hint.Visible = text == "";
        _anchor = MoveTo(caret);
        Changed.Raise(text);
    }
}
