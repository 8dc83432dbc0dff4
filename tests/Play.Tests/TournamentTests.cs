namespace Play.Tests;

public sealed class TournamentTests
{
    /// <summary>The game is closed when it ends, or the computer sleeps through it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void From_the_flag_over_the_hood_to_a_place_among_all(bool isClosed)
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayToOpenView();
        var flag = PlayModeOverlayWindowCtrl.instance!.TournamentButton;
        home.PlayUntil(() => flag.Node.Active, "the flag");
        home.Do($"click {flag.Time.Text}; wait 0.5");
        long cash = User.instance.stats.cash, cost = TournamentManager.instance.currentTournament!.findOpponentCost;
        home.Do("click FIND OPPONENT");
        home.PlayUntil(() => home.Shows("NEXT OPPONENT"), "somebody");
        Assert.Equal(cash - cost, User.instance.stats.cash);
        var opponent = TournamentManager.instance.Opponent!;
        home.Do("wait 0.5; click EVENTS; wait 0.5; click MATCH; wait 0.5"); // he waits
        Assert.True(home.Shows(Texts.Plain(opponent.info.name).ToUpperInvariant()));

        home.Do("click ATTACK");
        home.PlayUntil(static () => AttackModeOverlayWindowCtrl.instance is not null && TransitionWindowCtrl.instance is null, "the hood to raid");
        Assert.Equal(opponent, SceneController.instance!.sceneUser);
        home.DropEverybody();
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        home.Do("wait 1; click NEXT MATCH; wait 1");
        home.PlayUntil(static () => TournamentManager.instance.currentTournament!.userPoints > 0, "points");
        Assert.True(home.Shows("FIND OPPONENT"));
        home.Do("click LEADERBOARD; wait 1");
        var ranks = home.App.Screen.Down<TournamentLeaderboardCtrl>()!;
        var mine = ranks.Own.Down<TournamentHallOfFameListItemCtrl>()!;
        Assert.Equal((Texts.Number(TournamentManager.instance.currentTournament!.userRank), true), (mine.Rank.Text, mine.CashPrize.Text != "0"));

        if (isClosed) home.Do("later 61h");
        else
        {
            home.Do("key Escape; wait 1");
            if (SceneController.instance.sceneMode != SceneModes.Play) home.Do("click HOME; home");
            home.Clock.Advance(TimeSpan.FromHours(61));
            home.Play(1);
        }
        home.PlayToHood();
        home.PlayUntil(() => Shown<TournamentRewardWindowCtrl>()?.PromotionInfo.Active == false, "what it has brought");
        cash = User.instance.stats.cash;
        home.Do("wait 1; click COLLECT");
        home.PlayUntil(() => User.instance.stats.cash > cash, "the money");
        home.Do("wait 1; key Escape; wait 0.5");
        home.PlayUntil(() => Shown<TournamentRewardWindowCtrl>()?.PromotionInfo.Active == true, "what it means for his league");
        home.Do("wait 1; click COLLECT; wait 1; key Escape; wait 1");
        Assert.Null(Shown<TournamentRewardWindowCtrl>());
        Assert.Equal(0, User.instance.atomic.tournamentRewardsCount);

        T? Shown<T>() where T : ClosableWindowCtrl => home.App.Screen.Down<T>();
    }
}
