namespace Game;

/// <summary>
/// A button with a price. It stays enabled if the player has too little money, because the click then offers to buy the rest.
/// </summary>
public sealed class PriceButtonCtrl : Component<Box>
{
    [Part] public Button Button;
    [Part] public Label Caption, Amount;
    [Part] public Image Picture;

    /// <summary>Caption above the price; empty for none.</summary>
    public string Text { set => (Caption.Text, Caption.Active) = (value, value != ""); }

    public void Show(Currency currency, long amount, bool canAfford = true)
    {
        Button.Style = currency == Currency.Diamonds ? Styles.Diamonds : Styles.Go;
        Picture.Sprite = currency.Picture();
        Amount.Text = amount > 0 ? Texts.Number(amount) : "FREE";
        Picture.Active = amount > 0;
        Amount.ShowPayable(canAfford);
    }

    protected override void OnCreate() => Caption.Active = Caption.Text != "";
}
