using Catalogue;

namespace Game;

/// <summary>A kind of people on the strip of a stage: to hire, or to teach.</summary>
public sealed class UnitCardCtrl : StageCardCtrl
{
    string? _why;

    [Part] public Image Picture, Lock, Fire;
    [Part] public ImageItemCtrl Model;
    [Part] public Label UnitName, Level, Count, Why;

    /// <param name="item">What the stage shows when the card is chosen.</param>
    /// <param name="unit">Whose face is on it.</param>
    /// <param name="level">As players count, such as "3" or "3 > 4".</param>
    /// <param name="count">How many there are; may hold marks. Null leaves it out.</param>
    /// <param name="why">What is missing, such as "PUB 8"; null when nothing is.</param>
    /// <param name="isMaxed">There is nothing more to learn.</param>
    public void Show(Items.ItemConf item, Items.ItemConf unit, string level, string? count, string? why, bool isMaxed)
    {
        Item = item;
        Model.SetUrl(unit.info.thumbUrl);
        Show(unit.locale.name, level, count, why, isMaxed);
    }

    public override void ShowSelected(bool isSelected)
    {
        Node.Style = isSelected ? Styles.StripCardOn : _why is null ? Styles.StripCard : Styles.LockedCard;
        Fire.Tint = isSelected ? Color.White : Hue.Gold; // the chosen card is golden itself
    }

    internal void Show(string name, string level, string? count, string? why, bool isMaxed)
    {
        _why = why;
        (UnitName.Text, Level.Text) = (name.ToUpperInvariant(), level);
        (Count.Text, Count.Active) = (count ?? "", count is not null);
        (Why.Text, Why.Active, Lock.Active) = (why ?? "", why is not null, why is not null);
        Picture.Effect = why is null ? Effect.None : Effect.Grey;
        Picture.Alpha = why is null ? 1 : 0.5f;
        Fire.Active = isMaxed;
    }
}
