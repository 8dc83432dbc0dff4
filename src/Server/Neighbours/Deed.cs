namespace Server;

enum DeedKind : byte
{
    /// <summary>Sat down to play, and emptied the tills.</summary>
    Came,
    Raid,

    /// <summary>A fight of the tournament.</summary>
    Match,
    Job,
    Boss,
    Level,
    Mansion,

    /// <summary>Crates for the whole mob.</summary>
    Gifts,
    Respect,

    /// <summary>Ended a feud with a cake.</summary>
    Peace,

    /// <summary>Gave everything away, and begins anew with one taco shop.</summary>
    FreshStart,

    /// <summary>Went ahead in the tournament.</summary>
    Lead,

    /// <summary>Won it.</summary>
    Cup,
}

/// <summary>Something that one of the city's people did.</summary>
/// <param name="Who">His number; so are all others here. -1 is nobody.</param>
/// <param name="Whom">Whom it befell.</param>
readonly record struct Deed(long Time, DeedKind Kind, short Who, short Whom = -1)
{
    /// <summary>The member of his gang for whom he did it.</summary>
    public short For { get; init; } = -1;

    public byte Stars { get; init; }

    /// <summary>Blows of this feud before it; 0 when it is none.</summary>
    public byte Blows { get; init; }

    /// <summary>Raids won in a row; with one that was lost, those before it.</summary>
    public byte Run { get; init; }

    /// <summary>Levels that the other was above him.</summary>
    public sbyte Above { get; init; }

    /// <summary>The other was in bed.</summary>
    public bool IsAsleep { get; init; }

    /// <summary>A job's or a boss fight's item; the level that was reached.</summary>
    public int What { get; init; }

    public int Experience { get; init; }
    public int Cash { get; init; }
    public int Points { get; init; }
}

/// <summary>What grows with what somebody does, and with what is done to him.</summary>
sealed record Figures
{
    public long Experience, Taken, Lost;
    public int Mansion, Raids, RaidsWon, Avenged, Matches, MatchesWon, Held, Stars, Jobs, Bosses, Respect, Days;

    /// <param name="who">Whose figures they are.</param>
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
            case DeedKind.Raid: (Raids, RaidsWon, Avenged) = (Raids + 1, RaidsWon + won, Avenged + (deed.Blows > 0 ? won : 0)); break;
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
