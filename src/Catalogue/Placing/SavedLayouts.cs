namespace Catalogue;

/// <summary>What holds for the arrangements that players keep.</summary>
public static class SavedLayouts
{
    /// <summary>Letters of a name.</summary>
    public const int LongestName = 60;
}
