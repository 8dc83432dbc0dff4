using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Somebody whom the server plays. What there is to take follows from what his hood earns, and is another sum each hour.</summary>
sealed class Neighbour(Player player, Items items) : HoodOwner(player, items)
{
    const double SecondsOfAnHour = 3600;

    /// <summary>For so many hours he has earned what lies in his tills.</summary>
    public const double LeastHours = 2.5, MostHours = 3.4;

    /// <summary>The same for product.</summary>
    public const int LeastProductHours = 4, MostProductHours = 6;

    /// <summary>What his hood earns in some hours, as far as it has come in since he was raided.</summary>
    public override (LootRange Cash, LootRange Product) Expect(long now)
    {
        var earned = EarnedInAnHour();
        var (cash, product) = WorthOf(earned);
        return (cash.UpTo(Since(PlayerInfo.CashCounted, earned.Cash)), product.UpTo(Since(PlayerInfo.ProductCounted, earned.Product)));

        long Since(string emptied, long perHour) =>
            (long)Math.Min(long.MaxValue / 2, (now - (Player.Info[emptied]?.Whole ?? 0)) * (perHour / SecondsOfAnHour));
    }

    public override Loot Offer(long now)
    {
        var (cash, product) = Expect(now);
        Dice luck = new((ulong)(long.Parse(Id, CultureInfo.InvariantCulture) << 24) + (ulong)(now / SecondsOfAnHour));
        return new(cash.At(luck), product.At(luck));
    }

    /// <summary>His tills are as full as if he had emptied them some time ago.</summary>
    public override Loot Lose(Loot loot, long now)
    {
        var (earned, left) = (EarnedInAnHour(), Offer(now));
        Player.Info[PlayerInfo.CashCounted] = EmptiedAt(left.Cash - loot.Cash, earned.Cash);
        Player.Info[PlayerInfo.ProductCounted] = EmptiedAt(left.Product - loot.Product, earned.Product);
        Player.Stats[Stat.CashLost] += loot.Cash;
        return loot;

        long EmptiedAt(long left, long perHour) => perHour <= 0 ? 0 : now - (long)(Math.Max(0, left) * SecondsOfAnHour / perHour);
    }

    Loot EarnedInAnHour() => EarnedInAnHour(Player.Hood.Select(static row => row.Value), Items);

    /// <summary>
    /// What there is to take where nobody has been for long. Of product there is more: it has to pay for the attacker's crew, too.
    /// </summary>
    /// <param name="earned">In an hour.</param>
    public static (LootRange Cash, LootRange Product) WorthOf(Loot earned) =>
        (new((long)(earned.Cash * LeastHours), (long)(earned.Cash * MostHours)),
        new(earned.Product * LeastProductHours, earned.Product * MostProductHours));

    /// <param name="hood">What stands there.</param>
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
