using Catalogue;

namespace Game;

public sealed class MarketDealsWidgetOptions : WidgetItemOptions
{
    /// <summary>What the player looks for, by its name, such as "cash"; empty for nothing in particular.</summary>
    public string dealType = "";
}

/// <summary>Diamonds become cash, product, stamina or quiet.</summary>
public sealed class MarketDealsWidgetCtrl : WidgetItemCtrl
{
    /// <summary>Seconds until the rows stand.</summary>
    const float Standing = 0.5f;

    [Part] public DataListCtrl List;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Render(isFirst: true);
        if (options is not MarketDealsWidgetOptions own) return;
        UpdateDealType(own.dealType);
        own.dealType = ""; // he has seen it when he comes back to this page
    }

    /// <summary>Soon points at what the player looks for, and at nothing that he has looked for before.</summary>
    public void UpdateDealType(string dealType) => After(Standing, () =>
    {
        foreach (var row in List.GetInstances().OfType<MarketDealItemCtrl>()) row.OnHighlight(dealType);
    }, nameof(UpdateDealType));

    protected override void OnCreate() => User.instance.OnStatsUpdate += () => Render(isFirst: false);

    void Render(bool isFirst)
    {
        if (List.isRendering) return; // each row asks for what he has when it comes
        var deals = Items.instance.GetOfferItems("DEALS")
            .Where(static deal => Items.GetDealPack(deal).Amount > 0 && Items.GetDealCost(deal, 1) > 0); // others are faults in the tables
        List.RenderItems(new() { itemsList = deals.ToList(), componentPrefab = Templates.MarketDealItem, deffered = isFirst });
    }
}
