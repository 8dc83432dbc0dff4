using Catalogue;

namespace Game;

public sealed partial class UIController
{
    /// <param name="tab">"purchase", "deals" or "offers".</param>
    /// <param name="offerSeconds">What is left of the limited offer; 0 for none.</param>
    public void ShowMarketWindow(string tab = "deals", long offerSeconds = 0)
    {
        ClosableWindowOptionsWidget packs = new() { prefab = Templates.MarketGridListWidget, options = new MarketGridListWidgetOptions() };
        ClosableWindowOptionsWidget deals = new() { prefab = Templates.MarketDealsWidget, options = new MarketDealsWidgetOptions() };
        ClosableWindowOptionsWidget code = new() { prefab = Templates.PromoCodeWidget, options = new PromoCodeWidgetOptions() };
        Show<WindowOverlayManager>(Templates.MarketWindow, new()
        {
            windowId = "market", title = "GET CHIPS", music = "beats_purchase", hasMask = false, noQueue = true, closableOnExitButton = true,
            tabsWidgetOptions = new TabsWidgetOptions
            {
                buttonPrefab = Templates.StageTab,
                buttons =
                [
                    Tab("purchase", "DIAMONDS", "gem", [.. LimitedOffer(offerSeconds), packs]),
                    Tab("deals", "DEALS", "cash", [deals]),
                    Tab("offers", "OFFERS", "gift", [code]),
                ],
            },
        });

        TabsWidgetTabOptions Tab(string id, string text, string icon, List<ClosableWindowOptionsWidget> widgets) =>
            new() { buttonId = id, text = text, iconSprite = icon, selected = id == tab, widgets = widgets };
    }

    /// <summary>
    /// Something is missing: asks whether diamonds may fill it up. Whoever has too few of them, or no room for it, is told so instead.
    /// </summary>
    /// <param name="property">"c", "p" or "s".</param>
    /// <param name="amount">That he needs in all; <see cref="Items.FillUp"/> for as much as there is room for.</param>
    /// <param name="callback">Always called once, with whether he wants it.</param>
    public void ShowRefillWindow(string property, long amount, Action<bool>? callback = null)
    {
        if (Items.instance.GetRefill(property, amount, User.instance) is not { } refill) callback?.Invoke(false);
        else if (!refill.Fits) ShowRefill(RefillWindowOptions.NoRoom(property, callback));
        else if (refill.Cost > User.instance.stats.specialCash) ShowRefill(RefillWindowOptions.NoDiamonds(callback));
        else ShowRefill(RefillWindowOptions.Ask(property, refill, callback));
    }

    internal static void ShowRefill(RefillWindowOptions options)
    {
        (options.windowId, options.noQueue, options.closableOnExitButton) = ("refill", true, true);
        Show<WindowOverlayManager>(Templates.RefillWindow, options);
    }

    static IEnumerable<ClosableWindowOptionsWidget> LimitedOffer(long left)
    {
        if (left <= 0 || Items.instance.GetItemByName("PACK_LIMITED") is not { } pack) yield break;
        if (Items.instance.GetItemByName("LIMITED_OFFER") is not { } offer) yield break;
        LimitedOfferWidgetOptions options = new() { pack = pack, offer = offer, left = left };
        yield return new() { prefab = Templates.LimitedOfferWidget, options = options };
    }
}
