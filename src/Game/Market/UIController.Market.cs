namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the market in place of the current window. If it is open already, switches to the tab.</summary>
    /// <param name="selectedTab">"purchase", where diamonds are sold, "deals" or "offers".</param>
    /// <param name="callback">Called when the player leaves the market.</param>
    /// <param name="dealType">Name of the good that the player is looking for among the deals, such as "cash".</param>
    public void ShowMarketWindow(string selectedTab = "purchase", Action? callback = null, string dealType = "")
    {
        if (TutorialManager.instance.tutorialActive)
        {
            ShowError("First things first. The market can wait.");
            return;
        }
        if (MarketWindowCtrl.instance is { } open)
        {
            open.Turn(selectedTab, dealType);
            if (callback is not null) open.OnClose += _ => callback();
            return;
        }
        MetroOverlayManager.instance?.CloseActiveWindow();
        WindowOverlayManager.instance?.CloseActiveWindow();
        var packs = Widget(Templates.MarketGridListWidget, new MarketGridListWidgetOptions());
        var deals = Widget(Templates.MarketDealsWidget, new MarketDealsWidgetOptions { dealType = dealType });
        var promos = Widget(Templates.MarketPromosWidget, new MarketPromosWidgetOptions());
        List<TabsWidgetTabOptions> tabs = [Tab("deals", "DEALS", "cash", [deals]), Tab("offers", "OFFERS", "gift", [promos])];
        if (PurchaseHandler.instance.SellsDiamonds) tabs.Insert(0, Tab("purchase", "DIAMONDS", "gem", [.. LimitedOffer(), packs]));
        Show<WindowOverlayManager>(Templates.MarketWindow, new MarketWindowOptions
        {
            windowId = "Market", title = "GET CHIPS", music = "beats_purchase",
            hasMask = false, noQueue = true, closableOnExitButton = true, callback = callback,
            tabsWidgetOptions = new TabsWidgetOptions { buttonPrefab = Templates.StageTab, buttons = [.. tabs] },
        });

        TabsWidgetTabOptions Tab(string id, string text, string icon, List<ClosableWindowOptionsWidget> widgets) =>
            new() { buttonId = id, text = text, iconSprite = icon, selected = id == selectedTab, widgets = widgets };
    }

    /// <summary>Opens the market with the packs of diamonds. If none are sold, opens the tab with the deals.</summary>
    public void ShowMarketForDiamonds() => ShowMarketWindow(PurchaseHandler.instance.SellsDiamonds ? "purchase" : "deals");

    /// <summary>Returns true while there is a sale of diamonds.</summary>
    public static bool HasSale() => Offers.instance.GetActiveSale() is not null;

    public void ShowFirstPurchaseOfferWindow() => Show<WindowOverlayManager>(Templates.FirstPurchaseOfferWindow, new()
    {
        windowId = "FirstPurchaseOffer", title = "FIRST PURCHASE OFFER", closableOnExitButton = true,
    });

    /// <param name="source">Where the player has clicked, for the statistics.</param>
    public void ShowLimitedOfferPopupWindow(string source)
    {
        LimitedOfferWindowCtrl.TrackLimitedOfferAnalytics("show", source);
        ClosableWindowOptions options = new() { windowId = "LimitedOfferWindow", noQueue = true, closableOnExitButton = true };
        Show<WindowOverlayManager>(Templates.LimitedOfferWindow, options);
    }

    static IEnumerable<ClosableWindowOptionsWidget> LimitedOffer() =>
        Offers.instance.GetActiveLimitedOffer() is null ? [] : [Widget(Templates.LimitedOfferWidget, new LimitedOfferWidgetOptions())];
}
