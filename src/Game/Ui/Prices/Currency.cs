using Catalogue;

namespace Game;

public enum Currency { Cash, Product, Diamonds, Stamina }

public static class Currencies
{
    public static Sprite Picture(this Currency currency) => Sprite.Named(currency switch
    {
        Currency.Cash => "cash",
        Currency.Product => "icon_product",
        Currency.Stamina => "icon_stamina",
        _ => "gem",
    });

    /// <summary>
    /// Returns the part of a price that is shown if there is only space for one:
    /// the first that the player can't afford, otherwise the first that is not zero.
    /// </summary>
    public static (Currency Currency, long Amount, bool IsTooDear) GetMain(this Price price)
    {
        var stats = User.instance.stats;
        (Currency Currency, long Amount, long Held)[] parts = [(Currency.Cash, price.Cash, stats.cash),
            (Currency.Product, price.Product, stats.product), (Currency.Diamonds, price.SpecialCash, stats.specialCash)];
        int lacking = Array.FindIndex(parts, static part => part.Amount > part.Held);
        var main = parts[Math.Max(0, lacking >= 0 ? lacking : Array.FindIndex(parts, static part => part.Amount > 0))];
        return (main.Currency, main.Amount, lacking >= 0);
    }
}
