namespace Catalogue;

/// <summary>Of a hood, as the game is told of it.</summary>
public static class HoodField
{
    /// <summary>The things in it by their names, and by each camp who lives there.</summary>
    public const string Things = "data", Units = "units";

    /// <summary>Under which both stand when it is somebody else's.</summary>
    public const string Hood = "oscene";

    /// <summary>Of the day, from 0 to 24; it may have a fraction.</summary>
    public const string Hour = "tzdhr";

    /// <summary>What a raid may bring; of both the least and the most, such as "1000-2500".</summary>
    public const string Loot = "ostats", LootCash = "cl", LootProduct = "pl";

    // On a visit: whose it is, and what he and the player are to each other

    public const string Owner = "ou", IsMob = "ismm", IsMate = "isclm";

    /// <summary>How often the player may still hit back.</summary>
    public const string Paybacks = "rlhcr";

    /// <summary>"1": a member of his gang sees who lives in his camps. A setting of his has the same name.</summary>
    public const string ShowsUnits = "stsuclm";
}
