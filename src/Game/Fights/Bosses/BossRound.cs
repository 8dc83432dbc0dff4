using Catalogue;

namespace Game;

/// <summary>A boss with the player's progress, and the rewards of the next round.</summary>
/// <param name="Title">Title of the round.</param>
/// <param name="Words">A joke about the round.</param>
/// <param name="Look">Name of the boss's picture and 3D model.</param>
/// <param name="Won">Number of rounds that the player has won.</param>
/// <param name="Locked">Reason why the boss cannot be fought, such as "BACK IN 3h 20m"; null for none.</param>
/// <param name="IsKnown">True if the player has won a round before, or has reached the required level.</param>
public sealed record BossRound(
    string Name, string Title, string Words, string Look, int Won, int Rounds, long Cash, long Product,
    string? Locked = null, bool IsKnown = true)
{
    /// <summary>The configuration of the round; null for samples.</summary>
    public Items.ItemConf? Fight { get; private init; }

    /// <param name="round">The next round, or the last one if all have been won.</param>
    /// <param name="rested">Unix time in seconds at which the boss can be fought again.</param>
    public static BossRound Of(Items.ItemConf round, int won, long rested = 0)
    {
        return new(
            Items.instance.GetLinked(round, "lgi")?.locale.name ?? "", round.locale.name, round.locale.description,
            Assets.GetFileNameFromUrl(round.info.thumbUrl ?? ""), won, round.masteries.Count, GainOf(Stat.Cash), GainOf(Stat.Product),
            WhyLocked(round, rested), won > 0 || User.instance.stats.level >= round.info.levelRequired) { Fight = round };

        long GainOf(string property) => Util.GetLong(round.data, ["OM", Trade.Gains, property]);
    }

    /// <summary>Returns the next round. Loot that was already taken in this round is subtracted.</summary>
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
