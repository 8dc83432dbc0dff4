namespace Game;

/// <summary>One side of a trade: an amount that the player pays or receives.</summary>
public sealed class TradeCtrl : Component<Box>
{
    [Part] public Image Picture, Light;
    [Part] public Label Amount;

    /// <param name="isGiven">True if the player pays the amount, false if the player receives it.</param>
    /// <param name="canAfford">True if the player has enough.</param>
    public void Show(Currency what, long amount, bool isGiven, bool canAfford = true)
    {
        (Picture.Sprite, Amount.Text) = (what.Picture(), (isGiven ? "-" : "+") + Texts.Short(amount));
        Amount.Color = !canAfford ? Styles.Missing : isGiven ? Color.White : Hue.Lime;
        Light.Active = !isGiven;
    }
}
