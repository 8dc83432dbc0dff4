using System.Globalization;

namespace Catalogue;

/// <summary>A bonus for the player's units in fights. Players buy it step by step with skill points.</summary>
/// <param name="Stat">Stat that contains the current bonus in percent.</param>
/// <param name="Costs">Skill points for each step.</param>
public sealed record Boost(string Stat, string Name, int PercentPerStep, IReadOnlyList<int> Costs)
{
    /// <summary>Skill points for the next step; null if there is none.</summary>
    /// <param name="unconfirmed">Number of steps that the player has bought, but that are not part of the player's data yet.</param>
    public int? GetCost(IPlayerFacts player, int unconfirmed = 0) =>
        player.GetStat(Stat) / PercentPerStep + unconfirmed is var step && step < Costs.Count ? Costs[(int)step] : null;
}

public sealed partial class Items
{
    /// <summary>All bonuses that players can buy with skill points.</summary>
    public IReadOnlyList<Boost> Boosts => field ??=
    [
        .. _propertyNamesIndex.Values.Where(static stat => stat.Section("C").Has("bpc")).Select(static stat => new Boost(
            stat.name, stat.locale.description, stat.Section("C").Int("bps"),
            [.. stat.Section("C").Text("bpc").Split(';').Select(static cost => int.Parse(cost, CultureInfo.InvariantCulture))])),
    ];
}
