namespace Game;

/// <summary>
/// A button that costs something. Too little money does not switch it off: the click leads to where the rest can be had.
/// </summary>
public sealed class PriceButtonCtrl : Component<Box>
{
    [Part] public Button Button;
    [Part] public Label Caption, Amount;
    [Part] public Image Picture;

    /// <summary>What the money is for; may be left out.</summary>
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
