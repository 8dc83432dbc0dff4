namespace Engine.Tests;

/// <summary>Characters that the game's own fonts don't contain.</summary>
public sealed class ForeignTextTests
{
    static readonly Font Hebrew = Load("NotoSansHebrew_700Bold"),
        Arabic = Load("NotoSansArabic_700Bold"), Asian = Load("WenQuanYiMicroHei");

    static readonly Font Face = Load("RobotoCondensed_500Medium",
        character => new[] { Hebrew, Arabic, Asian }.FirstOrDefault(font => font.Has(character)));

    static Font Load(string name, Func<int, Font?>? lender = null) =>
        new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", name + ".ttf"))) { Lender = lender };

    /// <summary>Returns the characters in the order in which they are displayed, from left to right.</summary>
    static string Seen(Label label) =>
        string.Concat(label.Letters.OrderBy(static letter => letter.Area.X)
            .Select(static letter => char.ConvertFromUtf32(letter.Character)));

    static Label Show(Stage stage, string text, float width = 400)
    {
        var label = stage.Screen.Add(new Label { Font = Face, FontSize = 20, Width = width, Height = 24, Wraps = false, Text = text });
        stage.Play(Stage.Frame);
        return label;
    }

    [Theory]
    [InlineData("漢字かな한글", "漢字かな한글")]
    [InlineData("שלום", "םולש")]
    [InlineData("שלום 123, (Vera)!", "!(Vera),123םולש")]
    [InlineData("Vera שלום עולם 7", "Vera7םלועםולש")]
    [InlineData("سلام", "\uFEE1\uFEFC\uFEB3")] // joined, with a ligature of two letters
    [InlineData("بَيت", "\uFE96\uFEF4\uFE91")] // the vowel sign does not separate the letters
    [InlineData("دار", "\uFEAD\uFE8D\uFEA9")] // these letters are not joined to the next one
    public void They_are_seen_as_they_are_read(string text, string seen)
    {
        using Stage stage = new();
        Assert.Equal(seen, Seen(Show(stage, text)));
    }

    [Fact]
    public void They_stand_on_the_same_foot_and_make_no_line_higher()
    {
        using Stage stage = new();
        var label = Show(stage, "aבب漢");
        var feet = label.Letters.Select(letter => letter.Area.Y + letter.Size * (1 - letter.Font.Ascent)).ToList();
        Assert.All(feet, foot => Assert.Equal(feet[0], foot, 0.01f));
        stage.Screen.Add(label = new Label { Font = Face, FontSize = 20, Anchor = Anchor.Center, Text = "aבب漢\nb" });
        stage.Play(Stage.Frame);
        Assert.Equal(40, label.Size.Y);
    }

    [Theory]
    [InlineData("Maximilian the Unforgettable", '…', false)]
    [InlineData("שלום שלום שלום שלום שלום שלום", '…', true)]
    public void What_does_not_fit_ends_with_dots_where_one_stops_reading(string text, char dots, bool isLeft)
    {
        using Stage stage = new();
        var label = Show(stage, text, width: 90);
        string seen = Seen(label);
        Assert.Equal(dots, isLeft ? seen[0] : seen[^1]);
        Assert.All(label.Letters, static letter => Assert.InRange(letter.Area.X, -0.1f, 90));
        Assert.Equal(text[0], isLeft ? seen[^1] : seen[0]);
    }
}
