using System.Globalization;

namespace Catalogue;

/// <summary>Something in which the player's people can be better than those of others. Skill points buy it, step by step.</summary>
/// <param name="Stat">That holds it, in percent.</param>
/// <param name="Costs">Points for each step.</param>
public sealed record Boost(string Stat, string Name, int PercentPerStep, IReadOnlyList<int> Costs)
{
    /// <summary>Points for the next step; null when there is none.</summary>
    public int? GetCost(IPlayerFacts player) =>
        player.GetStat(Stat) / PercentPerStep is var step && step < Costs.Count ? Costs[(int)step] : null;
}

public sealed partial class Items
{
    /// <summary>All that skill points buy.</summary>
    public IReadOnlyList<Boost> Boosts => field ??=
    [
        .. _propertyNamesIndex.Values.Where(static stat => stat.Section("C").Has("bpc")).Select(static stat => new Boost(
            stat.name, stat.locale.description, stat.Section("C").Int("bps"),
            [.. stat.Section("C").Text("bpc").Split(';').Select(static cost => int.Parse(cost, CultureInfo.InvariantCulture))])),
    ];
}
