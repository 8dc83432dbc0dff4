using System.Numerics;

namespace Engine;

/// <summary>An input field with one or more lines. It supports selection, undo, the clipboard and the usual keyboard shortcuts.</summary>
public sealed partial class Field : Box
{
    readonly Label _hint = new() { Alpha = 0.5f, Wraps = false };
    readonly Paragraph _paragraph = new();
    readonly Page _page;
    string _text = "";
    Frame? _lit;
    Font? _font; // from the style; without a font, nothing can be typed
    float _size = 18;
    Color _color = Color.White;

    public Field()
    {
        var view = Add(new Box { Clips = true, Touchable = false });
        view.Add(_hint);
        _page = view.Add(new Page(this));
    }

    /// <summary>Setting the text by code cannot be undone.</summary>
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

    /// <summary>Shown while the field is empty.</summary>
    public string Hint { get => _hint.Text; set => _hint.Text = value; }

    /// <summary>Number of visible lines. If there are several, Enter begins a new line, and Control+Enter completes the input.</summary>
    public int Lines
    {
        get;
        set
        {
            field = value;
            (_hint.Wraps, _hint.Align) = (value > 1, value > 1 ? Anchor.TopLeft : Anchor.Left);
            InvalidateLayout();
        }
    } = 1;

    /// <summary>Accepts only digits.</summary>
    public bool Numbers { get; set; }

    /// <summary>
    /// For amounts. The digits are separated into groups of three while the field does not have
    /// the keyboard focus. A click selects all of them, so that typing replaces the amount.
    /// </summary>
    public bool Grouped { get; set; }

    /// <summary>Maximum length of the text in UTF-16 code units, of which most emoji need two.</summary>
    public int Limit { get; set; } = int.MaxValue;

    /// <summary>Style of the frame while the field has the keyboard focus.</summary>
    public Style Lit { set => _lit = value.Frame; }

    /// <summary>Raised when the text changes, whether by the player or by code.</summary>
    public Signal<string> Changed;

    /// <summary>Raised when the player completes the input with Enter.</summary>
    public Signal<string> Done;

    /// <summary>Raised with true when the field has received the keyboard focus, and with false when it has lost it.</summary>
    public Signal<bool> Focused;

    public bool IsFocused => App?.Keys.Owner == this;

    /// <summary>Moves the keyboard focus to this field and scrolls to it.</summary>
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
