using Catalogue;

namespace Server;

/// <summary>Somebody who has points, whoever plays him.</summary>
sealed record Entrant(string Id, int League, Contest Contest);

/// <summary>
/// The tournament as players take part in it. What the city's people do there is part of their <see cref="Life"/>; here it is put together
/// with the fights of players.
/// </summary>
sealed class Tournament(Drawer shared, Players players, Neighbours neighbours, Authored authored)
{
    /// <summary>Among a player's notes: whom he has drawn, and in which tournament.</summary>
    const string Drawn = "opponent";

    /// <summary>Among the numbers of all: what players have paid in, and the end of the last tournament whose book is closed.</summary>
    const string Paid = "cup_pool", Closed = "cups_settled";

    readonly Rows<long> _numbers = shared.Numbers("number");

    /// <summary>The one that is on, or else the next.</summary>
    public Cup Cup => neighbours.Life.Cup;

    /// <summary>That of which people talk: this one, or the last one before it. Null for any other.</summary>
    public Cup? FindTopic(string id) =>
        id == Cup.Id ? Cup : neighbours.Life.Ended is [.., { Cup: var last }] && id == last.Id ? last : null;

    /// <summary>The referee has settled all that were over by then.</summary>
    public long SettledUntil { get => _numbers[Closed]; set => _numbers[Closed] = value; }

    /// <summary>Cash for the best, as it is now.</summary>
    public long Pool => PoolOf(Cup, neighbours.Life.Pool);

    public static int LeagueOf(Player player) => (int)Math.Max(1, player.Info[PlayerInfo.League]?.Whole ?? 0);

    public static Contest ContestOf(Player player, Cup cup) => Contest.Read(player.Info[PlayerInfo.Cup], cup.Id);

    /// <summary>All who have points, the best first.</summary>
    public List<Entrant> Rank() =>
        Rank(Cup, neighbours.Life.People.Select(static person => new Contender(person.Number, person.League, person.Contest)));

    public List<Entrant> Rank(Cup cup, IEnumerable<Contender> people) =>
    [
        .. people.Select(static person => new Entrant(Cast.IdOf(person.Who), person.League, person.Contest))
            .Concat(players.Real.Select(player => new Entrant(player.Id, LeagueOf(player), ContestOf(player, cup))))
            .Where(static entrant => entrant.Contest.Points > 0)
            .OrderByDescending(static entrant => entrant.Contest.Points).ThenBy(static entrant => entrant.Id, StringComparer.Ordinal),
    ];

    /// <summary>Where a player stands, and what it would bring. Place 0 is none.</summary>
    public Prize PlaceOf(Player player)
    {
        var ranking = Rank();
        int index = ranking.FindIndex(entrant => entrant.Id == player.Id);
        if (index < 0) return default;
        return Prizes.Of(Cup.Item).Share(Pool, [.. ranking.Select(static entrant => (long)entrant.Contest.Points)])[index];
    }

    public void Draw(Player player, string opponent)
    {
        player.Notes[Drawn] = $"{opponent} {Cup.Id}";
        _numbers[Paid] += Cup.Fee;
    }

    /// <summary>Whom a player may fight: nobody but the one whom he has drawn, and only as long as it goes on.</summary>
    public bool IsDrawn(Player player, string opponent, long now) => FindDrawn(player, now) == opponent;

    /// <summary>Whom he has paid for and not fought yet; null for nobody.</summary>
    public string? FindDrawn(Player player, long now) =>
        Cup.IsOn(now) && player.Notes[Drawn]?.Split(' ') is [var opponent, var cup] && cup == Cup.Id ? opponent : null;

    /// <summary>A fight that a player began in time. What it has brought him is added to the result.</summary>
    public void Count(Player attacker, Player defender, Json result)
    {
        attacker.Notes.Remove(Drawn); // the next one has to be paid for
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
        _numbers[Paid] += authored.Items.GetRake(cup, Util.GetLong(result, [Trade.Gains, Stat.Cash]));
        result["trnm"] = new Json { ["id"] = cup.Id, ["p"] = points, ["from"] = before, ["to"] = PlaceOf(attacker).Place };
    }

    public static void Add(Player player, Cup cup, Contest what) =>
        player.Info[PlayerInfo.Cup] = (ContestOf(player, cup) + what).Write(cup.Id);

    /// <summary>The one that was on at that time; null when it is longer ago than anybody remembers, or none was.</summary>
    public Cup? FindCup(long time) =>
        neighbours.Life.Ended.Select(static past => past.Cup).Append(Cup).Where(cup => cup.IsOn(time))
            .Select(static cup => (Cup?)cup).LastOrDefault();

    /// <summary>Cash for the best of one that is over. Nobody has paid into the next one yet.</summary>
    public long TakePool(PastCup past)
    {
        long pool = PoolOf(past.Cup, past.Pool);
        _numbers[Paid] = 0;
        return pool;
    }

    long PoolOf(Cup cup, long paidByPeople) => cup.BasePool + paidByPeople + _numbers[Paid];
}
