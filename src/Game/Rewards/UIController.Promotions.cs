using Catalogue;

namespace Game;

/// <summary>Windows that reward the player for something outside the game.</summary>
public sealed partial class UIController
{
    /// <summary>Offers rewards for linking another login method to the account.</summary>
    /// <param name="noQueue">See <see cref="ClosableWindowOptions.noQueue"/>.</param>
    /// <param name="action">See <see cref="AddLoginPopupWindowOptions.action"/>.</param>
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

    /// <param name="itemConf">The promotion for the other game.</param>
    /// <param name="noQueue">See <see cref="ClosableWindowOptions.noQueue"/>.</param>
    public void ShowAppPromoPupupWindow(Items.ItemConf itemConf, bool noQueue = false) => Show<WindowOverlayManager>(
        Templates.AppPromoPopupWindow, new AppPromoPopupWindowOptions
        {
            windowId = "AppPromoPopup", title = "ANOTHER GAME", noQueue = noQueue, closableOnExitButton = true, itemConf = itemConf,
        });
}
