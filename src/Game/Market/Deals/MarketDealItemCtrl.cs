using Catalogue;

namespace Game;

/// <summary>One thing that diamonds can be turned into, and a slider for how much of it.</summary>
public sealed class MarketDealItemCtrl : DataListItemCtrl
{
    Items.ItemConf? _deal;
    string _property = "";

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Name, Kind, Label;
    [Part] public Slider Slider;
    [Part] public PriceButtonCtrl BuyButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not DataListItemOptions { item: Items.ItemConf deal }) return;
        _deal = deal;
        _property = deal.data["OB"]?["dbup"]?.Keys is [var first, ..] ? first : "c";
        Thumb.SetUrl(deal.info.thumbUrl);
        Node.Style = _property == "shld" ? Styles.PackCardSky : RefillWindowOptions.Look(_property);
        ShowCount();
        Node.Get<Animator>()?.Trigger("show");
    }

    protected override void OnCreate() => Slider.Changed += _ => ShowCount();

    long Most => _property switch
    {
        "shld" => 4,
        "s" => Math.Max(1, (User.instance.stats.staminaMax - User.instance.stats.stamina) / Amount),
        _ => Math.Clamp(User.instance.stats.specialCash / Math.Max(1, Items.GetDealCost(_deal!, 1)), 10, 500),
    };

    long Amount => Util.GetLong(_deal!.data, ["OB", "dbup", _property]);

    void ShowCount()
    {
        if (_deal is null) return;
        int count = Math.Max(1, (int)MathF.Round(Slider.Value * Most));
        long all = Amount * count, cost = Items.GetDealCost(_deal, count);
        Name.Text = _property switch { "c" => "$" + Texts.Number(all), "shld" => $"{all / 3600} HOURS", _ => Texts.Number(all) };
        Kind.Text = _property == "shld" ? "Shield" : Items.instance.GetPropertyName(_property, isMultiName: true);
        // Cash and product hang above, where they always do.
        var stats = User.instance.stats;
        long left = User.instance.info.shieldTimer - (long)User.instance.Now();
        Label.Text = _property switch
        {
            "s" => $"{stats.stamina} / {stats.staminaMax}", "shld" when left > 0 => $"{Texts.Time(left)} left", _ => "",
        };
        Label.Active = Label.Text != "";
        BuyButton.Show(Currency.Diamonds, cost, cost <= stats.specialCash);
    }
}
