namespace Catalogue;

/// <summary>Of a thing that stands in a hood or a city; its cell is "x" and "z". Times are Unix seconds.</summary>
public static class ThingField
{
    /// <summary>Its item, shared by all levels, and its level, from 0.</summary>
    public const string Item = "i", Level = "ml";

    public const string Owner = "uid";

    /// <summary>The level that is being built; -1 for none.</summary>
    public const string NextLevel = "mlbld", BuildBegan = "tb";

    /// <summary>What is being researched there; empty for nothing.</summary>
    public const string Research = "rid", ResearchBegan = "rts";

    /// <summary>Who guards it: how many of each unit.</summary>
    public const string Guards = "as";
}
