using Catalogue;

namespace Game;

public sealed class LeaderboardWidgetOptions : WidgetItemOptions
{
    /// <summary>Figure by which the players are ranked.</summary>
    public string stat = Stat.CupPoints;
}

/// <summary>
/// Ranks the players of the current tournament, with their expected prizes. The player's
/// own row is always visible at the bottom. A click on it scrolls to the player's rank.
/// </summary>
public sealed class TournamentLeaderboardCtrl : WidgetItemCtrl
{
    const string Most = "200", Path = "leaders/get_leaders";

    string _stat = "";

    [Part] public ScrollList List;
    [Part] public Box Own, Loading;
    [Part] public EmptyLineCtrl Nobody;

    /// <inheritdoc cref="TournamentHallOfFameListItemCtrl.CellWidth"/>
    public float CellWidth { get; set; } = 130;

    /// <inheritdoc cref="TournamentHallOfFameListItemCtrl.Heading"/>
    public string Heading { get; set; } = "";

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not LeaderboardWidgetOptions own) return;
        _stat = own.stat;
        TournamentManager.instance.OnTournamentStatusUpdate += _ => Ask(); // show the winners when the tournament is over
        TournamentManager.instance.OnTournamentDataUpdate += _ => AskOnce();
        Ask(); // shows the previous list immediately
        TournamentManager.instance.FetchLatestTournamentData(callback: AskOnce); // the prizes depend on the current prize pool
    }

    /// <summary>Called when the player's own rank or the tournament has changed. The previous list is not shown any more.</summary>
    public static void Forget() => IO.ForgetLists(Path);

    /// <summary>Loads the list in the next frame, because one response can raise the event several times.</summary>
    void AskOnce()
    {
        if (!IsGone) After(0, Ask, nameof(TournamentLeaderboardCtrl));
    }

    void Ask()
    {
        if (TournamentManager.instance.currentTournament is not { } tournament) return;
        Heading = tournament.status == CupField.Active ? "Expected Prize" : "Prize";
        if (tournament.status == CupField.Over)
        {
            PastTournament.Load(tournament.tournamentCount, past => Take(past.Winners, "The winners can't be named yet."));
            return;
        }
        IO.LoadList(Path, new() { ["stat"] = _stat, ["count"] = Most, ["skip"] = "0" }, reply =>
        {
            Take(Read(reply.json, tournament), reply.IsAccepted
                ? "Nobody has won a point yet. Be the first!" : "The leaderboard can't be reached at the moment.");
        });
    }

    /// <param name="best">Sorted by rank, with the best first.</param>
    /// <param name="me">The player's own entry; null if the player has no points yet.</param>
    /// <param name="nobody">Text that is shown if the list is empty.</param>
    public void Show(IReadOnlyList<Winner> best, Winner? me, string nobody = "")
    {
        Loading.Active = false;
        (Nobody.Node.Active, Nobody.Message) = (best.Count == 0 && nobody != "", nobody);
        List.Show<TournamentHallOfFameListItemCtrl, Winner>(best, (row, winner) =>
        {
            (row.CellWidth, row.Heading) = (CellWidth, Heading);
            row.Show(winner, winner.User == User.instance);
        });
        Own.DestroyChildren();
        Own.Active = me is not null;
        if (me is null) return;
        var mine = Templates.TournamentHallOfFameListItem.Create(Own);
        (mine.CellWidth, mine.Heading) = (CellWidth, Heading);
        mine.Show(me, isMe: true);
        mine.Chosen = () =>
        {
            const float Seconds = 0.4f;
            TournamentManager.instance.TrackTournamentAnalytics("show_my_rank");
            int index = best.ToList().FindIndex(static winner => winner.User == User.instance);
            if (index < 0)
            {
                mine.Profile.OnClickProfileButton(); // the player is on the podium, not in the list
                return;
            }
            List.JumpTo(index, Seconds, before: List.Size.Y / 2);
            After(Seconds, () => (List.RowAt(index) as DataListItemCtrl)?.ScaleBounce());
        };
    }

    protected override void OnCreate() => (List.Row, List.RowHeight) = (Templates.TournamentHallOfFameListItem, 64);

    void Take(IReadOnlyList<Winner> best, string nobody)
    {
        if (!IsGone) Show(best, best.FirstOrDefault(static winner => winner.User == User.instance), nobody);
    }

    /// <summary>Reads the leaderboard and calculates the prizes. The response also contains the data of the listed players.</summary>
    static List<Winner> Read(Json? told, TournamentBase tournament)
    {
        List<(UserBase User, long Points, long Wins)> players = [];
        for (int i = 0; told?["leaders"]?[i] is { } row && Util.GetLong(row, [Stat.CupPoints]) is > 0 and var points; i++)
            players.Add((UserStore.instance.GetOrAddUser(row[CardField.Player]?.Text ?? ""), points,
                Util.GetLong(row, [PlayerInfo.Cup, CupField.AttacksWon])));
        if (tournament.itemConf is not { } item) return [];
        var prizes = Prizes.Of(item).Distribute(tournament.GetTotalPoolCash(), [.. players.Select(static player => player.Points)]);
        return [.. PastTournament.Sort(players.Zip(prizes, static (player, prize) =>
            new Winner(player.User, prize.Place, player.Points, player.Wins, prize.Cash, prize.Diamonds)))];
    }
}
