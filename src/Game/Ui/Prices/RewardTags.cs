using Catalogue;

namespace Game;

/// <summary>Shows rewards as a row of tags, one for each currency.</summary>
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
