namespace Catalogue;

/// <summary>Cash, product and stamina are kept only up to a limit.</summary>
public static class Storage
{
    /// <summary>What of an amount finds room. What is there beyond the limit already stays.</summary>
    public static long Fit(long amount, long held, long limit) => Math.Clamp(limit - held, 0, amount);

    /// <summary>Which of the player's figures says how much of another he can keep. Empty for what has no limit.</summary>
    public static string LimitOf(string stat) => stat switch
    {
        Stat.Cash => Stat.CashStorage, Stat.Product => Stat.ProductStorage, Stat.Stamina => Stat.StaminaMax, _ => "",
    };
}

public sealed partial class Items
{
    /// <summary>The first level of the house in which players keep <see cref="Stat.Cash"/> or <see cref="Stat.Product"/>.</summary>
    public ItemConf? GetStore(string stat) => GetItemByName(stat == Stat.Product ? "DEPOT_L1" : "LAUNDROMAT_L1");
}
