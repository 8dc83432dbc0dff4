/*
 * Plays the bank's whole cycle through its window: deposit, interest after 24 hours, collection
 * and withdrawal. The constructor loads an established player's hood, and Come reloads it, if
 * needed after moving the clock while the game is closed. Open shows the window and Write fills a
 * field on it, so Open has to come first. Expected amounts come from the bank's own configuration,
 * and two tests also compare the state with that after a restart.
 */
namespace Play.Tests;

/// <summary>Deposits money in the bank, collects the interest a day later, and withdraws the money.</summary>
public sealed class BankTests : IDisposable
{
    readonly Home _home = new(start: "month");

    public BankTests() => Come();

    public void Dispose() => _home.Dispose();

    static User.Stats Stats => User.instance.stats;

    /// <summary>
    /// The bank is looked up on each access, because a restart loads new scene items and an earlier
    /// reference would belong to the previous game.
    /// </summary>
    static SceneItemBaseCtrl Bank =>
        SceneController.instance!.itemsHelper.GetSceneItems().Find(static item => item.bankHelper is not null)!;

    [Fact]
    public void A_deposit_earns_interest_after_a_day_and_can_be_withdrawn()
    {
        var terms = Bank.itemConf!.sceneItemInfo;
        // The player pays 100,000 in cash, but the balance grows by what GetBankDeposit returns
        // for that amount. Interest and withdrawal below are based on this balance.
        long cash = Stats.cash, kept = terms.GetBankDeposit(100_000);
        Assert.Null(Bank.bankHelper!.GetTimeRemaining());
        Open();
        Write("InputDeposit", "100000");
        User.instance.TriggerOnStatsUpdate(); // a stats update must not reset the input
        _home.Do("wait 0.5; click DEPOSIT");
        _home.PlayUntil(static () => Stats.bankBalance > 0, "the deposit");
        Assert.Equal((cash - 100_000, kept), (Stats.cash, Stats.bankBalance));
        _home.Play(1.1f);
        // A day has 86,400 seconds. The range allows for the few seconds that pass while the
        // deposit is confirmed.
        Assert.InRange(Bank.bankHelper.GetTimeRemaining()!.Value, 86_390, 86_400);
        Assert.False(_home.Shows("COLLECT"));

        // 23 hours are one hour short of the term, so nothing may be offered yet. The next hour
        // completes the day.
        Come(TimeSpan.FromHours(23));
        Assert.False(Bank.bankHelper!.GetShowCollect());
        Come(TimeSpan.FromHours(1));
        Assert.True(Bank.bankHelper!.GetShowCollect());
        // The cash is read again after the restarts, so that the comparison contains nothing but
        // the interest.
        cash = Stats.cash;
        Open();
        _home.Do("click COLLECT");
        Assert.Equal(cash + terms.GetBankInterest(kept), Stats.cash);
        Assert.False(_home.Shows("COLLECT"));
        // The button must also stay away after the server's reply has arrived.
        _home.Play(2);
        Assert.False(Bank.bankHelper.GetShowCollect());

        Write("InputWithdraw", "999999999999"); // more than the balance
        _home.Do("click WITHDRAW");
        _home.PlayUntil(static () => Stats.bankBalance == 0, "the withdrawal");
        // A withdrawal above the balance pays out the balance, so the player ends up with the
        // interest and the whole deposit.
        Assert.Equal(cash + terms.GetBankInterest(kept) + kept, Stats.cash);
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    /// <summary>For example, the page that offers more storage for the interest.</summary>
    [Fact]
    public void The_bank_window_shows_the_bank_again_after_another_window_closes()
    {
        Open();
        _home.Play(1);
        // Body describes the stage by its character and its grey filter. Another window that
        // borrows the stage changes this pair, and closing that window has to restore both.
        var bank = Body();
        UIController.instance!.ShowSceneItemUpgradeWindow(SceneController.instance!.itemsHelper.GetSceneItem("pub01")!);
        _home.Play(1);
        Assert.NotEqual(bank, Body());
        _home.Do("key Escape; wait 1");
        Assert.Equal(bank, Body());

        // Without the characters' stage, the result is no character and no grey filter.
        static (CharacterPrefabCtrl?, bool IsGrey) Body() =>
            TargetSceneManager.instance.CreateGetTargetScene("CharacterTargetScene_3DBackground") is CharactersTargetSceneCtrl stage
                ? (stage.CurrentCharacter, stage.SceneCameraGrayscale) : default;
    }

    /// <summary>The tills contain more cash than the player has room for, but the tap only collects the interest.</summary>
    [Fact]
    public void A_tap_on_the_bank_collects_interest_if_there_is_room()
    {
        Open();
        Write("InputDeposit", "100000");
        _home.Do("click DEPOSIT");
        _home.PlayUntil(static () => Stats.bankBalance > 0, "the deposit");
        Come(TimeSpan.FromHours(24));
        // The cash is set so that the interest just fits: with a limit of 1,000 and interest of
        // 50, the player would have 950. One tap must fill the cash exactly.
        long interest = Bank.bankHelper!.GetPayout(), most = Stats.GetMaxStatsByName(Stat.Cash);
        Stats.cash = most - interest;
        _home.Do($"tap {Bank.instanceId}; wait 0.2");
        Assert.Equal(most, Stats.cash);
    }

    [Fact]
    public void A_double_click_collects_the_interest_only_once()
    {
        Open();
        Write("InputDeposit", "100000");
        _home.Do("click DEPOSIT");
        _home.PlayUntil(static () => Stats.bankBalance > 0, "the deposit");
        Come(TimeSpan.FromHours(24));
        Open();
        (long interest, Stats.cash) = (Bank.bankHelper!.GetPayout(), 0);
        // The node is kept for both clicks, so the second one reaches the same button even if the
        // window has been updated in between. The cash starts at 0 and must therefore equal one
        // payment.
        var button = _home.App.Screen.Down<SceneItemPreviewBankWidgetCtrl>()!.CollectButton.Node;
        button.Click.Raise();
        _home.Play(0.2f);
        button.Click.Raise();
        Assert.Equal(interest, Stats.cash);
    }

    [Fact]
    public void The_bank_is_available_during_its_upgrade()
    {
        var bank = Bank;
        (bank.data![ThingField.NextLevel], bank.data[ThingField.BuildBegan]) = (bank.itemConf!.masteryLevel + 1, (long)User.instance.Now());
        // The data was changed directly, so the stage has to be checked by hand before the bank
        // counts as being built.
        bank.stageHelper!.CheckStage();
        Assert.Equal(SceneItemState.Building, bank.state);
        _home.Do($"tap {bank.instanceId}; wait 0.5; click INFO; wait 0.5");
        // The bank's page is opened through the last tab.
        _home.App.Screen.All<PageTabCtrl>()[^1].Node.Click.Raise();
        _home.Play(0.5f);
        Assert.NotNull(_home.App.Screen.Down<SceneItemBankWidgetCtrl>());
    }

    [Fact]
    public void The_bank_window_follows_an_upgrade_and_keeps_the_typed_amount()
    {
        var (bank, next) = (Bank, Bank.itemConf!.nextMastery!);
        // This imitates an upgrade that has just begun. Replacing the level and clearing the next
        // one below imitates its end.
        bank.UpdateInstanceData(new() { [ThingField.NextLevel] = next.masteryLevel, [ThingField.BuildBegan] = (long)User.instance.Now() });
        Open();
        Write("InputDeposit", "5000");
        int pages = CountPages();
        bank.UpdateInstanceData(new() { [ThingField.Level] = next.masteryLevel, [ThingField.NextLevel] = null });
        _home.Play(0.5f);
        Assert.Equal(pages + 1, CountPages()); // the next upgrade is available
        // The window shows the level that can be built next, which is one above the level just
        // reached. Assert.Single also makes sure that no second window has opened.
        Assert.Equal($"{next.masteryLevel + 1}", Assert.Single(_home.App.Screen.All<SceneWindowCtrl>()).WindowLevel!.Text);
        Assert.True(_home.Shows($"of {Texts.Number(next.sceneItemInfo.bankDespositLimit)}"));
        // The new pages must take over what the player had typed.
        Assert.Equal("5000", _home.App.Screen.Down<SceneItemBankWidgetCtrl>()!.InputDeposit.Text);

        int CountPages() => _home.App.Screen.All<PageTabCtrl>().Count;
    }

    /// <summary>The field already contains the maximum amount. Typing replaces this amount instead of appending to it.</summary>
    [Theory]
    [InlineData("click InputDeposit")]
    [InlineData("click InputDeposit; click InputDeposit")]
    public void Typing_replaces_the_suggested_amount(string clicks)
    {
        // The cash falls by exactly 5,000. If the digits were appended to the suggestion, another
        // amount would be paid.
        long cash = Stats.cash;
        Open();
        _home.Do($"{clicks}; type 5000; click DEPOSIT; wait 1");
        Assert.Equal(cash - 5_000, Stats.cash);
    }

    /// <summary>The game and the server agree on the balance, whatever the player enters.</summary>
    [Theory]
    [InlineData("InputDeposit", "DEPOSIT", "", 0)]
    [InlineData("InputDeposit", "DEPOSIT", "0", 0)]
    [InlineData("InputDeposit", "DEPOSIT", "99999999999999999999", 0)] // not a valid number
    [InlineData("InputDeposit", "DEPOSIT", "999999999", long.MaxValue)] // limited by the available room
    public void Invalid_deposits_are_ignored_and_large_ones_are_limited(string field, string button, string amount, long expected)
    {
        // The room is computed before the deposit. The expected payment is the smaller of the two
        // numbers, so 0 stands for an ignored entry and long.MaxValue for whatever fits.
        long room = Bank.itemConf!.sceneItemInfo.GetBankRoom(Stats.cash, Stats.bankBalance), cash = Stats.cash;
        Open();
        Write(field, amount);
        _home.Do($"click {button}; wait 0.5");
        Assert.Equal(expected == 0, _home.Shows("Choose an amount")); // there is room, so the bank is not full
        _home.Play(0.5f);
        Assert.Equal(cash - Math.Min(expected, room), Stats.cash);
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    void Open()
    {
        UIController.instance!.ShowBankWindow(Bank);
        _home.Play(1);
    }

    /// <summary>
    /// Sets the text directly, without focus or key presses. The window that contains the field
    /// must be open.
    /// </summary>
    void Write(string field, string text) => _home.App.Screen.All<Field>().Find(box => box.Name == field)!.Text = text;

    /// <param name="later">Time for which the game was closed.</param>
    void Come(TimeSpan later = default)
    {
        // The clock moves after the old game has closed and before the new one starts, so the time
        // counts as absence. Without an argument, the game is only brought to the hood.
        if (later > TimeSpan.Zero) _home.Restart(() => _home.Clock.Advance(later));
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
    }
}
