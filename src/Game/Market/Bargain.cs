using Catalogue;

namespace Game;

/// <summary>What somebody offers, as its window tells it.</summary>
/// <param name="Look">Of his body, or of the thing.</param>
/// <param name="Button">What the player says to it.</param>
public sealed record Bargain(string Name, string Words, string Look, string Button, Price Gains, Price Costs)
{
    public static Bargain Of(Items.ItemConf offer, string button) => new(
        offer.locale.name.ToUpperInvariant(), offer.locale.description, Assets.GetFileNameFromUrl(offer.info.thumbUrl ?? ""),
        Util.GetStr(offer.data, ["C", "btn"], button)!.ToUpperInvariant(),
        Price.Read(offer.Gives), Price.Read(offer.Costs, -1));
}
