namespace Game;

/// <summary>What things are paid with.</summary>
public enum Currency { Cash, Product, Diamonds }

public static class Currencies
{
    public static Sprite Picture(this Currency currency) => Sprite.Named(currency switch
    {
        Currency.Cash => "cash",
        Currency.Product => "icon_product",
        _ => "gem",
    });
}
