namespace Catalogue;

/// <summary>Limits for the hood layouts that players save.</summary>
public static class SavedLayouts
{
    /// <summary>Maximum number of characters in a name.</summary>
    public const int MaxNameLength = 60;
}
