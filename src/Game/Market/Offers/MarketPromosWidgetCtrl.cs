using Catalogue;

namespace Game;

public sealed class MarketPromosWidgetOptions : WidgetItemOptions;

/// <summary>Lists the promotions, which cost no diamonds, and shows the details of one. If there is only one, the list is hidden.</summary>
public sealed class MarketPromosWidgetCtrl : WidgetItemCtrl
{
    Items.ItemConf? _shown;

    [Part] public DataListCtrl List;
    [Part] public Box Detail;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Render();
    }

    /// <summary>Opens the promotion's own window, or shows its details if it has none.</summary>
    public void Choose(Items.ItemConf promotion)
    {
        if (GetWindow(promotion) is { } open)
        {
            open();
            return;
        }
        Show(promotion);
        Detail.Up<Scroll>()?.Reveal(Detail);
    }

    /// <summary>Shows the details of a promotion below the list.</summary>
    void Show(Items.ItemConf promotion)
    {
        if (promotion == _shown) return;
        _shown = promotion;
        Detail.DestroyChildren();
        if (promotion.name == "PROMO_CODE") Templates.PromoCodeWidget.Create(Detail).SetOptions(new PromoCodeWidgetOptions());
        else if (promotion.name == "REFER_FRIEND") Templates.ReferralPanel.Create(Detail).SetOptions(new ReferralPanelOptions());
        else Templates.MarketPromoItemWidget.Create(Detail).Show(promotion);
    }

    protected override void OnCreate() => User.instance.OnStatsUpdate += Render;

    void Render()
    {
        var promotions = Items.instance.GetOfferItems("PROMO_OFFERS_NEW").Where(IsForThisPlatform)
            .Where(Offers.instance.IsOfferActive).ToList();
        List.Node.Active = promotions.Count > 1;
        if (promotions.Count > 1) List.RenderItems(new() { itemsList = promotions, componentPrefab = Templates.MarketPromoItem });
        if (_shown is not null && promotions.Contains(_shown)) return;
        if (promotions.Find(static promotion => GetWindow(promotion) is null) is { } first) Show(first);
    }

    /// <summary>Returns the action that opens the promotion's own window; null if it has none.</summary>
    static Action? GetWindow(Items.ItemConf promotion) => (promotion.group.groupName, promotion.name) switch
    {
        ("APP_PROMO", _) => () => ShowApp(promotion),
        (_, "VIDEO_REWARD") => static () => UIController.instance?.ShowVideoRewardWindow(),
        (_, "LOGIN_REWARD_FB" or "LOGIN_REWARD_GG" or "LOGIN_REWARD_GPG") =>
            static () => UIController.instance?.ShowAddLoginPopupWindow(noQueue: true),
        (_, "RATE_GAME_ANDROID") => static () => UIController.instance?.ShowRatingPupupWindow(noQueue: true),
        _ => null,
    };

    static void ShowApp(Items.ItemConf promotion)
    {
        Analytics.instance.TrackAppPromoAnalytics("open_window", promotion.name);
        UIController.instance?.ShowAppPromoPupupWindow(promotion, noQueue: true);
    }

    /// <summary>Returns true if the promotion is meant for this platform.</summary>
    static bool IsForThisPlatform(Items.ItemConf offer)
    {
        string only = Util.GetStr(offer.data, ["C", "plt"])!, not = Util.GetStr(offer.data, ["C", "nplt"])!;
        return (only == "" || only.Split(',').Contains(__Config.platform)) && !not.Split(',').Contains(__Config.platform);
    }
}
