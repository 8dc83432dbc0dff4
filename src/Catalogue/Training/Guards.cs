using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Space that these guards take in a building.</summary>
    /// <param name="guards">Number of each unit, by id.</param>
    public int GetGuardSpaceUsed(Json? guards) =>
        Camp.Entries(guards).Sum(unit => unit.Count * (GetItem(unit.Unit)?.sceneItemInfo.assignSpace ?? 0));

    /// <summary>
    /// Returns the reason why a building cannot take another guard of this kind, as one of <see cref="Refused"/>. Null if it can.
    /// </summary>
    /// <param name="guards">The current guards of the building.</param>
    /// <param name="reserved">Space that is kept free for other guards.</param>
    public string? FindGuardRefusal(ItemConf building, Json? guards, int unitId, int reserved = 0)
    {
        var info = building.sceneItemInfo;
        if (info.unitListAssignable.GetValueOrDefault(unitId) <= 0) return Refused.WrongGuard;
        int space = reserved + GetGuardSpaceUsed(guards) + (GetItem(unitId)?.sceneItemInfo.assignSpace ?? 0);
        return space > info.assignCapacity ? Refused.PostFull : null;
    }
}
