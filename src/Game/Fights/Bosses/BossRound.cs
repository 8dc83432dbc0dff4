using Catalogue;

namespace Game;

/// <summary>A boss, how far the player has come with him, and what the next round brings.</summary>
/// <param name="Place">Where he lives.</param>
/// <param name="Words">A joke about the round.</param>
/// <param name="Look">Of his body.</param>
/// <param name="Won">Of all rounds.</param>
/// <param name="Locked">Why he does not fight, such as "BACK IN 3h 20m"; null when he does.</param>
/// <param name="IsKnown">The player has met him, or could by now.</param>
public sealed record BossRound(
    string Name, string Place, string Words, string Look, int Won, int Rounds, long Cash, long Product,
    string? Locked = null, bool IsKnown = true)
{
    /// <summary>The round itself; null for a made-up one.</summary>
    public Items.ItemConf? Fight { get; private init; }

    /// <param name="round">The one that comes next; after the last, the last.</param>
    /// <param name="rested">When he can be fought again, in Unix seconds.</param>
    public static BossRound Of(Items.ItemConf round, int won, long rested = 0)
    {
        return new(
            Items.instance.GetLinked(round, "lgi")?.locale.name ?? "", round.locale.name, round.locale.description,
            Assets.GetFileNameFromUrl(round.info.thumbUrl ?? ""), won, round.masteries.Count, GainOf(Stat.Cash), GainOf(Stat.Product),
            WhyLocked(round, rested), won > 0 || User.instance.stats.level >= round.info.levelRequired) { Fight = round };

        long GainOf(string property) => Util.GetLong(round.data, ["OM", Trade.Gains, property]);
    }

    /// <summary>As far as the player has come with him.</summary>
    public static BossRound Of(User.BossFightInfo boss)
    {
        var round = Of(boss.bossFightConf!, boss.masteryLevel, boss.eta);
        return round with { Cash = Math.Max(0, round.Cash - boss.taken.Cash), Product = Math.Max(0, round.Product - boss.taken.Product) };
    }

    /// <inheritdoc cref="BossRound" path="/param[@name='Locked']"/>
    public static string? WhyLocked(Items.ItemConf round, long rested) =>
        User.instance.stats.level < round.info.levelRequired ? $"LEVEL {round.info.levelRequired}"
        : rested - (long)User.instance.Now() is > 0 and var left ? $"BACK IN {Texts.Time(left)}" : null;
}
