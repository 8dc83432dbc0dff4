namespace Game;

/// <summary>One large number with its picture.</summary>
public sealed class ResultFigureCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public NumberTweenCtrl Amount;
    [Part] public Label Held;

    /// <param name="seconds">In which it counts up from nothing; 0 to be there at once.</param>
    public void Count(string icon, long amount, float seconds, string prefix = "+", string postfix = "")
    {
        Picture.Sprite = Sprite.Named(icon);
        (Amount.prefix, Amount.postfix) = (prefix, postfix);
        if (seconds > 0) Amount.AnimateValue(amount, seconds);
        else Amount.SetAtOnce(amount);
    }

    /// <summary>All that the player has of it by now. It is golden when his stores are full.</summary>
    /// <param name="room">0 for what needs no store.</param>
    public void ShowHeld(long held, long room = 0)
    {
        Held.Active = true;
        (Held.Text, Held.Color) = ($"You have {Texts.Number(held)}", room > 0 && held >= room ? Hue.Gold : Hue.Haze);
    }
}
