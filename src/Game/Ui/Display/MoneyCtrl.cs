using Catalogue;

namespace Game;

/// <summary>What a player has to spend. It stands at the same place in the hood and in every window, so that money never jumps.</summary>
public sealed class MoneyCtrl : Component<Box>
{
    [Part] public ResourceCounterCtrl Cash, Product, Diamonds;

    /// <summary>Diamonds cost less for a while.</summary>
    [Part] public Label SaleTag;

    public void Show(UserBase player, bool animate = true)
    {
        var stats = player.stats;
        Cash.Show(stats.cash, stats.cashStorage, animate);
        Product.Show(stats.product, stats.productStorage, animate);
        Diamonds.Show(stats.specialCash, 0, animate);
    }

    /// <summary>By its short name. Null for what does not hang here.</summary>
    public ResourceCounterCtrl? Of(string key) => key switch
    {
        Stat.Cash => Cash, Stat.Product => Product, Stat.SpecialCash => Diamonds, _ => null,
    };

    /// <summary>Shows what this player has, now and whenever it changes.</summary>
    public void Follow()
    {
        Show(User.instance, animate: false);
        User.instance.OnMoneyUpdate += Count;
        if (Main.instance is { } main) main.OnTimerTick += ShowSale;
        ShowSale();
    }

    protected override void OnCreate()
    {
        Cash.More.Click += static () => UIController.instance?.ShowMarketWindow("deals", dealType: "cash");
        Product.More.Click += static () => UIController.instance?.ShowMarketWindow("deals", dealType: "product");
        foreach (var way in (Box[])[Diamonds.More, Diamonds.Node]) way.Click += static () => UIController.instance?.ShowMarketForDiamonds();
        Cash.Node.Click += () => UIController.instance?.ShowDetailedInfoWindow(Cash.Node, "cash");
        Product.Node.Click += () => UIController.instance?.ShowDetailedInfoWindow(Product.Node, "product");
    }

    void Count() => Show(User.instance);

    void ShowSale() => SaleTag.Active = UIController.HasSale();
}
