using Catalogue;

namespace Play.Tests;

/// <summary>A newcomer's first day, by somebody who clicks only what the guide's hand shows.</summary>
public class FirstDayTests
{
    [Fact]
    public void Who_follows_the_hand_wins_two_fights_and_owns_a_guarded_hood()
    {
        using Home home = new();
        home.PlayToHood();
        home.Do("until SubmitButton; type Vera; click SubmitButton; click RaceName; wait 1; guide");
        double start = home.App.Clock.RealTime;
        while (TutorialManager.instance is { tutorialActive: true, Stage: not TutorialStage.Jobs and var stage })
        {
            home.Do("follow 2");
            Assert.True(home.App.Clock.RealTime < start + 600, $"Stuck at {stage}");
        }
        IPlayerFacts player = User.instance;
        Assert.Equal((2, 1, 3), (player.GetStat("ac"), player.GetInstance("tc")!.Value.Conf.masteryLevel, Camp.Entries(player.GetInstance("tc")!.Value.Crew).Sum(static guard => guard.Count)));
        Assert.InRange(player.GetStat("c"), 11_000, 15_000);
    }
}
