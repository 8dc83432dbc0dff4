namespace Catalogue;

/// <summary>Field names for an item in a hood or a city. Its cell is stored as "x" and "z". Times are Unix seconds.</summary>
public static class ThingField
{
    /// <summary>Id that all levels of the item share, and the current level, starting at 0.</summary>
    public const string Item = "i", Level = "ml";

    public const string Owner = "uid";

    /// <summary>Level that is being built; -1 for none. Start of the construction.</summary>
    public const string NextLevel = "mlbld", BuildBegan = "tb";

    /// <summary>Research that takes place in the building; empty for none. Start of the research.</summary>
    public const string Research = "rid", ResearchBegan = "rts";

    /// <summary>Number of guards of each unit.</summary>
    public const string Guards = "as";
}
