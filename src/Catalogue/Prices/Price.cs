using Basics;

namespace Catalogue;

/// <summary>Price that a player pays for something. No amount is below 0.</summary>
/// <param name="MobCount">Number of recruits.</param>
public readonly record struct Price(long Cash = 0, long Product = 0, long SpecialCash = 0, long MobCount = 0, long Stamina = 0)
{
    /// <param name="change">Changes to a player's stats, by their short names.</param>
    /// <param name="sign">-1 to read costs, which are stored as negative changes.</param>
    public static Price Read(Json? change, int sign = 1)
    {
        return new(Of(Stat.Cash), Of(Stat.Product), Of(Stat.SpecialCash), 0, Of(Stat.Stamina));

        long Of(string key) => sign * Util.GetLong(change, [key]);
    }

    /// <summary>Stores the price for a later refund. <see cref="Read"/> restores it.</summary>
    public Json Write() => new()
    {
        [Stat.Cash] = Cash, [Stat.Product] = Product, [Stat.SpecialCash] = SpecialCash, [Stat.Stamina] = Stamina,
    };
}

public sealed partial class Items
{
    /// <summary>
    /// Price of <paramref name="count"/> more items for this player. It is displayed,
    /// checked and paid, and refunded after one of the items has been removed.
    /// </summary>
    public Price GetPrice(ItemConf item, IPlayerFacts player, int count = 1) =>
        item.buildInfo.GetPrice(GetCountForPrice(item, player), count);

    /// <summary>Number of the wanted items that the player can afford.</summary>
    public int GetAffordableCount(ItemConf item, IPlayerFacts player, int wanted)
    {
        int owned = GetCountForPrice(item, player), count = 0;
        while (count < wanted && CanPay(item.buildInfo.GetPrice(owned, count + 1), player)) count++;
        return count;
    }

    public static bool CanPay(Price price, IPlayerFacts player) =>
        player.GetStat(Stat.Cash) >= price.Cash && player.GetStat(Stat.Product) >= price.Product
        && player.GetStat(Stat.Stamina) >= price.Stamina
        && player.GetStat(Stat.SpecialCash) >= price.SpecialCash && GetFreeRecruits(player) >= price.MobCount;

    internal static long GetFreeRecruits(IPlayerFacts player) => player.GetStat(Stat.Recruits) - player.GetStat(Stat.RecruitsUsed);

    /// <summary>Number of items that make the next one more expensive. An upgrade doesn't count as another building.</summary>
    int GetCountForPrice(ItemConf item, IPlayerFacts player) =>
        item.buildInfo.HasInflation && (item.sceneItemInfo.isWalkable || item.masteryLevel == 0) ? GetOwnedCount(item, player) : 0;

    public sealed partial class BuildConf
    {
        /// <summary>More than any player can have, but small enough to be added without overflow.</summary>
        const long Unaffordable = 1L << 60;

        internal bool HasInflation => inflationRate is not (0 or 1);

        /// <param name="owned">Number of these items that the player already has.</param>
        public Price GetPrice(int owned, int count = 1) =>
            new(Sum(cash, owned, count), Sum(product, owned, count), Math.Max(0, -specialCash) * count, Math.Max(0, mobCountUsed) * count);

        /// <summary>Increases a value with the number of items owned: a price, or the time for training.</summary>
        internal long Inflate(long value, int owned) =>
            HasInflation ? Math.Min(Util.ApplyInflation(value, inflationRate, owned), Unaffordable) : value;

        long Sum(long change, int owned, int count)
        {
            if (change >= 0) return 0;
            if (!HasInflation) return -change * count;
            long sum = 0;
            for (int i = 0; i < count && sum < Unaffordable; i++)
            {
                long one = Inflate(-change, owned + i);
                if (one == 0) break;
                sum += one;
            }
            return sum;
        }
    }
}
