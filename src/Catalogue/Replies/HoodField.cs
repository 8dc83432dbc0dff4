namespace Catalogue;

/// <summary>Field names for a hood.</summary>
public static class HoodField
{
    /// <summary>Items in the hood by their ids, and the units in each camp.</summary>
    public const string Things = "data", Units = "units";

    /// <summary>Section that contains both for the hood of another player.</summary>
    public const string Hood = "oscene";

    /// <summary>Hour of the day from 0 to 24, with a fraction.</summary>
    public const string Hour = "tzdhr";

    /// <summary>Possible loot of a raid. Cash and product are ranges such as "1000-2500".</summary>
    public const string Loot = "ostats", LootCash = "cl", LootProduct = "pl";

    // For visits: the owner, and the relation between owner and player

    public const string Owner = "ou", IsMob = "ismm", IsMate = "isclm";

    /// <summary>Number of attacks that the player may still avenge.</summary>
    public const string Paybacks = "rlhcr";

    /// <summary>"1" if members of the owner's gang can see the units in the camps. The owner's setting has the same name.</summary>
    public const string ShowsUnits = "stsuclm";
}
