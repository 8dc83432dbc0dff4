using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>
    /// Returns the bonus for players who have been away for a long time, until the player has claimed it. Null if there is none.
    /// </summary>
    public static Items.ItemConf? FindWelcomeBack() =>
        Items.instance.GetItemByName("WELCOME_BACK_BONUS") is { } offer && Offers.instance.IsOfferActive(offer) ? offer : null;

    internal static void Show(Items.ItemConf offer, long level) => Show<WindowOverlayManager>(
        Templates.WelcomeBackWindow, new WelcomeBackWindowOptions
        {
            title = offer.locale.name.ToUpperInvariant(), offer = offer, level = level, closableOnExitButton = true,
            openSound = "window_success",
        });
}
