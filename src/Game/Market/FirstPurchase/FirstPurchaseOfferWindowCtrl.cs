using Catalogue;

namespace Game;

/// <summary>What the first pack of diamonds that a player buys would bring on top.</summary>
public sealed class FirstPurchaseOfferWindowCtrl : ClosableWindowCtrl
{
    [Part] public Label Diamonds;

    /// <summary>0 for whoever has bought one already, and where nothing is sold.</summary>
    public static long Extra =>
        PurchaseHandler.instance.SellsDiamonds && User.instance.stats.purchaseCount == 0 ? Items.instance.GetGameConfig("FPOFR", 0) : 0;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Show(Extra);
    }

    public void Show(long diamonds) => Diamonds.Text = "+" + Texts.Number(diamonds);

    public void OnClickPacksButton()
    {
        Close();
        UIController.instance?.ShowMarketForDiamonds();
    }
}
