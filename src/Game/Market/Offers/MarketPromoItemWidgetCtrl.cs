/*
 * Shows one promotion, with links to the pages of another game if any are configured, and claims
 * its reward. Show with an item remembers the promotion, fills the texts and adds a link for each
 * page found. The claim button then passes the remembered promotion to Offers and stays disabled
 * until the answer arrives.
 */
using Catalogue;

namespace Game;

/// <summary>Details of a promotion, and the button that claims it.</summary>
public sealed class MarketPromoItemWidgetCtrl : WidgetItemCtrl
{
    /// <summary>Suffixes of the settings with the addresses of another game of ours, in the order of the buttons.</summary>
    static readonly string[] Places = ["AndroidPageUrl", "IOSPageUrl", "FacebookAppUrl"];

    Items.ItemConf? _promotion;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Name, Description;
    [Part] public Row Links;
    [Part] public Button ClaimButton;

    public void Show(Items.ItemConf promotion)
    {
        _promotion = promotion;
        Thumb.SetUrl(promotion.info.thumbUrl);
        Show(promotion.locale.name, promotion.locale.description);
        string[] captions = promotion.locale.buttonText.Split('|');
        // A name ending in "_TACO" gives "taco", so the first caption belongs to the setting
        // "tacoAndroidPageUrl". Zip pairs by position and stops at the shorter list, so the
        // captions must follow the order of Places.
        string game = promotion.name.Split('_')[^1].ToLowerInvariant();
        foreach (var (caption, place) in captions.Zip(Places))
            if (__Config.PageOf(game + place) is { Length: > 0 } page) AddLink(caption, page);
    }

    internal void AddLink(string caption, string page)
    {
        Links.Active = true;
        Links.Add(new Button { Text = caption + " >>", Style = Styles.SmallPlain, Width = 150, Height = 40 })
            .Click += () => Util.OpenURLConfirm(page, caption);
    }

    public void Show(string name, string description) => (Name.Text, Description.Text) = (name.ToUpperInvariant(), description);

    public void OnClickClaimButton()
    {
        if (_promotion is not { } promotion || Offers.instance.IsBeingBought(promotion)) return;
        ClaimButton.Interactable = false;
        // The answer may arrive after the widget is gone, so the button is only touched while it
        // exists.
        Offers.instance.ClaimPromoRewards(promotion, _ => { if (!IsGone) ClaimButton.Interactable = true; });
    }
}
