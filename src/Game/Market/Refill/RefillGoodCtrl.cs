namespace Game;

/// <summary>Something that is missing, and how much of it.</summary>
public sealed class RefillGoodCtrl : Component<Box>
{
    const float Alone = 180;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Amount;

    /// <param name="picture">Its address.</param>
    /// <param name="amount">0 when there is nothing to count.</param>
    /// <param name="fontSize">For as many digits as there is room for.</param>
    public void Show(string? picture, long amount, float fontSize)
    {
        Thumb.SetUrl(picture);
        (Amount.Text, Amount.Active, Amount.FontSize) = ($"+ {Texts.Number(amount)}", amount > 0, fontSize);
        if (amount == 0) (Thumb.Node.Width, Thumb.Node.Height) = (Alone, Alone);
    }
}
