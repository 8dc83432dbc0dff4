/*
 * Plays the game through an UnreliableLine and checks that amounts, windows and stored state stay
 * right while messages are lost or late. A test either gives the line a predicate that drops calls
 * by the end of their address, or holds back replies by setting HoldsReplies and, in the same
 * step, clearing WaitsForResponses on Home, and undoes both later. A lost request has not reached
 * the server, but a lost reply means that the server has already acted, so a repeat must not act
 * again. Results are read both from the windows on the screen and from shared singletons such as
 * User.instance. The last test mixes random losses, server restarts and player actions, and
 * compares the outcome with what was saved.
 */
using System.Diagnostics;
using System.Globalization;

namespace Play.Tests;

/// <summary>What the player sees while requests and replies get lost.</summary>
public sealed class UnreliableLineTests
{
    /// <param name="isCancelled">True if the player gives up. False if the request is repeated, after another purchase.</param>
    [Theory, InlineData(true), InlineData(false)]
    public void Amounts_are_correct_after_a_reply_was_lost(bool isCancelled)
    {
        using UnreliableLine line = new();
        using Home home = new(start: "day3", server: line.Address);
        // Home needs the address of the line before it has a server address to give back, hence
        // the two steps. The line keeps requests waiting until this call, so it has to come before
        // the game is played.
        line.ConnectTo(home.ServerAddress);
        home.PlayToHood();
        var stats = User.instance.stats;
        var (cash, diamonds) = (stats.cash, stats.specialCash);
        int lost = 0;
        // The predicate runs after the server has carried out the purchase. If the player gives
        // up, each reply to this address is lost, so repeats fail as well; otherwise only the
        // first is lost and a repeat gets its answer.
        line.LosesReply = address => address.EndsWith("/buy_deal", StringComparison.Ordinal) && (lost++ == 0 || isCancelled);
        BuyCash();
        // Waits for the question that appears when the repeats bring no answer either, and then
        // gives up.
        if (isCancelled) home.Do("until Cancel; wait 0.5; click Cancel");
        else
        {
            home.Play(0.5f);
            // The second purchase starts while the first is still without an answer, so the game
            // has to keep the two apart when it repeats one.
            BuyCash();
        }
        home.Play(3);
        // Giving up does not undo a purchase that the server has made, so it still counts: 1000
        // more cash and 1 diamond less. Without giving up, two purchases make 2000 and 2. If the
        // repeat were charged as a new purchase, the second case would end at 3000 and 3.
        int bought = isCancelled ? 1 : 2;
        Assert.Equal((cash + 1000 * bought, diamonds - bought), (stats.cash, stats.specialCash));
    }

