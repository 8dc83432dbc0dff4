using Catalogue;

namespace Game;

/// <summary>From where a preview is seen. How far away the camera stands follows from the size of the model.</summary>
/// <param name="Pitch">Degrees from above.</param>
/// <param name="Yaw">Degrees to the right of its front.</param>
/// <param name="Field">Degrees that the camera sees from top to bottom: the more, the more the nearest parts stand out.</param>
readonly record struct PreviewAngle(float Pitch, float Yaw, float Field)
{
    /// <summary>A house is seen as in the hood, so that its picture can stand in for it.</summary>
    static readonly PreviewAngle Standing = new(32, 0, 14), Person = new(16, 6, 42), Turret = new(25, 15, 52), Near = new(10, 0, 14);

    static readonly Dictionary<InfoWindowType, PreviewAngle> ByWindow = new()
    {
        [InfoWindowType.Introduction] = new(-3, 55, 30), [InfoWindowType.UpgradeComplete] = new(16, 64, 26), [InfoWindowType.ResearchComplete] = new(5, 0, 62),
        [InfoWindowType.AttackResult] = new(-3, -27, 18), [InfoWindowType.Generic] = new(12, 66, 53),
    };

    static readonly Dictionary<string, PreviewAngle> ByItem = new()
    {
        ["Firebird"] = new(10, 0, 16), ["Medic"] = new(10, 0, 17), ["Pitbull"] = Near, ["Ironclad"] = Near, ["Babe"] = Near, ["Roadkill"] = Near,
        ["Hover"] = new(10, 11, 17), ["Hawk"] = new(10, 11, 17), ["Night Widow"] = new(16, -6, 42),
    };

    public static PreviewAngle Of(CharacterPrefabCtrl shown, Items.ItemConf item, InfoWindowType window)
    {
        if (shown.prefabType == PrefabType.Character)
            return window switch
            {
                InfoWindowType.BossProfile => Person,
                InfoWindowType.AttackResult => ByWindow[window],
                _ => ByItem.GetValueOrDefault(item.locale.name, window == InfoWindowType.ResearchComplete ? Near : Person),
            };
        if (item.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Turret && window == InfoWindowType.UpgradeComplete) return Turret;
        return shown.Stands ? Standing : ByWindow.GetValueOrDefault(window, ByWindow[InfoWindowType.Generic]);
    }
}
