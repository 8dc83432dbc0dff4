/*
 * Tests the controls of the engine, such as switches, buttons, lists, scrolls and labels, without
 * a real window. Each test builds its controls on the screen of a new TestGame, plays at least one
 * frame so that they are laid out, then feeds clicks, keys or pointer moves and lets time pass
 * before it checks the state. Where the appearance matters, a Painter draws the screen into a
 * FakeGraphics, whose Last list holds the quads to examine.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class ControlTests
{
    /// <summary>
    /// The widths in the tests of texts are chosen for this font and size; another one could make a
    /// text fit that is meant to be too long.
    /// </summary>
    static readonly Style Look = new() { Font = TestFonts.Text, FontSize = 20, Frame = new(Color.White, Color.White) { Radius = 4 } };

    [Fact]
    public void Only_one_switch_of_a_group_is_on()
    {
        using var stage = new TestGame();
        List<string> heard = [];
        var list = stage.Screen.Add(new Column());
        // Logs the name when the switch goes on and the name with a minus when it goes off, so the
        // list proves the order of events as well as their number.
        Switch Add(Box parent, string group, string name)
        {
            var made = parent.Add(new Switch { Width = 20, Height = 20, Group = group });
            made.Changed += on => heard.Add(on ? name : "-" + name);
            return made;
        }
        // The switches of the group "size" sit in different rows, so the group must work across
        // parents. The empty group of "free" ties it to no other switch.
        Switch a = Add(list.Add(new Row()), "size", "a"), free = Add(list, "", "free");
        a.On = true;
        var late = Add(list.Add(new Row()), "size", "late");
        stage.Play(TestGame.Frame);
        stage.Click(free);
        stage.Click(late);
        stage.Click(late); // stays on until another switch of the group is chosen
        stage.Click(free);
        // Choosing "late" first reports "-a" and then "late", its second click reports nothing,
        // and "free" can be switched off by a click because it has no group.
        Assert.Equal(["a", "free", "-a", "late", "-free"], heard);
    }

    [Fact]
    public void A_button_that_waits_for_a_quick_response_does_not_flicker()
    {
        using var stage = new TestGame();
        FakeGraphics paper = new();
        var button = stage.Screen.Add(new Button { Style = Look, Width = 100, Height = 50, Text = "SEND" });
        // Disabling the button in its own handler imitates a click that waits for an answer. The
        // grey look may only follow after a delay, so a quick answer would never show it.
        button.Click += () => button.Interactable = false;
        stage.Play(TestGame.Frame);
        stage.Click(button);
        Assert.False(IsGrey());
        stage.Play(0.3f);
        Assert.True(IsGrey());

        // Paints anew for each question, because the recorded quads are only as recent as the last
        // painting.
        bool IsGrey()
        {
            new Painter(paper).Paint(stage.Screen);
            return paper.Last.Exists(static quad => quad.Grey > 0);
        }
    }

    [Theory]
    [InlineData(145)]
    [InlineData(150)]
    [InlineData(155)]
    public void Text_that_was_reduced_to_fit_a_button_is_centred(float width)
    {
        using var stage = new TestGame();
        var text = stage.Screen.Add(new Button { Style = Look, Width = width, Height = 50, Text = "Yes, Remove From Mobs" }).Down<Label>()!;
        stage.Play(TestGame.Frame);
        // Makes sure that the text really was reduced; otherwise the check of the margins would
        // prove nothing about this case.
        Assert.True(text.IsCramped);
        // Compares the gap before the first letter with the gap after the last one. If the text
        // were placed by its unreduced width, the two would differ.
        float left = text.AreaOf(0).X - text.Area.X, right = text.Area.Right - text.AreaOf(text.Letters.Count - 1).Right;
        Assert.Equal(left, right, 1.5f);
    }

    [Theory]
    [InlineData(0, 100)] // opens downwards
    [InlineData(-320, 200)] // opens upwards at the lower edge of the screen
    [InlineData(-320, 2000)] // scrolls if there is too little room in both directions
    public void A_drop_down_list_opens_within_the_screen(float y, int options)
    {
        using var stage = new TestGame(960, 640);
        // The window clips its content and is only 30 high, so the list can be seen in full only
        // if it is not confined to the window.
        var window = stage.Screen.Add(new Box { Width = 200, Height = 30, Clips = true, Offset = new(0, y) });
        // The number of options is a tenth of the parameter: 100 gives 10 rows and 2000 gives 200.
        var choice = window.Add(new Choice { Style = Look, Panel = Look, Row = Look,
            Options = [.. Enumerable.Range(0, options / 10).Select(static i => $"no {i}")] });
        stage.Play(0.1f);
        stage.Click(choice);
        stage.Play(0.1f);
        var list = stage.Screen.Down<ScrollList>()!;
        var low = list.ToWorld(new(list.Area.X, list.Area.Y, 0));
        // The origin is the centre of the screen, so y runs from -320 to 320. The lower left
        // corner must lie inside, and adding the height checks the upper edge.
        Assert.True(new Rect(-480, -320, 960, 640).Contains(new(low.X, low.Y)) && low.Y + list.Size.Y < 320);
        var row = (Box)list.RowAt(1)!.Node;
        stage.Click(row);
        Assert.Equal((1, false), (choice.Chosen, choice.IsOpen));

        // The keys start from the option that was chosen before: Down moves from 1 to 2 and Enter
        // accepts it and closes the list.
        choice.Open();
        stage.PressKeys([Key.Down], [Key.Enter]);
        Assert.Equal((2, false), (choice.Chosen, choice.IsOpen));
        choice.Open();
        window.Active = false;
        stage.Play(0.1f);
        // The window itself is the one child that remains, so an open list must vanish when its
        // window is deactivated.
        Assert.Equal(1, stage.Screen.Children.Length);
    }

    [Fact]
    public void A_list_may_have_rows_of_different_heights_and_kinds()
    {
        using var stage = new TestGame(400, 100);
        Template<Component> heading = static () => new Box().Attach(new Heading()), line = static () => new Box().Attach(new Line());
        var list =
            stage.Screen.Add(new ScrollList { HeightOf = static i => i % 10 == 0 ? 40 : 20, RowOf = i => i % 10 == 0 ? heading : line });
        int[] items = [.. Enumerable.Range(0, 1000)];
        Dictionary<Component, int> shown = [];
        list.Show<Component, int>(items, (row, item) => shown[row] = item);
        stage.Play(TestGame.Frame);
        // Ten items take 40 + 9 * 20 = 220, so 1000 items take 22000. The end is the last scroll
        // position, hence the visible height of 100 is subtracted: 21900.
        Assert.Equal((40 + 9 * 20) * 100 - 100, list.End);

        list.JumpTo(505, seconds: 0);
        stage.Play(TestGame.Frame);
        Assert.Equal(505, shown[list.RowAt(505)!]);
        Assert.Equal(505, list.IndexAt(list.At));
        // No frame is played after this jump, so the rows at the new position must be available at
        // once. Item 510 is a heading, while 505 was a line.
        list.JumpTo(510, seconds: 0);
        Assert.IsType<Heading>(list.RowAt(510));
        Assert.Equal(40, ((Box)list.RowAt(510)!.Node).Height);
        // Five lines of 20 fill the height of 100. The upper bound shows that rows are not built
        // for all 1000 items.
        Assert.InRange(list.RowsBuilt, 5, 10);
    }

    [Fact]
    public void Rows_fade_out_at_the_edges_of_a_list()
    {
        // Two rows of 50 leave only 2 of the 102 for the third, which must therefore be almost
        // transparent. The cards below do the same sideways, with 10 left of 210.
        using var stage = new TestGame(400, 102);
        Template<Component> line = static () => new Box().Attach(new Line());
        var list = stage.Screen.Add(new ScrollList { Row = line, RowHeight = 50 });
        list.Show<Component, int>([.. Enumerable.Range(0, 9)], static (_, _) => { });
        var cards = stage.Screen.Add(new Scroll { Sideways = true, HasSoftEnds = true, Width = 210, Height = 50 });
        var row = cards.Add(new Row());
        for (int i = 0; i < 9; i++) row.Add(new Box { Width = 100, Height = 50 });
        stage.Play(TestGame.Frame);
        Assert.Equal((1, 1), (((Box)list.RowAt(1)!.Node).Alpha, ((Box)row.Children[1]).Alpha));
        Assert.InRange(((Box)list.RowAt(2)!.Node).Alpha, 0, 0.1f);
        Assert.InRange(((Box)row.Children[2]).Alpha, 0, 0.1f);

        (list.At, cards.At) = (48, 100);
        // At 48, the first row has 2 left in view and the third ends exactly at the lower edge (48
        // + 102 = 150). At 100, the first card is wholly out of view, so its alpha is exactly 0.
        stage.Play(TestGame.Frame);
        Assert.Equal((1, 1), (((Box)list.RowAt(2)!.Node).Alpha, ((Box)row.Children[2]).Alpha));
        Assert.InRange(((Box)list.RowAt(0)!.Node).Alpha, 0, 0.1f);
        Assert.Equal(0, ((Box)row.Children[0]).Alpha);

        // Card 1 spans 100 to 200, so 30 of its 100 are still in view.
        cards.At = 170;
        stage.Play(TestGame.Frame);
        Assert.InRange(((Box)row.Children[1]).Alpha, 0.25f, 0.5f); // visible enough to show that there are more cards
    }

    [Fact]
    public void A_released_list_keeps_scrolling_and_springs_back_at_its_end()
    {
        using var stage = new TestGame(400, 400);
        var scroll = stage.Screen.Add(new Scroll { Width = 200, Height = 100 });
        scroll.Add(new Box { Height = 500 });
        stage.Play(TestGame.Frame);
        stage.MovePointer(scroll, down: true);
        // The drag covers 300, but the end lies at 500 - 100 = 400. Only the momentum after the
        // release can carry the list there.
        for (int i = 1; i <= 5; i++) stage.MovePointer(scroll, down: true, beside: new Vector2(0, 60 * i));
        stage.MovePointer(scroll, down: false, beside: new Vector2(0, 300));
        float farthest = 0;
        for (int i = 0; i < 100; i++)
        {
            stage.Play(TestGame.Frame);
            farthest = MathF.Max(farthest, scroll.At);
        }
        // The list must overshoot its end visibly, but not far; after the 100 frames it must rest
        // exactly at the end.
        Assert.InRange(farthest, scroll.End + 5, scroll.End + 60);
        Assert.Equal(scroll.End, scroll.At);

        // One turn of the wheel scrolls by 60. The second turn comes a single frame later and must
        // add to the target of the first instead of starting from the position reached so far.
        stage.App.Pointer.Feed(stage.Screen.Pixels / 2, false, wheel: 1);
        stage.App.Step(TestGame.Frame);
        stage.App.Pointer.Feed(stage.Screen.Pixels / 2, false, wheel: 1);
        stage.Play(0.5f);
        Assert.Equal(scroll.End - 120, scroll.At); // several quick turns of the wheel add up
    }

    [Theory]
    [InlineData(false, 250)]
    [InlineData(true, 40)]
    public void A_scroll_position_is_restored_while_the_content_grows_unless_the_player_scrolls(bool scrolls, float expected)
    {
        using var stage = new TestGame(400, 400);
        var scroll = stage.Screen.Add(new Scroll { Width = 200, Height = 100 });
        var content = scroll.Add(new Box { Height = 200 });
        // The content of 200 allows only 100 at first, so the wish for 250 has to be remembered
        // until the content has grown.
        scroll.ReturnTo(250);
        stage.Play(TestGame.Frame);
        Assert.Equal(100, scroll.At);
        if (scrolls)
        {
            stage.App.Pointer.Feed(stage.Screen.Pixels / 2, false, wheel: 1);
            stage.Play(0.5f);
        }
        // Now 400 is possible and the remembered 250 is reached. If the player has turned the
        // wheel, the wish is dropped and the position stays at 100 - 60 = 40.
        content.Height = 500;
        stage.Play(TestGame.Frame);
        Assert.Equal(expected, scroll.At);
    }

    [Theory]
    [InlineData(90, false)]
    [InlineData(400, true)]
    public void The_scroll_indicator_appears_briefly_if_the_content_is_too_long(float length, bool hasMore)
    {
        using var stage = new TestGame();
        FakeGraphics paper = new();
        stage.Screen.Add(new Scroll { Width = 50, Height = 100 }).Add(new Box { Height = length });
        // The first round looks one frame after the start, the second one 2 seconds later, when
        // the indicator must be gone.
        foreach (bool isFresh in new[] { true, false })
        {
            stage.Play(isFresh ? TestGame.Frame : 2);
            new Painter(paper).Paint(stage.Screen);
            Assert.Equal(hasMore && isFresh, paper.Last.Count > 0);
            // FakeGraphics empties this list only when something is drawn, so without clearing it
            // a painting without quads would seem to repeat the previous one.
            paper.Last.Clear();
        }
    }

    [Fact]
    public void A_long_press_repeats_its_event_and_is_not_a_click()
    {
        using var stage = new TestGame();
        int held = 0, clicks = 0;
        var box = stage.Screen.Add(new Box { Width = 50, Height = 50 });
        box.Hold += _ => held++;
        box.Click += () => clicks++;
        stage.Play(TestGame.Frame);
        stage.MovePointer(box, down: true);
        stage.Play(0.4f);
        // After 0.4 seconds the press is still too short to count as held; after 0.8 seconds the
        // event has come three or four times.
        Assert.Equal(0, held);
        stage.Play(0.4f);
        Assert.InRange(held, 3, 4);
        // Releasing after a long press must not count as a click, so only the separate click below
        // is counted.
        stage.MovePointer(box, down: false);
        stage.Click(box);
        Assert.Equal(1, clicks);
    }

    [Theory]
    [InlineData("fits", 200, 20, false, "fits")]
    [InlineData("shrinks a little", 90, 20, false, "shrinksalittle")]
    [InlineData("is far too long for a button", 90, 20, false, "is far too")]
    [InlineData("several lines of text that go on and on and on and on", 120, 44, true, "several lines")]
    public void Text_is_shrunk_or_truncated_to_fit_its_box(string text, float width, float height, bool wraps, string begins)
    {
        using var stage = new TestGame();
        var label = stage.Screen.Add(new Label { Style = Look, Text = text, Wraps = wraps, Width = width, Height = height });
        stage.Play(TestGame.Frame);
        // Shrinking by -1 enlarges the area by one on each side, which tolerates rounding at the
        // edges.
        Assert.All(Enumerable.Range(0, label.Letters.Count), i => Assert.True(label.Area.Shrink(new(-1)).Contains(label.AreaOf(i).Center)));
        string shown = string.Concat(label.Letters.Select(static letter => (char)letter.Character));
        // Blanks are not among the letters of a label, so they are removed from the expected text,
        // too.
        Assert.StartsWith(begins.Replace(" ", ""), shown);
        // The ellipsis must appear exactly when letters are missing: neither a complete text with
        // dots nor a cut one without them passes.
        Assert.Equal(shown.EndsWith('…'), shown.Length < text.Replace(" ", "").Length);
    }

    /// <summary>
    /// Empty types that only let the test tell the two kinds of rows apart.
    /// </summary>
    sealed class Heading : Component<Box>;

    sealed class Line : Component<Box>;
}
