using Catalogue;

namespace Game;

public sealed class MarketDealsWidgetOptions : WidgetItemOptions
{
    /// <summary>Name of the good that the player is looking for, such as "cash"; empty for none.</summary>
    public string dealType = "";
}

/// <summary>Sells cash, product, stamina and shields for diamonds.</summary>
public sealed class MarketDealsWidgetCtrl : WidgetItemCtrl
{
    /// <summary>Seconds until the rows have finished appearing.</summary>
    const float AnimationSeconds = 0.5f;

    [Part] public DataListCtrl List;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Render(isFirst: true);
        if (options is not MarketDealsWidgetOptions own) return;
        UpdateDealType(own.dealType);
        own.dealType = ""; // don't highlight it again when the player returns to this tab
    }

    /// <summary>Highlights the good that the player is looking for after a short delay. Replaces a pending call.</summary>
    public void UpdateDealType(string dealType) => After(AnimationSeconds, () =>
    {
        foreach (var row in List.GetInstances().OfType<MarketDealItemCtrl>()) row.OnHighlight(dealType);
    }, nameof(UpdateDealType));

    protected override void OnCreate() => User.instance.OnStatsUpdate += () => Render(isFirst: false);

    void Render(bool isFirst)
    {
        if (List.isRendering) return; // new rows read the current balance anyway
        var deals = Items.instance.GetOfferItems("DEALS")
            .Where(static deal => Items.GetDealPack(deal).Amount > 0 && Items.GetDealCost(deal, 1) > 0); // skips invalid entries
        List.RenderItems(new() { itemsList = deals.ToList(), componentPrefab = Templates.MarketDealItem, deffered = isFirst });
    }
}
