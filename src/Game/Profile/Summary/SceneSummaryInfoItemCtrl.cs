/*
 * Draws the small card of a unit in a summary. The public Show takes picture, level and class from
 * the unit and passes the last two to the internal Show, which sets everything that depends on the
 * lock.
 */
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>A type of unit. It is grey and has a lock if the player does not have it yet.</summary>
public sealed class SceneSummaryInfoItemCtrl : Component<Box>
{
    /// <summary>
    /// Set only by the public Show. Until then, the info button does nothing.
    /// </summary>
    Items.ItemConf? _unit;

    [Part] public Image Thumb, Lock;
    [Part] public ImageItemCtrl Face;
    [Part] public Label Level;

    public void Show(Items.ItemConf unit, bool isLocked)
    {
        _unit = unit;
        Face.SetUrl(unit.info.thumbUrlSmall ?? unit.info.thumbUrl);
        // Mastery levels count from 0 but are shown from 1, so masteryLevel 0 reads "1".
        Show(unit.masteryLevel + 1, unit.sceneItemInfo.classType, isLocked);
    }

    public void OnInfoButtonClick()
    {
        if (_unit is not null) UIController.instance!.ShowStatusInfoWindow(Node, _unit.locale.name, "");
    }

    internal void Show(int level, ClassTypes kind, bool isLocked)
    {
        (Level.Text, Level.Active, Lock.Active) = ($"{level}", !isLocked, isLocked);
        (Thumb.Effect, Thumb.Alpha) = isLocked ? (Effect.Grey, 0.45f) : (Effect.None, 1);
        // The lock outranks the class. Classes other than Merc and Mob get the boss card.
        Node.Style = isLocked ? Styles.LockedCard
            : kind switch { ClassTypes.Merc => Styles.MercCard, ClassTypes.Mob => Styles.StripCard, _ => Styles.BossCard };
    }
}
