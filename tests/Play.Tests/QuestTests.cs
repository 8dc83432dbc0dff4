/*
 * Plays through the quest book, the announcements of finished quests and the payment of their
 * rewards. A fresh Home is started from the "day3" state for each test and has reached the visible
 * scene before the test body runs. Many tests depend on two kinds of time: Clock.Advance moves the
 * clock ahead at once, while Play, PlayUntil and "wait" let the game run so that it can react. The
 * short waits are chosen around the delay with which collected cash reaches the server, so
 * changing them can change what a test proves.
 */
namespace Play.Tests;

/// <summary>Tasks, goals and reputations in the quest book, and their rewards.</summary>
public sealed class QuestTests : IDisposable
{
    readonly Home _home = new(start: "day3");

    public QuestTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
    }

    public void Dispose() => _home.Dispose();

    static TileCtrl Button => PlayModeOverlayWindowCtrl.instance!.UserTaskButton;

    /// <summary>
    /// Single throws unless exactly one row matches, so a part of a name that fits two quests fails
    /// here. Case is ignored, as rows may show their names in capitals.
    /// </summary>
    QuestRowCtrl Row(string name) =>
        _home.App.Screen.All<QuestRowCtrl>().Single(row => row.Name.Text.Contains(name, StringComparison.OrdinalIgnoreCase));

    [Fact]
    public void The_reward_of_a_finished_task_is_paid_only_once()
    {
        int waiting = int.Parse(Button.Waiting.Text);
        // The task needs three collections. Six minutes fill the tills again, and the wait of 3
        // seconds is longer than the two seconds after which the cash is sent, so each round is
        // counted separately.
        for (int count = 0; count < 3; count++)
        {
            _home.Clock.Advance(TimeSpan.FromMinutes(6));
            _home.PlayUntil(static () => User.instance.collectReadyCash, "cash in the tills");
            _home.Do("tap taco01; wait 3");
        }
        _home.Do("click TASKS; wait 1");
        var row = Row("Till Duty");
        Assert.True(row.CollectButton.Active);
        long diamonds = User.instance.stats.specialCash;
        row.CollectButton.Click.Raise();
        row.CollectButton.Click.Raise(); // a second click has no effect
        _home.PlayUntil(() => _home.App.Screen.Down<StatsCollectWindowCtrl>() is not null, "the reward");
        // Hidden counters are left out, because the comparison relies on the last two entries
        // being the visible ones that should lie on top of each other. Their positions may differ
        // by 1 at most.
        var money = _home.App.Screen.All<MoneyCtrl>().FindAll(static money => money.Node.ActiveInTree);
        // It covers the counter of the quest book from the first frame on.
        Assert.Equal(money[^2].Node.ToWorld(default).X, money[^1].Node.ToWorld(default).X, 1f);
        _home.Play(7);
        // The reward is one diamond, so a second payment would show up as + 2.
        Assert.Equal(diamonds + 1, User.instance.stats.specialCash);
        Assert.True(row.Unlocked.Active && !row.CollectButton.Active);
        _home.Do("click CloseButton; wait 2");
        // The number on the button counts this task no longer, for example 3 before and 2 now.
        Assert.Equal($"{waiting - 1}", Button.Waiting.Text);
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    /// <summary>The catalogue contains no upgrades, and fences and decorations don't count for the task.</summary>
    [Fact]
    public void The_building_task_leads_to_the_suggested_upgrades()
    {
        _home.Do("click TASKS; wait 1");
        Row("Home Improvement").Node.Click.Raise();
        _home.Play(3);
        Assert.True(_home.Shows("ITEMS TO UPGRADE"));
    }

    /// <summary>Collected cash is sent to the server two seconds after the tap.</summary>
    [Fact]
    public void An_open_quest_book_shows_progress_that_is_counted_later()
    {
        _home.Clock.Advance(TimeSpan.FromMinutes(6));
        _home.PlayUntil(static () => User.instance.collectReadyCash, "cash in the tills");
        // Half a second is less than the two seconds until the cash is sent, so the book still
        // shows "0 / 3" when the text is read.
        _home.Do("tap taco01; click TASKS; wait 0.5");
        string before = Row("Till Duty").Progress.Text.Text;
        // Now 3.5 seconds have passed since the click on TASKS, and the server knows about the
        // cash. The book stays open, so the row must have updated itself.
        _home.Play(3);
        Assert.Equal(("0 / 3", "1 / 3"), (before, Row("Till Duty").Progress.Text.Text));
    }

    /// <summary>The player opens the quest book immediately after the last collection, before the server has answered.</summary>
    [Fact]
    public void A_finished_task_is_not_announced_after_its_reward_was_collected()
    {
        for (int count = 0; count < 3; count++)
        {
            _home.Clock.Advance(TimeSpan.FromMinutes(6));
            _home.PlayUntil(static () => User.instance.collectReadyCash, "cash in the tills");
            // After the third tap only 0.1 seconds pass, so the book is already open when the last
            // collection is sent and the task is finished.
            _home.Do($"tap taco01; wait {(count < 2 ? 3 : 0.1f)}");
        }
        _home.Do("click TASKS; wait 3");
        Assert.False(_home.Shows("ready to collect"));
        Row("Till Duty").CollectButton.Click.Raise();
        _home.Do("wait 7; click CloseButton");
        // Looks 20 times at intervals of 0.2 seconds, 4 seconds in all. A single look at the end
        // could miss a message that has come and gone.
        for (int i = 0; i < 20; i++, _home.Play(0.2f)) Assert.False(_home.Shows("ready to collect"));
    }

    /// <summary>Many tasks are completed by the end of a fight. Its result would cover the news after a second.</summary>
    [Fact]
    public void A_task_that_was_finished_in_a_fight_is_announced_at_home()
    {
        _home.Do("attack 500040; wait 0.5");
        PushNotificationHandler.ShowDailyTaskReady("Demolition Permit");
        _home.Play(1);
        // The news must be held back during the fight, not dropped: it is expected further below,
        // after the return home.
        Assert.False(_home.Shows("ready to collect"));
        _home.Do("click End; until AttackResultWindow; wait 25; click HOME; home");
        _home.PlayUntil(() => _home.Shows("Demolition Permit</b> is ready to collect"), "the news");
        Assert.Equal(SceneModes.Play, SceneController.instance!.sceneMode);
    }

    [Fact]
    public void The_news_about_a_task_does_not_contain_the_number_of_unread_notifications()
    {
        // Gives the player one unread notification, so that a label with "1" would appear if the
        // panel mixed up the two kinds of news.
        User.instance.UpdateAtomicNotificationCount(1);
        PushNotificationHandler.ShowDailyTaskReady("Demolition Permit");
        _home.PlayUntil(() => _home.Shows("Demolition Permit</b> is ready to collect"), "the news");
        Assert.DoesNotContain(_home.App.Screen.Down<SlideInPanelCtrl>()!.Node.All<Label>(), static label => label.Text == "1");
    }

    /// <summary>The server receives the collected income two seconds after the click, so its response to the reward lacks it.</summary>
    [Fact]
    public void A_reward_is_added_to_income_that_was_collected_just_before()
    {
        var user = User.instance;
        _home.Clock.Advance(TimeSpan.FromHours(1));
        _home.PlayUntil(() => user.collectReadyCash, "cash in the tills");
        long before = user.stats.cash;
        _home.Do("tap taco01");
        // The tap raises the cash in the game at once, before the server hears of it. This higher
        // amount is what the reward has to be added to.
        long collected = user.stats.cash;
        Assert.True(collected > before);
        var medal = Quest.Get(QuestKind.Reputation).First(static quest => quest is { IsReady: true, Gains.Cash: > 0 });
        medal.Collect(static _ => { });
        _home.PlayUntil(() => _home.App.Screen.Down<StatsCollectWindowCtrl>() is not null, "the reward");
        // If the server's answer simply replaced the cash, the income collected by the tap would
        // be missing here.
        Assert.Equal(collected + medal.Gains.Cash, user.stats.cash);
        _home.Play(4);
        // By now the collected income has been sent as well and must not be added again. The upper
        // bound allows a small surplus: with an income of 500, it is 2 + 5 = 7.
        Assert.InRange(user.stats.cash, collected + medal.Gains.Cash, collected + medal.Gains.Cash + 2 + user.stats.income / 100);
    }

    [Fact]
    public void A_collected_goal_is_replaced_by_its_next_level()
    {
        UIController.instance!.UserTaskInfoPopupWindow("reps");
        _home.Play(1);
        // The row is kept in a variable, because its name changes to "LEGEND REP 3" and Row
        // couldn't find it by the old name afterwards.
        var row = Row("Legend Rep 2");
        row.CollectButton.Click.Raise();
        _home.Play(7);
        Assert.Equal("LEGEND REP 3", row.Name.Text);
        Assert.False(row.CollectButton.Active);
        SavedState.AssertUnchangedAfterRestart(_home);
    }

    [Fact]
    public void One_new_reputation_is_announced_after_returning_home()
    {
        _home.Play(3);
        Assert.False(_home.Shows("REPUTATION")); // rewards that were available before are not announced
        _home.Do("visit 500103");
        // Makes several reputations ready at once during the visit, although only one may be
        // announced. The new level is raised here too, so that both kinds of news wait for the
        // return and their order can be checked.
        Win("aw", "ackl", "bfw");
        User.instance.OnLevelUp.Raise(new() { ["l"] = 31 });
        _home.Do("visit");
        _home.PlayUntil(() => _home.App.Screen.Down<SlideInPanelItemLevelUpCtrl>() is not null, "the new level");
        Assert.Null(_home.App.Screen.Down<AchievementCollectWindowCtrl>()); // messages are shown one after another
        _home.PlayUntil(() => _home.App.Screen.Down<AchievementCollectWindowCtrl>() is not null, "the medal");
        Assert.Null(_home.App.Screen.Down<SlideInPanelCtrl>());
        Assert.StartsWith("REP ", _home.App.Screen.Down<AchievementCollectWindowCtrl>()!.RepsLevel!.Text, StringComparison.Ordinal);
        _home.Do("wait 1; click CloseButton; wait 5");
        Assert.Null(_home.App.Screen.Down<AchievementCollectWindowCtrl>()); // the other rewards wait in the quest book
    }

    [Fact]
    public void A_postponed_reputation_is_announced_after_the_next_visit()
    {
        _home.Play(3);
        UIController.instance!.ShowAttackFormationWindow(); // the reward waits while a window is open
        Win("aw");
        // Raised after Win, so the game looks at the reputations when the target is already
        // reached, but the open window must still hold the medal back.
        User.instance.TriggerOnStatsUpdate();
        _home.Play(3);
        Assert.Null(_home.App.Screen.Down<AchievementCollectWindowCtrl>());
        _home.Do("visit 500103; visit; hover LOG");
        // Each round takes 0.06 seconds, so the pointer keeps moving between the buttons for about
        // 3.6 seconds. The medal may appear only after it has come to rest.
        for (int i = 0; i < 60; i++) _home.Do("hover ATTACK; wait 0.03; hover LOG; wait 0.03"); // it would cover the next click
        Assert.Null(_home.App.Screen.Down<AchievementCollectWindowCtrl>());
        _home.PlayUntil(() => _home.App.Screen.Down<AchievementCollectWindowCtrl>() is not null, "the medal");
    }

    /// <summary>
    /// Raises the given stats so that the next levels of their reputations are reached. Marks the levels before them as rewarded.
    /// </summary>
    static void Win(params string[] known)
    {
        var (stats, done) = (User.instance.stats, User.instance.achievements);
        foreach (var chain in Items.instance.reputations)
        {
            // Chains without a stat under "C", "ac" and those with a stat that wasn't asked for
            // stay as they are.
            if (Util.GetStr(chain.data, ["C", "ac"]) is not { } stat || !known.Contains(stat)) continue;
            // Must be counted before the stat is raised, or the new level would be marked as
            // rewarded too. With 2 levels reached, 2 is stored as done and the stat is set to the
            // target of AtLevel(2), which leaves one reward to collect.
            int next = Items.instance.CountReached(chain, User.instance);
            done.UpdateData(new() { [$"{chain.itemId}"] = next });
            stats[stat] = Items.GetAchievementTarget(chain.AtLevel(next));
        }
    }

    /// <summary>The progress bars have the same width whether or not a click on the row leads somewhere.</summary>
    [Fact]
    public void All_progress_bars_have_the_same_width()
    {
        List<(bool Leads, float Width)> bars = [];
        foreach (string page in new[] { "task", "reps" })
        {
            UIController.instance!.UserTaskInfoPopupWindow(page);
            _home.Play(1);
            // Copies plain values out of the rows, because the window is closed before the pages
            // are compared. Way.Visible tells whether a click on the row leads somewhere.
            bars.AddRange(_home.App.Screen.All<QuestRowCtrl>().Where(static row => row.Progress.Node.ActiveInTree)
                .Select(static row => (row.Way.Visible, row.Progress.Node.Size.X)));
            _home.Do("click CloseButton; wait 1");
        }
        // Both kinds of rows must have been found, or the equal widths checked next would prove
        // nothing.
        Assert.Equal(2, bars.DistinctBy(static bar => bar.Leads).Count());
        Assert.Single(bars.DistinctBy(static bar => bar.Width));
    }

    [Fact]
    public void The_reputation_window_closes_before_its_reward_appears()
    {
        UIController.instance!.ShowAchievementCollectWindow(Quest.Get(QuestKind.Reputation)[0]);
        _home.Do("wait 1; click COLLECT");
        _home.PlayUntil(() => _home.App.Screen.Down<StatsCollectWindowCtrl>() is not null, "the reward");
        Assert.Null(_home.App.Screen.Down<AchievementCollectWindowCtrl>());
    }

    [Fact]
    public void An_open_quest_book_shows_the_new_tasks_of_the_next_day()
    {
        _home.Do("click TASKS; wait 1");
        long day = User.instance.dailyTask.dayIndex;
        // Advances by exactly the time that is left of the day, so the next one begins while the
        // book is open. It isn't reopened, so it has to replace the tasks by itself.
        _home.Clock.Advance(TimeSpan.FromSeconds(User.instance.dailyTask.GetDailyTaskTimeRemaining()));
        _home.Play(4);
        Assert.Equal(day + 1, User.instance.dailyTask.dayIndex);
        Assert.True(_home.Shows($"0 of {Items.instance.dailyTasks.Count} done"));
    }

    [Fact]
    public void The_HUD_counts_the_new_tasks_when_the_next_day_begins()
    {
        _home.Play(3);
        string all = Button.Waiting.Text;
        var task = Items.instance.dailyTasks[0];
        // The entry of -1 takes this task out of the waiting ones, so the button shows one less: 5
        // would become 4. Without this step, the return to the full number on the next day
        // couldn't be told from no change.
        User.instance.dailyTask.UpdateData(new() { ["stats"] = new Json { [$"{task.itemIdOrg}"] = -1 } }, resetData: false);
        User.instance.TriggerOnStatsUpdate();
        _home.Play(2);
        Assert.Equal($"{int.Parse(all) - 1}", Button.Waiting.Text);

        _home.Clock.Advance(TimeSpan.FromSeconds(User.instance.dailyTask.GetDailyTaskTimeRemaining()));
        _home.Play(4);
        Assert.Equal(all, Button.Waiting.Text);
    }

    [Theory]
    [InlineData("task", "Till Duty", typeof(SceneItemOptionsWindowCtrl))]
    [InlineData("task", "Buy a Round", typeof(SceneWindowCtrl))]
    [InlineData("achievements", "Taco Every Day", typeof(SceneWindowCtrl))]
    public void Clicking_a_quest_opens_the_place_where_it_can_be_done(string page, string quest, Type window)
    {
        UIController.instance!.UserTaskInfoPopupWindow(page);
        // The click needs the text as the row shows it, so it is read from the row instead of
        // using the name given to the test.
        _home.Do($"wait 1; click {Row(quest).Name.Text}; wait 2");
        Assert.Null(_home.App.Screen.Down<QuestWindowCtrl>());
        Assert.Contains(_home.App.Screen.All<ClosableWindowCtrl>(), open => window.IsInstanceOfType(open));
    }

    /// <summary>Players who lack diamonds for their crew come to the quest book from the crew's windows.</summary>
    [Theory]
    [InlineData("Till Duty", 0)]
    [InlineData("Buy a Round", 1)]
    public void Clicking_a_quest_closes_the_windows_below_the_quest_book(string quest, int pages)
    {
        var hub = UIController.instance!;
        hub.ShowAttackFormationWindow();
        hub.ShowSceneItemInfoWindow(SceneController.instance!.itemsHelper.GetSceneItem("tc")!);
        hub.UserTaskInfoPopupWindow();
        _home.Do($"wait 1; click {Row(quest).Name.Text}; wait 2");
        // Till Duty leads to the options of an item, which are neither of these two types, so 0
        // may be left. Buy a Round opens one SceneWindowCtrl, so 1 is right, and a higher number
        // means that a window below the book has stayed open.
        Assert.Equal(pages, _home.App.Screen.All<ClosableWindowCtrl>().Count(static window => window is SceneWindowCtrl or RoomWindowCtrl));
    }
}
