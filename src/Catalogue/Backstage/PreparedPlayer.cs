namespace Catalogue;

/// <summary>Starting state of a player.</summary>
/// <param name="Stats">By the names in <see cref="Stat"/>, including level and XP. Stats that follow from the hood are left out.</param>
/// <param name="Researches">Number of completed levels of each research, by the item of its first level.</param>
/// <param name="Cities">Mastery of each city, by its first item. All jobs of a city have the same mastery as the city.</param>
/// <param name="BossFights">Number of rounds won, by the item of the first round.</param>
/// <param name="TiredBosses">Remaining health in percent, by the boss's first level. All other bosses have full health.</param>
/// <param name="Offers">Number of times that each offer was claimed.</param>
/// <param name="Reinforcements">Mercs that join the player during the tutorial, by their first level.</param>
/// <param name="Gang">Name of the player's gang; empty for none.</param>
/// <param name="IsGuided">True if the player starts with the tutorial.</param>
public sealed record PreparedPlayer(
    string Name,
    IReadOnlyDictionary<string, long> Stats,
    int ShieldHours,
    IReadOnlyList<HoodThing> Hood,
    IReadOnlyDictionary<string, int> Researches,
    IReadOnlyDictionary<string, int> Cities,
    IReadOnlyDictionary<string, int> BossFights,
    IReadOnlyDictionary<string, int> TiredBosses,
    IReadOnlyDictionary<string, int> Offers,
    IReadOnlyDictionary<string, int> Reinforcements,
    string Gang = "",
    bool IsGuided = false);

/// <summary>An item in a hood.</summary>
/// <param name="Instance">Id of the item in this hood. Some have a fixed meaning: "tc" is the mansion.</param>
/// <param name="Item">Name of the item, including its level.</param>
/// <param name="X">First cell of the item from west to east.</param>
/// <param name="Z">First cell of the item from south to north.</param>
/// <param name="Guards">Number of guards, by the unit's first level. They are also counted in the camp where they live.</param>
/// <param name="Units">Number of units that live in the building, by the unit's first level.</param>
/// <param name="Marks">Additional fields of the item's record.</param>
public sealed record HoodThing(
    string Instance, string Item, int X, int Z,
    IReadOnlyDictionary<string, int> Guards, IReadOnlyDictionary<string, int> Units, IReadOnlyDictionary<string, int> Marks);

/// <param name="Stamina">Limit up to which stamina regenerates.</param>
/// <param name="Recruits">Number of recruits, without those from friends.</param>
public sealed record LevelLimit(int Stamina, int Recruits);
