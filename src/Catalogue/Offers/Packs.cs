using Basics;

namespace Catalogue;

/// <summary>Diamonds on top of a pack.</summary>
/// <param name="Sale">While there is one.</param>
/// <param name="First">With the first that a player ever buys.</param>
/// <param name="Repeat">Soon after the last.</param>
public readonly record struct PackExtras(long Sale, long First, long Repeat)
{
    public long Sum => Sale + First + Repeat;
}

public sealed partial class Items
{
    /// <summary>What is on sale, or was, or will be; null for nothing.</summary>
    public ItemConf? Sale => GetGroupItem("SALES", GetGameConfig("CSN", ""));

    /// <summary>The pack of diamonds that shops sell under this id; null for none.</summary>
    public ItemConf? GetPurchaseItem(string productId) =>
        GetGroup("INAPP_PURCHASES")?.items.FirstOrDefault(pack => pack.Section("C").Text("prid") == productId);

    /// <summary>The same where the shop's names begin with that of the program.</summary>
    public ItemConf? FindPurchaseItem(string product) => GetPurchaseItem(product)
        ?? GetGroup("INAPP_PURCHASES")?.items.FirstOrDefault(pack => product.EndsWith("." + pack.Section("C").Text("prid"), StringComparison.Ordinal));

    /// <summary>Diamonds of a pack, multiplied as long as that is offered.</summary>
    public static long GetPackDiamonds(ItemConf pack)
    {
        long diamonds = pack.Section("OB").Inner(Trade.Gains).Long(Stat.SpecialCash);
        float times = Util.GetFloat(pack.data, ["C", "ofm"]);
        return times > 0 ? (long)(times * diamonds) : diamonds;
    }

    /// <summary>In dollars.</summary>
    public static float GetPackPrice(ItemConf pack) => -Util.GetFloat(pack.data, ["OB", Trade.Costs, "rm"]);

    /// <param name="lastPurchase">Second in which he bought the last; 0 for never.</param>
    /// <param name="isOnSale">Whether <see cref="Sale"/> is open to him.</param>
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
