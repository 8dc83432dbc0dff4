using System.Text.Json;

namespace Catalogue;

/// <summary>
/// What only the server knows of the authored game. It lies beside the master file and is never handed out. Items are named
/// as in the catalogue, levels included: "TACO_SHOP_L3".
/// </summary>
/// <param name="Players">Players as they may begin, by name: "new", "day3", "month" and "full".</param>
/// <param name="Levels">What a player of each level may have, from level 0.</param>
/// <param name="Hoods">Hoods of others that are built by hand, with guards named at their level; all others are generated.</param>
/// <param name="Jobs">By the job's item.</param>
/// <param name="Cities">By the city's first item.</param>
/// <param name="BossFights">By the fight's item.</param>
/// <param name="Rivals">The named ones, weakest first.</param>
/// <param name="Codes">By the word that has to be known.</param>
/// <param name="Leagues">From the lowest.</param>
/// <param name="Tournaments">In turn; after the last one the first comes again.</param>
/// <param name="GangLevels">From level 1.</param>
/// <param name="Posts">What stands on the walls before anybody has written there, the oldest first.</param>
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
