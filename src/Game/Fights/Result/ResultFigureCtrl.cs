namespace Game;

/// <summary>A large number with an icon.</summary>
public sealed class ResultFigureCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public NumberTweenCtrl Amount;
    [Part] public Label Held;

    /// <param name="seconds">Seconds for counting up from 0; 0 to show the amount immediately.</param>
    public void Count(string icon, long amount, float seconds, string prefix = "+", string postfix = "")
    {
        Picture.Sprite = Sprite.Named(icon);
        (Amount.prefix, Amount.postfix) = (prefix, postfix);
        if (seconds > 0) Amount.AnimateValue(amount, seconds);
        else Amount.SetAtOnce(amount);
    }

    /// <summary>Shows the player's total amount. It is golden if the storage is full.</summary>
    /// <param name="room">Size of the storage; 0 if none is needed.</param>
    public void ShowBalance(long held, long room = 0)
    {
        Held.Active = true;
        (Held.Text, Held.Color) = ($"You have {Texts.Number(held)}", room > 0 && held >= room ? Hue.Gold : Hue.Haze);
    }
}
