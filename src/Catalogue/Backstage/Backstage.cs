using System.Text.Json;

namespace Catalogue;

/// <summary>
/// Authored data for the server only. It is stored beside the master file and never sent to the
/// game. Items are identified by their name in the catalogue, including the level: "TACO_SHOP_L3".
/// </summary>
/// <param name="Players">Prepared starting states of players, by name: "new", "day3", "month" and "full".</param>
/// <param name="Levels">Limits for each player level, starting at level 0.</param>
/// <param name="Hoods">Opponents' hoods that are built by hand, by name. Their
/// guards are named with their level. All other hoods are generated.</param>
/// <param name="Jobs">Targets of the jobs, by the job's item.</param>
/// <param name="Cities">By the city's first item.</param>
/// <param name="BossFights">By the item of the round.</param>
/// <param name="Rivals">Computer-controlled opponents with a name of their own, weakest first.</param>
/// <param name="Codes">Promo codes, by the text that players enter.</param>
/// <param name="Leagues">Lowest league first.</param>
/// <param name="Tournaments">In the order of play. The list starts again after the last one.</param>
/// <param name="GangLevels">Starting at level 1.</param>
/// <param name="Posts">Initial posts on the walls, oldest first.</param>
public sealed record Backstage(
    IReadOnlyDictionary<string, PreparedPlayer> Players,
    IReadOnlyList<LevelLimit> Levels,
    IReadOnlyDictionary<string, IReadOnlyList<HoodThing>> Hoods,
    IReadOnlyDictionary<string, JobTarget> Jobs,
    IReadOnlyDictionary<string, CityPlan> Cities,
    IReadOnlyDictionary<string, BossHood> BossFights,
    IReadOnlyList<Rival> Rivals,
    IReadOnlyList<Gang> Gangs,
    IReadOnlyDictionary<string, PromoCode> Codes,
    IReadOnlyList<League> Leagues,
    IReadOnlyList<TournamentTurn> Tournaments,
    IReadOnlyList<GangLevel> GangLevels,
    IReadOnlyList<PrintedPost> Posts)
{
    public static Backstage Read(string text) =>
        JsonSerializer.Deserialize<Backstage>(text) ?? throw new JsonException("There is nothing behind the scenes.");

    public override string ToString() => JsonSerializer.Serialize(this);
}
