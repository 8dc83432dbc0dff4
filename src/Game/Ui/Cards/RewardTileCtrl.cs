namespace Game;

/// <summary>Picture and amount of a reward.</summary>
public sealed class RewardTileCtrl : DataListItemCtrl
{
    [Part] public Image Picture, Glow, Taken;
    [Part] public Label Amount;

    /// <param name="isTaken">True if the player has already collected the reward.</param>
    public void Show(Sprite picture, string amount, bool isTaken = false)
    {
        Picture.Sprite = picture;
        Picture.Effect = isTaken ? Effect.Grey : Effect.None;
        Amount.Text = amount;
        (Glow.Active, Taken.Active) = (!isTaken, isTaken);
    }

    protected override void OnCreate() => Taken.Active = false;
}
