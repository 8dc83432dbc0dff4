using Catalogue;

namespace Server;

/// <summary>Who fights whom, and what comes of it.</summary>
sealed partial class Life
{
    /// <summary>Levels between two who fight.</summary>
    public const int Reach = 10;

    /// <summary>A search shows so many, from one's own mansion and the next ones.</summary>
    const int Shown = 5;

    /// <summary>Levels above one's own from which on a grudge is a matter for the gang.</summary>
    const int TooStrong = 3;

    /// <summary>Blows after which even the proudest have had enough.</summary>
    const int LongestFeud = 6;

    /// <summary>The gang with which each has bad blood; -1 for none.</summary>
    readonly int[] _enemies;

    /// <summary>Of the tournament.</summary>
    Resident? _leader;

    /// <summary>How a fight ends. The better one wins more often, but anybody can stumble.</summary>
    /// <param name="above">Levels that the attacker has more.</param>
    /// <param name="walls">What they hold beyond those of others.</param>
    public static int GetStars(Dice dice, int above, float skill, float walls)
    {
        float luck = dice.Between(0f, 1f), edge = Math.Clamp(above, -6, 6) * 0.03f + skill - walls;
        return luck < 0.07f ? 0 : (luck + edge) switch { < 0.14f => 0, < 0.42f => 1, < 0.7f => 2, _ => 3 };
    }

    bool Raid(Resident person, long time)
    {
        if (!person.Dice.Chance(person.Temper.Raids)) return false;
        var other = FindKnown(person);
        if (other is null || !CanRaid(other)) other = Search(person, CanRaid, other => TasteOf(person, other, time));
        if (other is null) return false;
        Fight(person, other, time);
        return true;

        bool CanRaid(Resident other) => IsMatch(person, other) && other.Shield <= time;
    }

    /// <summary>Anybody will do, and shields don't count.</summary>
    bool Compete(Resident person, long time)
    {
        if (!Cup.IsOn(time) || !person.Dice.Chance(0.25f + person.Ambition)) return false;
        if (Search(person, other => IsMatch(person, other), static _ => 0) is not { } other) return false;
        Tell(Attack(person, other, DeedKind.Match, time));
        Pool += Cup.Fee;
        if (_leader is { } leader && (leader == person || person.Points <= leader.Points)) return true;
        bool isNews = time - Cup.Start > Resident.Day; // before that it changes all the time
        if (isNews) Tell(new(time, DeedKind.Lead, person.Number) { What = Cup.Item.itemId });
        _leader = person;
        return true;
    }

    static bool IsMatch(Resident person, Resident other) =>
        other != person && (other.Gang < 0 || other.Gang != person.Gang) && Math.Abs(other.Level - person.Level) <= Reach;

    /// <summary>Some go where they always go: to an old acquaintance, or to the gang that everybody here talks about.</summary>
    Resident? FindKnown(Resident person)
    {
        if (!person.Dice.Chance(0.6f)) return null;
        int enemy = person.Gang < 0 ? -1 : _enemies[person.Gang];
        if (enemy >= 0 && person.Dice.Chance(0.5f)) return person.Dice.Pick(_gangs[enemy]);
        int known = person.Dice.Pick(person.Known);
        return known < 0 ? null : _people[known];
    }

    /// <summary>Looks at a few, and takes whom he likes best.</summary>
    Resident? Search(Resident person, Func<Resident, bool> isFit, Func<Resident, double> tasteOf)
    {
        Resident? best = null;
        double most = double.MinValue;
        for (int look = 0, found = 0; look < 4 * Shown && found < Shown; look++)
        {
            var there = _byMansion[Math.Clamp(person.Figures.Mansion + person.Dice.Between(-1, 2), 1, _mansions[^1])];
            if (there.Count == 0) continue;
            var other = person.Dice.Pick(there);
            if (!isFit(other)) continue;
            found++;
            if (tasteOf(other) is var taste && taste > most) (best, most) = (other, taste);
        }
        return best;
    }

    double TasteOf(Resident person, Resident other, long time) => person.Nature switch
    {
        Nature.Bully => -other.Level,
        Nature.Daredevil => other.Level,
        Nature.Collector => CashOf(other, time),
        _ => 0,
    };

    /// <summary>What lies in his tills: whoever sleeps long has much to lose.</summary>
    double CashOf(Resident person, long time)
    {
        double full = 0.75 + (time - person.Came) / (double)Resident.Hour;
        return Neighbour.LeastHours * Math.Min(1.3, full) * _incomes[person.Figures.Mansion];
    }

