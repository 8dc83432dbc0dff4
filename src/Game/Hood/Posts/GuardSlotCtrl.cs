using Catalogue;

namespace Game;

/// <summary>A place for a guard at a building, taken or free.</summary>
public sealed class GuardSlotCtrl : DataListItemCtrl
{
    [Part] public Box Guard, Free;
    [Part] public Image Picture, Fire;
    [Part] public ImageItemCtrl Face;
    [Part] public Label Name, Level, AssignSpace;
    [Part] public Button SendHomeButton;

    bool _isTaken, _isAwaited;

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

    /// <summary>Shows the guard after a delay, when the flying picture has arrived. The place looks free until then.</summary>
    public void Arrive(float seconds)
    {
        _isAwaited = true;
        ShowWhoIsThere();
        After(seconds, () =>
        {
            _isAwaited = false;
            ShowWhoIsThere();
            Guard.Tween(1.18f, 1, 0.3f, scale => Guard.Scale = new(scale, scale, 1), Ease.BackOut).InRealTime();
        });
    }

    /// <param name="name">Null for a free place.</param>
    internal void Show(string? name, int level, int space, bool isMaxed)
    {
        _isTaken = name is not null;
        ShowWhoIsThere();
        (AssignSpace.Text, AssignSpace.Active) = ($"{space} places", space > 1);
        (Name.Text, Level.Text, Fire.Active) = (name?.ToUpperInvariant() ?? "", $"{level}", isMaxed);
    }

    void ShowWhoIsThere()
    {
        Guard.Active = _isTaken && !_isAwaited;
        Free.Active = Node.Clickable = !Guard.Active;
        Node.Style = Guard.Active ? Styles.SlotFull : Styles.SlotFree;
    }
}
