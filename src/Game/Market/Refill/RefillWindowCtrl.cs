/*
 * Fills a window from RefillWindowOptions and reports the player's decision through the callback
 * in those options. SetOptions passes the goods to ShowGoods, and the button's text and kind to
 * ShowAnswer. A click on the main button only stores the decision in _isWanted and closes the
 * window; OnClosing then hands it to the callback, so closing in another way reports false.
 */
namespace Game;

/// <summary>Tells the player what is missing for an action, and offers to buy it for diamonds.</summary>
public sealed class RefillWindowCtrl : ClosableWindowCtrl
{
    bool _isWanted;

    [Part] public Box Stand, Purse;
    [Part] public Row Goods;
    [Part] public Label Message, Held;
    [Part] public Button BuyButton, CancelButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not RefillWindowOptions own) return;
        (Stand.Style, Message.Text) = (own.look, own.message);
        ShowGoods(own.goods);
        ShowAnswer(own.answer, own.kind);
        Held.Text = Texts.Number(User.instance.stats.specialCash);
    }

    /// <summary>Uses a larger font if there is only one good.</summary>
    public void ShowGoods(IReadOnlyList<(string? Picture, long Amount)> goods)
    {
        Goods.DestroyChildren();
        foreach (var (picture, amount) in goods) Templates.RefillGood.Create(Goods).Show(picture, amount, goods.Count == 1 ? 46 : 34);
    }

    public void ShowAnswer(string answer, RefillKind kind)
    {
        (BuyButton.Text, BuyButton.Icon) = (answer, kind == RefillKind.Price ? Sprite.Named("gem") : null);
        BuyButton.Style = kind switch { RefillKind.Price => Styles.BigPrice, RefillKind.Notice => Styles.Go, _ => Styles.Diamonds };
        CancelButton.Active = Purse.Active = kind != RefillKind.Notice;
    }

    public void OnClickBuyButton()
    {
        // Set before Close, because OnClosing reads it. For Notice it stays false, so a click
        // there doesn't count as consent.
        _isWanted = GetOptions<RefillWindowOptions>() is { kind: not RefillKind.Notice };
        Close();
    }

    protected override void OnClosing() => GetOptions<RefillWindowOptions>()?.callback?.Invoke(_isWanted);
}
