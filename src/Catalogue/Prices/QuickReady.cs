namespace Catalogue;

/// <summary>Costs of buying trained mercs and healing bosses for a fight that starts now.</summary>
/// <param name="Seconds">Training and healing time that is skipped.</param>
/// <param name="Product">Product that the mercs cost. Those in a training queue have already been paid for.</param>
/// <param name="Refills">Number of packs of product that must be bought for this, at one diamond each.</param>
/// <param name="Bought">Product in these packs.</param>
public readonly record struct QuickReady(long Seconds, long Product, long Refills, long Bought);

public sealed partial class Items
{
    /// <param name="healing">Seconds until the selected bosses can fight.</param>
    public QuickReady GetQuickReady(IEnumerable<(ItemConf Unit, int Count)> mercs, long healing, IPlayerFacts player)
    {
        long seconds = healing, product = 0;
        foreach (var (unit, count) in mercs)
        {
            seconds += unit.buildInfo.GetBuildTime(this, player) * count;
            product += Math.Max(0, -unit.buildInfo.product) * Math.Max(0, count - CountInTraining(player, unit.itemId));
        }
        long missing = product - player.GetStat(Stat.Product),
            pack = GetGroupItem("DEALS", "PRODUCT_REFILL")?.Section("OB").Inner(Trade.Gains).Int(Stat.Product) ?? 0;
        if (missing < 1 || pack < 1) return new(seconds, product, 0, 0);
        long refills = (missing + pack - 1) / pack;
        return new(seconds, product, refills, refills * pack);
    }

    /// <summary>Returns true if one of the player's buildings can train this unit. Only such units can be bought trained.</summary>
    public static bool CanTrain(ItemConf unit, IPlayerFacts player) => unit.info.requireTrainingCentre is { } centre
        && player.GetInstances(centre.itemId).Any(house => !house.IsFirstBuild && house.Conf.masteryLevel >= centre.masteryLevel);

    /// <summary>In diamonds.</summary>
    public long GetCost(QuickReady ready, IPlayerFacts player) => ready.Refills + GetSpeedUpCost(ready.Seconds, player);
}
