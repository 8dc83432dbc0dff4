using Catalogue;

namespace Game;

/// <summary>Card of a unit in the strip below a stage, for training, research and bosses.</summary>
public sealed class UnitCardCtrl : StageCardCtrl
{
    string? _why;

    [Part] public Image Picture, Lock, Fire;
    [Part] public ImageItemCtrl Model;
    [Part] public Label UnitName, Level, Count, Why;

    /// <param name="item">Item that the stage shows when the card is selected.</param>
    /// <param name="unit">Unit whose picture is on the card.</param>
    /// <param name="level">Level as shown to players, such as "3" or "3 > 4".</param>
    /// <param name="count">Number of units. Can contain markup. Null hides it.</param>
    /// <param name="why">Missing requirement, such as "PUB 8"; null if there is none.</param>
    /// <param name="isMaxed">True if there is no higher level.</param>
    public void Show(Items.ItemConf item, Items.ItemConf unit, string level, string? count, string? why, bool isMaxed)
    {
        Item = item;
        Model.SetUrl(unit.info.thumbUrl);
        Show(unit.locale.name, level, count, why, isMaxed);
    }

    public override void ShowSelected(bool isSelected)
    {
        Node.Style = isSelected ? Styles.StripCardOn : _why is null ? Styles.StripCard : Styles.LockedCard;
        Fire.Tint = isSelected ? Color.White : Hue.Gold; // the selected card is golden as well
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
