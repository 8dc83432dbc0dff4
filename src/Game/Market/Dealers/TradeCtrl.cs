namespace Game;

/// <summary>One half of a bargain.</summary>
public sealed class TradeCtrl : Component<Box>
{
    [Part] public Image Picture, Light;
    [Part] public Label Amount;

    /// <param name="isGiven">By the player; else he gets it.</param>
    /// <param name="canAfford">He has as much.</param>
    public void Show(Currency what, long amount, bool isGiven, bool canAfford = true)
    {
        (Picture.Sprite, Amount.Text) = (what.Picture(), (isGiven ? "-" : "+") + Texts.Short(amount));
        Amount.Color = !canAfford ? Styles.Missing : isGiven ? Color.White : Hue.Lime;
        Light.Active = !isGiven;
    }
}
