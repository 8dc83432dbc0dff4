using System.Reflection;

namespace Server;

/// <summary>What changes about one of the city's people.</summary>
class Standing
{
    static readonly PropertyInfo[] Parts = [.. typeof(Standing).GetProperties().Where(static part => part.CanWrite)];

    public Standing() : this(new(0)) { }

    protected Standing(Dice dice) => Dice = dice;

    internal Dice Dice { get; }

    public Figures Figures { get; set; } = new();
    public int Level { get; set; }

    /// <summary>Of the tournament, from 1.</summary>
    public int League { get; set; }

    /// <summary>For the tournament that is on, or comes next: from 0 to 1.</summary>
    public float Mood { get; set; } = 0.5f;

    /// <summary>In the tournament that is on.</summary>
    public Contest Contest { get; set; }

    public int Points => Contest.Points;

    /// <summary>The level at which he has had enough.</summary>
    public int Enough { get; set; }

    /// <summary>Nobody may raid him before.</summary>
    public long Shield { get; set; }

    /// <summary>When he sat down last, and emptied his tills.</summary>
    public long Came { get; set; }

    public long GiftsSent { get; set; }

    /// <summary>When the next mansion stands; 0 while none is being built.</summary>
    public long MansionReady { get; set; }

    /// <summary>What he still wants to do before he gets up.</summary>
    public int Left { get; set; }

    public Grudge? Grudge { get; set; }

    /// <summary>Raids that he has won in a row.</summary>
    public byte Run { get; set; }

    /// <summary>With whom he fought lately, by their numbers. One meets again.</summary>
    public short[] Known { get; set; } = [-1, -1, -1, -1];

    /// <summary>Somebody of whom he thinks well, and has not told yet.</summary>
    public (short Who, DeedKind For)? Liked { get; set; }

    /// <summary>When he acts next.</summary>
    public long Next { get; set; }

    /// <summary>Where his dice stand.</summary>
    public ulong Luck { get => Dice.State; set => Dice.State = value; }

    public void Resume(Standing from)
    {
        foreach (var part in Parts) part.SetValue(this, part.GetValue(from));
    }
}
