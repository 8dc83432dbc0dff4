using Catalogue;

namespace Game;

public sealed class AttackModeOverlayUnitItemOptions : WidgetItemOptions
{
    public Items.ItemConf? unitConf;

    /// <summary>Number of units that can still be deployed.</summary>
    public int count;

    /// <summary>Health of a boss from 0 to 1; null for other units, which only have health during a fight.</summary>
    public float? health;

    public bool selected;

    /// <summary>True for a boss that has been deployed and can receive orders.</summary>
    public bool isFighting;

    /// <summary>True if the unit was sent by the gang.</summary>
    public bool isClanUnit;
}

/// <summary>A card with the units of one kind that can be deployed.</summary>
public sealed class AttackModeOverlayUnitItemCtrl : WidgetItemCtrl
{
    /// <summary>Distance in units by which the selected card is raised above the others.</summary>
    const float Step = 12;

    [Part] public Box Button, GangMark;
    [Part] public ImageItemCtrl Picture;
    [Part] public Bar Health;
    [Part] public Label Level, Count;

    public AttackModeOverlayUnitItemOptions? Unit => GetOptions<AttackModeOverlayUnitItemOptions>();

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not AttackModeOverlayUnitItemOptions unit) return;
        bool isBoss = unit.health is not null, isLeft = unit.count > 0 || unit.isFighting;
        Picture.SetUrl(unit.unitConf?.info.thumbUrl);
        Picture.RawImage.Effect = isLeft ? Effect.None : Effect.Grey;
        Picture.Node.Alpha = isLeft ? 1 : 0.55f;
        (Level.Text, Count.Text) = ($"{(unit.unitConf?.masteryLevel ?? 0) + 1}",
            !isBoss ? $"x{unit.count}" : unit.isFighting ? "FIGHTING" : isLeft ? "READY" : "OUT");
        Count.FontSize = isBoss ? 17 : 21;
        (Health.Active, Health.Filled, GangMark.Active) = (isBoss, unit.health ?? 0, unit.isClanUnit);
        ShowSelected(unit.selected);
    }

    public void ShowSelected(bool isSelected)
    {
        if (Unit is not { } unit) return;
        unit.selected = isSelected;
        Button.Style = isSelected ? Styles.UnitCardOn : unit.count <= 0 && !unit.isFighting ? Styles.UnitCardEmpty
            : unit.isClanUnit ? Styles.FriendCard : Styles.UnitCard;
        Button.Offset = new(0, isSelected ? Step : 0);
    }
}
