namespace Game;

/// <summary>How an amount stands on a button in colour.</summary>
public static class OnButtons
{
    /// <summary>
    /// White while the player has as much. Red letters alone cannot be read on green, gold or blue: what he lacks stands on a dark tag,
    /// as prices do everywhere else.
    /// </summary>
    public static void ShowPayable(this Label amount, bool canAfford)
    {
        amount.Color = canAfford ? Color.White : Styles.Missing;
        amount.Frame = canAfford ? null : Styles.PriceTag.Frame;
        amount.Pad = canAfford ? default : new(9, 0, 9, 0);
    }
}
