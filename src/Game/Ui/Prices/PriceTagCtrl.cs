namespace Game;

/// <summary>An amount of a currency. Red if the player has too little.</summary>
public sealed class PriceTagCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public Label Amount;

    public void Show(Currency currency, long amount, bool canAfford = true)
    {
        Picture.Sprite = currency.Picture();
        Amount.Text = Texts.Number(amount);
        Amount.Color = canAfford ? Color.White : Styles.Missing;
    }
}
