using System.Reflection;

namespace Server;

/// <summary>The part of a resident that changes over time, and is stored in snapshots.</summary>
class ResidentState
{
    static readonly PropertyInfo[] Parts = [.. typeof(ResidentState).GetProperties().Where(static part => part.CanWrite)];

    public ResidentState() : this(new(0)) { }

    protected ResidentState(Dice dice) => Dice = dice;

    internal Dice Dice { get; }

    public ResidentStats Figures { get; set; } = new();
    public int Level { get; set; }

    /// <summary>League in the tournament, starting with 1.</summary>
    public int League { get; set; }

    /// <summary>Interest in the current or next tournament, from 0 to 1.</summary>
    public float Mood { get; set; } = 0.5f;

    /// <summary>Results in the current tournament.</summary>
    public Contest Contest { get; set; }

    public int Points => Contest.Points;

    /// <summary>Level at which the resident starts again from the beginning.</summary>
    public int Enough { get; set; }

    /// <summary>End of the shield, until which nobody may raid the resident.</summary>
    public long Shield { get; set; }

    /// <summary>Time at which the resident last went online and collected the income.</summary>
    public long Came { get; set; }

    public long GiftsSent { get; set; }

    /// <summary>Time at which the next mansion level is finished; 0 if none is under construction.</summary>
    public long MansionReady { get; set; }

    /// <summary>Number of actions before the resident goes offline.</summary>
    public int Left { get; set; }

    public Grudge? Grudge { get; set; }

    /// <summary>Number of raids won in a row.</summary>
    public byte Run { get; set; }

    /// <summary>Numbers of recent opponents; -1 for none. The resident is likely to attack them again.</summary>
    public short[] Known { get; set; } = [-1, -1, -1, -1];

    /// <summary>A resident who will be praised, and what for; null for none.</summary>
    public (short Who, DeedKind For)? Liked { get; set; }

    /// <summary>Time of the next action.</summary>
    public long Next { get; set; }

    /// <summary>State of the random number generator.</summary>
    public ulong Luck { get => Dice.State; set => Dice.State = value; }

    public void Resume(ResidentState from)
    {
        foreach (var part in Parts) part.SetValue(this, part.GetValue(from));
    }
}
