using Catalogue;

namespace Game;

/// <summary>Camera angle of a preview. The distance of the camera depends on the size of the model.</summary>
/// <param name="Pitch">Angle in degrees at which the camera looks down.</param>
/// <param name="Yaw">Angle in degrees between the model's front and the camera, which is positive if the camera is on the right.</param>
/// <param name="Field">Vertical angle of view in degrees. Larger values result in a stronger perspective.</param>
readonly record struct PreviewAngle(float Pitch, float Yaw, float Field)
{
    // Same angles as in the still pictures that are shown until the model is ready.
    static readonly PreviewAngle Portrait = new(2.5f, 24, 15),
        Standing = new(32, 0, 10), Machine = new(32, -28, 10), Turret = new(25, 15, 52);

    /// <summary>Angles for certain windows, mainly those that celebrate a success. They don't match the still pictures.</summary>
    static readonly Dictionary<InfoWindowType, PreviewAngle> Special = new()
    {
        [InfoWindowType.Introduction] = new(-3, 55, 30), [InfoWindowType.UpgradeComplete] = new(16, 64, 26),
        [InfoWindowType.ResearchComplete] = new(5, 0, 62), [InfoWindowType.AttackResult] = new(-3, -27, 18),
    };

    public static PreviewAngle Of(CharacterPrefabCtrl shown, Items.ItemConf item, InfoWindowType window)
    {
        if (shown.IsPortrait) return window == InfoWindowType.AttackResult ? Special[window] : Portrait;
        if (!shown.IsStationary) return Special.GetValueOrDefault(window, Machine);
        return window == InfoWindowType.UpgradeComplete
            && item.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Turret ? Turret : Standing;
    }
}
