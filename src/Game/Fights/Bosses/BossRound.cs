using Catalogue;

namespace Game;

/// <summary>A boss, how far the player has come with him, and what the next round brings.</summary>
/// <param name="Place">Where he lives.</param>
/// <param name="Words">A joke about the round.</param>
/// <param name="Look">Of his body.</param>
/// <param name="Won">Of all rounds.</param>
/// <param name="Locked">Why he does not fight, such as "BACK IN 3h 20m"; null when he does.</param>
/// <param name="IsKnown">The player has come far enough to meet him.</param>
public sealed record BossRound(
    string Name, string Place, string Words, string Look, int Won, int Rounds, long Cash, long Product,
    string? Locked = null, bool IsKnown = true)
{
    /// <param name="round">The one that comes next; after the last, the last.</param>
    /// <param name="eta">When he can be fought again, in Unix seconds.</param>
    public static BossRound Of(Items.ItemConf round, int won, long eta = 0)
    {
        long level = round.info.levelRequired, rests = eta - (long)User.instance.Now();
        bool isKnown = User.instance.stats.level >= level;
        return new(
            Items.instance.GetLinked(round, "lgi")?.locale.name ?? "", round.locale.name, round.locale.description,
            Assets.GetFileNameFromUrl(round.info.thumbUrl ?? ""), won, round.masteries.Count, GainOf("c"), GainOf("p"),
            !isKnown ? $"LEVEL {level}" : rests > 0 ? $"BACK IN {Texts.Time(rests)}" : null, isKnown);

        long GainOf(string property) => Util.GetLong(round.data, ["OM", "dbup", property]);
    }
}
