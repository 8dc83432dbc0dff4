using Catalogue;

namespace Game;

/// <summary>One promotion, and the button that takes it.</summary>
public sealed class MarketPromoItemWidgetCtrl : WidgetItemCtrl
{
    Items.ItemConf? _promotion;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Name, Description;
    [Part] public Button ClaimButton;

    public void Show(Items.ItemConf promotion)
    {
        _promotion = promotion;
        Thumb.SetUrl(promotion.info.thumbUrl);
        Show(promotion.locale.name, promotion.locale.description);
    }

    public void Show(string name, string description) => (Name.Text, Description.Text) = (name.ToUpperInvariant(), description);

    public void OnClickClaimButton()
    {
        if (_promotion is not { } promotion) return;
        ClaimButton.Interactable = false;
        Offers.instance.ClaimPromoRewards(promotion, _ => { if (!IsGone) ClaimButton.Interactable = true; });
    }
}
