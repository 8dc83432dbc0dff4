namespace Game;

/// <summary>A good that the player lacks, and the missing amount.</summary>
public sealed class RefillGoodCtrl : Component<Box>
{
    const float Alone = 180;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Amount;

    /// <param name="picture">Address of the picture.</param>
    /// <param name="amount">If it is 0, only the picture is shown.</param>
    public void Show(string? picture, long amount, float fontSize)
    {
        Thumb.SetUrl(picture);
        (Amount.Text, Amount.Active, Amount.FontSize) = ($"+ {Texts.Number(amount)}", amount > 0, fontSize);
        if (amount == 0) (Thumb.Node.Width, Thumb.Node.Height) = (Alone, Alone);
    }
}
