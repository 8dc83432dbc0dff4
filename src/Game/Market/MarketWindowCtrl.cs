using Catalogue;

namespace Game;

public sealed class MarketWindowOptions : ClosableWindowOptions
{
    /// <summary>Called when the player leaves the market.</summary>
    public Action? callback;
}

/// <summary>Sells diamonds for money, and other goods for diamonds.</summary>
public sealed class MarketWindowCtrl : RoomWindowCtrl
{
    /// <summary>Width in units that must be free beside the goods to show the host.</summary>
    const float HostRoom = 200;

    /// <summary>The open market window; null if it is closed or closing.</summary>
    public static MarketWindowCtrl? instance => Single<MarketWindowCtrl>.It is { } open && !open.IsWindowCloseCalled() ? open : null;

    [Part] public ModelView Host;
    [Part] public Label CharacterNameLeft, DiamondText;

    /// <summary>Progress messages of the shop during a purchase.</summary>
    [Part] public Label StatusMessage;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<MarketWindowCtrl>.It = this;
        base.SetOptions(options);
        if (Offers.instance.GetActiveSale() is not { locale.buttonText: { Length: > 0 } seller }) return;
        (Host.Look, CharacterNameLeft.Text) = ("gf", seller.ToUpperInvariant()); // Babe hosts the sales
    }

    /// <inheritdoc cref="UIController.ShowMarketWindow"/>
    public void Turn(string selectedTab, string dealType = "")
    {
        var tabs = (TabsWidgetCtrl)TabsWidget!;
        tabs.SelectButton(selectedTab);
        if (dealType != "") tabs.tabContentInstances.OfType<MarketDealsWidgetCtrl>().FirstOrDefault()?.UpdateDealType(dealType);
    }

    /// <summary>Buys a pack of diamonds.</summary>
    public void PurchaseItem(Items.ItemConf pack) => StatusMessage.Get<PurchaseLineCtrl>()!.Buy(pack);

    protected override void OnCreate()
    {
        base.OnCreate();
        if (AutoScale.instance is { } scale) scale.OnScreenSizeUpdate += MakeRoom;
        MakeRoom();
        User.instance.OnMoneyUpdate += CountDiamonds;
        CountDiamonds();
        if (!PurchaseHandler.instance.SellsDiamonds) DisableDiamondCounter();
    }

    protected override void OnClosing() => GetOptions<MarketWindowOptions>()?.callback?.Invoke();

    /// <summary>
    /// Elsewhere, the counter opens the market. Here, it would only reset what the player has chosen.
    /// The number keeps its position, so that it does not jump when a reward is shown.
    /// </summary>
    void DisableDiamondCounter()
    {
        var counter = Node.Down<MoneyCtrl>()!.Diamonds;
        counter.More.Active = counter.Node.Touchable = false;
    }

    void CountDiamonds() =>
        DiamondText.Text = $"You have <color=white><b>{Texts.Number(User.instance.stats.specialCash)}</b></color> Diamonds";

    void MakeRoom()
    {
        var goods = TabsWidget!.Node;
        bool hasHost = App.Screen.Size.X - goods.Width > HostRoom;
        Host.Active = CharacterNameLeft.Active = hasHost;
        goods.Anchor = hasHost ? new(1, 0, 1, 1) : new(0.5f, 0, 0.5f, 1);
    }
}
