using Catalogue;

namespace Game;

public sealed class SceneItemOfferWindowOptions : ClosableWindowOptions
{
    /// <summary>What lies in the hood.</summary>
    public SceneItemBaseCtrl? parent;

    public Items.ItemConf? offer;
}

/// <summary>Something has turned up in the hood: there it is, and this is in it.</summary>
public sealed class SceneItemOfferWindowCtrl : VisitorWindowCtrl
{
    Items.ItemConf? _offer;

    [Part] public Label OfferName, Description;
    [Part] public Box Gains;
    [Part] public ActButtonCtrl CollectButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is SceneItemOfferWindowOptions { offer: { } offer }) Show(Bargain.Of(_offer = offer, "COLLECT"));
    }

    public void Show(Bargain offer)
    {
        (OfferName.Text, Description.Text) = (offer.Name, offer.Words);
        Gains.DestroyChildren();
        foreach (var (what, amount) in ((Currency, long)[])[(Currency.Cash, offer.Gains.Cash), (Currency.Product, offer.Gains.Product), (Currency.Diamonds, offer.Gains.SpecialCash)])
            if (amount > 0) Templates.Trade.Create(Gains).Show(what, amount, isGiven: false);
        CollectButton.Show(offer.Button, offer.Costs.Cash, offer.Costs.Product, offer.Costs.SpecialCash);
        (Visitor.Width, Visitor.Height, Visitor.Margin) = (262, 300, new(20, 0, 0, 40));
        (Visitor.Look, Visitor.Pitch, Who.Text) = (offer.Look, 20, "FOUND");
    }

    public void OnClickCollectButton()
    {
        if (_offer is not { } offer || IsWindowCloseCalled()) return;
        CollectButton.Node.Interactable = false;
        Offers.instance.Claim(offer.itemId, reply =>
        {
            if (!reply.IsAccepted) IOErrors.ShowError(reply.json, "err");
            if (IsGone) return;
            if (reply.IsAccepted) Agree();
            else Close();
        });
    }

    protected override void OnCreate()
    {
        const float Swing = 30; // degrees: its front stays in sight
        base.OnCreate();
        Visitor.Tween(0, MathF.Tau, 8, angle => Visitor.Turn = Swing * MathF.Sin(angle), Ease.Linear).Repeat(int.MaxValue).InRealTime();
    }
}
