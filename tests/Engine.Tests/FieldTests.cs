/*
 * Tests editing in text fields: keys, undo, clipboard, pointer, focus and painting. Put adds a
 * focused field to the screen of a TestGame, and the tests then send it characters with Write and
 * keys with PressKeys or, where press and release must be apart, with App.Keys.Feed. The position
 * of the caret is mostly observed indirectly, by writing a mark and reading the text.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class FieldTests
{
    static readonly Style Look = new() { Font = TestFonts.Text, FontSize = 20 };

    /// <summary>
    /// Focuses the field before the frame is played, so on return it is laid out and receives what
    /// is written. Handlers attached afterwards miss this first focus.
    /// </summary>
    static Field Put(TestGame stage, string text = "", int lines = 1)
    {
        var field = stage.Screen.Add(new Field { Style = Look, Lines = lines, Width = 200, Height = 20 * lines });
        field.Text = text;
        field.Focus();
        stage.Play(TestGame.Frame);
        return field;
    }

    /// <summary>
    /// Initial text, keys and expected text. "+" is Shift, "^" is Control. The test writes "|" at the position of the caret.
    /// </summary>
    public static TheoryData<string, string, string> Strokes => new()
    {
        { "", "a b", "a b|" },
        { "one two", "Left Left", "one t|wo" },
        { "one two", "^Left ^Left", "|one two" },
        { "one, two", "Home ^Right", "one, |two" },
        { "one two", "^Backspace", "one |" },
        { "one two", "Home Delete ^Delete", "|two" },
        { "one two", "+Left +Left Backspace", "one t|" },
        { "one two", "+Home Left", "|one two" },
        { "one two", "^A Delete", "|" },
        { "one", "^A ^C End ^V ^V", "oneoneone|" },
        { "one two", "+^Left ^X Home ^V", "two|one " },
        { "one two", "^Backspace ^Backspace ^Z", "one |" },
        { "one two", "^Backspace ^Backspace ^Z ^Z ^Y", "one |" },
        { "a👨‍👩‍👧e\u0301", "Left Left", "a|👨‍👩‍👧e\u0301" }, // a family emoji and an accented letter are one step each
        { "a👨‍👩‍👧e\u0301", "Backspace Backspace", "a|" },
        { "🇩🇪🇫🇷", "Home Delete", "|🇫🇷" },
    };

    [Theory, MemberData(nameof(Strokes))]
    public void Text_fields_support_the_usual_editing_keys(string text, string strokes, string expected)
    {
        using var stage = new TestGame();
        var field = Put(stage, text);
        foreach (string stroke in strokes.Split(' '))
        {
            // A single character is typed as text. Strokes are separated by blanks, so a blank
            // itself cannot be listed; "b" is typed with one before it, which turns "a b" into the
            // text "a b".
            if (stroke.Length == 1) { stage.Write(stroke == "b" ? " b" : stroke); continue; }
            List<Key> keys = [];
            if (stroke.Contains('+')) keys.Add(Key.Shift);
            if (stroke.Contains('^')) keys.Add(Key.Control);
            // The modifiers are pressed together with the key: "+^Left" becomes Shift, Control and
            // Left.
            stage.PressKeys([.. keys, Enum.Parse<Key>(stroke.Trim('+', '^'))]);
        }
        stage.Write("|");
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void Undo_removes_typed_text_word_by_word()
    {
        using var stage = new TestGame();
        var field = Put(stage);
        // The letters arrive one at a time, yet the first undo takes back " car" with its blank
        // and the second one takes back "big".
        foreach (char letter in "big car") stage.Write($"{letter}");
        stage.PressKeys([Key.Control, Key.Z]);
        Assert.Equal("big", field.Text);
        stage.PressKeys([Key.Control, Key.Z]);
        Assert.Equal("", field.Text);
    }

    [Fact]
    public void Invalid_characters_and_text_beyond_the_limit_are_dropped()
    {
        using var stage = new TestGame();
        var field = Put(stage);
        field.Limit = 5;
        // The line break of two characters becomes one blank, the tab another, and the control
        // character vanishes. "a b c" then fills the limit of 5, so the emoji is dropped.
        stage.App.Clipboard.Text = "a\r\nb\t\u0007c😀";
        stage.PressKeys([Key.Control, Key.V]);
        Assert.Equal("a b c", field.Text);
        field.Text = "";
        field.Numbers = true;
        // The comma, the blank and the currency sign are dropped, which leaves 1250.
        stage.Write("1,250 $");
        Assert.Equal("1250", field.Text);
    }

    [Fact]
    public void The_pointer_places_the_caret_and_selects_text()
    {
        using var stage = new TestGame();
        var field = Put(stage, "one two");
        // Offsets count from the centre of the field, so its left edge is at -100.
        float edge = -field.Width / 2;
        stage.MovePointer(field, down: true, beside: new Vector2(edge + 1, 0));
        stage.MovePointer(field, down: true, beside: new Vector2(edge + 25, 0)); // dragged over "one"
        stage.MovePointer(field, down: false, beside: new Vector2(edge + 25, 0));
        // Typing replaces the selected "one" and keeps the blank after it.
        stage.Write("1");
        Assert.Equal("1 two", field.Text);

        // The pause keeps the two clicks below apart from the drag, so that they count as a double
        // click of their own.
        stage.Play(1);
        stage.Click(field); // to the right of the text
        stage.Click(field);
        stage.Write("2"); // replaces the last word
        Assert.Equal("1 2", field.Text);
    }

    [Fact]
    public void Long_text_scrolls_and_arrow_keys_move_between_lines()
    {
        using var stage = new TestGame();
        var paper = new FakeGraphics();
        var painter = new Painter(paper);
        var field = Put(stage, new string('w', 100));
        // Letters are recorded in pixels from the edge of the screen, while ToWorld counts from
        // its centre, so half the screen is added. The field reaches 100 to the right of its
        // centre; a letter beyond 80 shows that its end is in view.
        painter.Paint(stage.Screen);
        // the end of the text is visible
        Assert.Contains(paper.Letters, letter => letter.X > field.ToWorld(default).X + stage.Screen.Pixels.X / 2 + 80);

        var page = Put(stage, "first line\nx\nlast line", lines: 3);
        // The caret starts at the end of the last line and passes the short line "x". It must
        // remember its horizontal place, or it would end up after the first letter of the first
        // line.
        stage.PressKeys([Key.Up], [Key.Up]);
        stage.Write("|");
        // The lines differ in width, so the caret may land on either side of the last letter; the
        // replacement accepts both.
        Assert.Equal("first lin|e\nx\nlast line", page.Text.Replace("e|\n", "|e\n"));
        stage.PressKeys([Key.Down], [Key.Home], [Key.Enter]);
        Assert.Equal(4, page.Text.Split('\n').Length);
    }

    [Fact]
    public void A_blinking_caret_allocates_no_memory()
    {
        using var stage = new TestGame();
        var painter = new Painter(new FakeGraphics());
        Put(stage, "waiting for\na word 🔥", lines: 3);
        // The first 100 frames let one-time allocations happen before the measurement, so that
        // only the steady state is counted.
        for (int i = 0; i < 100; i++) Frame();
        Assert.Equal(0, TestGame.Allocates(() => { for (int i = 0; i < 100; i++) Frame(); }));

        void Frame()
        {
            stage.App.Step(TestGame.Frame);
            painter.Paint(stage.Screen);
        }
    }

    [Fact]
    public void A_key_press_is_only_handled_by_the_focused_field()
    {
        using var stage = new TestGame();
        List<string> heard = [];
        var field = Put(stage, "hello");
        field.Done += heard.Add;
        field.Focused += has => heard.Add(has ? "in" : "out");
        // Press and release are fed apart: the press takes the focus from the field, and the
        // release comes when no field has it any more. The Ear is attached in between and must
        // still not hear it.
        stage.App.Keys.Feed(Key.Escape, true);
        stage.App.Step(TestGame.Frame);
        stage.App.Keys.Feed(Key.Escape, false);
        bool isHeard = false;
        stage.Screen.Attach(new Ear { Heard = () => isHeard = true });
        stage.Play(0.1f);
        Assert.False(isHeard); // otherwise, the window around the field would close, too
        stage.PressKeys([Key.Escape]);
        Assert.True(isHeard);

        field.Focus();
        stage.PressKeys([Key.Enter]);
        // Escape gives "out" without the text, Focus gives "in", and Enter gives "out" before Done
        // delivers "hello".
        Assert.Equal(["out", "in", "out", "hello"], heard);
        stage.Write("unheard");
        Assert.Equal("hello", field.Text);
    }

    [Fact]
    public void Tab_cycles_through_the_fields_of_the_top_window()
    {
        using var stage = new TestGame();
        Put(stage, "behind the window");
        var window = stage.Screen.Add(new Column { Frame = new(Color.White, Color.White) });
        Field first = window.Add(new Field { Style = Look, Width = 200, Height = 20 }),
            second = window.Add(new Field { Style = Look, Width = 200, Height = 20 });
        stage.Play(TestGame.Frame);
        first.Focus();
        stage.PressKeys([Key.Tab]);
        stage.Write("2");
        stage.PressKeys([Key.Tab]);
        stage.Write("1");
        // The second Tab wrapped round to the first field, and Shift goes back to the second.
        // There "3" replaces "2", so entering a field by Tab selects its text.
        stage.PressKeys([Key.Shift, Key.Tab]);
        stage.Write("3");
        Assert.Equal(("1", "3"), (first.Text, second.Text));
    }

    [Fact]
    public void A_held_key_repeats()
    {
        using var stage = new TestGame();
        var field = Put(stage, "123456789");
        stage.App.Keys.Feed(Key.Backspace, true);
        // The press deletes one character at once, and repetition has not begun after 0.3 seconds.
        // After 0.55 seconds, three to seven have gone.
        stage.Play(0.3f);
        Assert.Equal("12345678", field.Text);
        stage.Play(0.25f);
        Assert.InRange(field.Text.Length, 2, 6);
    }

    sealed class Ear : Component
    {
        public required Action Heard { get; init; }

        /// <summary>
        /// Reacts to the release of the key, as the press may have been used up by a field.
        /// </summary>
        protected override void OnUpdate()
        {
            if (App.Keys.WentUp(Key.Escape)) Heard();
        }
    }
}
