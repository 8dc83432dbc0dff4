using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Somebody whom the server plays. What there is to take is a part of what his hood earns, and another one each hour.</summary>
sealed class Neighbour(Player player, Items items) : HoodOwner(player, items)
{
    const double SecondsOfAnHour = 3600;

    /// <summary>What his hood earns in about an hour, as far as it has come in since he was raided.</summary>
    public override (LootRange Cash, LootRange Product) Expect(long now)
    {
        var (cash, product) = EarnedInAnHour();
        LootRange cashPerHour = new(cash * 3 / 4, cash * 9 / 5), productPerHour = new(product * 4 / 5, product * 6 / 5);
        return (cashPerHour.UpTo(Since("trc", cash)), productPerHour.UpTo(Since("trp", product)));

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
        Player.Info["trc"] = EmptiedAt(left.Cash - loot.Cash, earned.Cash);
        Player.Info["trp"] = EmptiedAt(left.Product - loot.Product, earned.Product);
        Player.Stats["acl"] += loot.Cash;
        return loot;

        long EmptiedAt(long left, long perHour) => perHour <= 0 ? 0 : now - (long)(Math.Max(0, left) * SecondsOfAnHour / perHour);
    }

    Loot EarnedInAnHour()
    {
        Loot earned = new();
        foreach (var (_, item) in Player.Hood)
        {
            var gives = Items.GetItem(item.Item)!.AtLevel(item.Level).buildInfo;
            earned += new Loot(gives.incomeTotal, gives.productIncomeTotal);
        }
        return earned;
    }
}
