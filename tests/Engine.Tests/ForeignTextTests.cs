/*
 * Tests how labels show scripts that the main font lacks, using real font files. Face asks its
 * lender for a font that has the missing character, Show puts a text in that font on the screen,
 * and Seen sorts the resulting letters by their horizontal position. Comparing that string with an
 * expected one reveals the direction, the joined forms and the place of the ellipsis.
 */
namespace Engine.Tests;

/// <summary>Characters that the game's own fonts don't contain.</summary>
public sealed class ForeignTextTests
{
    static readonly Font Hebrew = Load("NotoSansHebrew_700Bold"),
        Arabic = Load("NotoSansArabic_700Bold"), Asian = Load("WenQuanYiMicroHei");

    /// <summary>
    /// The first font of the array that has the character is taken; if none has it, the result is
    /// null.
    /// </summary>
    static readonly Font Face = Load("RobotoCondensed_500Medium",
        character => new[] { Hebrew, Arabic, Asian }.FirstOrDefault(font => font.Has(character)));

    static Font Load(string name, Func<int, Font?>? lender = null) =>
        new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", name + ".ttf"))) { FallbackFont = lender };

    /// <summary>Returns the characters in the order in which they are displayed, from left to right.</summary>
    static string Seen(Label label) =>
        string.Concat(label.Letters.OrderBy(static letter => letter.Area.X)
            .Select(static letter => char.ConvertFromUtf32(letter.Character)));

    /// <summary>
    /// Shows a single line, because Seen sorts by X only and would mix the letters of several
    /// lines.
    /// </summary>
    static Label Show(TestGame stage, string text, float width = 400)
    {
        var label = stage.Screen.Add(new Label { Font = Face, FontSize = 20, Width = width, Height = 24, Wraps = false, Text = text });
        stage.Play(TestGame.Frame);
        return label;
    }

    /// <summary>
    /// Hebrew and Arabic run from the right, but numbers and Latin words inside them keep their own
    /// direction, and brackets are mirrored. Blanks are missing from the expected texts because
    /// they yield no letters.
    /// </summary>
    [Theory]
    [InlineData("漢字かな한글", "漢字かな한글")]
    [InlineData("שלום", "םולש")]
    [InlineData("שלום 123, (Vera)!", "!(Vera),123םולש")]
    [InlineData("Vera שלום עולם 7", "Vera7םלועםולש")]
    [InlineData("سلام", "\uFEE1\uFEFC\uFEB3")] // joined, with a ligature of two letters
    [InlineData("بَيت", "\uFE96\uFEF4\uFE91")] // the vowel sign does not separate the letters
    [InlineData("دار", "\uFEAD\uFE8D\uFEA9")] // these letters are not joined to the next one
    public void Foreign_letters_are_shown_in_reading_order(string text, string seen)
    {
        using TestGame stage = new();
        Assert.Equal(seen, Seen(Show(stage, text)));
    }

    [Fact]
    public void Foreign_letters_keep_the_baseline_and_the_line_height()
    {
        using TestGame stage = new();
        var label = Show(stage, "aבب漢");
        // Computes the baseline of each letter from its area and the ascent of its own font, since
        // borrowed fonts have other proportions.
        var feet = label.Letters.Select(letter => letter.Area.Y + letter.Size * (1 - letter.Font.Ascent)).ToList();
        Assert.All(feet, foot => Assert.Equal(feet[0], foot, 0.01f));
        stage.Screen.Add(label = new Label { Font = Face, FontSize = 20, Anchor = Anchor.Center, Text = "aבب漢\nb" });
        stage.Play(TestGame.Frame);
        // Two lines of size 20 make 40, so borrowed fonts must not stretch a line.
        Assert.Equal(40, label.Size.Y);
    }

    [Theory]
    [InlineData("Maximilian the Unforgettable", '…', false)]
    [InlineData("שלום שלום שלום שלום שלום שלום", '…', true)]
    public void Truncated_text_has_its_ellipsis_where_reading_ends(string text, char dots, bool isLeft)
    {
        using TestGame stage = new();
        var label = Show(stage, text, width: 90);
        string seen = Seen(label);
        Assert.Equal(dots, isLeft ? seen[0] : seen[^1]);
        Assert.All(label.Letters, static letter => Assert.InRange(letter.Area.X, -0.1f, 90));
        // The beginning of the text must survive at the side where reading starts.
        Assert.Equal(text[0], isLeft ? seen[^1] : seen[0]);
    }
}
