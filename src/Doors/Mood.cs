namespace Doors;

/// <summary>How a stand-in behaves: whatever is outside can fail in each of these ways.</summary>
public enum Mood
{
    /// <summary>As one wishes.</summary>
    Serves,

    /// <summary>It says no, with its reason.</summary>
    Refuses,

    /// <summary>It never answers.</summary>
    Stalls,

    /// <summary>It says yes, and what it gives is worth nothing.</summary>
    Lies,

    /// <summary>It breaks off in the middle.</summary>
    Dies,
}
