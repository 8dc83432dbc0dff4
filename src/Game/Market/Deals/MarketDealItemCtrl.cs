using Catalogue;

namespace Game;

/// <summary>Sells one type of good for diamonds, with a slider for the amount.</summary>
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

    /// <summary>Remaining seconds of the player's shield; 0 if there is none.</summary>
    static long ShieldLeft => Math.Max(0, User.instance.info.shieldTimer - (long)User.instance.Now());

    string KindName => Items.instance.GetPropertyName(_property, isMultiName: true);

    /// <summary>
    /// Number of packs at the right end of the slider. This can be more than the player can afford, to show what it would cost.
    /// </summary>
    long MaxPacks => Math.Max(1, _property switch
    {
        Shield => (Items.instance.MaxShieldSeconds - ShieldLeft) / _pack,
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
            // The player's balance has changed: keep the chosen amount if possible.
            _currentBuyCount = (int)Math.Min(_currentBuyCount, MaxPacks);
            if (Slider.Value > 0) Slider.Value = (float)_currentBuyCount / MaxPacks;
        }
        OnSliderValueChange();
    }

    /// <summary>If this is the good that the player is looking for, scrolls to it and highlights it.</summary>
    /// <param name="name">Name of the good, such as "cash".</param>
    public void OnHighlight(string name)
    {
        if (_deal is null || !string.Equals(KindName, name, StringComparison.OrdinalIgnoreCase)) return;
        Node.Up<Scroll>()?.Reveal(Node);
        Node.Get<Animator>()?.Trigger("call");
    }

    public void OnSliderValueChange()
    {
        if (_deal is null) return;
        _currentBuyCount = Math.Max(1, (int)MathF.Round(Slider.Value * MaxPacks));
        long cost = Items.GetDealCost(_deal, _currentBuyCount);
        (Name.Text, Kind.Text) = (Write(_pack * _currentBuyCount), KindName);
        BuyButton.Show(Currency.Diamonds, cost, cost <= Stats.specialCash);
        ShowBalance();
    }

    protected override void OnCreate()
    {
        Slider.Changed += _ => OnSliderValueChange();
        BuyButton.Button.Click += OnClickBuyButton;
        if (Main.instance is { } main) main.OnTimerTick += ShowBalance;
    }

    /// <summary>Also called every second.</summary>
    void ShowBalance()
    {
        if (_deal is null) return;
        BuyButton.Button.Interactable = !Offers.instance.IsBeingBought(_deal);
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
