using Catalogue;

namespace Game;

/// <summary>The crew that guards it.</summary>
public sealed partial class SI_AssignmentHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>How many of each unit, by id.</summary>
    public Json? Crew => parent.data[ThingField.Crew] is { IsObject: true } crew ? crew : null;

    /// <summary>There is room for somebody, be he there or not. Nobody guards what was never finished.</summary>
    public bool CanTakeCrew => parent.itemConf!.sceneItemInfo.assignCapacity > 0 && parent.stageHelper is not { IsFirstBuild: true };

    /// <summary>Of the room that the building has for them.</summary>
    public int GetTotalAssignedSpaceUsed() => Items.instance.GetCrewSpaceUsed(Crew);

    /// <summary>The code of what keeps one more of a kind from coming; null when nothing does.</summary>
    public string? FindRefusal(Items.ItemConf unit) => Items.instance.FindCrewRefusal(parent.itemConf!, Crew, unit.itemId);

    /// <summary>In the order in which units are offered, as good as research has made them.</summary>
    public IEnumerable<(Items.ItemConf Unit, int Count)> GetCrew()
    {
        foreach (var unit in SC_UnitsHelper.GetAssignableUnits())
            if (Util.GetInt(Crew, [$"{unit.itemId}"]) is > 0 and var count) yield return (unit, count);
    }
}
