using Catalogue;

namespace Game;

/// <summary>Who guards it.</summary>
public sealed partial class SI_AssignmentHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>How many of each unit, by id.</summary>
    public Json? Guards => parent.data[ThingField.Guards] is { IsObject: true } guards ? guards : null;

    /// <summary>There is room for somebody, be he there or not. Nobody guards what was never finished.</summary>
    public bool CanTakeGuards => parent.itemConf!.sceneItemInfo.assignCapacity > 0 && parent.stageHelper is not { IsFirstBuild: true };

    /// <summary>Of the room that the building has for them.</summary>
    public int GetTotalAssignedSpaceUsed() => Items.instance.GetGuardSpaceUsed(Guards);

    /// <summary>The code of what keeps one more of a kind from coming; null when nothing does.</summary>
    public string? FindRefusal(Items.ItemConf unit) => Items.instance.FindGuardRefusal(parent.itemConf!, Guards, unit.itemId);

    /// <summary>In the order in which units are offered, as good as research has made them.</summary>
    public IEnumerable<(Items.ItemConf Unit, int Count)> GetGuards()
    {
        foreach (var unit in SC_UnitsHelper.GetAssignableUnits())
            if (Util.GetInt(Guards, [$"{unit.itemId}"]) is > 0 and var count) yield return (unit, count);
    }
}
