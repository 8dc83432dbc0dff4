using Catalogue;

namespace Game;

/// <summary>The guards of a building.</summary>
public sealed partial class SI_AssignmentHelper(SceneItemBaseCtrl parent) : SI_Helper(parent)
{
    /// <summary>Number of guards by unit id; null if there are none.</summary>
    public Json? Guards => parent.data[ThingField.Guards] is { IsObject: true } guards ? guards : null;

    /// <summary>True if the building has places for guards, taken or free. False until its first construction is finished.</summary>
    public bool CanTakeGuards => parent.itemConf!.sceneItemInfo.assignCapacity > 0 && parent.stageHelper is not { IsFirstBuild: true };

    /// <summary>Units that the player has assigned, but the server has not confirmed yet.</summary>
    public List<Items.ItemConf> Arriving { get; } = [];

    /// <summary>Returns the number of places that are taken.</summary>
    public int GetTotalAssignedSpaceUsed() => Items.instance.GetGuardSpaceUsed(Guards);

    /// <summary>Returns the code of the reason why no further unit of this kind can guard the building; null if it can.</summary>
    public string? FindRefusal(Items.ItemConf unit) => Items.instance.FindGuardRefusal(parent.itemConf!, Guards, unit.itemId);

    /// <summary>Returns true if this unit can still guard the building when all arriving units are there.</summary>
    public bool HasRoomBeside(Items.ItemConf unit) => Items.instance.FindGuardRefusal(
        parent.itemConf!, Guards, unit.itemId, Arriving.Sum(static one => one.sceneItemInfo.assignSpace)) is null;

    /// <summary>Returns the guards in display order, at the player's current research level.</summary>
    public IEnumerable<(Items.ItemConf Unit, int Count)> GetGuards()
    {
        foreach (var unit in SC_UnitsHelper.GetAssignableUnits())
            if (Util.GetInt(Guards, [$"{unit.itemId}"]) is > 0 and var count) yield return (unit, count);
    }
}
