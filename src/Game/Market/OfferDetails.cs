using Catalogue;

namespace Game;

/// <summary>The texts, gains and costs of an offer, as its window shows them.</summary>
/// <param name="Look">Name of the model: a person or an object.</param>
/// <param name="Button">Caption of the button that accepts the offer.</param>
public sealed record OfferDetails(string Name, string Words, string Look, string Button, Price Gains, Price Costs)
{
    public static OfferDetails Of(Items.ItemConf offer, string button) => new(
        offer.locale.name.ToUpperInvariant(), offer.locale.description, Assets.GetFileNameFromUrl(offer.info.thumbUrl ?? ""),
        Util.GetStr(offer.data, ["C", "btn"], button)!.ToUpperInvariant(),
        Price.Read(offer.Gives), Price.Read(offer.Costs, -1));
}
