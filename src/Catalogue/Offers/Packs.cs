using Basics;

namespace Catalogue;

/// <summary>Additional diamonds in a pack.</summary>
/// <param name="Sale">Bonus during a sale.</param>
/// <param name="First">Bonus for the player's first purchase.</param>
/// <param name="Repeat">Bonus for another purchase soon after the last one.</param>
public readonly record struct PackExtras(long Sale, long First, long Repeat)
{
    public long Sum => Sale + First + Repeat;
}

public sealed partial class Items
{
    /// <summary>The past, current or next sale; null for none.</summary>
    public ItemConf? Sale => GetGroupItem("SALES", GetGameConfig("CSN", ""));

    /// <summary>Returns the pack of diamonds with this product id; null if there is none.</summary>
    public ItemConf? GetPurchaseItem(string productId) =>
        GetGroup("INAPP_PURCHASES")?.items.FirstOrDefault(pack => pack.Section("C").Text("prid") == productId);

    /// <summary>Returns the pack for a store's product id, which may start with the id of the app.</summary>
    public ItemConf? FindPurchaseItem(string product) => GetPurchaseItem(product)
        ?? GetGroup("INAPP_PURCHASES")?.items.FirstOrDefault(pack => product.EndsWith("." + pack.Section("C").Text("prid"), StringComparison.Ordinal));

    /// <summary>Diamonds in a pack, including a temporary multiplier.</summary>
    public static long GetPackDiamonds(ItemConf pack)
    {
        long diamonds = pack.Section("OB").Inner(Trade.Gains).Long(Stat.SpecialCash);
        float times = Util.GetFloat(pack.data, ["C", "ofm"]);
        return times > 0 ? (long)(times * diamonds) : diamonds;
    }

    /// <summary>Price in US dollars.</summary>
    public static float GetPackPrice(ItemConf pack) => -Util.GetFloat(pack.data, ["OB", Trade.Costs, "rm"]);

    /// <param name="lastPurchase">Unix time of the player's last purchase; 0 for never.</param>
    /// <param name="isOnSale">Whether <see cref="Sale"/> is open to the player.</param>
    public PackExtras GetPackExtras(ItemConf pack, IPlayerFacts player, long lastPurchase, bool isOnSale, long now)
    {
        var section = pack.Section("OB");
        bool isSoon = now < lastPurchase + GetGameConfig("NPOD", 0);
        return new(
            Sale: isOnSale ? section.Inner(Trade.Extras).Long(Stat.SpecialCash) : 0,
            First: player.GetStat("prc") == 0 ? GetGameConfig("FPOFR", 0) : 0,
            Repeat: isSoon ? Math.Min(section.Inner(Trade.Gains).Long("npo"), player.GetStat("npo")) : 0);
    }
}
