using Catalogue;

namespace Game;

/// <summary>Advertises the extra diamonds that players receive with their first purchase.</summary>
public sealed class FirstPurchaseOfferWindowCtrl : ClosableWindowCtrl
{
    [Part] public Label Diamonds;

    /// <summary>Number of extra diamonds; 0 if the player has already bought something, or if no diamonds are sold.</summary>
    public static long BonusDiamonds =>
        PurchaseHandler.instance.SellsDiamonds && User.instance.stats.purchaseCount == 0 ? Items.instance.GetGameConfig("FPOFR", 0) : 0;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Show(BonusDiamonds);
    }

    public void Show(long diamonds) => Diamonds.Text = "+" + Texts.Number(diamonds);

    public void OnClickPacksButton()
    {
        Close();
        UIController.instance?.ShowMarketForDiamonds();
    }
}
