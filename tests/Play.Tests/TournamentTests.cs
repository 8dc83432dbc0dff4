/*
 * Plays tournaments from the search for an opponent to the rewards, and checks that open windows
 * follow the clock and the server. Most tests start with a month-old player and jump with the test
 * clock to a moment relative to End, then play some seconds so that requests and animations can
 * run. TournamentManager holds the shared state: the current tournament, the opponent and the
 * event for updates. OpenTournament prepares a game with the window open, and FightMatch continues
 * from there to the result of a fight.
 */
using System.Text.RegularExpressions;

namespace Play.Tests;

public sealed class TournamentTests
{
    /// <summary>
    /// The moment at which the running tournament ends. Jumps are computed as End plus or minus an
    /// offset, minus the current time, so they hit the same moment however long the test has played
    /// before.
    /// </summary>
    static readonly DateTimeOffset End = new(2026, 6, 4, 0, 0, 0, TimeSpan.Zero);

    /// <summary>The tournament ends while the game is closed, or while the computer sleeps.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_tournament_can_be_played_from_a_match_to_its_rewards(bool isClosed)
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var flag = PlayModeOverlayWindowCtrl.instance!.TournamentButton;
        home.PlayUntil(() => flag.Time.Text.StartsWith("Ends in", StringComparison.Ordinal), "the flag");
        // The flag has no fixed caption, so its current countdown is what the command looks for.
        home.Do($"click {flag.Time.Text}; wait 0.5");
        long cash = User.instance.stats.cash, cost = TournamentManager.instance.currentTournament!.findOpponentCost;
        var search = home.App.Screen.Down<MatchPageCtrl>()!.FindOpponentButton.Node;
        // Remembers where the button ends before any opponent is shown. If the content needed more
        // room, the layout would push the button down and this value would change.
        float foot = FootOf(search);
        home.Do("click FIND OPPONENT; wait 0.2");
        Assert.Equal(foot, FootOf(search)); // neither the portraits nor the opponent need more room than the page has
        home.PlayUntil(() => home.Shows("NEXT OPPONENT"), "somebody");
        Assert.Equal(foot, FootOf(search));
        Assert.Equal(cash - cost, User.instance.stats.cash);
        if (isClosed)
        {
            // The game starts again one minute later. The opponent has to come back without
            // another search, since the player has already paid for him.
            home.Do("later 1m");
            home.PlayToHood();
            home.PlayUntilSceneIsVisible();
            home.PlayUntil(static () => TournamentManager.instance.Opponent is not null, "whom he has paid for");
            UIController.instance!.ShowTournamentWindow();
        }
        home.Do("wait 5; click NEXT OPPONENT; wait 0.3; click EVENTS; wait 0.5; click MATCH; wait 0.5"); // found while another tab was open
        var opponent = TournamentManager.instance.Opponent!;
        Assert.True(HoldsItsButtons());
        Assert.True(home.Shows(Texts.EscapeMarkup(opponent.info.name).ToUpperInvariant()));

        home.Do("click ATTACK");
        // The overlay can exist while the transition still covers the scene. Units are dropped
        // only when both conditions are met.
        home.PlayUntil(static () => AttackModeOverlayWindowCtrl.instance is not null
            && TransitionWindowCtrl.instance is null, "the hood to raid");
        Assert.Equal(opponent, SceneController.instance!.sceneUser);
        home.DropAllUnits();
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        home.Play(1);
        Assert.NotEqual(0, TournamentManager.instance.currentTournament!.userPoints); // known before the window opens
        home.Do("click NEXT MATCH; wait 1");
        Assert.True(home.Shows("FIND OPPONENT"));
        Assert.True(HoldsItsButtons()); // even with the player's record above them
        home.Do("click LEADERBOARD; wait 1");
        var ranks = home.App.Screen.Down<TournamentLeaderboardCtrl>()!;
        var mine = ranks.Own.Down<TournamentHallOfFameListItemCtrl>()!;
        Assert.Equal((Texts.Number(TournamentManager.instance.currentTournament!.userRank), true),
            (mine.Rank.Text, mine.CashPrize.Text != "0"));

