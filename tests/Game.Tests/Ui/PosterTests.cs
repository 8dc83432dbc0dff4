/*
 * Checks that PosterCtrl rescues a picture that is already marked for removal when a new stage
 * asks for it by name.
 */
namespace Game.Tests;

public sealed class PosterTests
{
    /// <summary>The picture still exists at that time, but is about to be released.</summary>
    [Fact]
    public void A_poster_that_is_about_to_be_released_is_loaded_again()
    {
        const string Poster = "pub_guy";
        var sprite = Sprite.Named(Poster);
        new Painter(new FakeGraphics()).Pages.Add(sprite, 8, 8, new byte[8 * 8 * 4]);
        Show();
        // Show has disposed its stage by now, which marked the sprite. The second stage must take
        // it over in this state.
        Assert.True(sprite.IsBeingRemoved);
        using TestGame next = new();
        next.Screen.Add(new Image()).Attach(new PosterCtrl { Poster = Poster });
        next.Play(TestGame.Frame);
        Assert.False(sprite.IsBeingRemoved);

        static void Show()
        {
            using TestGame stage = new();
            stage.Screen.Add(new Image()).Attach(new PosterCtrl { Poster = Poster });
            stage.Play(TestGame.Frame);
        }
    }
}
