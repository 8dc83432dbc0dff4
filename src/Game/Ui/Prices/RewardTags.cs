using Catalogue;

namespace Game;

/// <summary>What somebody gets, as one tag for each kind.</summary>
public static class RewardTags
{
    public static void Fill(Box row, Price gains)
    {
        row.DestroyChildren();
        Add(Currency.Cash, gains.Cash);
        Add(Currency.Product, gains.Product);
        Add(Currency.Diamonds, gains.SpecialCash);

        void Add(Currency currency, long amount)
        {
            if (amount > 0) Templates.PriceTag.Create(row).Show(currency, amount);
        }
    }

    /// <param name="change">Of what a player has, by its short names.</param>
    /// <param name="sign">-1 for what he gives.</param>
    public static Price Read(Json? change, int sign = 1) =>
        new(sign * Util.GetLong(change, ["c"]), sign * Util.GetLong(change, ["p"]), sign * Util.GetLong(change, ["sc"]), 0);
}
