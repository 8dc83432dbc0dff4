using Catalogue;

namespace Server;

/// <summary>A real player or resident with points in a tournament.</summary>
sealed record Entrant(string Id, int League, Contest Contest);

/// <summary>
/// The tournament as players see it. Combines the results of the residents,
/// which are part of their <see cref="Life"/>, with those of real players.
/// </summary>
sealed class Tournament(RecordStore shared, Players players, Neighbours neighbours, GameContent authored, Outbox outbox)
{
    /// <summary>Key of the player's note about the current opponent, and the tournament in which this was drawn.</summary>
    const string Drawn = "opponent";

    /// <summary>Keys of the amount that players have paid, and of the end of the last tournament that was settled.</summary>
    const string Paid = "cup_pool", Closed = "cups_settled";

    readonly Rows<long> _numbers = shared.Numbers("number");

    /// <summary>The current tournament, or the next one if there is none.</summary>
    public Cup Cup => neighbours.Life.Cup;

    /// <summary>Returns the current tournament or the one before, which both have a chat and news. Null for all others.</summary>
    public Cup? FindCurrentOrLast(string id) =>
        id == Cup.Id ? Cup : neighbours.Life.Ended is [.., { Cup: var last }] && id == last.Id ? last : null;

    /// <summary>End of the last tournament that was settled.</summary>
    public long SettledUntil { get => _numbers[Closed]; set => _numbers[Closed] = value; }

    /// <summary>Current prize money in cash.</summary>
    public long Pool => PoolOf(Cup, neighbours.Life.Pool);

    public static int LeagueOf(Player player) => (int)Math.Max(1, player.Info[PlayerInfo.League]?.Whole ?? 0);

    public static Contest ContestOf(Player player, Cup cup) => Contest.Read(player.Info[PlayerInfo.Cup], cup.Id);

    /// <summary>Returns all players and residents with points, best first.</summary>
    public List<Entrant> Rank() =>
        Rank(Cup, neighbours.Life.People.Select(static person => new Contender(person.Number, person.League, person.Contest)));

    public List<Entrant> Rank(Cup cup, IEnumerable<Contender> people) =>
    [
        .. people.Select(static person => new Entrant(ResidentDirectory.IdOf(person.Who), person.League, person.Contest))
            .Concat(players.Real.Select(player => new Entrant(player.Id, LeagueOf(player), ContestOf(player, cup))))
            .Where(static entrant => entrant.Contest.Points > 0)
            .OrderByDescending(static entrant => entrant.Contest.Points).ThenBy(static entrant => entrant.Id, StringComparer.Ordinal),
    ];

    /// <summary>Returns a player's current place and the prize for it. The place is 0 if the player has no points.</summary>
    public Prize PlaceOf(Player player) => PlaceOf(player, Cup, Pool, Rank());

    /// <summary>Returns the place that a player would have if the tournament, which is over, were settled now.</summary>
    public Prize PlaceOf(Player player, PastCup past) =>
        PlaceOf(player, past.Cup, PoolOf(past), Rank(past.Cup, past.Ranking));

    public void Draw(Player player, string opponent)
    {
        player.Notes[Drawn] = $"{opponent} {Cup.Id}";
        _numbers[Paid] += Cup.Fee;
    }

    /// <summary>Returns true if the player may fight this opponent, who must have been drawn in the current tournament.</summary>
    public bool IsDrawn(Player player, string opponent, long now) => FindDrawn(player, now) == opponent;

    /// <summary>Returns the opponent for whom the player has paid, and whom the player has not fought yet. Null for none.</summary>
    public string? FindDrawn(Player player, long now) =>
        Cup.IsActive(now) && player.Notes[Drawn]?.Split(' ') is [var opponent, var cup] && cup == Cup.Id ? opponent : null;

    /// <summary>
    /// Counts a fight for the tournament in which it began, and tells players who are reading the news. The points are added to the result.
    /// </summary>
    public void Count(string fight, Player attacker, Player defender, Json result)
    {
        attacker.Notes.Remove(Drawn); // the player has to pay for the next opponent
        long began = Util.GetLong(result, [FightField.Began]);
        if (began < SettledUntil || FindCup(began) is not { } cup) return;
        bool isWon = Util.GetBool(result, [FightField.IsWon]);
        int before = PlaceOf(attacker).Place;
        long time = Math.Min(Util.GetLong(result, [FightField.Ended]), cup.End - 1);
        int points = cup.GetPoints(Util.GetInt(result, [FightField.Stars]), LeagueOf(attacker), time);
        Add(attacker, cup, Contest.OfAttack(isWon, points));
        Add(defender, cup, Contest.OfDefence(isHeld: !isWon));
        attacker.Stats[Stat.CupPoints] += points;
        attacker.Stats[Stat.CupAttacks]++;
        if (isWon) attacker.Stats[Stat.CupAttacksWon]++;
        _numbers[Paid] += authored.Items.GetPrizePoolShare(cup, Util.GetLong(result, [Trade.Gains, Stat.Cash]));
        result["trnm"] = new Json { ["id"] = cup.Id, ["p"] = points, ["from"] = before, ["to"] = PlaceOf(attacker).Place };
        outbox.NotifyReaders(FeedType.CupNews, cup.Id, CupNews.Tell(fight, attacker.Id, defender.Id, result), attacker, defender);
    }

    public static void Add(Player player, Cup cup, Contest what) =>
        player.Info[PlayerInfo.Cup] = (ContestOf(player, cup) + what).Write(cup.Id);

    /// <summary>Returns the tournament that was on at this time. Null if there was none, or if it is too long ago.</summary>
    public Cup? FindCup(long time) =>
        neighbours.Life.Ended.Select(static past => past.Cup).Append(Cup).Where(cup => cup.IsActive(time))
            .Select(static cup => (Cup?)cup).LastOrDefault();

    /// <summary>
    /// Returns the real player who was ahead of the resident who has taken the lead or won the
    /// tournament. Null if there is none. The simulation of the residents does not include real players.
    /// </summary>
    public Player? FindBetter(Deed deed)
    {
        if (deed.Kind is not (DeedKind.Lead or DeedKind.Cup) || FindCup(deed.Time - 1) is not { } cup) return null;
        return players.Real.Where(player => PointsOf(player) > deed.Points).MaxBy(PointsOf);

        long PointsOf(Player player) => player.Fights.Select(static row => row.Value.Info)
            .Where(fight => Util.GetStr(fight, ["trnm", "id"]) == cup.Id
                && (deed.Kind == DeedKind.Cup || Util.GetLong(fight, [FightField.Ended]) <= deed.Time))
            .Sum(static fight => Util.GetLong(fight, ["trnm", "p"]));
    }

    /// <summary>Returns the prize money of a tournament that is over. What players pay from now on is for the next one.</summary>
    public long TakePool(PastCup past)
    {
        long pool = PoolOf(past);
        _numbers[Paid] = 0;
        return pool;
    }

    /// <summary>Returns the prize money of a tournament that is over but has not been settled yet.</summary>
    public long PoolOf(PastCup past) => PoolOf(past.Cup, past.Pool);

    static Prize PlaceOf(Player player, Cup cup, long pool, List<Entrant> ranking)
    {
        int index = ranking.FindIndex(entrant => entrant.Id == player.Id);
        if (index < 0) return default;
        return Prizes.Of(cup.Item).Distribute(pool, [.. ranking.Select(static entrant => (long)entrant.Contest.Points)])[index];
    }

    long PoolOf(Cup cup, long paidByPeople) => cup.BasePool + paidByPeople + _numbers[Paid];
}
