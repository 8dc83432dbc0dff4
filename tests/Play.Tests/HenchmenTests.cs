/*
 * Tests how bosses regain health, by waiting or by paying, and how the windows about them open and
 * close. The constructor brings a prepared player to the visible scene and looks up two tired
 * bosses, whose records the tests then compare with the texts on the screen. Waiting is simulated
 * by advancing the clock and then playing some frames, in which the game notices the new time.
 * Disposing of the Home also fails a test if the game has reported errors.
 */
namespace Play.Tests;

/// <summary>Bosses who have joined the player. Tired bosses recover by themselves, or at once for diamonds.</summary>
public sealed class HenchmenTests : IDisposable
{
    readonly Home _home = new(start: "month");
    /// <summary>
    /// These records belong to the game that the constructor started. After a restart, the bosses
    /// have to be looked up again with Find.
    /// </summary>
    readonly SC_BossInfoHelper.BossInfo _biggie, _velour;

    public HenchmenTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        (_biggie, _velour) = (Find("BOSS_1_L1"), Find("BOSS_2_L1"));
    }

    public void Dispose() => _home.Dispose();

    [Fact]
    public void Tired_bosses_recover_over_time_or_at_once_for_diamonds()
    {
        int before = _biggie.GetHealthPercentage();
        Assert.Equal((true, false, false), (before < 30, _biggie.IsReadyForAttack(), _biggie.IsReadyForDefence()));
        _home.Do("tap tc; wait 1; click HENCHMEN; wait 1; click BIGGIE B; wait 1");
        Assert.True(_home.Shows("Can't Be Used In Attack/Defence"));

        // The interval is the number of seconds per percent of health, so 30 intervals must add
        // exactly 30 to the percentage.
        long percent = _biggie.itemConf.sceneItemInfo.bossHealthRegainInterval;
        _home.Clock.Advance(TimeSpan.FromSeconds(30 * percent));
        _home.Play(2);
        Assert.Equal((before + 30, before + 30), (_biggie.GetHealthPercentage(), _biggie.currentHealth));
        Assert.True(_home.Shows($"{before + 30}%") && !_home.Shows("Can't Be Used"));

        var stats = User.instance.stats;
        long diamonds = stats.specialCash;
        // The price depends on the time that is left, so it is calculated after the clock has
        // jumped. It must not change during the short waits below, because the button is found by
        // this number.
        int price = Items.instance.GetSpeedUpCost(_biggie.GetTimeRemining(), User.instance);
        // One diamond less than the price is the largest amount that must still be refused.
        stats.specialCash = price - 1;
        _home.Do("click HEAL NOW; wait 0.5");
        Assert.True(_home.Shows("You don't have enough"));
        stats.specialCash = diamonds;
        _home.Do("click CancelButton; wait 0.5");
        var button = _home.App.Screen.Down<SceneItemPreviewBossHealthWidgetCtrl>()!.SpeedUp.Node;
        bool wasEnabled = false;
        // Looks at the button whenever a response arrives and remembers if it could be clicked
        // even once. A check after the purchase would miss a button that was enabled too early.
        IO.instance.OnIOResponse += _ => wasEnabled |= button.Interactable;
        _home.Do($"click HEAL NOW; wait 0.5; click {price} Diamonds; wait 0.2");
        Assert.False(wasEnabled); // until the server had answered
        Assert.Equal((100, diamonds - price), (_biggie.GetHealthPercentage(), stats.specialCash));
        Assert.False(_home.Shows($"{before + 30}%")); // neither on the page of the boss nor on the card
        Assert.True(_home.Shows("Full Health!") && !_home.Shows("HEAL NOW"));

        // the server has stored the same health, and the other boss is still tired
        int other = _velour.GetHealthPercentage();
        _home.Restart();
        _home.PlayToHood();
        Assert.Equal((100, other), (Find("BOSS_1_L1").GetHealthPercentage(), Find("BOSS_2_L1").GetHealthPercentage()));
        Assert.Empty(_home.ServerErrors);
    }

    [Fact]
    public void A_message_reports_that_a_boss_has_recovered()
    {
        _home.Play(2);
        // Stops one second before the recovery, so that the boss becomes fit within the two
        // seconds that are played and the game sees the change happen.
        _home.Clock.Advance(TimeSpan.FromSeconds(_velour.GetTimeRemining() - 1));
        _home.Play(2);
        Assert.Equal(100, _velour.currentHealth);
        _home.PlayUntil(() => _home.Shows("Madame Velour is fit again"), "her message");
    }

    [Fact]
    public void The_training_window_opens_with_the_requested_boss()
    {
        UIController.instance!.ShowTrainingWindowForUnit(_velour.itemConf);
        _home.Play(1);
        Assert.True(_home.Shows("Her hatpins"));
        _home.Do("click ADMIRAL ANCHOVY; wait 1");
        // This boss has not been won yet, so his page names the condition and offers no healing.
        Assert.True(_home.Shows("Need to win at Boss Fight") && !_home.Shows("HEAL NOW"));
    }

    /// <summary>
    /// The window that opens shows the boss's health. The popup about tired bosses, which appears in other lists, would cover it.
    /// </summary>
    [Fact]
    public void Tapping_a_tired_boss_in_the_crew_list_only_opens_its_page()
    {
        UIController.instance!.ShowAttackFormationWindow();
        _home.Play(1);
        // Finds the card by its item and raises its click directly, so the test does not depend on
        // where the card lies in the list.
        _home.App.Screen.All<AttackLogUnitItemCtrl>()
            .Find(card => card.GetOptions<AttackLogUnitItemOptions>()!.itemId == _biggie.itemConf.itemId)!.Node.Click.Raise();
        _home.Play(1);
        Assert.Equal((true, null), (_home.Shows("HEAL NOW"), DetailedInfoWindowCtrl.instance));
    }

    [Fact]
    public void The_question_about_healing_closes_when_the_boss_has_recovered()
    {
        UIController.instance!.ShowTrainingWindowForUnit(_velour.itemConf);
        _home.Do("wait 1; click HEAL NOW; wait 0.5");
        Assert.NotNull(_home.App.Screen.Down<MessageWindowCtrl>());
        // The remaining time runs out while the question is open. It has to close by itself, as
        // there is nothing left to pay for.
        _home.Clock.Advance(TimeSpan.FromSeconds(_velour.GetTimeRemining()));
        _home.Play(1);
        Assert.Null(_home.App.Screen.Down<MessageWindowCtrl>());
    }

    /// <summary>The tutorial closes all windows when it continues, whatever the player is looking at.</summary>
    [Fact]
    public void The_view_of_a_boss_and_the_page_behind_it_can_be_closed_together()
    {
        UIController.instance!.ShowHenchMenWindow(SceneController.instance!.itemsHelper.GetSceneItem("tc")!);
        // The info button opens the view of a boss on top of the first window, so two layers have
        // to disappear in one call.
        _home.Do("wait 1; click InfoButton; wait 1");
        SceneVisibility.CloseAllWindows();
        _home.Play(1);
        Assert.Empty(_home.App.Screen.All<SceneWindowCtrl>());
    }

    /// <summary>
    /// Goes through the current scene controller, so after a restart it returns the record of the
    /// new game.
    /// </summary>
    static SC_BossInfoHelper.BossInfo Find(string name) =>
        SceneController.instance!.bossInfoHelper.GetBossInfo(Items.instance.GetItemByName(name)!.itemId);
}
