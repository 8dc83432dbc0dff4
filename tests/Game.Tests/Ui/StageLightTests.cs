namespace Game.Tests;

public sealed class StageLightTests
{
    /// <summary>Rays that turn round nothing look broken.</summary>
    [Fact]
    public void The_light_comes_with_whoever_steps_into_it()
    {
        using Stage stage = new();
        var place = stage.Screen.Add(new Box());
        Image light = place.Add(new Image { Alpha = 0.4f });
        light.Attach<StageLightCtrl>();
        ModelView figure = place.Add(new ModelView());
        figure.Attach<StepsInCtrl>();
        stage.Play(1);
        Assert.Equal(0, light.Alpha);

        figure.Picture = Sprite.OfPage(1, 8, 8);
        stage.Play(1);
        Assert.Equal((0.4f, 1), (light.Alpha, figure.Alpha));
    }

    [Fact]
    public void There_are_no_steps_before_it_is_known_who_stands_on_them()
    {
        using Layered game = new();
        game.Windows.ShowWindow(Templates.TournamentHallOfFameWindow,
            new TournamentHallOfFameWindowOptions { newest = 3, ask = static (_, _) => { } });
        game.Stage.Play(Layered.Settled);
        var podium = game.Open<TournamentHallOfFameWindowCtrl>().Podium;
        Assert.DoesNotContain(podium.Node.All<WinnerStepCtrl>(), static step => step.Node.ActiveInTree);
    }
}
