namespace Play.Tests;

/// <summary>A newcomer's first day, by somebody who clicks only what the guide's hand shows.</summary>
public class FirstDayTests
{
    [Fact]
    public void Who_follows_the_hand_wins_two_fights_and_owns_a_guarded_hood()
    {
        using Home home = new(backstage: Masters.Guided);
        home.PlayToHood();
        home.Do("until SubmitButton; type Vera; click SubmitButton; click RaceName");
        double start = home.App.Clock.RealTime;
        while (TutorialManager.instance is { tutorialActive: true, Stage: var stage })
        {
            home.Do("follow 2");
            Assert.True(home.App.Clock.RealTime < start + 900, $"Stuck at {stage}: {TutorialWindowMessageItemCtrl.instance?.Target?.Name}");
        }
        IPlayerFacts player = User.instance;
        var mansion = player.GetInstance("tc")!.Value;
        Assert.Equal((2, 2, 1, 1, 3), (player.GetStat("ac"), player.GetStat("mic"), player.GetStat("l"), mansion.Conf.masteryLevel, Camp.Entries(mansion.Crew).Sum(static guard => guard.Count)));
        Assert.InRange(player.GetStat("c"), 12_000, 16_000);
    }
}
