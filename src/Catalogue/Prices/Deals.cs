namespace Catalogue;

/// <summary>So many packs of a deal, to fill up what is missing.</summary>
/// <param name="Property">Cash, product or stamina, by its name in <see cref="Stat"/>.</param>
/// <param name="Amount">That they bring together.</param>
/// <param name="Cost">Diamonds.</param>
/// <param name="Fits">There is room for it.</param>
public readonly record struct Refill(Items.ItemConf Deal, string Property, long Count, long Amount, long Cost, bool Fits);

public sealed partial class Items
{
    /// <summary>Means: as much as there is room for. For stamina only.</summary>
    public const long FillUp = -1;

    /// <summary>
    /// What it takes until the player has so much cash, product or stamina. Null when he has it already, and for what cannot be bought.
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

    /// <summary>All that it takes until the player can pay a price. His diamonds and recruits are his own affair.</summary>
    public List<Refill> GetRefills(Price price, IPlayerFacts player)
    {
        List<Refill> refills = [];
        foreach (var (property, amount) in ((string, long)[])
            [(Stat.Cash, price.Cash), (Stat.Product, price.Product), (Stat.Stamina, price.Stamina)])
            if (GetRefill(property, amount, player) is { } refill) refills.Add(refill);
        return refills;
    }

    /// <summary>
    /// The change to the player's diamonds when he fills up what is missing: 0 or less. -1 when it is asked for and there is no room.
    /// </summary>
    public int GetCostOnRequirement(string property, long amount, bool checkStorage, IPlayerFacts player) =>
        GetRefill(property, amount, player) is not { } refill ? 0 : checkStorage && !refill.Fits ? -1 : (int)-refill.Cost;

    /// <summary>Diamonds for so many of a deal. Large amounts may be cheaper.</summary>
    public static long GetDealCost(ItemConf deal, int count)
    {
        double cost = (double)count * PackPrice(deal);
        float perDecade = deal.Section("C").Decimal("cdp"), most = deal.Section("C").Decimal("cdt");
        if (perDecade != 0 && most != 0 && cost >= 1)
            cost = Math.Max(1, Math.Ceiling(cost * (100 - Math.Min(perDecade * Math.Log10(cost), most)) / 100));
        return (long)Math.Max(0, cost);
    }

    /// <summary>What one pack of a deal brings: so much of one thing ("shld" for seconds of shield). Nothing for what is no deal.</summary>
    public static (string Property, long Amount) GetDealPack(ItemConf deal)
    {
        var gains = deal.Section("OB").Inner(Trade.Gains);
        return gains.Keys is [var property, ..] ? (property, gains.Long(property)) : ("", 0);
    }

    static long PackPrice(ItemConf deal) => -deal.Section("OB").Inner(Trade.Costs).Int(Stat.SpecialCash);

    /// <summary>Seconds.</summary>
    public long LongestShield => GetGameConfig("SDMAXD", 0);

    /// <summary>When a shield ends that so many seconds are added to; null when nobody may have one for so long.</summary>
    public long? GetShieldEnd(long end, long seconds, long now)
    {
        long longer = Math.Max(now, end) + seconds;
        return longer > now + LongestShield ? null : longer;
    }

    /// <summary>An upgrade that is bought with all that it lacks and finished at once.</summary>
    public QuickUpgrade GetQuickUpgrade(ItemConf level, IPlayerFacts player)
    {
        var price = GetPrice(level, player);
        long seconds = level.buildInfo.GetBuildTime(this, player);
        return new(GetRefill(Stat.Cash, price.Cash, player), GetRefill(Stat.Product, price.Product, player),
            seconds, GetSpeedUpCost(seconds, player));
    }
}

/// <param name="SpeedUpCost">Diamonds for the time alone.</param>
public readonly record struct QuickUpgrade(Refill? Cash, Refill? Product, long Seconds, int SpeedUpCost)
{
    /// <summary>Diamonds.</summary>
    public long TotalCost => (Cash?.Cost ?? 0) + (Product?.Cost ?? 0) + SpeedUpCost;
}
