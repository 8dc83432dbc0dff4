using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Waits for somebody who has been away for long, until he takes it. Null for everybody else.</summary>
    public static Items.ItemConf? FindWelcomeBack() =>
        Items.instance.GetItemByName("WELCOME_BACK_BONUS") is { } offer && Offers.instance.IsOfferActive(offer) ? offer : null;

    internal static void Show(Items.ItemConf offer, long level) => Show<WindowOverlayManager>(
        Templates.WelcomeBackWindow, new WelcomeBackWindowOptions
        {
            title = offer.locale.name.ToUpperInvariant(), offer = offer, level = level, closableOnExitButton = true
        });
}
