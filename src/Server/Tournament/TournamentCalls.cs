using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Calls for information about tournaments, and the search for an opponent.</summary>
sealed class TournamentCalls(
    Tournament tournament, Referee referee, Targets targets, Players players, Neighbours neighbours, Gangs gangs, GameContent authored)
    : IFeature
{
    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["tournament/get"] = new(Access.Player, Tell);
        routes["tournament/get_tournament_data"] = new(Access.Player, TellLeagues);
        routes["tournament/get_hall_of_fame"] = new(Access.Player, TellWinners);
        routes["tournament_attacklist/find_opponent"] = new(Access.Player, FindOpponent);
    }

    /// <summary>For some time after its end, the last tournament is returned. Then the next one appears.</summary>
    void Tell(Call call)
    {
        var (player, life, next) = (players.Of(call), neighbours.Life, tournament.Cup);
        int talk = authored.Items.GetGameConfig("TRNMSLD", 0);
        bool isTalkedAbout = !next.IsActive(call.Now) && life.Ended.Count > 0 && call.Now < life.Ended[^1].Cup.End + talk;
        var cup = isTalkedAbout ? life.Ended[^1].Cup : next;
        long pool = !isTalkedAbout ? tournament.Pool - cup.BasePool
            : referee.GetResult(cup.Number + 1) is { } result ? Util.GetLong(result, [CupField.Pool, Stat.Cash])
            : tournament.PoolOf(life.Ended[^1]) - cup.BasePool;
        call.Reply[ReplySection.Tournament] = Json.List(new Json
        {
            [CupField.Id] = cup.Id,
            ["info"] = new Json
            {
                [CupField.Start] = cup.Start, [CupField.End] = cup.End,
                // in the second in which it ends, it has no result yet
                [CupField.Status] = isTalkedAbout ? CupField.Over : call.Now >= cup.Start ? CupField.Active : "",
                [CupField.Number] = cup.Number + 1, [CupField.Item] = $"{cup.Item.itemId}",
            },
            [CupField.Pool] = new Json { [Stat.Cash] = pool },
        });
        call.Reply[ReplySection.TournamentState] = new Json { [isTalkedAbout ? CupField.LastId : CupField.Id] = cup.Id };
        int place = isTalkedAbout ? FindPlace(player, life.Ended[^1]) : tournament.PlaceOf(player).Place;
        call.Reply[CupField.Position] = new Json
        {
            [Stat.CupPoints] = Tournament.ContestOf(player, cup).Points, [CupField.Place] = place,
        };
        if (tournament.FindDrawn(player, call.Now) is { } id && players[id] is { } opponent)
        {
            call.Reply[ReplySection.TournamentState]![CupField.Opponent] = id;
            call.Show(player, isBrief: true); // the client expects the player's own record first
            Introduce(opponent, call);
        }
        var rewards = player.Prizes.Select(static row => row.Value)
            .Where(static prize => prize.More?[PrizeField.Kind]?.Text == PrizeField.World);
        if (rewards.MaxBy(static prize => prize.Time) is { } newest) call.Reply[ReplySection.WorldPrize] = Entry.Write(newest);
    }

    /// <summary>
    /// Returns the player's place in a tournament that is over; 0 for none. Until the
    /// last fights have ended and the tournament is settled, the place can still change.
    /// </summary>
    int FindPlace(Player player, PastCup past)
    {
        if (referee.GetResult(past.Cup.Number + 1)?[CupField.Winners] is not { } winners) return tournament.PlaceOf(player, past).Place;
        for (int i = 0; winners[i] is { } winner; i++)
            if (winner[CardField.Player]!.Text == player.Id) return Util.GetInt(winner, [CupField.Rank]);
        return 0;
    }

    /// <summary>Returns the numbers of players and groups in each league.</summary>
    void TellLeagues(Call call)
    {
        int size = authored.Items.GetGameConfig("TRNMDVS", 30);
        int[] all = [.. neighbours.Life.People.Select(static person => person.League), .. players.Real.Select(Tournament.LeagueOf)];
        Json data = new();
        for (int league = 1; league <= authored.Backstage.Leagues.Count; league++)
        {
            int count = all.Count(other => other == league);
            data[league.ToString(CultureInfo.InvariantCulture)] = new Json { ["p"] = count, ["dv"] = Divisions.Count(count, size) };
        }
        call.Reply["data"] = data;
    }

    void TellWinners(Call call)
    {
        bool isNumber = long.TryParse(call[CupField.Number], NumberStyles.None, CultureInfo.InvariantCulture, out long number);
        if (!isNumber) throw new Refusal(Refused.BadRequest);
        if (referee.GetResult(number) is not { } past) return;
        call.Reply["data"] = past;
        for (int i = 0; past[CupField.Winners]![i] is { } winner; i++) call.Show(players[winner[CardField.Player]!.Text!], isBrief: true);
    }

    /// <summary>
    /// Draws an opponent with a similar mansion. Prefers opponents that the player has not declined,
    /// and among them, those that the player has fought least often in this tournament.
    /// </summary>
    void FindOpponent(Call call)
    {
        var (player, cup) = (players.Of(call), tournament.Cup);
        if (!cup.IsActive(call.Now)) throw new Refusal(Refused.NoTournament);
        if (player.Stats[Stat.Cash] < cup.Fee) throw new Refusal(Refused.CannotPayOpponent);
        string[] declined = call["skpuids"].Split(',');
        var fights = player.Fights.Select(static row => row.Value)
            .Where(fight => Util.GetStr(fight.Info, ["trnm", "id"]) == cup.Id).ToLookup(static fight => fight.Defender);
        var best = players.All.Where(other => IsFit(other, player, cup))
            .GroupBy(other => (declined.Contains(other.Id), fights[other.Id].Count())).MinBy(static group => group.Key)
            ?? throw new Refusal(Refused.NoOpponent);
        Dice dice = new((ulong)(long.Parse(player.Id, CultureInfo.InvariantCulture) * 1000 + player.NextNumber("draw")));
        var opponent = dice.Pick([.. best]);

        player.Stats[Stat.Cash] -= cup.Fee;
        tournament.Draw(player, opponent.Id);
        call.Reply[ReplySection.Opponent] = new Json { [Trade.Costs] = new Json { [Stat.Cash] = -cup.Fee } };
        Introduce(opponent, call);
    }

    /// <summary>Adds the opponent to the reply, with the gang and the available loot.</summary>
    void Introduce(Player opponent, Call call)
    {
        gangs.Introduce(call, [opponent.Gang]);
        call.Show(opponent)![CardField.Info]![PlayerInfo.Loot] = targets.Find(opponent.Id, players.Of(call))!.Describe(call.Now);
    }

    /// <summary>Other real players can only be drawn if they take part in the tournament themselves.</summary>
    static bool IsFit(Player other, Player player, Cup cup) =>
        other != player && !player.Mob.Has(other.Id) && !player.IsMateOf(other)
        && (ResidentDirectory.NumberOf(other.Id) >= 0 || Tournament.ContestOf(other, cup) != default)
        && other.Mansion - player.Mansion is >= -2 and <= 1;
}
