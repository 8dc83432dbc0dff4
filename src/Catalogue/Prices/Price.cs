using Basics;

namespace Catalogue;

/// <summary>What a player gives for something; nothing in it is below 0.</summary>
/// <param name="MobCount">Recruits.</param>
public readonly record struct Price(long Cash = 0, long Product = 0, long SpecialCash = 0, long MobCount = 0, long Stamina = 0)
{
    /// <param name="change">Of what a player has, by its short names.</param>
    /// <param name="sign">-1 for what he gives.</param>
    public static Price Read(Json? change, int sign = 1)
    {
        return new(Of(Stat.Cash), Of(Stat.Product), Of(Stat.SpecialCash), 0, Of(Stat.Stamina));

        long Of(string key) => sign * Util.GetLong(change, [key]);
    }

    /// <summary>To be read again: what can be given back.</summary>
    public Json Write() => new()
    {
        [Stat.Cash] = Cash, [Stat.Product] = Product, [Stat.SpecialCash] = SpecialCash, [Stat.Stamina] = Stamina,
    };
}

public sealed partial class Items
{
    /// <summary>
    /// What so many further ones cost this player. It is shown, checked, taken and, after one has been given back, refunded by
    /// this.
    /// </summary>
    public Price GetPrice(ItemConf item, IPlayerFacts player, int count = 1) =>
        item.buildInfo.GetPrice(GetCountForPrice(item, player), count);

    /// <summary>How many of the wanted ones he can pay.</summary>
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

    /// <summary>The more he has, the dearer the next one. A further level of a building is no further building.</summary>
    int GetCountForPrice(ItemConf item, IPlayerFacts player) =>
        item.buildInfo.HasInflation && (item.sceneItemInfo.isWalkable || item.masteryLevel == 0) ? GetOwnedCount(item, player) : 0;

    public sealed partial class BuildConf
    {
        /// <summary>Far beyond what anybody can have, and still safe to add up.</summary>
        const long Unaffordable = 1L << 60;

        internal bool HasInflation => inflationRate is not (0 or 1);

        /// <param name="owned">How many there are already.</param>
        public Price GetPrice(int owned, int count = 1) =>
            new(Sum(cash, owned, count), Sum(product, owned, count), Math.Max(0, -specialCash) * count, Math.Max(0, mobCountUsed) * count);

        /// <summary>What grows with the number owned: a price, or the time of training.</summary>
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
