namespace Game;

/// <summary>Something is missing: here it is, and this is what it costs.</summary>
public sealed class RefillWindowCtrl : ClosableWindowCtrl
{
    bool _isWanted;

    [Part] public Box Stand, Purse;
    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Amount, Message, Held;
    [Part] public Button BuyButton, CancelButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not RefillWindowOptions own) return;
        Stand.Style = own.look;
        Thumb.SetUrl(own.picture);
        if (own.amount == 0) (Thumb.Node.Width, Thumb.Node.Height) = (180, 180);
        (Amount.Text, Amount.Active, Message.Text) = ($"+ {Texts.Number(own.amount)}", own.amount > 0, own.message);
        ShowAnswer(own.answer, own.kind);
        Held.Text = Texts.Number(User.instance.stats.specialCash);
    }

    public void ShowAnswer(string answer, RefillKind kind)
    {
        (BuyButton.Text, BuyButton.Icon) = (answer, kind == RefillKind.Price ? Sprite.Named("gem") : null);
        BuyButton.Style = kind switch { RefillKind.Price => Styles.BigPrice, RefillKind.Notice => Styles.Go, _ => Styles.Diamonds };
        CancelButton.Active = Purse.Active = kind != RefillKind.Notice;
    }

    public void OnClickBuyButton()
    {
        _isWanted = GetOptions<RefillWindowOptions>() is { kind: not RefillKind.Notice };
        Close();
    }

    protected override void OnClosing() => GetOptions<RefillWindowOptions>()?.callback?.Invoke(_isWanted);
}
