using Catalogue;

namespace Game;

/// <summary>
/// Shows the player's cash, product and diamonds. Its position is the same in the hood and in all windows, so that it does not jump.
/// </summary>
public sealed class MoneyCtrl : Component<Box>
{
    [Part] public ResourceCounterCtrl Cash, Product, Diamonds;

    /// <summary>Visible while diamonds are on sale.</summary>
    [Part] public Label SaleTag;

    /// <summary>If true, changes of the player's money are only shown by the next call of <see cref="Show"/>.</summary>
    public bool IsPaused { get; set; }

    public void Show(UserBase player, bool animate = true)
    {
        var stats = player.stats;
        Cash.Show(stats.cash, stats.cashStorage, animate);
        Product.Show(stats.product, stats.productStorage, animate);
        Diamonds.Show(stats.specialCash, 0, animate);
    }

    /// <summary>Returns the counter for a resource by its short name, or null if the resource is not shown here.</summary>
    public ResourceCounterCtrl? GetCounter(string key) => key switch
    {
        Stat.Cash => Cash, Stat.Product => Product, Stat.SpecialCash => Diamonds, _ => null,
    };

    /// <summary>Shows the resources of the current player, and updates them whenever they change.</summary>
    public void ShowCurrentPlayer()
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

    void Count()
    {
        if (!IsPaused) Show(User.instance);
    }

    void ShowSale() => SaleTag.Active = UIController.HasSale();
}
