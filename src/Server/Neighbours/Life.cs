using Catalogue;

namespace Server;

/// <summary>
/// Simulates the residents of the city. News, rankings, profiles, loot, gifts and the tournament are all based on this
/// simulation. With the same seed and the same start, the result is always the same, no matter in how many steps it is
/// calculated. Players don't influence it: what they do to residents is stored separately, and added to the result.
/// </summary>
sealed partial class Life
{
    /// <summary>Number of days that are simulated before the first player arrives.</summary>
    const int DaysBefore = 14;

    /// <summary>Minimum number of seconds for which deeds are kept.</summary>
    public const long Remembered = 8 * Resident.Day;

    /// <summary>Number in the queue of actions that stands for the end of the tournament.</summary>
    const int Referee = 255;

    /// <summary>Keys of the statistics that other players can see.</summary>
    public static readonly string[] Keys =
    [
        Stat.Level, Stat.Xp, Stat.Attacks, Stat.AttacksWon, "aw_am", "aw_rl", "aw_bf", "aw_trnm", Stat.DefensesWon, Stat.Stars,
        Stat.Knockouts, Stat.CashWon, Stat.CashLost, Stat.BossFightsWon, Stat.Jobs, Stat.JobsMastered, Stat.Recruits, Stat.Income,
        Stat.Likes, "pdc", Stat.CupPoints,
    ];

    readonly Items _items;
    readonly Backstage _backstage;
    readonly long _founded;
    readonly Resident[] _people;
    readonly List<Deed> _deeds = [];
    readonly List<PastCup> _ended = [];

    /// <summary>Numbers of the residents, by the time of their next action.</summary>
    readonly PriorityQueue<int, long> _next = new();

    /// <param name="founded">Time at which the first player arrived.</param>
    /// <param name="kept">Snapshot from which the simulation continues; null to start from the beginning.</param>
    public Life(Items items, Backstage backstage, ulong seed, long founded, string? kept = null)
    {
        (_items, _backstage, _founded) = (items, backstage, founded);
        int[] levels = [.. Enumerable.Range(0, LastLevel + 1)];
        _mansions = [.. levels.Select(MansionAt)];
        _byMansion = [.. Enumerable.Range(0, _mansions[^1] + 1).Select(static _ => new List<Resident>())];
        _incomes = [.. Enumerable.Range(0, _byMansion.Length).Select(mansion => GuessIncome(items, mansion))];
        (_jobs, _bosses) = (ChoresOf("MISSIONS", "ODI"), ChoresOf("BOSS_FIGHTS", "OM"));
        _jobsKnown = [.. levels.Select(level => _jobs.Count(job => job.Level <= level))];

        Dice dice = new(seed);
        ResidentDirectory cast = new(items, backstage);
        _people =
        [
            .. Enumerable.Range(0, ResidentDirectory.Count).Select(number =>
                new Resident(number, cast.NameOf(number), cast.GangOf(number), ResidentDirectory.ZoneOf(number), dice.Fork())),
        ];
        _gangs = [.. backstage.Gangs.Select((_, gang) => _people.Where(person => person.Gang == gang).ToArray())];
        _enemies = [.. _gangs.Select(static _ => -1)];
        long first = founded - DaysBefore * Resident.Day;
        if (kept is not null) first = Resume(kept);
        else foreach (var person in _people) MoveIn(person, cast.LevelOf(person.Number), first);
        foreach (var person in _people)
        {
            _byMansion[person.Figures.Mansion].Add(person);
            _next.Enqueue(person.Number, TurnAt(person.Next, person.Number));
        }
        Cup = items.GetCup(backstage.Tournaments, Neighbours.Opened, first - 1); // a tournament that ends at this moment is not over yet
        _next.Enqueue(Referee, TurnAt(Cup.End, Referee));

        int MansionAt(int level) =>
            backstage.Rivals.Where(rival => rival.Level <= level).Select(static rival => rival.Mansion).Append(1).Max();
    }

    public IReadOnlyList<Resident> People => _people;

    /// <summary>The current tournament, or the next one if there is none.</summary>
    public Cup Cup { get; private set; }

