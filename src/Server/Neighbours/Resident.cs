namespace Server;

/// <summary>What somebody is like. It shows in whom he picks, and in what he does about it when he was picked himself.</summary>
enum Nature
{
    /// <summary>Picks whoever is weaker.</summary>
    Bully,

    /// <summary>Picks whoever is stronger, and often comes home with nothing but a story.</summary>
    Daredevil,

    /// <summary>Picks the fullest tills.</summary>
    Collector,

    /// <summary>Would rather do jobs and build fences. They hold.</summary>
    Builder,

    /// <summary>Sends crates and cakes.</summary>
    Charmer,
}

/// <summary>The same in figures, from 0 to 1.</summary>
/// <param name="Raids">Part of his time that goes into them. The rest is honest work.</param>
/// <param name="Pride">How likely he pays back what was done to him.</param>
/// <param name="Gifts">How likely he sends some, when he can.</param>
/// <param name="Walls">What they hold beyond those of others.</param>
readonly record struct Temper(float Raids, float Pride, float Gifts, float Walls = 0);

/// <summary>Somebody has something coming.</summary>
/// <param name="For">The member of the gang to whom it was done; -1 for oneself.</param>
/// <param name="Blows">That have been exchanged.</param>
readonly record struct Grudge(short Against, short For, byte Blows);

/// <summary>One of the city's people: a character and habits, which stay, and a day that goes on.</summary>
/// <param name="number">Counts from 0.</param>
/// <param name="gang">-1 for none.</param>
/// <param name="zone">Hours by which his day is ahead of the world's.</param>
sealed class Resident(int number, string name, int gang, int zone, Dice dice) : Standing(dice)
{
    public const long Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>Times of the day at which people like to play: after getting up, at noon, after work, in bed.</summary>
    const int Sittings = 4;

    /// <summary>By nature.</summary>
    static readonly Temper[] Tempers =
    [
        new(Raids: 0.4f, Pride: 0.8f, Gifts: 0.03f),
        new(Raids: 0.4f, Pride: 0.9f, Gifts: 0.03f),
        new(Raids: 0.4f, Pride: 0.5f, Gifts: 0.03f),
        new(Raids: 0.15f, Pride: 0.35f, Gifts: 0.03f, Walls: 0.15f),
        new(Raids: 0.2f, Pride: 0.12f, Gifts: 0.25f),
    ];

    /// <summary>Early birds, most people, and night owls: in minutes, when they get up and how long they stay up.</summary>
    static readonly (int Up, int Awake)[] Rhythms = [(300, 960), (450, 960), (450, 960), (720, 930)];

    readonly (int Up, int Awake) _rhythm = dice.Pick(Rhythms);

    readonly float _ambition = dice.Between(0.2f, 1f);

    /// <summary>Which of the times he likes best.</summary>
    readonly int[] _favourites = [.. Enumerable.Range(0, Sittings).OrderBy(_ => dice.Below(1000))];

    public short Number { get; } = (short)number;
    public string Name { get; } = name;
    public int Gang { get; } = gang;

    /// <summary>The id by which players know it; empty for none.</summary>
    public string GangId { get; } = gang < 0 ? "" : Neighbours.GangId(gang);

    public Nature Nature { get; } = (Nature)dice.Below(Tempers.Length);
    public Temper Temper => Tempers[(int)Nature];

    /// <summary>How much he plays; 1 is usual.</summary>
    public float Zeal { get; } = dice.Between(0.6f, 1.5f);

    /// <summary>How much the present tournament means to him, from 0 to 1. To most not much, and not each time as much.</summary>
    public float Ambition => Mood * _ambition;

    /// <summary>How well he fights; 0 is usual.</summary>
    public float Skill { get; } = dice.Between(-0.1f, 0.1f);

    /// <summary>Whoever has come far plays more.</summary>
    float DeedsADay => (0.5f + Level / 7f) * Zeal;

    int SittingsADay => Math.Clamp((int)Math.Ceiling(DeedsADay / 2.5f), 1, Sittings);

    public void Meet(Resident other)
    {
        if (Array.IndexOf(Known, other.Number) < 0) Known[Dice.Below(Known.Length)] = other.Number;
    }

    /// <summary>They will not look for each other any more.</summary>
    public void Part(Resident other)
    {
        Known.AsSpan().Replace(other.Number, (short)-1);
        if (Grudge?.Against == other.Number) Grudge = null;
    }

    /// <summary>By his own calendar.</summary>
    public long DayOf(long time) => (time + zone * Hour) / Day;

    public bool IsAsleep(long time)
    {
        long minute = (time + zone * Hour) % Day / Minute, sinceUp = (minute - _rhythm.Up + Day / Minute) % (Day / Minute);
        return sinceUp > _rhythm.Awake;
    }

    /// <summary>When he will sit down again: at one of his times, more or less.</summary>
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

    /// <summary>About as many as make up his day; more while there is something to win.</summary>
    public int DeedsNow(bool isCup)
    {
        const float Extra = 4;
        float count = DeedsADay / SittingsADay * Dice.Between(0.4f, 1.6f) + (isCup ? Extra * Ambition : 0);
        return (int)count + (Dice.Chance(count % 1) ? 1 : 0);
    }
}
