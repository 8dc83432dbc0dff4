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
        Add(Currency.Stamina, gains.Stamina);

        void Add(Currency currency, long amount)
        {
            if (amount > 0) Templates.PriceTag.Create(row).Show(currency, amount);
        }
    }
}
