using Catalogue;

namespace Game;

/// <summary>One thing that diamonds can be turned into, and a slider for how much of it.</summary>
public sealed partial class MarketDealItemCtrl : DataListItemCtrl
{
    const string Shield = "shld", Stamina = "s";

    Items.ItemConf? _deal;
    string _property = "";
    long _pack;
    int _currentBuyCount = 1;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Name, Kind, Label;
    [Part] public Slider Slider;
    [Part] public PriceButtonCtrl BuyButton;

    static User.Stats Stats => User.instance.stats;

    /// <summary>Seconds that the shield still holds; 0 for none.</summary>
    static long ShieldLeft => Math.Max(0, User.instance.info.shieldTimer - (long)User.instance.Now());

    string KindName => Items.instance.GetPropertyName(_property, isMultiName: true);

    /// <summary>That can be chosen. It may be more than he can pay: he sees what it would cost.</summary>
    long MostPacks => Math.Max(1, _property switch
    {
        Shield => (Items.instance.LongestShield - ShieldLeft) / _pack,
        Stamina => (Stats.staminaMax - Stats.stamina) / _pack,
        _ => Math.Clamp(Stats.specialCash / Math.Max(1, Items.GetDealCost(_deal!, 1)), 10, 500),
    });

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not DataListItemOptions { item: Items.ItemConf deal }) return;
        bool isNew = _deal is null;
        _deal = deal;
        (_property, _pack) = Items.GetDealPack(deal);
        if (isNew)
        {
            Thumb.SetUrl(deal.info.thumbUrl);
            Node.Style = _property == Shield ? Styles.PackCardSky : RefillWindowOptions.Look(_property);
            Node.Get<Animator>()?.Trigger("show");
        }
        else
        {
            // He has more or less than before: as much as was chosen stays chosen.
            _currentBuyCount = (int)Math.Min(_currentBuyCount, MostPacks);
            if (Slider.Value > 0) Slider.Value = (float)_currentBuyCount / MostPacks;
        }
        OnSliderValueChange();
    }

    /// <summary>He was looking for this.</summary>
    /// <param name="name">Of the thing, such as "cash".</param>
    public void OnHighlight(string name)
    {
        if (_deal is null || !string.Equals(KindName, name, StringComparison.OrdinalIgnoreCase)) return;
        Node.Up<Scroll>()?.Reveal(Node);
        Node.Get<Animator>()?.Trigger("call");
    }

    public void OnSliderValueChange()
    {
        if (_deal is null) return;
        _currentBuyCount = Math.Max(1, (int)MathF.Round(Slider.Value * MostPacks));
        long cost = Items.GetDealCost(_deal, _currentBuyCount);
        (Name.Text, Kind.Text) = (Write(_pack * _currentBuyCount), KindName);
        BuyButton.Show(Currency.Diamonds, cost, cost <= Stats.specialCash);
        ShowHeld();
    }

    protected override void OnCreate()
    {
        Slider.Changed += _ => OnSliderValueChange();
        BuyButton.Button.Click += OnClickBuyButton;
        if (Main.instance is { } main) main.OnTimerTick += ShowHeld;
    }

    void ShowHeld()
    {
        string held = _property switch
        {
            Shield => ShieldLeft > 0 ? Texts.Time(ShieldLeft) : "none",
            Stamina => $"{Stats.stamina}/{Stats.staminaMax}",
            _ => Texts.Number(Stats.GetStatsByName(_property)),
        };
        Label.Text = _property == Stamina && Stats.stamina >= Stats.staminaMax
            ? "Your stamina is full" : $"You have <b>{held}</b>";
    }

    string Write(long amount) => _property == Shield ? Texts.Time(amount) : (_property == Stat.Cash ? "$" : "") + Texts.Number(amount);
}
