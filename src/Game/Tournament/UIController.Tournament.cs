using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the window of the current tournament.</summary>
    /// <param name="mainTab">The page that is open first: "match", "events",
    /// "rewards", "chat", "leaderboard", "defense", "attack" or "info".</param>
    /// <param name="source">Where the player has clicked, for the statistics.</param>
    public void ShowTournamentWindow(string mainTab = "match", string source = "playmode_hud")
    {
        const string Seen = "trnm_win";
        if (TournamentManager.instance.currentTournament is not { tournamentId: var id } tournament)
        {
            RefuseTournament();
            return;
        }
        bool followsLast = App.Screen.Down<TournamentWindowCtrl>() is not null; // then it opens below any other window
        if (!followsLast) MetroOverlayManager.instance?.CloseActiveWindow();
        TournamentManager.instance.TrackTournamentAnalytics("window_open", source);
        if (LocalStore.instance.GetLocalSetting(Seen, 0) == 0) TournamentManager.instance.TrackTournamentAnalytics("first_access");
        LocalStore.instance.SetLocalSetting(Seen, 1);
        var events = Feed(Templates.EventRow, FeedType.CupNews, id, "Nobody has thrown a punch yet.", isLive: true);
        var rewards = Feed(Templates.TournamentRewardListItem, FeedType.CupPrizes, User.instance.userId,
            "Nothing to take. Yet.", emptyIcon: "icon_trophy");
        var ranks = Tab("leaderboard", "LEADERBOARD", "icon_trophy",
            Widget(Templates.TournamentLeaderboard, new LeaderboardWidgetOptions()));
        ranks.headerWidgets =
            [Widget(Templates.TournamentLeaderboardInfo, new TournamentLeaderboardInfoWidgetOptions { tournament = tournament })];
        TabsWidgetTabOptions[] pages =
        [
            Tab("match", "MATCH", "icon_attack_button", Widget(Templates.MatchPage, new TournamentMatchMakerWidgetOptions())),
            ListPage("events", "EVENTS", "gg_icon_global", "Recent Global Tournament Events", events),
            ListPage("rewards", "REWARDS", "gift", "Recent Tournament Rewards", rewards),
            WallPage("chat", "CHAT", "icon_chat", "Recent Tournament Chats", id, isLive: true, type: FeedType.CupChat),
            ranks,
            LogPage("defense", "Defenses", FeedType.Defences, "Nobody has come for you in this tournament."),
            LogPage("attack", "Attacks", FeedType.Attacks, "You have not fought in a tournament yet."),
            Tab("info", "", "", Widget(Templates.TournamentIntro, new TournamentIntroOptions())),
        ];
        foreach (var page in pages) page.visible = page.text != ""; // pages without a text have a button above the tabs
        Show<SceneTopOverlayManager>(Templates.TournamentWindow, new TournamentWindowOptions
        {
            windowId = "Tournament", title = "TOURNAMENT", closableOnExitButton = true, hasMask = false, noQueue = true,
            tournament = tournament, pages = Tabs(pages, mainTab),
        });

        static TabsWidgetTabOptions LogPage(string id, string what, string kind, string nobody) => ListPage(
            id, "", "", $"Your Recent Tournament {what}",
            Widget(Templates.AttackLogList, new AttackLogListOptions { kind = FeedType.OfTournaments + kind, nobody = nobody }));
    }

    /// <param name="feedDataItem">The feed entry with the prize, as sent by the server.</param>
    /// <param name="callback">Called when the player has claimed the prize.</param>
    public void ShowTournamentRewardWindow(Json feedDataItem, Action? callback = null) =>
        Show<WindowOverlayManager>(Templates.TournamentRewardWindow, new TournamentRewardWindowOptions
        {
            windowId = "TournamentReward", title = "", hasMask = false, closableOnExitButton = true,
            feedData = feedDataItem, claimRewardCallback = callback, openSound = "window_success",
        });

    /// <summary>Opens the results of past tournaments.</summary>
    public void ShowTournamentHallOfFame()
    {
        TournamentManager.instance.TrackTournamentAnalytics("hall_of_fame");
        var current = TournamentManager.instance.currentTournament;
        long newest = current is null ? 1 : current.tournamentCount - (current.status == CupField.Over ? 0 : 1);
        ShowHallOfFame(newest, PastTournament.Load);
    }

    /// <summary>Opens the overview of the leagues and their bonuses.</summary>
    public void ShowTournamentInfoWindow()
    {
        if (TournamentManager.instance.currentTournament is not { } tournament)
        {
            RefuseTournament();
            return;
        }
        IO.Api("tournament/get_tournament_data", new() { [CupField.Id] = tournament.tournamentId }, reply =>
        {
            if (!reply.IsAccepted)
            {
                if (!reply.isCancelled) RefuseTournament();
                return;
            }
            if (App.Screen.Down<TournamentInfoWindowCtrl>() is not null) return; // the player has clicked again while waiting
            var leagues = League.ReadAll(reply.json!["data"]);
            ShowLeagues(new()
            {
                leagues = leagues, pool = static () => TournamentManager.instance.currentTournament?.GetTotalPoolCash() ?? 0,
                clock = static () => TournamentManager.instance.currentTournament is { } current
                    ? (current.DescribeInFull(), current.IsHeatMode()) : ("Tournament Not Active", false),
            });
        }, IORequestOptions.Signed);
    }

    void RefuseTournament() => ShowError("OOPS!", "Tournament not available now!");

    /// <param name="newest">Number of the latest tournament that has ended.</param>
    /// <param name="ask">Loads the tournament with this number and passes it to the callback.</param>
    internal static void ShowHallOfFame(long newest, Action<long, Action<PastTournament>> ask) =>
        Show<WindowOverlayManager>(Templates.TournamentHallOfFameWindow, new TournamentHallOfFameWindowOptions
        {
            windowId = "TournamentHallOfFame", title = "HALL OF FAME", hasMask = false, noQueue = true, closableOnExitButton = true,
            newest = newest, ask = ask,
        });

    internal static void ShowLeagues(LeaguesWindowOptions told) =>
        ShowTabbedWindow(Templates.TournamentInfoWindow, "ShowTournamentInfo", "LEAGUES", told);

    internal static void ShowBenefits(LeaguesWindowOptions told) =>
        ShowTabbedWindow(Templates.TournamentBenefitsWindow, "TournamentBenefits", "BENEFITS", told);

    /// <summary>Opens one of the two windows about leagues. The player can switch between them, so they share their data.</summary>
    static void ShowTabbedWindow(Template<ClosableWindowCtrl> template, string id, string title, LeaguesWindowOptions told) =>
        Show<WindowOverlayManager>(template, new LeaguesWindowOptions
        {
            windowId = id, title = title, hasMask = false, noQueue = true, closableOnExitButton = true,
            leagues = told.leagues, pool = told.pool, clock = told.clock,
        });
}
