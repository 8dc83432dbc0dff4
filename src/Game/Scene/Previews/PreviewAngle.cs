using Catalogue;

namespace Game;

/// <summary>From where a preview is seen. How far away the camera stands follows from the size of the model.</summary>
/// <param name="Pitch">Degrees from above.</param>
/// <param name="Yaw">Degrees to the right of its front.</param>
/// <param name="Field">Degrees that the camera sees from top to bottom: the more, the more the nearest parts stand out.</param>
readonly record struct PreviewAngle(float Pitch, float Yaw, float Field)
{
    // The same as on the large still pictures, which stand in until the model is there.
    static readonly PreviewAngle Portrait = new(2.5f, 24, 15),
        Standing = new(32, 0, 10), Machine = new(32, -28, 10), Turret = new(25, 15, 52);

    /// <summary>Where there is something to celebrate, nobody compares.</summary>
    static readonly Dictionary<InfoWindowType, PreviewAngle> Special = new()
    {
        [InfoWindowType.Introduction] = new(-3, 55, 30), [InfoWindowType.UpgradeComplete] = new(16, 64, 26),
        [InfoWindowType.ResearchComplete] = new(5, 0, 62), [InfoWindowType.AttackResult] = new(-3, -27, 18),
    };

    public static PreviewAngle Of(CharacterPrefabCtrl shown, Items.ItemConf item, InfoWindowType window)
    {
        if (shown.IsPortrait) return window == InfoWindowType.AttackResult ? Special[window] : Portrait;
        if (!shown.Stands) return Special.GetValueOrDefault(window, Machine);
        return window == InfoWindowType.UpgradeComplete
            && item.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Turret ? Turret : Standing;
    }
}
