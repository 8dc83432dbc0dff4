namespace Game;

public sealed partial class UIController
{
    /// <summary>Offers the player another builder.</summary>
    public void ShowBuyBuilderWindow()
    {
        ClosableWindowOptions options = new() { noQueue = true, closableOnExitButton = true, closeOnMaskClick = true };
        Show<WindowOverlayManager>(Templates.BuyBuilderPopupWindow, options);
    }

    /// <param name="parent">The dealer in the hood whom the player has selected.</param>
    public void ShowDealWindow(SceneItemBaseCtrl parent) => ShowDeal(new() { offer = SC_ItemsHelper.OfferOf(parent) });

    internal static void ShowDeal(SceneDealsWindowOptions options)
    {
        (options.noQueue, options.closableOnExitButton, options.closeOnMaskClick) = (true, true, true);
        (options.openSound, options.music) = ("window_success", "beats_mobgift");
        Show<WindowOverlayManager>(Templates.SceneDealsWindow, options);
    }

    /// <param name="parent">The object in the hood that the player has selected.</param>
    public void ShowSceneItemOfferWindow(SceneItemBaseCtrl parent) =>
        ShowFind(new() { parent = parent, offer = SC_ItemsHelper.OfferOf(parent) });

    internal static void ShowFind(SceneItemOfferWindowOptions options)
    {
        options.windowId = "SceneItemOfferWindow";
        (options.noQueue, options.closableOnExitButton, options.closeOnMaskClick) = (true, true, true);
        Show<WindowOverlayManager>(Templates.SceneItemOfferWindow, options);
    }
}
