namespace Server;

/// <summary>Character of a resident. Determines whom the resident attacks, and how the resident reacts to attacks.</summary>
enum Nature
{
    /// <summary>Attacks weaker residents.</summary>
    Bully,

    /// <summary>Attacks stronger residents, and often loses.</summary>
    Daredevil,

    /// <summary>Attacks residents with much cash.</summary>
    Collector,

    /// <summary>Prefers jobs to raids, and has strong defences.</summary>
    Builder,

    /// <summary>Sends crates, and ends feuds with cakes.</summary>
    Charmer,
}

/// <summary>The character of a resident as numbers, from 0 to 1.</summary>
/// <param name="Raids">Share of the time that is spent on raids. The rest is spent on jobs.</param>
/// <param name="Pride">Probability of revenge after an attack.</param>
/// <param name="Gifts">Probability of sending crates when it is possible.</param>
/// <param name="DefenceRating">Rating of the defences; 0 is average.</param>
readonly record struct Temperament(float Raids, float Pride, float Gifts, float DefenceRating = 0);

/// <summary>A resident's plan to take revenge.</summary>
/// <param name="For">Member of the gang on whose behalf the resident takes revenge; -1 for none.</param>
/// <param name="Blows">Number of attacks in this feud so far.</param>
readonly record struct Grudge(short Against, short For, byte Blows);

/// <summary>
/// A resident of the city. Character and habits never change.
/// Everything that changes is part of <see cref="ResidentState"/>.
/// </summary>
/// <param name="number">Starts with 0.</param>
/// <param name="gang">Index of the gang; -1 for none.</param>
/// <param name="zone">Time zone in hours ahead of UTC.</param>
sealed class Resident(int number, string name, int gang, int zone, Dice dice) : ResidentState(dice)
{
    public const long Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>Times of the day at which residents go online: after getting up, at noon, after work, and before they sleep.</summary>
    const int Sittings = 4;

    /// <summary>One entry for each nature.</summary>
    static readonly Temperament[] Tempers =
    [
        new(Raids: 0.4f, Pride: 0.8f, Gifts: 0.03f),
        new(Raids: 0.4f, Pride: 0.9f, Gifts: 0.03f),
        new(Raids: 0.4f, Pride: 0.5f, Gifts: 0.03f),
        new(Raids: 0.15f, Pride: 0.35f, Gifts: 0.03f, DefenceRating: 0.15f),
        new(Raids: 0.2f, Pride: 0.12f, Gifts: 0.25f),
    ];

    /// <summary>When residents get up, and how long they stay awake, both in minutes: early risers, most people, and night owls.</summary>
    static readonly (int Up, int Awake)[] Rhythms = [(300, 960), (450, 960), (450, 960), (720, 930)];

    readonly (int Up, int Awake) _rhythm = dice.Pick(Rhythms);

    readonly float _ambition = dice.Between(0.2f, 1f);

    /// <summary>Rank of each time of the day; the favourite has 0.</summary>
    readonly int[] _favourites = [.. Enumerable.Range(0, Sittings).OrderBy(_ => dice.Below(1000))];

    public short Number { get; } = (short)number;
    public string Name { get; } = name;
    public int Gang { get; } = gang;

    /// <summary>Id by which clients know the gang; empty for none.</summary>
    public string GangId { get; } = gang < 0 ? "" : Neighbours.GangId(gang);

    public Nature Nature { get; } = (Nature)dice.Below(Tempers.Length);
    public Temperament Temper => Tempers[(int)Nature];

    /// <summary>How much the resident plays; 1 is average.</summary>
    public float Zeal { get; } = dice.Between(0.6f, 1.5f);

    /// <summary>How important the current tournament is to the resident, from 0 to 1. It is different each time, and usually low.</summary>
    public float Ambition => Mood * _ambition;

    /// <summary>Advantage in fights; 0 is average.</summary>
    public float Skill { get; } = dice.Between(-0.1f, 0.1f);

    /// <summary>Residents with a high level play more.</summary>
    float DeedsADay => (0.5f + Level / 7f) * Zeal;

    int SittingsADay => Math.Clamp((int)Math.Ceiling(DeedsADay / 2.5f), 1, Sittings);

    public void Meet(Resident other)
    {
        if (Array.IndexOf(Known, other.Number) < 0) Known[Dice.Below(Known.Length)] = other.Number;
    }

    /// <summary>Ends a feud, so that the two no longer look for each other.</summary>
    public void EndFeudWith(Resident other)
    {
        Known.AsSpan().Replace(other.Number, (short)-1);
        if (Grudge?.Against == other.Number) Grudge = null;
    }

    /// <summary>Returns the number of the day in the resident's time zone.</summary>
    public long DayOf(long time) => (time + zone * Hour) / Day;

    public bool IsAsleep(long time)
    {
        long minute = (time + zone * Hour) % Day / Minute, sinceUp = (minute - _rhythm.Up + Day / Minute) % (Day / Minute);
        return sinceUp > _rhythm.Awake;
    }

    /// <summary>Returns when the resident goes online again: at one of the usual times, with a random deviation.</summary>
    public long NextSitting(long after)
    {
        for (long day = DayOf(after) - 1; ; day++)
        {
            for (int sitting = 0; sitting < Sittings; sitting++)
            {
                long minute = _rhythm.Up + 20 + sitting * (_rhythm.Awake - 60) / (Sittings - 1);
                long time = day * Day - zone * Hour + minute * Minute;
                if (_favourites[sitting] < SittingsADay && time > after + Hour) return time + Dice.Between(-20 * 60, 20 * 60);
            }
        }
    }

    /// <summary>Returns how much the resident will do before going offline. During a tournament, this is more than usual.</summary>
    public int DeedsNow(bool isCup)
    {
        const float Extra = 4;
        float count = DeedsADay / SittingsADay * Dice.Between(0.4f, 1.6f) + (isCup ? Extra * Ambition : 0);
        return (int)count + (Dice.Chance(count % 1) ? 1 : 0);
    }
}
