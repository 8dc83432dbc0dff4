/*
 * Covers the light behind a character and the podium of the tournament hall of fame, both of which
 * must stay hidden while their content is missing. The light tests change the picture of a
 * ModelView and play time; the podium tests control through the ask callback whether a result ever
 * arrives.
 */
namespace Game.Tests;

public sealed class StageLightTests
{
    /// <summary>Without a figure, the rotating rays look like an error.</summary>
    [Fact]
    public void The_stage_light_appears_together_with_its_character()
    {
        using TestGame stage = new();
        var place = stage.Screen.Add(new Box());
        Image light = place.Add(new Image { Alpha = 0.4f });
        light.Attach<StageLightCtrl>();
        ModelView figure = place.Add(new ModelView());
        figure.Attach<StepsInCtrl>();
        stage.Play(1);
        Assert.Equal(0, light.Alpha);

        // Setting the picture is the only change. The light then returns to its own 0.4 rather
        // than to full opacity, while the figure reaches 1.
        figure.Picture = Sprite.OfPage(1, 8, 8);
        stage.Play(1);
        Assert.Equal((0.4f, 1), (light.Alpha, figure.Alpha));
    }

    [Fact]
    public void The_podium_is_hidden_until_the_winners_are_known()
    {
        using Layered game = new();
        // The callback never answers, so the window stays in the state of waiting for the winners.
        game.Windows.ShowWindow(Templates.TournamentHallOfFameWindow,
            new TournamentHallOfFameWindowOptions { newest = 3, ask = static (_, _) => { } });
        game.Stage.Play(Layered.WindowTransitionSeconds);
        var podium = game.Open<TournamentHallOfFameWindowCtrl>().Podium;
        Assert.DoesNotContain(podium.Node.All<WinnerStepCtrl>(), static step => step.Node.ActiveInTree);
    }

    /// <summary>Players who share a place have the same medal.</summary>
    [Fact]
    public void The_podium_shows_wins_rewards_and_medals()
    {
        using Layered game = new();
        var vera = SamplePlayer.Create(isLong: false);
        // Two players share place 1 and the third has place 2. The third entry supplies the
        // expected texts: 1 becomes the singular "1 win", 3,000 is shortened to "3K", and 45 stays
        // as it is.
        PastTournament past = new(3, "Brawl", null, 0, 0,
            [new(vera, 1, 900, 12, 5_000, 60), new(vera, 1, 900, 11, 5_000, 60), new(vera, 2, 800, 1, 3_000, 45)]);
        game.Windows.ShowWindow(Templates.TournamentHallOfFameWindow,
            new TournamentHallOfFameWindowOptions { newest = 3, ask = (_, tell) => tell(past) });
        game.Stage.Play(Layered.WindowTransitionSeconds);
        var podium = game.Open<TournamentHallOfFameWindowCtrl>().Podium;
        Assert.Equal(("1 win", "3K", "45"), (podium.Third.Wins.Text, podium.Third.Cash.Text, podium.Third.Diamonds.Text));
        Assert.Equal(podium.First.Badge.Sprite, podium.Second.Badge.Sprite);
    }
}
