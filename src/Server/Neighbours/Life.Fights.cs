using Catalogue;

namespace Server;

/// <summary>Fights between residents, and their consequences.</summary>
sealed partial class Life
{
    /// <summary>Maximum level difference between residents who fight each other.</summary>
    public const int Reach = 10;

    /// <summary>Number of possible targets that a resident looks at.</summary>
    const int Shown = 5;

    /// <summary>If the attacker is stronger by more levels than this, the victim asks the gang for revenge.</summary>
    const int TooStrong = 3;

    /// <summary>Number of attacks after which each feud ends.</summary>
    const int LongestFeud = 6;

    /// <summary>Index of the hostile gang for each gang; -1 for none.</summary>
    readonly int[] _enemies;

    /// <summary>Leader of the current tournament.</summary>
    Resident? _leader;

    /// <summary>Returns the result of a fight. The stronger side wins more often, but luck also matters.</summary>
    /// <param name="above">Level difference; positive if the attacker is stronger.</param>
    /// <param name="walls">Rating of the defences; 0 is average.</param>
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

    /// <summary>Fights a random opponent in the tournament, if the resident feels like it. Shields don't prevent these fights.</summary>
    bool Compete(Resident person, long time)
    {
        if (!Cup.IsActive(time) || !person.Dice.Chance(0.25f + person.Ambition)) return false;
        if (Search(person, other => IsMatch(person, other), static _ => 0) is not { } other) return false;
        AddDeed(Attack(person, other, DeedKind.Match, time));
        Pool += Cup.Fee;
        if (_leader is { } leader && (leader == person || person.Points <= leader.Points)) return true;
        bool isNews = time - Cup.Start > Resident.Day; // on the first day, the lead changes too often
        if (isNews) AddDeed(new(time, DeedKind.Lead, person.Number) { What = Cup.Item.itemId, Points = person.Points });
        _leader = person;
        return true;
    }

    static bool IsMatch(Resident person, Resident other) =>
        other != person && (other.Gang < 0 || other.Gang != person.Gang) && Math.Abs(other.Level - person.Level) <= Reach;

    /// <summary>
    /// Returns a familiar target: a member of the hostile gang, or a recent
    /// opponent. Null if the resident prefers to search for another one.
    /// </summary>
    Resident? FindKnown(Resident person)
    {
        if (!person.Dice.Chance(0.6f)) return null;
        int enemy = person.Gang < 0 ? -1 : _enemies[person.Gang];
        if (enemy >= 0 && person.Dice.Chance(0.5f)) return person.Dice.Pick(_gangs[enemy]);
        int known = person.Dice.Pick(person.Known);
        return known < 0 ? null : _people[known];
    }

    /// <summary>Looks at a few random residents, and returns the one with the highest rating. Null if none is suitable.</summary>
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

    /// <summary>Returns the cash in a resident's hood. It grows until the resident goes online again.</summary>
    double CashOf(Resident person, long time)
    {
        double full = 0.75 + (time - person.Came) / (double)Resident.Hour;
        return ResidentTarget.LeastHours * Math.Min(1.3, full) * _incomes[person.Figures.Mansion];
    }

    Deed Attack(Resident person, Resident other, DeedKind kind, long time)
    {
        int stars = GetStars(person.Dice, person.Level - other.Level, person.Skill, other.Temper.DefenceRating);
        double part = stars switch { 0 => 0, 1 => 0.5, 2 => 0.8, _ => 1 };
        return new(time, kind, person.Number, other.Number)
        {
            Stars = (byte)stars,
            Above = (sbyte)(other.Level - person.Level),
            IsAsleep = other.IsAsleep(time),
            Experience = (int)FightScore.GetExperience(other.Figures.Mansion, stars > 0),
            Cash = (int)_items.GetKeptLoot((long)(part * CashOf(other, time))),
            Points = kind == DeedKind.Match ? Cup.GetPoints(stars, person.League, time) : 0,
        };
    }

