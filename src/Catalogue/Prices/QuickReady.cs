namespace Catalogue;

/// <summary>Mercs who are bought trained, and bosses who are healed, for a fight that begins now.</summary>
/// <param name="Seconds">Of training and healing that are skipped.</param>
/// <param name="Product">That the mercs cost.</param>
/// <param name="Refills">Packs of product that have to be bought for them, one diamond each.</param>
/// <param name="Bought">Product in these packs.</param>
public readonly record struct QuickReady(long Seconds, long Product, long Refills, long Bought);

public sealed partial class Items
{
    /// <param name="healing">Seconds until the bosses who are wanted can fight.</param>
    public QuickReady GetQuickReady(IEnumerable<(ItemConf Unit, int Count)> mercs, long healing, IPlayerFacts player)
    {
        long seconds = healing, product = 0;
        foreach (var (unit, count) in mercs)
        {
            seconds += unit.buildInfo.GetBuildTime(this, player) * count;
            product += Math.Max(0, -unit.buildInfo.product) * count;
        }
        long missing = product - player.GetStat(Stat.Product),
            pack = GetGroupItem("DEALS", "PRODUCT_REFILL")?.Section("OB").Inner(Trade.Gains).Int(Stat.Product) ?? 0;
        if (missing < 1 || pack < 1) return new(seconds, product, 0, 0);
        long refills = (missing + pack - 1) / pack;
        return new(seconds, product, refills, refills * pack);
    }

    /// <summary>Whoever is bought trained could have been trained: one of the player's houses is good enough for it.</summary>
    public static bool CanTrain(ItemConf unit, IPlayerFacts player) => unit.info.requireTrainingCentre is { } centre
        && player.GetInstances(centre.itemId).Any(house => !house.IsFirstBuild && house.Conf.masteryLevel >= centre.masteryLevel);

    /// <summary>Diamonds.</summary>
    public long GetCost(QuickReady ready, IPlayerFacts player) => ready.Refills + GetSpeedUpCost(ready.Seconds, player);
}
