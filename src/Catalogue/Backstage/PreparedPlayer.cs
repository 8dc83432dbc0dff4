namespace Catalogue;

/// <summary>A player from whom on the game can be played.</summary>
/// <param name="Stats">By their short names, level and XP included; what follows from the hood is not among them.</param>
/// <param name="Researches">How many levels of each are done, by the first level's item.</param>
/// <param name="Cities">The mastery reached in each, by its first item: all jobs of that city are mastered as often.</param>
/// <param name="BossFights">Rounds won, by the first round's item.</param>
/// <param name="TiredBosses">Percent of health that they have left, by the boss's first level; all others are well.</param>
/// <param name="Offers">How often he has taken each.</param>
/// <param name="Reinforcements">Mercs who join him while he is shown round, by their first level.</param>
/// <param name="Gang">Its name; empty for none.</param>
/// <param name="IsGuided">He is shown round.</param>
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

/// <summary>Something that stands in a hood.</summary>
/// <param name="Instance">Some are known by it: "tc" is the mansion.</param>
/// <param name="Item">At its level.</param>
/// <param name="X">West to east, the lowest cell that it covers.</param>
/// <param name="Z">South to north, the lowest cell that it covers.</param>
/// <param name="Guards">Who guards it, by the unit's first level. They live in a camp and are counted there too.</param>
/// <param name="Units">Who lives in it, by the unit's first level.</param>
/// <param name="Marks">Further fields of its record.</param>
public sealed record HoodThing(
    string Instance, string Item, int X, int Z,
    IReadOnlyDictionary<string, int> Guards, IReadOnlyDictionary<string, int> Units, IReadOnlyDictionary<string, int> Marks);

/// <param name="Stamina">The most that comes back by itself.</param>
/// <param name="Recruits">Without those that friends bring.</param>
public sealed record LevelLimit(int Stamina, int Recruits);
