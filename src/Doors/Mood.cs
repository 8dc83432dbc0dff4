namespace Doors;

/// <summary>Behaviour of the simulated services, to test how the game handles failures.</summary>
public enum Mood
{
    /// <summary>Works normally.</summary>
    Serves,

    /// <summary>Refuses every request and gives a reason.</summary>
    Refuses,

    /// <summary>Never responds.</summary>
    Stalls,

    /// <summary>Reports success, but returns invalid data.</summary>
    Lies,

    /// <summary>Breaks off in the middle of an operation.</summary>
    Dies,
}
