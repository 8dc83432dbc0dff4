using Catalogue;

namespace Game;

/// <summary>One more builder: two houses can grow at once, or three, or four.</summary>
public sealed class BuyBuilderPopupWindowCtrl : VisitorWindowCtrl
{
    Items.ItemConf? _offer;
    Price _costs;

    [Part] public Label Name, Description, Now, Then;
    [Part] public ActButtonCtrl ClaimButton;

    /// <summary>The next one who can be hired; null when all are here.</summary>
    public static Items.ItemConf? GetOfferConf()
    {
        var order = Items.instance.GetGroupItem("OFFERS_LIST", "BUILDER_OFFERS")?.data["C"]?["ol"];
        return order?.Keys.Select(key => (Offer: Items.instance.GetItem(Util.GetInt(new() { ["id"] = key.Replace("item:", "", StringComparison.Ordinal) }, ["id"])), Place: Util.GetInt(order, [key])))
            .OrderBy(static offer => offer.Place).FirstOrDefault(static offer => Offers.instance.IsOfferActive(offer.Offer)).Offer;
    }

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (GetOfferConf() is { } offer) Show(Bargain.Of(_offer = offer, "HIRE"), User.instance.stats.buildCountMax);
    }

    /// <param name="builders">As many as the player has.</param>
    public void Show(Bargain offer, long builders)
    {
        (Name.Text, Description.Text, Now.Text, Then.Text, _costs) = (offer.Name, offer.Words, $"{builders}", $"{builders + 1}", offer.Costs);
        ClaimButton.Show(offer.Button, _costs.Cash, diamonds: _costs.SpecialCash);
        Welcome("builder", "BUILDER", "attack", 1.1f, times: 3); // he shows what he can do
    }

    public void OnClickClaimButton()
    {
        if (_offer is not { } offer || IsWindowCloseCalled()) return;
        UIController.instance!.Afford(_costs, () =>
        {
            if (!this.IsAlive()) return;
            ClaimButton.Node.Interactable = false;
            Offers.instance.Claim(offer.itemId, reply =>
            {
                if (!reply.IsAccepted) IOErrors.ShowError(reply.json, "err");
                if (IsGone) return;
                ClaimButton.Node.Interactable = !reply.IsAccepted;
                if (reply.IsAccepted) Agree();
            });
        });
    }
}
