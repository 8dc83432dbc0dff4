using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Nothing happens unless the player has been away for long.</summary>
    public void ShowWelcomeBackWindow()
    {
        if (Items.instance.GetItemByName("WELCOME_BACK_BONUS") is { } offer && Offers.instance.IsOfferActive(offer)) Show(offer, User.instance.stats.level);
    }

    internal static void Show(Items.ItemConf offer, long level) => Show<WindowOverlayManager>(
        Templates.WelcomeBackWindow, new WelcomeBackWindowOptions { title = offer.locale.name.ToUpperInvariant(), offer = offer, level = level, closableOnExitButton = true });
}