        // The tournament has 2.5 days left at the start, which is 60 hours. After 61 hours it is
        // over, and the rewards are waiting at the next start.
        if (isClosed) home.Do("later 61h");
        else
        {
            home.Do("key Escape; wait 1");
            // Escape may already have led home, so the button is clicked only if the scene is in
            // another mode.
            if (SceneController.instance.sceneMode != SceneModes.Play) home.Do("click HOME; home");
            UIController.instance!.ShowTournamentWindow("rewards");
            home.Do("wait 1");
            UIController.instance.ShowLeaderboardWindow("level");
            // Stacks a question on top of the leaderboard, which itself covers the list of
            // rewards. The two checks below take these layers away one by one.
            UIController.instance.AskToEditHood();
            home.Do("wait 1");
            home.Clock.Advance(End - home.Clock.Now);
            home.Play(2);
            Assert.Null(Shown<TournamentRewardWindowCtrl>()); // the player has to answer a question first, and might leave
            home.Do("click Cancel; wait 2");
            Assert.Null(Shown<TournamentRewardWindowCtrl>()); // the rewards would open behind the current window
            home.Do("key Escape");
        }
        home.PlayToHood();
        // Comparing with false also waits for the window itself, because a missing window yields
        // null. The prize without a promotion has to come first.
        home.PlayUntil(() => Shown<TournamentRewardWindowCtrl>()?.Promotion.Active == false, "what it has brought");
        Assert.EndsWith("_BG", Shown<TournamentRewardWindowCtrl>()!.Backdrop.Poster, StringComparison.Ordinal); // has its own background
        // Read again, since the search and the raid have changed the amount in the meantime.
        cash = User.instance.stats.cash;
        if (isClosed)
        {
            home.Do("wait 1; click COLLECT");
            home.PlayUntil(() => User.instance.stats.cash > cash, "the money");
            home.Do("wait 1; key Escape; wait 0.5");
            home.PlayUntil(() => Shown<TournamentRewardWindowCtrl>()?.Promotion.Active == true, "what it means for his league");
            home.Do("wait 1; click COLLECT; wait 1; key Escape; wait 1");
        }
        else
        {
            home.Do("wait 1; key Escape; wait 1"); // closed without collecting: the list behind it contains the rewards, too
            home.PlayUntil(() => home.Shows("World Rank") && home.Shows("Division Rank"), "both rewards");
            Assert.Contains(home.App.Screen.All<TournamentRewardListItemCtrl>(),
                static row => row.Rewards.All<PriceTagCtrl>().Count == 2); // cash and diamonds
            // Keeps the control itself, to find out later whether the same list has survived both
            // claims.
            var list = home.App.Screen.Down<TournamentWindowCtrl>()!.Down<FeedListWidgetCtrl>()!;
            // One pass for the world rank and one for the division rank.
            for (int taken = 0; taken < 2; taken++)
            {
                home.Do("click CLAIM; wait 1; click COLLECT; wait 1; key Escape; wait 1");
                // A claim may open the window of the leagues in addition, which would cover the
                // next CLAIM button.
                if (Shown<TournamentInfoWindowCtrl>() is { } leagues) leagues.Close();
                home.Do("wait 0.5");
            }
            Assert.True(list.IsAlive()); // a new one would begin at the top
            Assert.True(home.Shows("Nothing to take"));
            Assert.True(User.instance.stats.cash > cash);
        }
        Assert.Null(Shown<TournamentRewardWindowCtrl>());
        Assert.Equal(0, User.instance.atomic.tournamentRewardsCount);

        // Y grows upwards, so the button lies inside the page if its foot has the larger value.
        // Without a page, the result is false.
        bool HoldsItsButtons() => home.App.Screen.Down<MatchPageCtrl>() is { } page
            && FootOf(page.FindOpponentButton.Node) > FootOf(page.Node);

