using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <summary>Once the player sees his hood. Nothing happens unless he has been away for long.</summary>
    public void ShowWelcomeBackWindow()
    {
        if (Items.instance.GetItemByName("WELCOME_BACK_BONUS") is { } offer && Offers.instance.IsOfferActive(offer))
            Main.instance?.Run(Welcome(offer));
    }

    static IEnumerator<Wait> Welcome(Items.ItemConf offer)
    {
        do yield return Wait.Seconds(1);
        while (!OpenView.IsOpen);
        Show(offer, User.instance.stats.level);
    }

    internal static void Show(Items.ItemConf offer, long level) => Show<WindowOverlayManager>(
        Templates.WelcomeBackWindow, new WelcomeBackWindowOptions
        {
            title = offer.locale.name.ToUpperInvariant(), offer = offer, level = level, closableOnExitButton = true
        });
}
