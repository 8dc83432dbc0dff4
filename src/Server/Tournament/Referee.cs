using System.Globalization;
using Catalogue;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>Ends each tournament once, and pays the prizes. This is part of the first call after the end, and of its transaction.</summary>
/// <param name="tell">Receives a message for each tournament that could not be settled.</param>
sealed class Referee(
    RecordStore shared, Tournament tournament, Players players, Neighbours neighbours, Rooms rooms, Outbox outbox, GameContent authored,
    Changes changes, Action<string> tell) : IPeriodicTask
{
    /// <summary>Seconds to wait for unfinished fights after the end of a tournament.</summary>
    const int LongestFight = 300;

    /// <summary>Number of the best places that are stored. Real players are stored in any place.</summary>
    const int Remembered = 100;

    /// <summary>Number of the best places that are shown in the profiles of residents. For real players, all places are.</summary>
    const int Famous = 10;

    /// <summary>Each place in the group is worth 1/20 of the player's income per hour, but at least the fee for an opponent.</summary>
    const int PartOfAnHour = 20;

    /// <summary>Key of the time at which the next tournament has to be settled.</summary>
    const string Due = "cup_due";

    readonly Rows<long> _numbers = shared.Numbers("number");
    readonly Rows<string> _halls = shared.Texts("cup");

    /// <summary>Returns the result of a tournament in the client's format; null if it is not known.</summary>
    /// <param name="number">Starts with 1.</param>
    public Json? GetResult(long number) => _halls[number.ToString(CultureInfo.InvariantCulture)] is { } kept ? Json.Parse(kept) : null;

    public void Settle(long now)
    {
        if (now < _numbers[Due]) return;
        var life = neighbours.Life;
        var open = life.Ended.Where(past => past.Cup.End > tournament.SettledUntil).ToArray();
        if (open.Length > 0 && now - open[^1].Cup.End < LongestFight && players.Real.Any(IsStillFighting)) return;
        foreach (var past in open) EndOrSkip(past);
        if (open.Length > 0) tournament.SettledUntil = open[^1].Cup.End;
        _numbers[Due] = life.Cup.End;
    }

    /// <summary>Settles the tournament without a call, so that players who are online see the result immediately.</summary>
    public void OnTimer(long since, long now) => Settle(now);

    static bool IsStillFighting(Player player) =>
        player.Fights.Any(static row => !row.Value.IsSettled && row.Value.Info[FightField.Kind]?.Text == FightKind.Match);

    /// <summary>
    /// Settles a tournament, or skips it if there is an error. Otherwise, the error would occur in each call, and nobody could play.
    /// </summary>
    void EndOrSkip(PastCup past)
    {
        int before = changes.Count;
        try
        {
            End(past);
        }
        catch (Exception error) when (error is not SqliteException)
        {
            changes.RollBack(before);
            tell($"The tournament {past.Cup.Id} is over without prizes: {error}");
        }
    }

    void End(PastCup past)
    {
        var (cup, ranking, pool) = (past.Cup, tournament.Rank(past.Cup, past.Ranking), tournament.TakePool(past));
        var prizes = Prizes.Of(cup.Item).Distribute(pool, [.. ranking.Select(static entrant => (long)entrant.Contest.Points)]);
        var winners = Json.List();
        foreach (var (index, entrant) in ranking.Index())
        {
            var prize = prizes[index];
            bool isPlayer = ResidentDirectory.NumberOf(entrant.Id) < 0;
            if (index < Remembered || isPlayer) winners.Add(Describe(entrant, prize));
            if (isPlayer || prize.Place <= Famous) UpdateRankStats(players[entrant.Id]!, prize.Place);
            if (isPlayer) Pay(players[entrant.Id]!, prize, entrant, ranking, cup);
        }
        _halls[(cup.Number + 1).ToString(CultureInfo.InvariantCulture)] = new Json
        {
            ["info"] = new Json
            {
                [CupField.Number] = cup.Number + 1, [CupField.End] = cup.End, [CupField.Item] = $"{cup.Item.itemId}",
            },
            [CupField.Pool] = new Json { [Stat.Cash] = pool - cup.BasePool },
            [CupField.Winners] = winners,
        }.ToString();
    }

    static Json Describe(Entrant entrant, Prize prize) => new()
    {
        [CardField.Player] = entrant.Id, [CupField.Rank] = prize.Place, [Stat.Cash] = prize.Cash,
        [CardField.Stats] = new Json { ["p"] = entrant.Contest.Points },
        [Trade.Extras] = new Json { [Stat.SpecialCash] = prize.Diamonds },
        [CardField.Info] = new Json { [PlayerInfo.Cup] = new Json { [CupField.AttacksWon] = entrant.Contest.AttacksWon } },
    };

    static void UpdateRankStats(Player player, int place)
    {
        foreach (int best in (ReadOnlySpan<int>)[1, 2, 3, 10, 100])
            if (place == best || best > 3 && place <= best) player.Stats[$"trnm_rnk_{best}"]++;
        player.Stats[Stat.CupBestRank] = player.Stats[Stat.CupBestRank] is > 0 and var known ? Math.Min(known, place) : place;
    }

    /// <summary>
    /// Adds two prizes: one for the place among all, and one for the place in the player's group, which also determines the next league.
    /// </summary>
    void Pay(Player player, Prize prize, Entrant entrant, List<Entrant> ranking, Cup cup)
    {
        int league = entrant.League, size = authored.Items.GetGameConfig("TRNMDVS", 30);
        var group = Divisions.Deal([.. ranking.Where(other => other.League == league)], size).First(group => group.Contains(entrant));
        int place = Array.IndexOf(group, entrant);
        int next = league + Divisions.GetLeagueChange(authored.Backstage.Leagues[league - 1], place, group.Length);
        player.Info[PlayerInfo.League] = next;
        player.Stats[Stat.CupPoints] = 0;

        Json record = entrant.Contest.Write(cup.Id), item = $"{cup.Item.itemId}";
        Json won = new() { [Stat.Cash] = prize.Cash, [Stat.SpecialCash] = prize.Diamonds };
        Entry world = Leave("w", PrizeField.World, won, prize.Place);
        long each = Math.Max(cup.Fee, player.Stats[Stat.Income] / PartOfAnHour);
        Leave("d", PrizeField.Group, new Json { [Stat.Cash] = each * (group.Length - place) }, place + 1,
            (PlayerInfo.League, league), (PrizeField.NextLeague, next));
        player.Badges[CupPrizes.Waiting] = player.Prizes.Count;
        if (!rooms.IsOnline(player.Id)) return;
        outbox.Push(player.Id, PrizeField.World, world with { More = new Json { ["feedObj"] = Entry.Write(world) } });

        Entry Leave(string key, string type, Json gains, int rank, params ReadOnlySpan<(string Key, int Value)> more)
        {
            Json about = new()
            {
                [PrizeField.Kind] = type, [Trade.Gains] = gains, [PrizeField.Rank] = rank,
                [PlayerInfo.Cup] = record, [PrizeField.Cup] = item,
            };
            foreach (var (name, value) in more) about[name] = value;
            Entry entry = new($"{cup.Number + 1:D6}{key}", player.Id, cup.End, "") { More = about };
            return player.Prizes[entry.Key] = entry;
        }
    }
}
