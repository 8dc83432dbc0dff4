/*
 * Checks how labels turn text with tags into placed letters, and how a Painter draws them. A label
 * gets its letters when the game advances, so the tests add it to the screen, play one frame and
 * then examine Letters and AreaOf. Lines are recognised by the vertical position of their letters,
 * which is the same within a line and smaller further down. Drawing is checked with FakeGraphics,
 * which records what the painter writes and draws.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class TextTests
{
    static readonly Font Face = TestFonts.Text;

    /// <summary>Returns the letters with their formatting: "a" is plain, "a!" bold, "a#" coloured, "a+" larger.</summary>
    static string Read(Label label) => string.Concat(label.Letters.Select(letter =>
        $"{(char)letter.Character}{(letter.Font == Face.Bold ? "!" : "")}{(letter.Color is null ? "" : "#")}{(letter.Size > label.FontSize ? "+" : "")}"));

    /// <summary>
    /// Spaces and line breaks produce no letters, so they are missing in the expected results. In
    /// the fifth case, "b" is not larger than the label's 18, and closing its tag returns "c" to
    /// 150 percent.
    /// </summary>
    [Theory]
    [InlineData("a<b>b</b>c", "ab!c")]
    [InlineData("<B>a<Color=green>b</B>c</COLOR>d", "a!b!#c#d")] // closed in the wrong order
    [InlineData("<size=24><b>a</b></size> / b</color>", "a!+/b")] // closed without having been opened
    [InlineData("Level <size=1.2em><b>7", "Level7!+")] // never closed
    [InlineData("<size=150%>a<size=50%>b</size>c", "a+bc+")]
    [InlineData("<color=#66FF00>a</color> <3 <name>", "a#<3<name>")] // text that is not a tag remains
    [InlineData("a\r\nb", "ab")]
    [InlineData("Tony ורה", "Tony???")] // no font of the game contains these letters
    public void Invalid_tags_are_tolerated(string text, string read)
    {
        using var stage = new TestGame();
        var label = stage.Screen.Add(new Label { Font = Face, FontSize = 18, Text = text });
        stage.Play(TestGame.Frame);
        Assert.Equal(read, Read(label));
    }

    [Fact]
    public void Letters_are_uploaded_to_the_graphics_card_before_drawing()
    {
        using var stage = new TestGame();
        stage.Screen.Add(new Label { Font = Face, FontSize = 20, Text = "Meet me at the <size=30>docks</size>, <b>Tony</b>" });
        stage.Play(TestGame.Frame);
        FakeGraphics paper = new();
        new Painter(paper).Paint(stage.Screen);
        Assert.All(paper.Last, letter =>
        {
            // Converts the source from fractions of the texture to pixels, to compare it with the
            // written areas.
            var source = letter.Source * new Vector4(4160, 2048, 4160, 2048); // left, bottom, right and top
            // Vertical positions grow downwards in the texture, so W, the top, is the smaller one.
            // Each letter must lie completely within a single written area.
            Assert.Contains(paper.Written,
                area => area.X <= source.X && area.Y <= source.W && area.X + area.Width >= source.Z && area.Y + area.Height >= source.Y);
        });
        Assert.InRange(paper.Written.Count, 1, 4); // letters of the same height are written together
    }

    [Fact]
    public void Text_wraps_at_spaces_and_reports_letter_positions()
    {
        using var stage = new TestGame();
        // Centred with a width of 90, the label reaches from -45 to 45.
        var label = new Label { Font = Face, FontSize = 20, Width = 90,
            Anchor = Anchor.Center, Align = Anchor.Right, Text = "meet me at the docks" };
        stage.Screen.Add(label);
        stage.Play(TestGame.Frame);
        var feet = label.Letters.Select((_, i) => label.AreaOf(i).Y).Distinct().ToArray();
        // Two lines of 20 are centred around 0, so the first stands on 0 and the second on -20.
        Assert.Equal([0, -20], feet);
        Assert.Equal(40, label.Size.Y);
        Assert.Equal(45, label.AreaOf(label.Letters.Count - 1).Right); // the last letter of a line touches the right edge
        // The "t" of "the" comes after 8 letters and 3 spaces, which makes 11.
        Assert.Equal(11, label.Letters[8].Index); // spaces have no letter, but count as characters of the text
        Assert.All(Enumerable.Range(0, label.Letters.Count), i => Assert.InRange(label.AreaOf(i).X, -45, 45));
    }

    [Theory]
    [InlineData("Money that lies in the bank grows every day.", 250)]
    [InlineData("Are you sure you want to leave this city and go home?", 330)]
    [InlineData("Home, headquarters and the only roof without a bullet hole. Upgrade it and the whole hood grows up.", 300)]
    public void Wrapped_text_has_no_short_last_line(string text, float width)
    {
        using var stage = new TestGame();
        var label = stage.Screen.Add(new Label { Font = Face, FontSize = 18, Width = width, Anchor = Anchor.Center, Text = text });
        stage.Play(TestGame.Frame);
        // The width of a line reaches from its leftmost to its rightmost letter. Groups keep the
        // order of the text, so the last one is the last line.
        var lines = Enumerable.Range(0, label.Letters.Count).Select(label.AreaOf).GroupBy(static letter => letter.Y)
            .Select(static line => line.Max(static letter => letter.Right) - line.Min(static letter => letter.X)).ToArray();
        Assert.True(lines.Length > 1 && lines[^1] > 0.5f * lines.Max(), string.Join(", ", lines));
        // For example, lines with a total of 600 in a width of 250 need 2.4 and therefore 3 lines.
        // Evening them out must not add a fourth.
        Assert.Equal(MathF.Ceiling(lines.Sum() / width), lines.Length); // not more lines than necessary
    }

    [Fact]
    public void Words_are_not_split_to_fill_the_last_line()
    {
        using var stage = new TestGame();
        var label = stage.Screen.Add(
            new Label { Font = Face, FontSize = 18, Width = 135, Anchor = Anchor.Center, Text = "Congratulations, Boss" });
        stage.Play(TestGame.Frame);
        // Collects the letters below the first line. The first word stays whole, although this
        // leaves the lines uneven.
        Assert.Equal("Boss", string.Concat(label.Letters.Where((_, i) => label.AreaOf(i).Y < label.AreaOf(0).Y)
            .Select(static letter => (char)letter.Character)));
    }

    [Fact]
    public void Text_wraps_even_if_the_label_is_narrower_than_a_letter()
    {
        using var stage = new TestGame();
        var label = stage.Screen.Add(new Label { Font = Face, FontSize = 18, Width = 4, Anchor = Anchor.Center, Text = "W i" });
        stage.Play(TestGame.Frame);
        // Neither word fits, but each still gets a line of its own, and the space does not add
        // another.
        Assert.Equal(2, label.Letters.Select((_, i) => label.AreaOf(i).Y).Distinct().Count());
    }

    [Fact]
    public void Fonts_report_letter_widths_and_supported_characters()
    {
        Assert.Equal(Face.Advance('0'), Face.Advance('7')); // otherwise, the width of a changing number would vary
        Assert.True(Face.Advance('i') < Face.Advance('w'));
        Assert.True(Face.Has('ß') && !Face.Has('漢'));
    }

    [Fact]
    public void Letter_spacing_does_not_depend_on_the_position_of_the_text()
    {
        using TestGame stage = new(1280, 720);
        // With this scale, most positions fall between two pixels: a font size of 19 becomes
        // 21.375 pixels.
        stage.Screen.Resize(new(1280, 720), 1.125f);
        FakeGraphics paper = new();
        Painter painter = new(paper);
        var label = stage.Screen.Add(new Label { Font = Face, FontSize = 19, Align = Anchor.Center });
        const string Text = "\"The docks are ours. Come tonight, and bring the big car. And the small one, if it is there.\"";
        // The text is centred, so each additional character moves its beginning by half of that
        // character's width.
        for (int end = 30; end < Text.Length; end++) // some texts begin between two pixels
        {
            label.Text = Text[..end];
            stage.Play(TestGame.Frame);
            painter.Paint(stage.Screen);
            // The painter may shift the text as a whole, but by the same distance for each letter.
            // If letters were rounded to pixels one by one, several distances would remain and the
            // gaps would look uneven.
            Assert.Single(paper.Letters.Zip(label.Letters,
                static (drawn, letter) => MathF.Round(drawn.X - letter.Area.X * 1.125f, 1)).Distinct());
        }
    }
}
