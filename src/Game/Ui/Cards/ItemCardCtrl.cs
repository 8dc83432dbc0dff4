namespace Game;

/// <summary>
/// Card for something to buy or select, with its picture, name and count. Shows the price, or the reason why the item is locked.
/// </summary>
public sealed class ItemCardCtrl : DataListItemCtrl
{
    [Part] public Image Picture, Lock;
    [Part] public Label Name, Count, Locked, Badge;
    [Part] public PriceButtonCtrl Price;

    /// <param name="count">Text such as "2/3"; null for none.</param>
    /// <param name="locked">Reason why the item is locked, such as "LEVEL 20"; null if it is available.</param>
    public void Show(string name, Sprite? picture, string? count = null, string? locked = null, int badge = 0)
    {
        (Name.Text, Picture.Sprite) = (name, picture);
        (Count.Text, Count.Active) = (count ?? "", count is not null);
        (Locked.Text, Locked.Active, Lock.Active) = (locked ?? "", locked is not null, locked is not null);
        (Badge.Text, Badge.Active) = ($"{badge}", badge > 0);
        Price.Node.Active = locked is null;
        Node.Style = locked is null ? Styles.ItemCard : Styles.LockedCard;
        Picture.Effect = locked is null ? Effect.None : Effect.Grey;
        Picture.Alpha = locked is null ? 1 : 0.5f;
    }
}
