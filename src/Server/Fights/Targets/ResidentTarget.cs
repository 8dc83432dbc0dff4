using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>A resident as the target of an attack. The loot depends on the income of the hood, and changes every hour.</summary>
sealed class ResidentTarget(Player player, Items items) : HoodOwner(player, items)
{
    const double SecondsOfAnHour = 3600;

    /// <summary>Minimum and maximum loot in cash, as hours of income.</summary>
    public const double LeastHours = 2.5, MostHours = 3.4;

    /// <summary>Minimum and maximum loot in product, as hours of income.</summary>
    public const int LeastProductHours = 4, MostProductHours = 6;

    /// <summary>Returns the income of several hours, but no more than the hood has earned since the last raid.</summary>
    public override (LootRange Cash, LootRange Product) GetLootRange(long now)
    {
        var earned = EarnedInAnHour();
        var (cash, product) = WorthOf(earned);
        return (cash.UpTo(Since(PlayerInfo.CashCounted, earned.Cash)), product.UpTo(Since(PlayerInfo.ProductCounted, earned.Product)));

        long Since(string emptied, long perHour) =>
            (long)Math.Min(long.MaxValue / 2, (now - (Player.Info[emptied]?.Whole ?? 0)) * (perHour / SecondsOfAnHour));
    }

    public override Loot GetLoot(long now)
    {
        var (cash, product) = GetLootRange(now);
        Dice luck = new((ulong)(long.Parse(Id, CultureInfo.InvariantCulture) << 24) + (ulong)(now / SecondsOfAnHour));
        return new(cash.At(luck), product.At(luck));
    }

    /// <summary>Stores what is left as a time: since then, the hood would have earned this amount.</summary>
    public override Loot TakeLoot(Loot loot, long now)
    {
        var (earned, left) = (EarnedInAnHour(), GetLoot(now));
        Player.Info[PlayerInfo.CashCounted] = EmptiedAt(left.Cash - loot.Cash, earned.Cash);
        Player.Info[PlayerInfo.ProductCounted] = EmptiedAt(left.Product - loot.Product, earned.Product);
        Player.Stats[Stat.CashLost] += loot.Cash;
        return loot;

        long EmptiedAt(long left, long perHour) => perHour <= 0 ? 0 : now - (long)(Math.Max(0, left) * SecondsOfAnHour / perHour);
    }

    Loot EarnedInAnHour() => EarnedInAnHour(Player.Hood.Select(static row => row.Value), Items);

    /// <summary>
    /// Returns the possible loot in a hood that was not raided for a long time. The
    /// share of product is larger, because it also has to pay for the attacker's units.
    /// </summary>
    /// <param name="earned">Income per hour.</param>
    public static (LootRange Cash, LootRange Product) WorthOf(Loot earned) =>
        (new((long)(earned.Cash * LeastHours), (long)(earned.Cash * MostHours)),
        new(earned.Product * LeastProductHours, earned.Product * MostProductHours));

    /// <summary>Returns the income of a hood per hour.</summary>
    /// <param name="hood">Items in the hood.</param>
    public static Loot EarnedInAnHour(IEnumerable<SceneItem> hood, Items items)
    {
        Loot earned = new();
        foreach (var item in hood)
        {
            var gives = items.GetItem(item.Item)!.AtLevel(item.Level).buildInfo;
            earned += new Loot(gives.incomeTotal, gives.productIncomeTotal);
        }
        return earned;
    }
}
