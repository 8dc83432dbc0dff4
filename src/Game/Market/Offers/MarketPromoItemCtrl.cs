using Catalogue;

namespace Game;

/// <summary>A promotion among others: what it brings.</summary>
public sealed class MarketPromoItemCtrl : DataListItemCtrl
{
    Items.ItemConf? _itemConf;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Description;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not DataListItemOptions { item: Items.ItemConf promotion }) return;
        _itemConf = promotion;
        Thumb.SetUrl(promotion.info.thumbUrl);
        long diamonds = Util.GetLong(promotion.data, ["OC", "dbup", "sc"]);
        Description.Text = diamonds > 0 ? Texts.Diamonds(diamonds) : promotion.locale.name;
    }

    public void OnClickPromoItemButton()
    {
        if (_itemConf is { } promotion) Up<MarketPromosWidgetCtrl>()?.Choose(promotion);
    }
}
