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
            home.Do("follow 1");
            Assert.False(home.Shows("Red Area"), $"The hand pointed at ground where nobody may land: {stage}");
            Assert.True(home.App.Clock.RealTime < start + 900, $"Stuck at {stage}: {TutorialWindowMessageItemCtrl.instance?.Target?.Name}");
        }
        IPlayerFacts player = User.instance;
        var mansion = player.GetInstance("tc")!.Value;
        Assert.Equal((2, 2, 1, 1, 3),
            (player.GetStat("ac"), player.GetStat("mic"), player.GetStat("l"),
                mansion.Conf.masteryLevel, Camp.Entries(mansion.Crew).Sum(static guard => guard.Count)));
        Assert.InRange(player.GetStat("c"), 12_000, 16_000);
    }

    [Fact]
    public void Whoever_ends_the_game_in_the_middle_goes_on_where_he_was()
    {
        using Home home = new(backstage: Masters.Guided);
        home.PlayToHood();
        home.Do("until SubmitButton; type Vera; click SubmitButton; click RaceName");
        HashSet<TutorialStage> seen = [];
        for (int i = 0; i < 600 && TutorialManager.instance is { tutorialActive: true, Stage: var stage }; i++)
        {
            if (seen.Add(stage) && stage is not (TutorialStage.None or TutorialStage.Welcome))
            {
                home.Do("follow 1.5");
                if (TutorialManager.instance.Stage != stage) continue;
                home.Restart(kills: true);
                home.PlayToHood();
                home.PlayUntil(static () => TutorialManager.instance.tutorialActive, "the guide");
                Assert.True(TutorialManager.instance.Stage >= stage, $"{stage} was followed by {TutorialManager.instance.Stage}");
            }
            home.Do("follow 2");
        }
        seen.Remove(TutorialStage.None); // while he was asked for his name
        Assert.Equal((9, false, 2), (seen.Count, ((IPlayerFacts)User.instance).IsTutorialActive, User.instance.stats.missionsCompleted));
    }

    [Fact]
    public void Without_the_guide_his_first_fight_goes_on()
    {
        using Home home = new(backstage: Masters.Guided);
        home.PlayToHood();
        home.Do("until SubmitButton; type Vera; click SubmitButton; click RaceName");
        for (int i = 0; i < 300 && SceneController.instance is not { combatHelper.IsHeld: true }; i++) home.Do("follow 1");
        home.Do("follow 3; skip");
        double before = SceneController.instance!.combatHelper.Now;
        home.Play(2);
        Assert.InRange(SceneController.instance.combatHelper.Now - before, 1.5, 2.5);
    }

    [Fact]
    public void Who_spends_his_money_elsewhere_is_shown_what_he_can_pay()
    {
        using Home home = new(backstage: Masters.Guided);
        home.PlayToHood();
        home.Do("until SubmitButton; type Vera; click SubmitButton; click RaceName");
        for (int i = 0; i < 200 && TutorialManager.instance.Stage != TutorialStage.Mansion; i++) home.Do("follow 1");
        Json news = Json.Parse("""{"a":"stats_update","_ls":{"c":100}}""")!;
        SocketController.instance.OnUserUpdate.Raise(new("user_update", news.ToString(), news));
        home.Play(2);
        Assert.Equal(TutorialStage.Thugs, TutorialManager.instance.Stage);
    }
}
