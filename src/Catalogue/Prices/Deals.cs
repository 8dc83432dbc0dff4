namespace Catalogue;

/// <summary>A number of packs of one deal that fill up what the player lacks.</summary>
/// <param name="Property">Cash, product or stamina, by its name in <see cref="Stat"/>.</param>
/// <param name="Amount">Total contents of all packs.</param>
/// <param name="Cost">Total price in diamonds.</param>
/// <param name="Fits">True if the player has room for the amount.</param>
public readonly record struct Refill(Items.ItemConf Deal, string Property, long Count, long Amount, long Cost, bool Fits);

public sealed partial class Items
{
    /// <summary>Requests as much as the player has room for. Only for stamina.</summary>
    public const long FillUp = -1;

    /// <summary>
    /// Packs that the player needs in order to have this amount of cash, product or stamina.
    /// Null if the player already has it, and for everything that cannot be bought.
    /// </summary>
    public Refill? GetRefill(string property, long amount, IPlayerFacts player)
    {
        string name = property switch
        {
            Stat.Cash => "CASH_REFILL", Stat.Product => "PRODUCT_REFILL", Stat.Stamina => "STAMINA_REFILL", _ => "",
        };
        if (GetGroupItem("DEALS", name) is not { } deal) return null;
        long held = player.GetStat(property), room = player.GetStat(Storage.LimitOf(property));
        long pack = deal.Section("OB").Inner(Trade.Gains).Int(property), cost = PackPrice(deal);
        if (pack < 1 || cost < 1) return null;
        bool fillsUp = property == Stat.Stamina && amount == FillUp;
        long missing = (fillsUp ? room : amount) - held;
        long count = fillsUp ? missing / pack : (missing + pack - 1) / pack;
        return missing < 1 || count < 1 ? null : new(deal, property, count, count * pack, count * cost, held + count * pack <= room);
    }

    /// <summary>Everything that the player must buy in order to pay a price. Missing diamonds and recruits are ignored.</summary>
    public List<Refill> GetRefills(Price price, IPlayerFacts player)
    {
        List<Refill> refills = [];
        foreach (var (property, amount) in ((string, long)[])
            [(Stat.Cash, price.Cash), (Stat.Product, price.Product), (Stat.Stamina, price.Stamina)])
            if (GetRefill(property, amount, player) is { } refill) refills.Add(refill);
        return refills;
    }

    /// <summary>
    /// Change to the player's diamonds for filling up what is missing: 0 or less.
    /// With <paramref name="checkStorage"/>, -1 means that there is no room.
    /// </summary>
    public int GetCostOnRequirement(string property, long amount, bool checkStorage, IPlayerFacts player) =>
        GetRefill(property, amount, player) is not { } refill ? 0 : checkStorage && !refill.Fits ? -1 : (int)-refill.Cost;

    /// <summary>Price of a number of packs in diamonds. Large amounts may be cheaper.</summary>
    public static long GetDealCost(ItemConf deal, int count)
    {
        double cost = (double)count * PackPrice(deal);
        float perDecade = deal.Section("C").Decimal("cdp"), most = deal.Section("C").Decimal("cdt");
        if (perDecade != 0 && most != 0 && cost >= 1)
            cost = Math.Max(1, Math.Ceiling(cost * (100 - Math.Min(perDecade * Math.Log10(cost), most)) / 100));
        return (long)Math.Max(0, cost);
    }

    /// <summary>
    /// Contents of one pack of a deal: a stat and an amount. "shld" means seconds of shield. Empty if the item is not a deal.
    /// </summary>
    public static (string Property, long Amount) GetDealPack(ItemConf deal)
    {
        var gains = deal.Section("OB").Inner(Trade.Gains);
        return gains.Keys is [var property, ..] ? (property, gains.Long(property)) : ("", 0);
    }

    static long PackPrice(ItemConf deal) => -deal.Section("OB").Inner(Trade.Costs).Int(Stat.SpecialCash);

    /// <summary>Maximum duration of a shield in seconds.</summary>
    public long MaxShieldSeconds => GetGameConfig("SDMAXD", 0);

    /// <summary>End of a shield after it is extended by this many seconds; null if it would last longer than allowed.</summary>
    public long? GetShieldEnd(long end, long seconds, long now)
    {
        long longer = Math.Max(now, end) + seconds;
        return longer > now + MaxShieldSeconds ? null : longer;
    }

    /// <summary>Price of an upgrade that is finished at once, including all missing resources.</summary>
    public QuickUpgrade GetQuickUpgrade(ItemConf level, IPlayerFacts player)
    {
        var price = GetPrice(level, player);
        long seconds = level.buildInfo.GetBuildTime(this, player);
        return new(GetRefill(Stat.Cash, price.Cash, player), GetRefill(Stat.Product, price.Product, player),
            seconds, GetSpeedUpCost(seconds, player));
    }
}

/// <param name="SpeedUpCost">Diamonds for the build time alone.</param>
public readonly record struct QuickUpgrade(Refill? Cash, Refill? Product, long Seconds, int SpeedUpCost)
{
    /// <summary>In diamonds.</summary>
    public long TotalCost => (Cash?.Cost ?? 0) + (Product?.Cost ?? 0) + SpeedUpCost;
}
