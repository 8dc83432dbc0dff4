namespace Game;

/// <summary>Shows amounts on coloured buttons.</summary>
public static class OnButtons
{
    /// <summary>
    /// Shows the amount in white if the player can afford it. Otherwise, it is red on a
    /// dark background, because red text is hard to read on green, gold or blue buttons.
    /// </summary>
    public static void ShowPayable(this Label amount, bool canAfford)
    {
        amount.Color = canAfford ? Color.White : Styles.Missing;
        amount.Frame = canAfford ? null : Styles.PriceTag.Frame;
        amount.Pad = canAfford ? default : new(9, 0, 9, 0);
    }
}
