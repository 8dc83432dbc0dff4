namespace Server;

enum DeedKind : byte
{
    /// <summary>Went online, and collected the income of the hood.</summary>
    Came,
    Raid,

    /// <summary>A fight in the tournament.</summary>
    Match,
    Job,
    Boss,
    Level,
    Mansion,

    /// <summary>Sent crates to all members of the mob.</summary>
    Gifts,
    Respect,

    /// <summary>Ended a feud with a cake.</summary>
    Peace,

    /// <summary>Gave everything away, and started again from the beginning.</summary>
    FreshStart,

    /// <summary>Took the lead in the tournament.</summary>
    Lead,

    /// <summary>Won the tournament.</summary>
    Cup,
}

/// <summary>Something that a resident did.</summary>
/// <param name="Who">Number of the resident. The other residents below are also given by their numbers, and -1 stands for none.</param>
/// <param name="Whom">Resident who was affected.</param>
readonly record struct Deed(long Time, DeedKind Kind, short Who, short Whom = -1)
{
    /// <summary>Member of the gang on whose behalf the resident acted.</summary>
    public short OnBehalfOf { get; init; } = -1;

    public byte Stars { get; init; }

    /// <summary>Number of earlier attacks in the same feud; 0 if there is no feud.</summary>
    public byte EarlierAttacks { get; init; }

    /// <summary>Number of raids won in a row, including this one. For a lost raid, the number before it.</summary>
    public byte WinStreak { get; init; }

    /// <summary>Number of levels by which the other resident is stronger.</summary>
    public sbyte Above { get; init; }

    /// <summary>True if the other resident was asleep.</summary>
    public bool IsAsleep { get; init; }

    /// <summary>The item of the job, boss fight or tournament, or the level that was reached.</summary>
    public int What { get; init; }

    public int Experience { get; init; }
    public int Cash { get; init; }

    /// <summary>Points for the fight. For <see cref="DeedKind.Lead"/> and <see cref="DeedKind.Cup"/>, all points of the resident.</summary>
    public int Points { get; init; }
}

/// <summary>Statistics of a resident. They only change through deeds.</summary>
sealed record ResidentStats
{
    public long Experience, Taken, Lost;
    public int Mansion, Raids, RaidsWon, Avenged, Matches, MatchesWon, Held, Stars, Jobs, Bosses, Respect, Days;

    /// <summary>Adds a deed that the resident did, or was affected by.</summary>
    /// <param name="who">Number of the resident.</param>
    public void Add(in Deed deed, int who)
    {
        if (deed.Who == who) Do(deed);
        else if (deed.Whom == who) Suffer(deed);
    }

    void Do(in Deed deed)
    {
        Experience += deed.Experience;
        Taken += deed.Cash;
        Stars += deed.Stars;
        int won = deed.Stars > 0 ? 1 : 0;
        switch (deed.Kind)
        {
            case DeedKind.Came: Days += deed.What; break;
            case DeedKind.Raid:
                (Raids, RaidsWon, Avenged) = (Raids + 1, RaidsWon + won, Avenged + (deed.EarlierAttacks > 0 ? won : 0));
                break;
            case DeedKind.Match: (Matches, MatchesWon) = (Matches + 1, MatchesWon + won); break;
            case DeedKind.Job: Jobs++; break;
            case DeedKind.Boss: Bosses += won; break;
            case DeedKind.Mansion: Mansion++; break;
            case DeedKind.FreshStart: (Mansion, Bosses) = (1, 0); break;
        }
    }

    void Suffer(in Deed deed)
    {
        Lost += deed.Cash;
        if (deed.Kind is DeedKind.Raid or DeedKind.Match && deed.Stars == 0) Held++;
        if (deed.Kind == DeedKind.Respect) Respect++;
    }
}