    void Fight(Resident person, Resident other, long time, Grudge? grudge = null)
    {
        var deed = Attack(person, other, DeedKind.Raid, time);
        bool isWon = deed.Stars > 0;
        byte run = (byte)Math.Min(byte.MaxValue, person.Run + (isWon ? 1 : 0));
        deed = deed with { WinStreak = run, EarlierAttacks = grudge?.Blows ?? 0, OnBehalfOf = grudge?.For ?? -1 };
        AddDeed(deed);
        person.Run = isWon ? run : (byte)0;
        person.Meet(other);
        other.Meet(person);
        other.Shield = time + HoodOwner.ShieldOf(isWon);
        if (isWon) React(other, person, deed);
    }

    /// <summary>Decides whether the victim takes revenge. If the attacker is too strong, a member of the gang does it.</summary>
    void React(Resident person, Resident attacker, in Deed deed)
    {
        if (!person.Dice.Chance(person.Temper.Pride))
        {
            if (deed.Stars == 3 && person.Dice.Chance(0.15f)) person.Liked = (attacker.Number, DeedKind.Raid);
            return;
        }
        byte blows = (byte)(deed.EarlierAttacks + 1);
        if (attacker.Level - person.Level <= TooStrong) person.Grudge = new(attacker.Number, -1, blows);
        else if (FindFriend(person, attacker) is { } friend)
        {
            friend.Grudge = new(attacker.Number, person.Number, blows);
            if (attacker.Gang >= 0) (_enemies[person.Gang], _enemies[attacker.Gang]) = (attacker.Gang, person.Gang);
        }
    }

    /// <summary>
    /// Returns the member of the gang who is available for revenge and most similar to the attacker; null if there is none.
    /// </summary>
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
        if (other.Shield > time) return false; // the resident tries again later
        person.Grudge = null;
        if (person.Level - other.Level > Reach) return false; // the other resident has started again, and has nothing to take
        bool isTired = grudge.Blows >= LongestFeud || grudge.Blows > 2 && person.Dice.Chance(0.3f);
        if (isTired || person.Nature == Nature.Charmer)
        {
            person.EndFeudWith(other);
            other.EndFeudWith(person);
            AddDeed(new(time, DeedKind.Peace, person.Number, other.Number) { EarlierAttacks = grudge.Blows });
        }
        else Fight(person, other, time, grudge);
        return true;
    }

    /// <summary>
    /// Ends the tournament. The best residents rise to the next league, and
    /// the last ones fall. Those who have not fought stay in their league.
    /// </summary>
    /// <returns>End of the next tournament in Unix seconds.</returns>
    long EndCup(long time)
    {
        Resident[] ranking = [.. _people.Where(static person => person.Points > 0)
            .OrderByDescending(static person => person.Points).ThenBy(static person => person.Number)];
        if (ranking.Length > 0) AddDeed(new(time, DeedKind.Cup, ranking[0].Number) { What = Cup.Item.itemId, Points = ranking[0].Points });
        _ended.Add(new(Cup, Pool, [.. ranking.Select(static person => new Contender(person.Number, person.League, person.Contest))]));
        int size = _items.GetGameConfig("TRNMDVS", 30);
        foreach (var group in ranking.GroupBy(static person => person.League)
            .SelectMany(league => Divisions.Deal([.. league], size)).ToArray())
        {
            var league = _backstage.Leagues[group[0].League - 1];
            for (int place = 0; place < group.Length; place++)
                group[place].League += Divisions.GetLeagueChange(league, place, group.Length);
        }
        foreach (var person in _people) (person.Contest, person.Mood) = (new(), person.Dice.Between(0f, 1f));
        (_leader, Pool) = (null, 0);
        Forget(before: time - Remembered);
        Cup = _items.GetCup(_backstage.Tournaments, Neighbours.Opened, time);
        return Cup.End;
    }
}
