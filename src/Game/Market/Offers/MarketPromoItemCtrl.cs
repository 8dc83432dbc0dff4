using Catalogue;

namespace Game;

/// <summary>A promotion in the list, with its reward.</summary>
public sealed class MarketPromoItemCtrl : DataListItemCtrl
{
    Items.ItemConf? _itemConf;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Description, Name;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not DataListItemOptions { item: Items.ItemConf promotion }) return;
        _itemConf = promotion;
        Thumb.SetUrl(promotion.info.thumbUrl);
        Show(promotion.locale.name, Util.GetLong(promotion.Gives, [Stat.SpecialCash]));
    }

    /// <param name="diamonds">Number of diamonds that the player receives; 0 if the reward is something else.</param>
    public void Show(string name, long diamonds)
    {
        (Description.Text, Name.Text) = diamonds > 0 ? (Texts.Diamonds(diamonds), name) : (name, "");
        Name.Active = diamonds > 0;
    }

    public void OnClickPromoItemButton()
    {
        if (_itemConf is { } promotion) Up<MarketPromosWidgetCtrl>()?.Choose(promotion);
    }
}
