namespace Catalogue;

/// <summary>Limits for cash, product and stamina.</summary>
public static class Storage
{
    /// <summary>Part of the amount that fits below the limit; 0 if the limit is already reached or exceeded.</summary>
    public static long Fit(long amount, long held, long limit) => Math.Clamp(limit - held, 0, amount);

    /// <summary>Name of the stat that contains the limit of another stat; empty if there is no limit.</summary>
    public static string LimitOf(string stat) => stat switch
    {
        Stat.Cash => Stat.CashStorage, Stat.Product => Stat.ProductStorage, Stat.Stamina => Stat.StaminaMax, _ => "",
    };
}

public sealed partial class Items
{
    /// <summary>First level of the building that stores <see cref="Stat.Cash"/> or <see cref="Stat.Product"/>.</summary>
    public ItemConf? GetStore(string stat) => GetItemByName(stat == Stat.Product ? "DEPOT_L1" : "LAUNDROMAT_L1");
}
