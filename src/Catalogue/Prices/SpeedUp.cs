namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Diamonds for skipping this many seconds. Free during the tutorial while the player has level 0.</summary>
    public int GetSpeedUpCost(long seconds, IPlayerFacts player)
    {
        if (seconds < 1 || player.IsTutorialActive && player.GetStat(Stat.Level) == 0) return 0;
        float price = MathF.Ceiling(seconds / 60f) * GetGameConfig("SPCPM", 1f);
        if (price > 0) price = Discount(price, GetGameConfig("SPCDP", 0), GetGameConfig("SPCDT", 0));
        return price < 0 ? 0 : Math.Max(1, (int)price);
    }

    /// <summary>Applies a discount that grows with the price.</summary>
    /// <param name="perDecade">Discount in percent for each factor of ten.</param>
    /// <param name="most">Maximum discount in percent.</param>
    static float Discount(float price, float perDecade, float most) =>
        MathF.Ceiling(price * (100 - MathF.Min(MathF.Log10(price) * perDecade, most)) / 100);
}
