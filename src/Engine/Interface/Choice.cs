/*
 * Shows one chosen string and, after a click, adds a screen-filling menu to the screen with one
 * row for each option. The menu gets the keyboard and keeps its own marked index, which the arrow
 * keys move without touching the choice. Enter or a click on a row closes the menu and then sets
 * the choice, which raises the signal. Escape, a press outside the panel, loss of the keyboard or
 * deactivation of the box closes it with the choice unchanged.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// A drop-down list. A click shows the options over everything else, below or above the box, depending on the available space.
/// </summary>
public sealed class Choice : Box
{
    /// <summary>Minimum distance between the open list and the edges of the screen, in units.</summary>
    const float Free = 8;

    readonly Label _text = new() { Wraps = false };
    readonly Image _arrow = new() { Anchor = Anchor.Right };
    /// <summary>
    /// The panel style is read once per opening, in the constructor of the menu. The two row styles
    /// are read whenever the rows are shown.
    /// </summary>
    Style? _panel, _row, _marked;
    Menu? _menu;

    public Choice()
    {
        Add(_text);
        Add(_arrow);
    }

    /// <summary>Raised when the choice changes, whether by the player or by code.</summary>
    public Signal<int> Changed;

    /// <summary>Can be replaced while the list is open.</summary>
    public IReadOnlyList<string> Options { get; set { field = value; ShowChosen(); _menu?.Fill(); } } = [];

    /// <summary>Index of the chosen option; -1 for none.</summary>
    public int Chosen
    {
        get;
        set
        {
            // Setting the same index again raises no signal, so picking the option that is already
            // chosen only closes the list.
            if (field == value) return;
            field = value;
            ShowChosen();
            Changed.Raise(value);
        }
    } = -1;

    /// <summary>Icon at the right end.</summary>
    public Sprite? Arrow { get => _arrow.Sprite; set => _arrow.Sprite = value; }

    /// <summary>Style of the open list.</summary>
    public Style Panel { set => _panel = value; }

    public Style Row { set => _row = value; }

    /// <summary>Style of the chosen row.</summary>
    public Style MarkedRow { set => _marked = value; }

    public bool IsOpen => _menu.IsAlive();

    protected override bool IsSolid => true;

    protected internal override bool IsPressable => true;

    public void Open()
    {
        if (IsOpen || !ActiveInTree || Options.Count == 0) return;
        // The menu must be on the screen before Fill runs, because Fill reaches the screen through
        // App.
        _menu = App!.Screen.Add(new Menu(this));
        _menu.Fill();
        App.Keys.GiveTo(_menu);
    }

    public void Close()
    {
        _menu?.Destroy();
        _menu = null;
    }

    protected internal override bool Take(PointerStep step, Pointer pointer)
    {
        if (step == PointerStep.Click) Open();
        return base.Take(step, pointer) || step == PointerStep.Click;
    }

    /// <summary>
    /// The frame and padding stay with the box, so the label gets the style without them. The label
    /// needs its style before the arrow and the margin are derived from its font size.
    /// </summary>
    protected override void Apply(Style style)
    {
        base.Apply(style);
        _text.Style = style with { Frame = null, Pad = null };
        _arrow.Width = _arrow.Height = _text.FontSize;
        _text.Margin = new(0, 0, _text.FontSize, 0);
    }

    /// <summary>
    /// The menu belongs to the screen and not to this box, so it has to be closed explicitly.
    /// </summary>
    protected override void OnActivityChanged()
    {
        if (!ActiveInTree) Close();
    }

    /// <summary>
    /// An index outside the options shows an empty text. Chosen can thus be set first: index 2
    /// appears as soon as three options are there.
    /// </summary>
    void ShowChosen() => _text.Text = Chosen >= 0 && Chosen < Options.Count ? Options[Chosen] : "";

    /// <summary>The open list, in a box that fills the screen. A press outside the list closes it.</summary>
    sealed class Menu : Box
    {
        readonly Choice _choice;
        readonly ScrollList _list;
        readonly Box _panel;
        /// <summary>
        /// The marked row, or -1 for none. It becomes the choice only through Pick.
        /// </summary>
        int _at;

        public Menu(Choice choice)
        {
            _choice = choice;
            _at = choice.Chosen;
            _panel = Add(new Box { Style = choice._panel ?? new(), Anchor = Anchor.BottomLeft });
            _list = _panel.Add(new ScrollList { Row = Build, RowHeight = choice.Size.Y });
        }

        protected override bool IsSolid => true;

        public void Fill()
        {
            var screen = App!.Screen;
            Vector3 low = new(_choice.Area.X, _choice.Area.Y, 0), high = new(_choice.Area.Right, _choice.Area.Top, 0);
            (low, high) = (screen.ToLocal(_choice.ToWorld(low)), screen.ToLocal(_choice.ToWorld(high)));
            float below = low.Y - screen.Area.Y - Free, above = screen.Area.Top - high.Y - Free;
            float wanted = _choice.Options.Count * _list.RowHeight + _panel.Pad.Along;
            // Opens downwards if the list fits there or if there is at least as much space as
            // above. With 300 wanted, 200 below and 500 above, it opens upwards at 300; with only
            // 150 above, it drops and is cut to 200.
            bool drops = below >= MathF.Min(wanted, above);
            (_panel.Width, _panel.Height) = (high.X - low.X, MathF.Min(wanted, drops ? below : above));
            float left = Math.Clamp(low.X, screen.Area.X + Free, screen.Area.Right - Free - _panel.Width);
            _panel.Offset = new(left - screen.Area.X, (drops ? low.Y - _panel.Height : high.Y) - screen.Area.Y);
            Show();
            // Leaves equal space above and below the marked row: 80 units each for a panel of 200
            // and rows of 40.
            _list.JumpTo(_at, seconds: 0, before: (_panel.Height - _list.RowHeight) / 2);
        }

        protected internal override bool Take(PointerStep step, Pointer pointer)
        {
            if (step == PointerStep.Press && !Pointer.IsWithin(pointer.Over, _panel)) _choice.Close();
            return true;
        }

        protected internal override void TakeKeys(Keys keys)
        {
            // Down and Up in the same frame cancel out. From -1, Down marks row 0, while Up gives
            // -2 and is rejected below.
            int to = _at + (keys.Strikes(Key.Down) ? 1 : 0) - (keys.Strikes(Key.Up) ? 1 : 0);
            if (to != _at && to >= 0 && to < _choice.Options.Count)
            {
                _at = to;
                // Styles the rows again, since both the old and the new marked row change.
                Show();
                if (_list.RowAt(to) is { } row) _list.Reveal((Box)row.Node);
                else _list.JumpTo(to, seconds: 0);
            }
            if (keys.Strikes(Key.Escape)) _choice.Close();
            if (keys.Strikes(Key.Enter)) Pick(_at);
        }

        protected internal override void OnKeyboard(bool isMine)
        {
            if (!isMine) _choice.Close();
        }

        void Show() => _list.Show<Option, int>([.. Enumerable.Range(0, _choice.Options.Count)], (row, index) => row.Show(this, index));

        void Pick(int index)
        {
            var choice = _choice;
            // Closed before the assignment, so that handlers of Changed find the list already
            // gone.
            choice.Close();
            choice.Chosen = index;
        }

        static Option Build()
        {
            Option option = new();
            // Attached first, because the next line needs the node.
            new Box().Attach(option);
            option.Node.Add(option.Text);
            return option;
        }

        sealed class Option : Component<Box>
        {
            int _index;
            Menu _menu = null!;

            public Label Text { get; } = new() { Wraps = false };

            public void Show(Menu menu, int index)
            {
                (_menu, _index) = (menu, index);
                // Falls back to the ordinary row style if no marked style was set, and then to an
                // empty style.
                var style = (index == menu._at ? menu._choice._marked : null) ?? menu._choice._row ?? new();
                Node.Style = style;
                Text.Style = style with { Frame = null, Pad = null };
                Text.Text = menu._choice.Options[index];
            }

            /// <summary>
            /// Registered once per row. The index is read at the time of the click, so it is the
            /// one last passed to Show.
            /// </summary>
            protected override void OnCreate() => Node.Click += () => _menu.Pick(_index);
        }
    }
}
