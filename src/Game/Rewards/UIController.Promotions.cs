using Catalogue;

namespace Game;

/// <summary>Small windows that thank the player for something he does outside of the game.</summary>
public sealed partial class UIController
{
    /// <inheritdoc cref="AddLoginPopupWindowOptions"/>
    public void ShowAddLoginPopupWindow(bool noQueue = false, Action<bool>? action = null) => Show<WindowOverlayManager>(
        Templates.AddLoginPopupWindow, new AddLoginPopupWindowOptions
        {
            windowId = "AddLoginPupup", title = "KEEP YOUR HOOD SAFE", noQueue = noQueue, closableOnExitButton = true, action = action,
        });

    public void ShowRatingPupupWindow(bool noQueue = false)
    {
        RatingPopupWindowCtrl.TrackReviewAnalytics("show");
        Show<WindowOverlayManager>(Templates.RatingPopupWindow, new()
        {
            windowId = "RatingPopup", title = "RATE THE GAME", noQueue = noQueue, closableOnExitButton = true,
        });
    }

    /// <param name="itemConf">The game that is shown.</param>
    /// <param name="noQueue">See <see cref="ClosableWindowOptions.noQueue"/>.</param>
    public void ShowAppPromoPupupWindow(Items.ItemConf itemConf, bool noQueue = false) => Show<WindowOverlayManager>(
        Templates.AppPromoPopupWindow, new AppPromoPopupWindowOptions
        {
            windowId = "AppPromoPopup", title = "ANOTHER GAME", noQueue = noQueue, closableOnExitButton = true, itemConf = itemConf,
        });
}