        T? Shown<T>() where T : ClosableWindowCtrl => home.App.Screen.Down<T>();
    }

    /// <summary>
    /// Gives the lower edge in world coordinates, so that boxes with different parents can be
    /// compared.
    /// </summary>
    static float FootOf(Box box) => box.ToWorld(new(0, box.Area.Y, 0)).Y;

    /// <summary>
    /// The game is running all the time. The tournament has 2.5 days left when it starts, and is followed by a break of one day.
    /// </summary>
    [Fact]
    public void The_tournament_flag_shows_the_current_phase_and_time()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        var flag = PlayModeOverlayWindowCtrl.instance!.TournamentButton;
        // The texts lag behind the given time because the game runs on after the jump and units
        // are rounded down: 2 days and 12 hours become 2d 11h. The clock only moves forward, so
        // these calls must stay in descending order of the time left.
        Check("2.12:00", "Ends in 2d 11h", isHot: false);
        Check("2:30", "Ends in 2h 29m", isHot: false); // heat mode lasts two hours this time
        Check("1:59", "Ends in 1h 58m\n[HEAT MODE]", isHot: true);
        // Negative values lie after the end. One hour and two minutes into the break of 24 hours,
        // 22 hours and 58 minutes remain, shown as 22h 57m a moment later.
        Check("-0:00:01", "FINISHED", isHot: false);
        Check("-1:02", "Starts in 22h 57m", isHot: false);
        // One second before the break is over. While the test plays on, the next tournament
        // begins, and the flag counts down to its end.
        Check("-23:59:59", "Ends in 2d 23h", isHot: false);

        // Jumps to the moment with this much time left and waits until the flag has the expected
        // text. The fire is checked only then, when both belong to the same phase.
        void Check(string left, string expected, bool isHot)
        {
            home.Clock.Advance(End - TimeSpan.Parse(left, System.Globalization.CultureInfo.InvariantCulture) - home.Clock.Now);
            home.PlayUntil(() => flag.Time.Text == expected, $"{expected}, not {flag.Time.Text}");
            Assert.Equal(isHot, flag.Fire.Active);
        }
    }

    /// <summary>The next tournament is shown one hour after the end of the last one.</summary>
    [Fact]
    public void The_open_window_switches_to_the_next_tournament()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // The last tournament is still shown after 50 minutes. The later jump of 15 minutes leads
        // to 65 minutes, past the hour at which the next one takes over.
        home.Clock.Advance(End + TimeSpan.FromMinutes(50) - home.Clock.Now);
        home.Play(2);
        UIController.instance!.ShowTournamentWindow();
        home.PlayUntil(() => home.Shows("Tournament Finished!"), "the last one");
        Assert.False(home.Shows("Take part, and others can raid you"));
        // This window lies above the tournament when the switch happens. It must not be closed by
        // it, which the last check ensures.
        UIController.instance.ShowLeaderboardWindow("level");
        home.Clock.Advance(TimeSpan.FromMinutes(15));
        home.PlayUntil(() => home.Shows("Tournament Starts In"), "the next one");
        home.Play(2);
        Assert.Equal((true, false), (home.Shows("Welcome to the tournament"), home.Shows("Current Tournament Finished")));
        // The switch must not leave the window of the last tournament behind the new one.
        Assert.Single(home.App.Screen.All<TournamentWindowCtrl>());
        Assert.NotNull(MetroOverlayManager.instance!.ActiveMetroWindow); // the player's open window stays
    }

    [Fact]
    public void The_open_window_shows_the_current_prize_pool_and_ranking()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntil(static () => TournamentManager.instance.currentTournament is not null, "the tournament");
        UIController.instance!.ShowTournamentWindow("leaderboard");
        home.Play(1);
        string before = Tell();
        // Six hours are enough for other players to score, but the tournament is still running.
        home.Clock.Advance(TimeSpan.FromHours(6));
        home.Play(2);
        Assert.NotEqual(before, Tell());
        long pool = TournamentManager.instance.currentTournament!.GetTotalPoolCash();
        Assert.Equal(Texts.Number(pool), home.App.Screen.Down<TournamentProfilePanelCtrl>()!.TournamentWorldPrize.Value.Text);

        // Sorting by the text of the rank makes the result independent of the order in the tree.
        // The order is not numeric, but that does not matter when two results are compared.
        string Tell() => string.Join(' ', home.App.Screen.All<TournamentHallOfFameListItemCtrl>()
            .OrderBy(static row => row.Rank.Text, StringComparer.Ordinal).Select(static row => $"{row.Name.Text} {row.Points.Text}"));
    }

    /// <summary>Fights of other players can still change the ranking for a few minutes.</summary>
    [Fact]
    public void The_open_window_updates_the_rank_after_the_end()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Clock.Advance(End + TimeSpan.FromMinutes(1) - home.Clock.Now);
        home.Play(2);
        UIController.instance!.ShowTournamentWindow();
        home.Play(1);
        var tournament = TournamentManager.instance.currentTournament!;
        // A wrong rank is planted. This player has not fought, so only an answer from the server
        // can turn it back into 0.
        tournament.userRank = 7; // outdated
        home.Clock.Advance(TimeSpan.FromMinutes(2));
        home.Play(2);
        Assert.Equal((CupField.Over, 0), (tournament.status, tournament.userRank));
    }

    /// <summary>The player has not asked for these updates, so there is no question whether to retry.</summary>
    [Fact]
    public void Updates_of_the_open_window_wait_silently_for_the_server()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("month"));
        home.PlayToHood();
        home.PlayUntil(static () => TournamentManager.instance.currentTournament is not null, "the tournament");
        UIController.instance!.ShowTournamentWindow("match");
        home.Play(1);
        string before = GetPool();
        home.StopServer();
        // The jump makes the shown data outdated while nobody answers. Playing for 8 seconds gives
        // the failing update time to show a question, if it did so.
        home.Clock.Advance(TimeSpan.FromHours(6));
        home.Play(8);
        Assert.False(home.Shows("Unable To Reach Server"));
        home.StartServer();
        home.Play(3);
        // No input happens after the restart, so the new value proves that the window has tried
        // again by itself.
        Assert.NotEqual(before, GetPool());

        string GetPool() => home.App.Screen.Down<TournamentProfilePanelCtrl>()!.TournamentWorldPrize.Value.Text;
    }

    /// <summary>The window requests an update at this moment.</summary>
    [Theory, InlineData(0), InlineData(1)]
    public void The_end_is_announced_even_if_the_server_reports_it_first(int secondsAfterEnd)
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntil(static () => TournamentManager.instance.currentTournament is not null, "the tournament");
        UIController.instance!.ShowTournamentWindow("leaderboard");
        home.Play(1);
        home.Clock.Advance(End + TimeSpan.FromSeconds(secondsAfterEnd) - home.Clock.Now);
        // Waits for either message, so that the wrong one fails in the next line instead of as a
        // timeout.
        home.PlayUntil(() => home.Shows("The tournament is over") || home.Shows("The tournament has started"), "a message");
        Assert.False(home.Shows("The tournament has started"));
        home.Play(2);
        // The ranking must still be filled after the announcement, not be replaced by an empty
        // page.
        Assert.NotEmpty(home.App.Screen.All<TournamentHallOfFameListItemCtrl>());
    }

    [Fact]
    public void The_next_tournament_waits_until_the_player_has_sent_a_message()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Clock.Advance(End + TimeSpan.FromMinutes(50) - home.Clock.Now);
        home.Play(2);
        UIController.instance!.ShowTournamentWindow("chat");
        home.PlayUntil(() => home.App.Screen.Down<FeedPostWidgetCtrl>() is not null, "the chat");
        var field = home.App.Screen.Down<FeedPostWidgetCtrl>()!.MessageBox;
        // The field needs the focus and some text. Both mark the player as busy when the next
        // tournament is due.
        field.Focus();
        home.Do("wait 1; type Good fight");
        home.Clock.Advance(TimeSpan.FromMinutes(15));
        home.Play(5);
        // The same field must still exist with its text. A rebuilt page would lose the draft even
        // if it looked the same.
        Assert.Equal((true, "Good fight"), (field.IsAlive(), field.Text));
        home.Do("key Enter");
        home.PlayUntil(() => home.Shows("Tournament Starts In"), "the next one");
    }

    [Fact]
    public void The_tournament_is_known_when_the_hood_appears()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        // Checked without playing on, because the flag must be right in the first moment.
        Assert.DoesNotContain("COMING SOON", PlayModeOverlayWindowCtrl.instance!.TournamentButton.Time.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void Closed_tournament_windows_are_no_longer_updated()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var tournaments = TournamentManager.instance;
        home.PlayUntil(() => tournaments.currentTournament is not null, "a tournament");
        UIController.instance!.ShowTournamentWindow();
        home.Do("wait 1; key Escape; wait 1");
        tournaments.OnTournamentDataUpdate.Raise(tournaments.currentTournament!);
        // Counted after an update was raised, so it makes no difference whether a closed window
        // leaves the event at once or with the next update.
        Assert.Equal(0, tournaments.OnTournamentDataUpdate.Count);
    }

    [Fact]
    public void The_countdown_and_the_prize_pool_in_the_league_window_are_updated()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntil(static () => TournamentManager.instance.currentTournament is not null, "the tournament");
        // The second call comes before any time is played, so the first window cannot be ready.
        // Still, only one may exist afterwards.
        for (int press = 0; press < 2; press++) UIController.instance!.ShowTournamentInfoWindow(); // before the server has answered
        home.PlayUntil(() => home.Shows("Tournament Ends In"), "the leagues");
        var window = Assert.Single(home.App.Screen.All<TournamentInfoWindowCtrl>());
        home.Play(2);
        (string time, long pool) = (window.TimerLabel.Text, window.Prize.Shown);
        home.Clock.Advance(TimeSpan.FromHours(6));
        home.Play(4);
        Assert.NotEqual(time, window.TimerLabel.Text);
        // The shown amount may still be counting up to the new pool. Anything above the old value
        // and up to the current total is therefore accepted.
        Assert.InRange(window.Prize.Shown, pool + 1, TournamentManager.instance.currentTournament!.GetTotalPoolCash());
    }

    /// <summary>The player pays for each search, and closes the window in between to train units.</summary>
    [Fact]
    public void Declined_opponents_are_not_found_again_after_reopening_the_window()
    {
        using var home = OpenTournament();
        string? skipped = null;
        // Listens to the answers, since they carry the parameters of their request. Each search
        // overwrites the value, so the last one remains for the check.
        IO.instance.OnIOResponse += reply =>
        {
            if (reply.orgOptions is { ApiPath: "tournament_attacklist/find_opponent", originalRequestParams: { } sent })
                skipped = sent.GetValueOrDefault("skpuids");
        };
        home.Do("wait 0.5; click FIND OPPONENT; wait 7");
        string first = TournamentManager.instance.Opponent!.userId;
        // The second search declines the first opponent. Closing the window afterwards must not
        // make the game forget him.
        home.Do("click NEXT OPPONENT; wait 7; key Escape; wait 0.5");
        string second = TournamentManager.instance.Opponent.userId;
        UIController.instance!.ShowTournamentWindow();
        home.Do("wait 0.5; click NEXT OPPONENT; wait 2");
        // The third search has to exclude both opponents, in the order in which they were found.
        Assert.Equal($"{first},{second}", skipped);
    }

    /// <summary>Usually, the previous ranking is shown until the server has sent the current one.</summary>
    [Fact]
    public void The_ranking_from_before_a_fight_is_not_shown_after_it()
    {
        using var home = OpenTournament();
        // Opening the ranking once loads it, so that there is an old version that could be shown
        // by mistake after the fight.
        home.Do("click LEADERBOARD; wait 1; click MATCH");
        FightMatch(home);
        home.Do("wait 1; click NEXT MATCH; wait 1");
        home.App.Screen.Down<TournamentWindowCtrl>()!.Tabs.SelectButton("leaderboard");
        var ranking = home.App.Screen.Down<TournamentLeaderboardCtrl>()!;
        // The first rows that appear are the ones to judge. Waiting longer would hide a short
        // glimpse of the old ranking.
        home.PlayUntil(() => ranking.List.Count > 0, "the ranking");
        Assert.True(ranking.Own.Active); // the player had no points before
    }

    /// <summary>The opponent is raided by others while the window is open.</summary>
    [Fact]
    public void The_loot_of_the_current_opponent_is_kept_up_to_date()
    {
        using var home = OpenTournament();
        home.Do("wait 0.5; click FIND OPPONENT; wait 5");
        var page = home.App.Screen.Down<MatchPageCtrl>()!;
        string before = Tell();
        // Two of the 2.5 days pass, so the tournament is still running and the opponent remains
        // valid.
        home.Clock.Advance(TimeSpan.FromDays(2));
        home.Play(3);
        Assert.NotEqual(before, Tell());
        // A changed text alone is not enough: it has to contain the cash that the game computes
        // for the opponent now.
        Assert.Contains(Game.Rival.Of(TournamentManager.instance.Opponent!).Cash, Tell(), StringComparison.Ordinal);

        // Collects the texts of the loot and the defense, so a change in either of them counts.
        string Tell() => string.Join(' ', page.Loot.All<Label>().Concat(page.Defense.Node.All<Label>()).Select(static label => label.Text));
    }

    /// <summary>The player looks at the opponent before the attack.</summary>
    [Theory, InlineData("click AttackButton"), InlineData("click VISIT; until OTHERS; wait 1; click ATTACK")]
    public void An_attack_from_the_profile_or_hood_of_the_opponent_counts_for_the_tournament(string attack)
    {
        using var home = OpenTournament();
        // Both ways begin at the opponent's profile. They differ only in the inserted commands:
        // attacking from there, or visiting the hood first.
        home.Do($"wait 0.5; click FIND OPPONENT; wait 5; click Opponent; wait 1; {attack}; until End");
        Assert.Equal(AttackInfo.AttackType.Tournament, SceneController.instance!.attackHelper.attackInfo.attackType);
    }

    /// <summary>New players have no mercs, but two bosses who can fight alone.</summary>
    [Fact]
    public void The_question_about_missing_mercs_is_asked_once_for_each_tournament_fight()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.PlayUntilSceneIsVisible();
        home.PlayUntil(static () => TournamentManager.instance.currentTournament is not null, "the tournament");
        UIController.instance!.ShowTournamentWindow();
        // Without mercs, the question already comes with the search. The answer has to hold until
        // the fight is over.
        home.Do("wait 0.5; click FIND OPPONENT; wait 0.5; click Yes, Attack; wait 7");
        // Another opponent and the attack follow without an answer in between. If the question
        // came again, the script would not get to the fight.
        home.Do("click NEXT OPPONENT; wait 7; click ATTACK; until End; wait 4; click End; wait 3");
        // A second fight begins here, so the question is due again.
        home.Do("click TRY AGAIN; wait 1; click ATTACK; wait 1");
        Assert.True(home.Shows("No Mercs Available"));
    }

    [Fact]
    public void Backup_from_the_gang_does_not_prevent_the_question_about_missing_mercs()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // Without units from the gang, the test would prove nothing.
        Assert.NotEmpty(SceneController.instance!.unitsHelper.GetClanUnits());
        UIController.instance!.ShowTournamentWindow();
        home.Do("wait 0.5; click FIND OPPONENT; wait 5; click ATTACK; until End; wait 1");
        // Uses up the player's own mercs. Only the backup could be left when the next search
        // starts.
        home.DropAllUnits();
        home.Do("wait 1; click End; wait 1; click Yes, End Attack; wait 3; click NEXT MATCH; wait 1; click FIND OPPONENT; wait 1");
        Assert.True(home.Shows("No Mercs Available"));
    }

    [Fact]
    public void The_question_about_cash_for_a_search_tells_the_missing_amount()
    {
        using var home = OpenTournament();
        // Exactly 280 short of the price. The question has to name this difference, not the whole
        // price.
        User.instance.stats.cash = TournamentManager.instance.currentTournament!.findOpponentCost - 280;
        home.Do("wait 0.5; click FIND OPPONENT; wait 0.5");
        string question = home.App.Screen.Down<RefillWindowCtrl>()!.Message.Text;
        Assert.Matches("need <b>280</b> more Cash .*\\n.* refill .*1,000.* Cash\\?", question); // 1,000 is the smallest refill
    }

    [Fact]
    public void No_attack_is_offered_after_the_tournament_has_ended_during_a_question()
    {
        using var home = OpenTournament();
        home.Do("wait 0.5; click FIND OPPONENT; wait 5");
        User.instance.stats.cash = User.instance.stats.cashStorage; // asks whether to attack although there is no room for the loot
        home.Do("click ATTACK; wait 0.5");
        // The tournament ends while the question is still open. Cancelling it returns to a page
        // that has to be up to date already.
        home.Clock.Advance(End - home.Clock.Now);
        home.Do("wait 5; click Cancel; wait 0.5");
        Assert.False(home.App.Screen.Down<MatchPageCtrl>()!.AttackButton.ActiveInTree);
        Assert.True(home.Shows("FIND OPPONENT"));
    }

    [Fact]
    public void The_announcement_of_the_end_does_not_cover_the_prize()
    {
        const string Announcement = "The tournament is over";
        using var home = OpenTournament();
        // Only a player who has fought gets a prize, so there must be a match before the end.
        FightMatch(home);
        home.Do("wait 1; click HOME; home");
        home.Clock.Advance(End - home.Clock.Now);
        home.PlayUntil(() => home.Shows(Announcement), "the announcement");
        Assert.Null(home.App.Screen.Down<TournamentRewardWindowCtrl>());
        // The announcement comes first and the prize afterwards. At the moment the prize opens,
        // the message must be gone.
        home.PlayUntil(() => home.App.Screen.Down<TournamentRewardWindowCtrl>() is not null, "the prize");
        Assert.False(home.Shows(Announcement));
    }

    /// <summary>The player has collected the first prize, but closed the second one.</summary>
    [Fact]
    public void The_prize_for_the_division_is_offered_again_after_a_restart()
    {
        using var home = OpenTournament();
        FightMatch(home);
        home.Do("wait 1; click HOME; home");
        home.Clock.Advance(End - home.Clock.Now);
        // The first Escape closes the collected prize for the world rank. The second one closes
        // the prize for the division, which stays uncollected.
        home.Do("until TournamentRewardWindow; wait 1; click COLLECT; wait 1; key Escape; wait 1; key Escape; wait 1");
        Assert.Null(home.App.Screen.Down<TournamentRewardWindowCtrl>());
        // Loading another hood and coming home again would be an occasion to offer the prize once
        // more.
        home.Do("visit 500040; wait 1; visit; home; wait 3");
        Assert.Null(home.App.Screen.Down<TournamentRewardWindowCtrl>()); // only once per run
        // The restart begins a new run, in which the prize that is still open has to appear by
        // itself.
        home.Do("later 1m; home; until TournamentRewardWindow; wait 1");
        Assert.True(home.Shows("Division Rank"));
    }

    [Theory, InlineData("streets"), InlineData("chat"), InlineData("tasks"), InlineData("catalogue")]
    public void A_prize_waits_until_the_player_is_no_longer_busy(string activity)
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var hub = UIController.instance!;
        if (activity == "streets") hub.ShowEditModeRoadWindow();
        else if (activity == "chat") hub.ShowTournamentWindow("chat");
        else if (activity == "catalogue") hub.ShowBuildWindow();
        else hub.UserTaskInfoPopupWindow();
        home.Play(1);
        // Only the chat has this field. For the other activities, nothing happens here.
        home.App.Screen.Down<FeedPostWidgetCtrl>()?.MessageBox.Focus();
        // The reward is put directly into the player's data, which saves a whole tournament. The
        // check that follows reads it from there.
        User.instance.tournamentRewards[PrizeField.World] = new Json
        {
            [EntryField.Key] = "000001w", [EntryField.Data] = new Json { [PrizeField.Kind] = PrizeField.World, [PrizeField.Rank] = 7 },
        };
        TournamentManager.instance.CheckTournamentRewards();
        home.Play(3);
        Assert.Null(home.App.Screen.Down<TournamentRewardWindowCtrl>());
        // Ending the activity must be enough: the prize appears although the check is not called
        // again.
        home.Do("key Escape; wait 3");
        Assert.NotNull(home.App.Screen.Down<TournamentRewardWindowCtrl>());
    }

    /// <summary>
    /// The quest book, the daily shipments and offers in the hood show the rewards with the bonus of the player's league.
    /// </summary>
    [Fact]
    public void Displayed_rewards_include_the_league_bonus()
    {
        using Home home = new(Regex.Replace(TestConfigurations.Packaged, "(\"bp_[a-z]+\": ?)\"0\"", "$1\"50\""), start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        Assert.Equal(8_700, StreakDay.GetAll()[0].Cash); // 5,800 without the bonus
        // Collects the income of the shop three times, with six minutes in between to fill the
        // tills, so that the first quest of the day can be collected.
        for (int count = 0; count < 3; count++)
        {
            home.Clock.Advance(TimeSpan.FromMinutes(6));
            home.PlayUntil(static () => User.instance.collectReadyCash, "cash in the tills");
            SceneController.instance!.itemsHelper.GetSceneItem("taco01")!.ioHelper.TriggerCollectIncome();
            home.Play(3);
        }
        var (task, stats) = (Quest.Get(QuestKind.Day)[0], User.instance.stats);
        // Read after the tills have been emptied, so that the difference consists of the quest's
        // reward alone.
        long cash = stats.cash;
        task.Collect(static _ => { });
        home.Play(8);
        Assert.Equal((1_500, cash + 1_500), (task.Gains.Cash, stats.cash));

        UIController.instance!.ShowSceneItemOfferWindow(SceneController.instance!.itemsHelper.GetSceneItems()
            .Find(static item => SC_ItemsHelper.OfferOf(item)?.name == "OFFER_FLAMINGO")!);
        home.Do("wait 1");
        Assert.True(home.Shows("+3,750"));
        home.Do("click PICK UP; wait 2");
        // The amount shown and the amount paid must agree: 1,500 from the quest and 3,750 from the
        // offer, 5,250 together.
        Assert.Equal(cash + 1_500 + 3_750, stats.cash);
    }

    /// <summary>Finds an opponent and fights until the result is shown. The window of the tournament must be open.</summary>
    static void FightMatch(Home home)
    {
        home.Do("wait 0.5; click FIND OPPONENT; wait 5; click ATTACK; until End");
        // A raid ends only after units have fought, so all of them are sent at once to reach the
        // result quickly.
        home.DropAllUnits();
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
    }

    /// <summary>Starts the game of a month-old player, and opens the window of the tournament.</summary>
    static Home OpenTournament()
    {
        // The caller owns the returned game and has to dispose it, which the tests do with a using
        // declaration.
        Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // The window is opened only when the tournament is known, so that callers can read
        // currentTournament right away.
        home.PlayUntil(static () => TournamentManager.instance.currentTournament is not null, "the tournament");
        UIController.instance!.ShowTournamentWindow();
        return home;
    }
}
