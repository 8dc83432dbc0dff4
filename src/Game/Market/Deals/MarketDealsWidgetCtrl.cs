using Catalogue;

namespace Game;

public sealed class MarketDealsWidgetOptions : WidgetItemOptions;

/// <summary>Diamonds become cash, product, stamina or quiet.</summary>
public sealed class MarketDealsWidgetCtrl : WidgetItemCtrl
{
    [Part] public DataListCtrl List;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        var deals = Items.instance.GetOfferItems("DEALS");
        List.RenderItems(new() { itemsList = deals, componentPrefab = Templates.MarketDealItem, deffered = true });
    }
}
