namespace Game;

/// <summary>One large number with its picture.</summary>
public sealed class ResultFigureCtrl : Component<Box>
{
    [Part] public Image Picture;
    [Part] public NumberTweenCtrl Amount;

    /// <param name="seconds">In which it counts up from nothing; 0 to be there at once.</param>
    public void Count(string icon, long amount, float seconds, string prefix = "+", string postfix = "")
    {
        Picture.Sprite = Sprite.Named(icon);
        (Amount.prefix, Amount.postfix) = (prefix, postfix);
        if (seconds > 0) Amount.AnimateValue(amount, seconds);
        else Amount.SetAtOnce(amount);
    }
}
