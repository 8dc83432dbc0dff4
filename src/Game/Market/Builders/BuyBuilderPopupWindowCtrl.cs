using Catalogue;

namespace Game;

/// <summary>Offers another builder, with whom one more building can be upgraded at the same time.</summary>
public sealed class BuyBuilderPopupWindowCtrl : BargainWindowCtrl
{
    Items.ItemConf? _offer;

    [Part] public Label Name, Description, Now, Then;
    [Part] public ActButtonCtrl ClaimButton;

    /// <summary>Returns the offer for the next builder; null if all of them have been hired.</summary>
    public static Items.ItemConf? GetOfferConf() =>
        Items.instance.GetOfferItems("BUILDER_OFFERS").LastOrDefault(Offers.instance.IsOfferActive);

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (GetOfferConf() is { } offer) Show(OfferDetails.Of(_offer = offer, "HIRE"), User.instance.stats.buildCountMax);
    }

    /// <param name="builders">Number of builders that the player has now.</param>
    public void Show(OfferDetails offer, long builders)
    {
        (Name.Text, Description.Text, Now.Text, Then.Text) = (offer.Name, offer.Words, $"{builders}", $"{builders + 1}");
        ClaimButton.Show(offer.Button, offer.Costs.Cash, diamonds: offer.Costs.SpecialCash);
        ShowVisitor("builder", "BUILDER", "attack", 1.1f, times: 3); // shows the builder at work
    }

    public void OnClickClaimButton()
    {
        if (_offer is { } offer) Take(offer, "Hired!", ClaimButton.Node, NewBuilder.Arrive);
    }
}