    /// <summary>Amount that residents have paid into the current tournament so far.</summary>
    public long Pool { get; private set; }

    /// <summary>Earlier tournaments in this simulation, latest last.</summary>
    public IReadOnlyList<PastCup> Ended => _ended;

    int LastLevel => _items.levelXPMap.Count - 1;

    /// <summary>Continues the simulation up to this time. All statistics refer to this time.</summary>
    public void Live(long until)
    {
        while (_next.TryPeek(out int who, out long turn) && turn >> 8 is var time && time < until)
            _next.DequeueEnqueue(who, TurnAt(who == Referee ? EndCup(time) : _people[who].Next = Act(_people[who], time), who));
    }

    /// <summary>Returns all deeds in chronological order. They are kept for a week.</summary>
    /// <param name="to">End of the period, exclusive.</param>
    public IEnumerable<Deed> Deeds(long from, long to)
    {
        for (int index = FindFirst(from); index < _deeds.Count && _deeds[index].Time < to; index++) yield return _deeds[index];
    }

    /// <summary>Returns 0 for unknown keys.</summary>
    public long FigureOf(int number, string key)
    {
        var person = _people[number];
        var figures = person.Figures;
        return key switch
        {
            Stat.Level => person.Level,
            Stat.Xp => figures.Experience,
            Stat.Attacks => figures.Raids + figures.Matches,
            Stat.AttacksWon => figures.RaidsWon + figures.MatchesWon,
            "aw_am" => figures.RaidsWon - figures.Avenged,
            "aw_rl" => figures.Avenged,
            "aw_bf" => figures.Bosses,
            "aw_trnm" => figures.MatchesWon,
            Stat.DefensesWon => figures.Held,
            Stat.Stars => figures.Stars,
            Stat.Knockouts => (figures.Raids + figures.Matches) * 22L,
            Stat.CashWon => figures.Taken,
            Stat.CashLost => figures.Lost,
            Stat.BossFightsWon => figures.Bosses,
            Stat.Jobs => figures.Jobs,
            Stat.JobsMastered => figures.Jobs / 7,
            Stat.Recruits => 6 + 2 * person.Level,
            Stat.Income => _incomes[figures.Mansion],
            Stat.Likes => figures.Respect,
            "pdc" => figures.Days,
            Stat.CupPoints => person.Points,
            _ => 0,
        };
    }

    /// <summary>Adds a deed. Statistics only change through this method.</summary>
    void AddDeed(Deed deed)
    {
        // Before the first player arrives, nobody gains experience, so that all residents still have their initial levels.
        if (deed.Time < _founded) deed = deed with { Experience = Math.Min(0, deed.Experience) };
        _deeds.Add(deed);
        var person = _people[deed.Who];
        person.Figures.Add(deed, deed.Who);
        if (deed.Whom >= 0) _people[deed.Whom].Figures.Add(deed, deed.Whom);
        if (deed.Kind == DeedKind.Match) Count(deed);
        if (deed.Experience <= 0) return;
        int level = (int)_items.GetLevelFor(person.Level, person.Figures.Experience);
        if (level > person.Level) AddDeed(new(deed.Time, DeedKind.Level, deed.Who) { What = person.Level = level });
    }

    void Count(in Deed deed)
    {
        bool isWon = deed.Stars > 0;
        _people[deed.Who].Contest += Contest.OfAttack(isWon, deed.Points);
        _people[deed.Whom].Contest += Contest.OfDefence(isHeld: !isWon);
        Pool += _items.GetPrizePoolShare(Cup, deed.Cash);
    }

    void Forget(long before) => _deeds.RemoveRange(0, FindFirst(before));

    /// <summary>Returns the index of the first deed that is not older.</summary>
    int FindFirst(long time)
    {
        int first = 0, end = _deeds.Count;
        while (first < end)
        {
            int middle = (first + end) / 2;
            if (_deeds[middle].Time < time) first = middle + 1;
            else end = middle;
        }
        return first;
    }

    /// <summary>Includes the number of the resident, so that two who act in the same second always do so in the same order.</summary>
    static long TurnAt(long time, int who) => time << 8 | (uint)who;
}
