using Catalogue;

namespace Game;

/// <summary>A place at a building: somebody guards it, or it is free.</summary>
public sealed class GuardSlotCtrl : DataListItemCtrl
{
    [Part] public Box Guard, Free;
    [Part] public Image Picture, Fire;
    [Part] public ImageItemCtrl Face;
    [Part] public Label Name, Level, AssignSpace;
    [Part] public Button SendHomeButton;

    /// <summary>Null for a free place.</summary>
    public Items.ItemConf? Unit { get; private set; }

    /// <param name="unit">Null for a free place.</param>
    public void Show(Items.ItemConf? unit)
    {
        Unit = unit;
        if (unit is not null) Face.SetUrl(unit.info.thumbUrl);
        if (unit is null) Show(null, 0, 0, isMaxed: false);
        else Show(unit.locale.name, unit.masteryLevel + 1, unit.sceneItemInfo.assignSpace, unit.masteryLevel >= unit.masteries.Count - 1);
    }

    /// <summary>He is on his way: the place waits for him.</summary>
    public void Arrive(float seconds)
    {
        Guard.Alpha = 0;
        After(seconds, () =>
        {
            Guard.Alpha = 1;
            Guard.Tween(1.18f, 1, 0.3f, scale => Guard.Scale = new(scale, scale, 1), Ease.BackOut).InRealTime();
        });
    }

    /// <param name="name">Null for a free place.</param>
    internal void Show(string? name, int level, int space, bool isMaxed)
    {
        (Guard.Active, Free.Active) = (name is not null, name is null);
        Node.Style = name is null ? Styles.SlotFree : Styles.SlotFull;
        (AssignSpace.Text, AssignSpace.Active) = ($"{space} places", space > 1);
        (Name.Text, Level.Text, Fire.Active) = (name?.ToUpperInvariant() ?? "", $"{level}", isMaxed);
    }
}
