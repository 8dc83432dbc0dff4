using Catalogue;

namespace Game;

/// <summary>One more builder: two houses can grow at once, or three, or four.</summary>
public sealed class BuyBuilderPopupWindowCtrl : BargainWindowCtrl
{
    Items.ItemConf? _offer;

    [Part] public Label Name, Description, Now, Then;
    [Part] public ActButtonCtrl ClaimButton;

    /// <summary>The next one who can be hired; null when all are here.</summary>
    public static Items.ItemConf? GetOfferConf() =>
        Items.instance.GetOfferItems("BUILDER_OFFERS").LastOrDefault(Offers.instance.IsOfferActive);

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (GetOfferConf() is { } offer) Show(Bargain.Of(_offer = offer, "HIRE"), User.instance.stats.buildCountMax);
    }

    /// <param name="builders">As many as the player has.</param>
    public void Show(Bargain offer, long builders)
    {
        (Name.Text, Description.Text, Now.Text, Then.Text) = (offer.Name, offer.Words, $"{builders}", $"{builders + 1}");
        ClaimButton.Show(offer.Button, offer.Costs.Cash, diamonds: offer.Costs.SpecialCash);
        Welcome("builder", "BUILDER", "attack", 1.1f, times: 3); // he shows what he can do
    }

    public void OnClickClaimButton()
    {
        if (_offer is { } offer) Take(offer, "Hired!", ClaimButton.Node, NewBuilder.Arrive);
    }
}