    Deed Attack(Resident person, Resident other, DeedKind kind, long time)
    {
        int stars = GetStars(person.Dice, person.Level - other.Level, person.Skill, other.Temper.Walls);
        double part = stars switch { 0 => 0, 1 => 0.5, 2 => 0.8, _ => 1 };
        return new(time, kind, person.Number, other.Number)
        {
            Stars = (byte)stars,
            Above = (sbyte)(other.Level - person.Level),
            IsAsleep = other.IsAsleep(time),
            Experience = (int)Spoils.GetExperience(other.Figures.Mansion, stars > 0),
            Cash = (int)_items.GetKeptLoot((long)(part * CashOf(other, time))),
            Points = kind == DeedKind.Match ? Cup.GetPoints(stars, person.League, time) : 0,
        };
    }

    void Fight(Resident person, Resident other, long time, Grudge? grudge = null)
    {
        var deed = Attack(person, other, DeedKind.Raid, time);
        bool isWon = deed.Stars > 0;
        byte run = (byte)Math.Min(byte.MaxValue, person.Run + (isWon ? 1 : 0));
        deed = deed with { Run = run, Blows = grudge?.Blows ?? 0, For = grudge?.For ?? -1 };
        Tell(deed);
        person.Run = isWon ? run : (byte)0;
        person.Meet(other);
        other.Meet(person);
        other.Shield = time + HoodOwner.ShieldOf(isWon);
        if (isWon) React(other, person, deed);
    }

    /// <summary>Some sleep over it, some don't. Whoever is too weak tells the gang.</summary>
    void React(Resident person, Resident attacker, in Deed deed)
    {
        if (!person.Dice.Chance(person.Temper.Pride))
        {
            if (deed.Stars == 3 && person.Dice.Chance(0.15f)) person.Liked = (attacker.Number, DeedKind.Raid);
            return;
        }
        byte blows = (byte)(deed.Blows + 1);
        if (attacker.Level - person.Level <= TooStrong) person.Grudge = new(attacker.Number, -1, blows);
        else if (FindFriend(person, attacker) is { } friend)
        {
            friend.Grudge = new(attacker.Number, person.Number, blows);
            if (attacker.Gang >= 0) (_enemies[person.Gang], _enemies[attacker.Gang]) = (attacker.Gang, person.Gang);
        }
    }

    /// <summary>The member of his gang who is most like the attacker.</summary>
    Resident? FindFriend(Resident person, Resident attacker)
    {
        if (person.Gang < 0) return null;
        var free = _gangs[person.Gang].Where(mate => mate.Grudge is null && attacker.Level - mate.Level <= TooStrong);
        return free.MinBy(mate => Math.Abs(mate.Level - attacker.Level));
    }

    bool Avenge(Resident person, long time)
    {
        if (person.Grudge is not { } grudge) return false;
        var other = _people[grudge.Against];
        if (other.Shield > time) return false; // he has a long memory
        person.Grudge = null;
        if (person.Level - other.Level > Reach) return false; // who has begun anew, and has nothing left to take
        bool isTired = grudge.Blows >= LongestFeud || grudge.Blows > 2 && person.Dice.Chance(0.3f);
        if (isTired || person.Nature == Nature.Charmer)
        {
            person.Part(other);
            other.Part(person);
            Tell(new(time, DeedKind.Peace, person.Number, other.Number) { Blows = grudge.Blows });
        }
        else Fight(person, other, time, grudge);
        return true;
    }

    /// <summary>The best rise by a league, the last fall. Whoever has not fought stays where he is.</summary>
    /// <returns>The end of the next one.</returns>
    long EndCup(long time)
    {
        Resident[] ranking = [.. _people.Where(static person => person.Points > 0)
            .OrderByDescending(static person => person.Points).ThenBy(static person => person.Number)];
        if (ranking.Length > 0) Tell(new(time, DeedKind.Cup, ranking[0].Number) { What = Cup.Item.itemId });
        _ended.Add(new(Cup, Pool, [.. ranking.Select(static person => new Contender(person.Number, person.League, person.Contest))]));
        int size = _items.GetGameConfig("TRNMDVS", 30);
        foreach (var group in ranking.GroupBy(static person => person.League)
            .SelectMany(league => Divisions.Deal([.. league], size)).ToArray())
        {
            var league = _backstage.Leagues[group[0].League - 1];
            for (int place = 0; place < group.Length; place++) group[place].League += Divisions.GetStep(league, place, group.Length);
        }
        foreach (var person in _people) (person.Contest, person.Mood) = (new(), person.Dice.Between(0f, 1f));
        (_leader, Pool) = (null, 0);
        Forget(before: time - Remembered);
        Cup = _items.GetCup(_backstage.Tournaments, Neighbours.Opened, time);
        return Cup.End;
    }
}
