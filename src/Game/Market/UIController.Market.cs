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

    static IEnumerable<ClosableWindowOptionsWidget> LimitedOffer(long left)
    {
        if (left <= 0 || Items.instance.GetItemByName("PACK_LIMITED") is not { } pack) yield break;
        if (Items.instance.GetItemByName("LIMITED_OFFER") is not { } offer) yield break;
        LimitedOfferWidgetOptions options = new() { pack = pack, offer = offer, left = left };
        yield return new() { prefab = Templates.LimitedOfferWidget, options = options };
    }
}
