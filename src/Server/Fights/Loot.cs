using System.Globalization;
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>What lies about in somebody's hood for others to take.</summary>
readonly record struct Loot(long Cash, long Product)
{
    /// <summary>A player who is real never loses more than a tenth of what he holds.</summary>
    const int PartOfAPlayer = 10;

    const double SecondsOfAnHour = 3600;

    public static Loot operator +(Loot one, Loot other) => new(one.Cash + other.Cash, one.Product + other.Product);

    /// <summary>What there is to take at this moment. With neighbours it changes from hour to hour.</summary>
    public static Loot Of(Player player, Items items, bool isNeighbour, long now)
    {
        if (!isNeighbour) return new(player.Stats["c"] / PartOfAPlayer, player.Stats["p"] / PartOfAPlayer);
        var (cash, product) = OfNeighbour(player, items, now);
        Dice luck = new((ulong)(long.Parse(player.Id, CultureInfo.InvariantCulture) << 24) + (ulong)(now / SecondsOfAnHour));
        return new(cash.At(luck), product.At(luck));
    }

    /// <summary>What attackers may count on, as the game shows it: <c>{"cl":"1000-2500","pl":"90-120"}</c>.</summary>
    public static Json Describe(Player player, Items items, bool isNeighbour, long now)
    {
        var (cash, product) = isNeighbour ? OfNeighbour(player, items, now) : (OfPlayer(player.Stats["c"]), OfPlayer(player.Stats["p"]));
        return new Json { ["cl"] = cash.ToString(), ["pl"] = product.ToString() };
    }

    /// <summary>It is gone from where it lay.</summary>
    public void TakeFrom(Player player, Items items, bool isNeighbour, long now)
    {
        if (isNeighbour)
        {
            var (income, production) = IncomeOf(player, items);
            var left = Of(player, items, isNeighbour, now);
            player.Info["trc"] = Refill(left.Cash - Cash, income);
            player.Info["trp"] = Refill(left.Product - Product, production);
        }
        else
        {
            player.Stats["c"] -= Cash;
            player.Stats["p"] -= Product;
        }
        player.Stats["acl"] += Cash;

        // His tills are as full as if he had emptied them some time ago.
        long Refill(long left, long perHour) => perHour <= 0 ? 0 : now - (long)(Math.Max(0, left) * SecondsOfAnHour / perHour);
    }

    /// <summary>Where it lies: half in the stores, a fifth in the mansion, the rest where it is earned.</summary>
    /// <param name="houses">Those that can be fought, by their instance.</param>
    public Dictionary<string, Loot> Spread(IReadOnlyList<(string Instance, ClassTypes Type)> houses)
    {
        Dictionary<string, Loot> shares = [];
        foreach (var (instance, amount) in Spread(Cash, houses, ClassTypes.CashStore, ClassTypes.ResourceCash)) shares[instance] = new(amount, 0);
        foreach (var (instance, amount) in Spread(Product, houses, ClassTypes.ProductStore, ClassTypes.ResourceProduct)) shares[instance] = shares.GetValueOrDefault(instance) with { Product = amount };
        return shares;
    }

    static IEnumerable<(string Instance, long Amount)> Spread(long amount, IReadOnlyList<(string Instance, ClassTypes Type)> houses, ClassTypes store, ClassTypes source)
    {
        (ClassTypes Type, double Part)[] parts = [(source, 0.3), (ClassTypes.TownCenter, 0.2), (store, 0.5)];
        var shares = parts.SelectMany(part => houses.Where(house => house.Type == part.Type) is var kind && kind.Count() is var count ? kind.Select(house => (house.Instance, Part: part.Part / count)) : []).ToArray();
        double left = shares.Sum(static share => share.Part); // who has no store keeps it elsewhere
        foreach (var (instance, part) in shares)
        {
            long here = Math.Min(amount, (long)Math.Round(amount * part / left));
            (amount, left) = (amount - here, left - part);
            if (here > 0) yield return (instance, here);
        }
    }

    static Range OfPlayer(long held) => new(held / PartOfAPlayer / 2, held / PartOfAPlayer);

    /// <summary>What his hood earns in about an hour, as far as it has come in since he was raided.</summary>
    static (Range Cash, Range Product) OfNeighbour(Player player, Items items, long now)
    {
        var (income, product) = IncomeOf(player, items);
        return (new Range(income * 3 / 4, income * 9 / 5).UpTo(Since("trc", income)), new Range(product * 4 / 5, product * 6 / 5).UpTo(Since("trp", product)));

        long Since(string emptied, long perHour) => (long)Math.Min(long.MaxValue / 2, (now - (player.Info[emptied]?.Whole ?? 0)) * (perHour / SecondsOfAnHour));
    }

    static (long Cash, long Product) IncomeOf(Player player, Items items)
    {
        long income = 0, product = 0;
        foreach (var (_, item) in player.Hood)
        {
            var gives = items.GetItem(item.Item)!.AtLevel(item.Level).buildInfo;
            (income, product) = (income + gives.incomeTotal, product + gives.productIncomeTotal);
        }
        return (income, product);
    }

    readonly record struct Range(long Least, long Most)
    {
        public Range UpTo(long limit) => new(Math.Min(Least, limit), Math.Min(Most, limit));

        public long At(Dice luck) => Least + (long)((Most - Least) * (double)luck.Between(0f, 1f));

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Least}-{Most}");
    }
}
