using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>What lies about in a hood for others to take.</summary>
/// <param name="Least">What an attacker may count on.</param>
readonly record struct Loot(long Least, long Most)
{
    /// <summary>A player who is real never loses more than a tenth of what he holds.</summary>
    const int PartOfAPlayer = 10;

    /// <summary>As the game shows it.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Least}-{Most}");

    public static Json Describe(Player player, Items items, bool isNeighbour)
    {
        var (cash, product) = isNeighbour ? OfNeighbour(player, items) : (OfPlayer(player.Stats["c"]), OfPlayer(player.Stats["p"]));
        return new Json { ["cl"] = cash.ToString(), ["pl"] = product.ToString() };
    }

    static Loot OfPlayer(long held) => new(held / PartOfAPlayer / 2, held / PartOfAPlayer);

    /// <summary>What his hood earns in about an hour.</summary>
    static (Loot Cash, Loot Product) OfNeighbour(Player player, Items items)
    {
        long income = 0, product = 0;
        foreach (var (_, item) in player.Hood)
        {
            var gives = items.GetItem(item.Item)!.AtLevel(item.Level).buildInfo;
            (income, product) = (income + gives.incomeTotal, product + gives.productIncomeTotal);
        }
        return (new(income * 3 / 4, income * 9 / 5), new(product * 4 / 5, product * 6 / 5));
    }
}