    [Fact]
    public void A_late_reply_does_not_bring_back_old_amounts()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        long diamonds = User.instance.stats.specialCash;
        int lost = 0;
        // Only the first reply is lost, so the answer to the first purchase has to come from a
        // repeat, by which time the second purchase has been made too.
        line.LosesReply = address => address.EndsWith("/buy_deal", StringComparison.Ordinal) && lost++ == 0;
        line.LosesRequest = static address => address.EndsWith("/do_action_multi", StringComparison.Ordinal); // delays the correction
        BuyCash();
        home.Play(0.5f);
        BuyCash();
        home.Play(2);
        // Each purchase costs one diamond. This is checked while calls to do_action_multi are
        // still being lost, so the amount has to be right without their help.
        Assert.Equal(diamonds - 2, User.instance.stats.specialCash);
        // Variables declared with using are disposed in reverse order, the game before the line,
        // so calls that the game still makes at its end can pass again.
        line.LosesRequest = static _ => false;
    }

    [Fact]
    public void An_opponent_is_only_paid_for_once_if_the_window_is_reopened_during_the_search()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        UIController.instance!.ShowTournamentWindow();
        home.Do("wait 0.5");
        // The cash that remains after paying for exactly one search, computed before the first
        // click.
        long left = User.instance.stats.cash - TournamentManager.instance.currentTournament!.findOpponentCost;
        int lost = 0;
        // The first search is lost on its way to the server, which has therefore not charged for
        // it. Only a repeat or the second click can find an opponent.
        line.LosesRequest = address => address.EndsWith("/find_opponent", StringComparison.Ordinal) && lost++ == 0;
        // Escape follows 0.1 seconds after the click, so the window closes while the search is
        // still open.
        home.Do("click FIND OPPONENT; wait 0.1; key Escape; wait 0.3");
        UIController.instance.ShowTournamentWindow();
        // The second click meets the unfinished search. Once an opponent is shown, two more
        // seconds give a second charge the time to appear in the cash.
        home.Do("wait 0.3; click FIND OPPONENT; until NEXT OPPONENT; wait 2");
        Assert.Equal(left, User.instance.stats.cash);
    }

    /// <summary>
    /// Each case buys something while replies are held, opens the same window again and tries to
    /// buy once more. After the replies are released, the price must be gone exactly once.
    /// </summary>
    [Theory, InlineData("bank"), InlineData("walls"), InlineData("training"), InlineData("deal"), InlineData("squad"),
        InlineData("builder"), InlineData("boat"), InlineData("talent")]
    public void Nothing_is_bought_twice_if_its_window_is_reopened_before_the_reply(string what)
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        var (hub, scene, stats) = (UIController.instance!, SceneController.instance!, User.instance.stats);
        var (items, merc) = (scene.itemsHelper, Items.instance.GetItemByName("MERC_1_L1")!);
        // Only a queue with a unit in it can be sped up. The unit is added before the amounts are
        // read further down, so its own cost does not disturb the comparison.
        if (what == "training") scene.ioHelper.AddUnitToTrainingQueue(items.GetSceneItem("pub01")!, merc);
        home.Play(3);
        // These two prices are asked from the game instead of being written down here, because
        // they are also part of the button texts that the test has to click.
        long quick = SC_UnitsHelper.GetQuickReadyCost([(merc.itemId, 2)]),
            change = User.GetEditPrice(Items.instance.GetItemByName("CHANGE_RACE"));
        // Each case consists of a way to open the window, the input that orders, the click that
        // confirms and the price. An empty order means that opening already leads to the question,
        // as for walls; an empty confirmation means that ordering is enough, as for the bank,
        // where typing 1000 and clicking DEPOSIT takes 1000 cash. The boat uses the last arm and
        // is free, so there the amounts must not change at all. The cast to Action in that arm
        // gives the lambdas of the others their type.
        var (open, order, confirm, price) = what switch
        {
            "bank" => (() => hub.ShowBankWindow(items.GetSceneItems().Find(static item => item.bankHelper is not null)!),
                "click InputDeposit; type 1000; click DEPOSIT", "", new Price(Cash: 1000)),
            "walls" => (UpgradeWall, "", "click Yes, Continue", new(Cash: 16_000)),
            "training" => (() => hub.ShowTrainingWindow(items.GetSceneItem("pub01")!), "click SpeedUp", "", new(SpecialCash: 1)),
            "deal" => (() => hub.ShowMarketWindow("deals"), "click BuyButton", "click Yes", new(SpecialCash: 10)),
            "squad" => (() => scene.unitsHelper.QuickReadyUnits([(merc.itemId, 2)], callback: null),
                "", $"click {Texts.Diamonds(quick)}", new(SpecialCash: quick)),
            "builder" => (hub.ShowBuyBuilderWindow, "click HIRE", "", Price.Read(BuyBuilderPopupWindowCtrl.GetOfferConf()!.Costs, -1)),
            "talent" => (ChangeTalent, "wait 0.1", $"click {Texts.Diamonds(change)}", new(SpecialCash: change)),
            _ => ((Action)hub.ShowDailyStreakWindow, "click SendButton", "", default(Price)),
        };
        // Read after the preparations and before the first order, so that the difference at the
        // end is the price alone.
        var (cash, diamonds) = (stats.cash, stats.specialCash);
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        open();
        home.Do($"wait 0.5; {order}; wait 0.5; {confirm}; wait 0.1");
        if (order != "") home.Do("key Escape; wait 0.5");
        open();
        // The second attempt repeats the order but leaves out the confirmation, because the game
        // should notice the pending purchase and not ask for one.
        home.Do($"wait 0.5; {order}; wait 0.5");
        Assert.Null(home.App.Screen.Down<MessageWindowCtrl>()); // the player is not asked again
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);
        home.Play(1);
        Assert.Equal((cash - price.Cash, diamonds - price.SpecialCash), (stats.cash, stats.specialCash));
        Assert.DoesNotContain(["already", "Queue Is Empty"], home.Shows); // the second click is not reported as an error

        // Opens the profile editor and chooses the first race that is not the player's own, so
        // that there is a change to pay for. The half second lets the panel appear before it is
        // looked up.
        void ChangeTalent()
        {
            hub.ShowProfileEditWindow();
            home.Play(0.5f);
            home.App.Screen.Down<RaceSelectorPanelCtrl>()!.Choose(
                Items.instance.GetGroup("PLAYER_RACES")!.items.First(static race => race.name != User.instance.info.race));
        }

        // Picks the first fence that can still be upgraded; one without a next level would offer
        // nothing to buy. It goes through row selection because UpgradeSelectedWalls takes no
        // fence itself and works on the selection.
        void UpgradeWall()
        {
            var wall = items.GetSceneItems().Find(static item => item.wallHelper is not null && item.itemConf!.nextMastery is not null)!;
            scene.eventsHelper.SetSelectedItem(wall);
            scene.wallHelper.EnableRowSelectionMode(true, wall);
            scene.wallHelper.UpgradeSelectedWalls();
        }
    }

    [Fact]
    public void A_late_reply_does_not_replace_the_window_that_the_player_has_opened_since()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        int lost = 0;
        // With the first request lost, the gang is only left when a repeat gets through. By then
        // the player has closed the window and opened the chat.
        line.LosesRequest = address => address.EndsWith("/clans/leave", StringComparison.Ordinal) && lost++ == 0;
        UIController.instance!.ShowClanProfile();
        home.Do("until LeaveButton; wait 0.5; click LeaveButton; wait 0.5; click Yes, Leave; wait 0.2; key Escape; wait 0.3; click CHAT");
        home.PlayUntil(static () => User.instance.info.clanId == "", "the reply");
        // The empty gang id shows that the reply has been handled. One more second gives the game
        // the chance to open a window that it should not.
        home.Play(1);
        Assert.NotNull(home.App.Screen.Down<FeedListWidgetCtrl>());
        Assert.Null(home.App.Screen.Down<ClanViewContainerCtrl>());
    }

    [Fact]
    public void A_request_is_not_kept_as_unsent_if_its_window_closes_before_the_reply()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        UIController.instance!.ShowClanProfile("backup");
        // The message is typed but not yet sent; that happens with the Enter key below, when
        // replies are already held.
        home.Do("until RequestButton; wait 1; click ASK FOR BACKUP; wait 1; click MessageButton; wait 1; type Bring cake");
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        home.Do("key Enter; key Escape; wait 1");
        Assert.Null(home.App.Screen.Down<ClanGiftConfirmWindowCtrl>());
        // As long as the server has not confirmed the request, the text has to stay available, or
        // it would be gone if the request failed.
        Assert.Equal("Bring cake", UnsentPosts.instance[FeedType.BackupRequests]);
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);
        home.Play(1);
        // The reply has to clear the text although the window that sent it no longer exists.
        // Otherwise, the player would find a message that has already been posted.
        Assert.Equal("", UnsentPosts.instance[FeedType.BackupRequests]);
    }

    [Fact]
    public void The_player_is_told_when_the_server_does_not_answer_for_some_seconds()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        var banner = IORequestRetryWindowCtrl.instance!.Banner;
        SceneController.instance!.ioHelper.Refresh();
        // Four seconds without an answer are not yet worth a banner, but six in total are, so the
        // delay may be changed within these limits without breaking the test.
        home.Play(4);
        Assert.False(banner.IsShown);
        home.Play(2);
        Assert.True(banner.IsShown);
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);
        home.Play(1);
        Assert.False(banner.IsShown);
    }

    [Fact]
    public void Switching_to_another_window_waits_only_once_for_a_server_that_does_not_respond()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        // Leaves a request without an answer, so that Leave has something to wait for.
        SceneController.instance!.ioHelper.Refresh();
        home.Play(1);
        long start = Stopwatch.GetTimestamp();
        home.App.Leave();
        // Measured in real time, since the limit concerns how long the call to Leave itself
        // blocks. No reply can arrive meanwhile, so it has to give up by itself within five
        // seconds.
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0, 5);
        home.App.Return();
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);
    }

    [Fact]
    public void The_bottom_buttons_do_not_return_while_the_server_confirms_a_fence()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        var events = SceneController.instance!.eventsHelper;
        events.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        home.Play(1);
        var (buttons, fence) = (PlayModeOverlayWindowCtrl.instance!.BottomRight, events.buyItem);
        // The position while a fence is being placed. It is compared twice: during the wait for
        // the server and after the next fence has appeared.
        float aside = buttons.Offset.Y;
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        events.OnAcceptPlacement(fence!, accept: true);
        home.Play(1);
        Assert.Equal(aside, buttons.Offset.Y);
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);
        // A different buyItem shows that the server's reply has been handled and that the game
        // offers another fence, so placement goes on and the buttons have to stay aside.
        home.PlayUntil(() => events.buyItem != fence, "the next fence");
        Assert.Equal(aside, buttons.Offset.Y);
    }

    [Fact]
    public void Skill_points_can_be_spent_before_the_server_has_answered()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        home.Do("click Face; wait 1; click SKILLS; wait 1");
        var page = home.App.Screen.Down<SkillPointsWidgetCtrl>()!;
        var (first, last) = (page.Boosts.All<BoostTileCtrl>()[0], page.Boosts.All<BoostTileCtrl>()[3]);
        long points = User.instance.stats.skillPoints;
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        // The first boost is clicked twice and the last once, with another click in between, so
        // three points are spent before any reply arrives.
        foreach (var tile in new[] { first, last, first })
        {
            home.App.Pointer.Click(tile.More);
            home.Play(0.2f);
        }
        var shown = (first.Value.Text, last.Value.Text, page.Points.Value.Text);
        // The page has to count by itself here: two clicks show 2%, one shows 1%, and with 10
        // points at the start, 7 would be left.
        Assert.Equal(("2%", "1%", $"{points - 3}"), shown);
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);
        home.Play(1);
        Assert.Equal((2, 1, points - 3),
            (User.instance.stats.attackPowerBoost, User.instance.stats.defenseHpBoost, User.instance.stats.skillPoints));
        // Replies that arrive one after another must not set the page back to an intermediate
        // value.
        Assert.Equal(shown, (first.Value.Text, last.Value.Text, page.Points.Value.Text));
    }

    [Fact]
    public void A_chat_does_not_disappear_while_it_is_loaded_again()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        home.Do("click CHAT; until SendButton; wait 1");
        // Scrolls away from the start, so that a list that is built anew would be noticed by its
        // position.
        Chat().List.At = 500;
        string[] read = [.. Chat().items.Select(static item => item.key)];
        home.Do("wait 0.1; click GANG CHAT; wait 1");
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        // Returns to the first chat while its new content cannot arrive. What was read before has
        // to be there after 0.1 seconds.
        home.Do("click CHAT; wait 0.1");
        AssertUnchanged();
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);
        home.Play(1);
        AssertUnchanged();

        // Looks the list up at each use instead of keeping it, so that the checks concern the one
        // that is on the screen now.
        FeedListWidgetCtrl Chat() => home.App.Screen.Down<FeedListWidgetCtrl>()!;

        // Checks that there is no loading sign, that the scroll position is kept and that the same
        // entries are there in the same order. It runs both before and after the reply, as either
        // moment could disturb the reader.
        void AssertUnchanged()
        {
            Assert.Equal((false, 500), (Chat().Loading.Active, Chat().List.At));
            Assert.Equal(read, Chat().items.Select(static item => item.key));
        }
    }

    [Fact]
    public void Reopened_chats_and_news_do_not_wait_for_the_server()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        // Opens and closes the chat, and then the news, while the server still answers. The second
        // visit below can then rely on what was loaded here.
        home.Do("click CHAT; wait 1; key Escape; wait 1");
        UIController.instance!.ShowNotificationWindow();
        home.Play(1);
        NotificationWindowCtrl.instance!.CloseDrawer();
        home.Play(1);
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        home.Do("click CHAT; wait 0.1");
        var chat = home.App.Screen.Down<FeedListWidgetCtrl>()!;
        Assert.Equal((false, true), (chat.Loading.Active, chat.items.Count > 0));
        home.Do("key Escape; wait 1");
        UIController.instance.ShowNotificationWindow();
        home.Play(0.1f);
        var news = NotificationWindowCtrl.instance!;
        Assert.Equal((true, true), (news.Heading.Visible, news.NotificationsList.items.Count > 0));
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);
    }

    [Fact]
    public void Reopened_rankings_and_raids_do_not_wait_for_the_server()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        // The first round loads the three lists while the server answers. The second one, with
        // replies held, has to find entries again within the half second that Count allows.
        Assert.Equal((true, true, true), (CountRanked() > 0, CountRivals() > 0, CountCompetitors() > 0));
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        Assert.Equal((true, true, true), (CountRanked() > 0, CountRivals() > 0, CountCompetitors() > 0));
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);

        int CountRanked() => Count<PlayerRowCtrl>(static () => UIController.instance!.ShowLeaderboardWindow("level"));

        int CountCompetitors() => Count<TournamentHallOfFameListItemCtrl>(
            static () => UIController.instance!.ShowTournamentWindow("leaderboard"));

        int CountRivals() => Count<AttackListWidgetMapViewItemCtrl>(() => home.Do("click AttackButton"));

        // Closes the window again before returning, so that each count starts from the hood and
        // does not include rows of the previous window.
        int Count<T>(Action open) where T : Component
        {
            open();
            home.Play(0.5f);
            int count = home.App.Screen.All<T>().Count;
            home.Do("key Escape; wait 1");
            return count;
        }
    }

    [Fact]
    public void The_reopened_fight_log_does_not_wait_for_the_server()
    {
        using UnreliableLine line = new();
        using Home home = new(start: "month", server: line.Address);
        line.ConnectTo(home.ServerAddress);
        home.PlayToHood();
        home.Do("later 20h; home");
        home.CloseRecentAttacks();
        int count = CountFights();
        // Without any fights, the comparison below would hold even if the log stayed empty.
        Assert.NotEqual(0, count);
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        Assert.Equal(count, CountFights());
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);

        int CountFights()
        {
            home.Do("wait 1; click AttackLogsButton; wait 0.5");
            int count = home.App.Screen.All<AttackLogItemCtrl>().Count;
            home.Do("key Escape; wait 1");
            return count;
        }
    }

    [Fact]
    public void The_page_of_the_gang_does_not_wait_for_the_server()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        // The page has not been opened before in this test, so it has to be filled from what the
        // game already knows about the player's gang.
        UIController.instance!.ShowClanProfile();
        home.Play(0.2f);
        var page = home.App.Screen.Down<ClanViewContainerCtrl>()!;
        Assert.Equal((false, User.instance.info.clan!.members.list.Count), (page.Loading.Active, page.List.Count));
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);
    }

    [Fact]
    public void Several_units_can_be_donated_before_the_server_has_answered()
    {
        using UnreliableLine line = new();
        using var home = line.PlayToHood();
        var units = SceneController.instance!.unitsHelper;
        // Units in the gang's building are left out, because donated units would otherwise still
        // count as the player's own.
        int before = CountOwn();
        UIController.instance!.ShowClanGiftWindow();
        home.Do("until DonateButton; wait 0.5; click DonateButton; wait 1");
        var window = home.App.Screen.Down<ClanGiftDonateWindowCtrl>()!;
        // The heading starts with the number of units that are still missing; the part before the
        // first space is read, so a heading that starts with 5 gives 5.
        int missing = int.Parse(window.Heading.Text.Split(' ')[0], CultureInfo.InvariantCulture);
        (line.HoldsReplies, home.WaitsForResponses) = (true, false);
        // Clicks once more than needed: with 5 units missing, there are 6 clicks. The extra one
        // must neither take a unit nor be reported as too late.
        for (int click = 0; click <= missing; click++) home.Do("click SceneItemPreviewCampUnitsWidgetItem; wait 0.2");
        Assert.Equal("THAT WILL DO!", window.Heading.Text);
        (line.HoldsReplies, home.WaitsForResponses) = (false, true);
        home.Play(1);
        Assert.Equal(before - missing, CountOwn());
        // With a single missing unit, the test would not show that several donations can wait for
        // replies at the same time.
        Assert.True(missing > 1);
        Assert.False(home.Shows("Others were faster"));

        int CountOwn() => units.GetAllUnitCounts(null, ignoreClanBuilding: true).Values.Sum();
    }

    /// <summary>The player does random things. Afterwards, the game has to show the same as the server has stored.</summary>
    [Theory, InlineData(5), InlineData(7), InlineData(19)]
    public void Nothing_is_lost_or_done_twice(int seed)
    {
        // The deeds and the losses have separate generators with the same seed. Losses are drawn
        // on the threads of the line, and with a shared generator their timing would change which
        // deed comes next.
        Random dice = new(seed), luck = new(seed);
        bool isReliable = true;
        using UnreliableLine line = new();
        line.LosesRequest = line.LosesReply = _ =>
        {
            // Random must not be used by several threads at once, hence the lock. Each direction
            // loses one message in four, so a call and its reply both pass in about 9 of 16 cases.
            // Nothing is lost or drawn while the line is reliable.
            lock (luck) return !isReliable && luck.Next(4) == 0;
        };
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("month"), server: line.Address);
        line.ConnectTo(home.ServerAddress);
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var (io, items) = (SceneController.instance!.ioHelper, SceneController.instance.itemsHelper);
        var (pub, shop) = (items.GetSceneItem("pub01")!, items.GetSceneItem("taco01")!);
        // The deeds are chosen without looking at the state of the game, so some are impossible at
        // times, such as removing a unit from an empty queue.
        Action[] deeds =
        [
            () => io.AddUnitToTrainingQueue(pub, FindMerc("MERC_1_L1")),
            () => io.AddUnitToTrainingQueue(pub, FindMerc("MERC_2_L1")),
            () => io.RemoveUnitFromTrainingQueue(pub, 0),
            () => Offers.instance.BuyDeal(Find("CASH_REFILL"), 1, static _ => { }),
            () => Offers.instance.BuyDeal(Find("PRODUCT_REFILL"), 1, static _ => { }),
            shop.ioHelper.TriggerCollectIncome,
            () =>
            {
                // Next excludes its upper limit, so both coordinates lie between -20 and 19. The
                // game turns them into a place where the shop can stand.
                shop.MoveToCell(items.GetPrefSpawnPoint(shop.itemConf!, (dice.Next(-20, 20), dice.Next(-20, 20))));
                shop.ioHelper.SaveInstance();
            },
            () =>
            {
                home.App.Leave();
                home.App.Return();
            },
            () =>
            {
                home.StopServer();
                home.Play(1);
                home.StartServer();
            },
        ];
        isReliable = false;
        for (int i = 0; i < 60; i++)
        {
            deeds[dice.Next(deeds.Length)]();
            // Plays for up to two seconds, often too short for a lost call to be repeated, so
            // deeds overlap with unfinished ones.
            home.Play(dice.NextSingle() * 2);
            Answer();
        }
        isReliable = true;
        // Ten more seconds on a reliable line let open calls finish before the states are
        // compared. Questions that are still on the screen are answered as before.
        for (int i = 0; i < 10; i++)
        {
            home.Play(1);
            Answer();
        }
        // otherwise, units that are trained during the restart would bring experience
        while (SceneController.instance.trainingHelper.GetInstanceTrainingQueue("pub01")?[QueueField.Batches]?.Count > 0)
            io.RemoveUnitFromTrainingQueue(pub, 0);
        // Counted before the restart, because units could also get lost between what is saved and
        // what is loaded.
        int units = CountUnits();
        SavedState.AssertUnchangedAfterRestart(home);
        Assert.Equal(units, CountUnits());

        void Answer()
        {
            // A loop, because the next unanswered call can bring up the same question again.
            // Giving up and repeating are equally likely, so both ways are tested.
            while (home.Shows("Unable To Reach Server"))
                home.Do($"wait 0.5; click {(dice.Next(2) == 0 ? "Cancel" : "Yes, Retry")}; wait 0.5");
        }

        static Items.ItemConf Find(string name) => Items.instance.GetItemByName(name)!;

        // The name only identifies the kind of unit. The configuration that is returned belongs to
        // the level which the player has reached, as this is what can be trained.
        static Items.ItemConf FindMerc(string name) => Items.instance.GetUnitConfCurrentMasteryLevel(Find(name).itemId, User.instance)!;
    }

    static void BuyCash() => Offers.instance.BuyDeal(Items.instance.GetItemByName("CASH_REFILL")!, 1, static _ => { });

    /// <summary>Returns the number of units in all camps and training queues.</summary>
    static int CountUnits()
    {
        var scene = SceneController.instance!;
        int count = scene.unitsHelper.GetAllUnitCounts().Values.Sum();
        var queues = scene.trainingHelper.GetTrainingQueue();
        // A batch counts both the units still to be trained and those that are ready but have not
        // left the queue: 3 left and 2 ready add 5. A unit that moves from the queue to a camp
        // therefore does not change the total.
        foreach (var list in queues.Keys.Select(building => queues[building]![QueueField.Batches]!))
            for (int i = 0; i < list.Count; i++)
                count += Util.GetInt(list[i], [QueueField.Left]) + Util.GetInt(list[i], [QueueField.Ready]);
        return count;
    }
}
