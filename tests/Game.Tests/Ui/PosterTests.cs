namespace Game.Tests;

public sealed class PosterTests
{
    /// <summary>The picture still exists at that time, but is about to be released.</summary>
    [Fact]
    public void A_picture_that_the_last_game_gave_back_is_read_again()
    {
        const string Poster = "pub_guy";
        var sprite = Sprite.Named(Poster);
        new Painter(new Paper()).Pages.Add(sprite, 8, 8, new byte[8 * 8 * 4]);
        Show();
        Assert.True(sprite.IsGoing);
        using Stage next = new();
        next.Screen.Add(new Image()).Attach(new PosterCtrl { Poster = Poster });
        next.Play(Stage.Frame);
        Assert.False(sprite.IsGoing);

        static void Show()
        {
            using Stage stage = new();
            stage.Screen.Add(new Image()).Attach(new PosterCtrl { Poster = Poster });
            stage.Play(Stage.Frame);
        }
    }
}
