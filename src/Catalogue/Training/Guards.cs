using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>What they take of the room that a building has for its guards.</summary>
    /// <param name="guards">How many of each unit, by id.</param>
    public int GetGuardSpaceUsed(Json? guards) =>
        Camp.Entries(guards).Sum(unit => unit.Count * (GetItem(unit.Unit)?.sceneItemInfo.assignSpace ?? 0));

    /// <summary>The code of what keeps a building from taking one more of a kind; null when nothing does.</summary>
    /// <param name="guards">Who is there already.</param>
    public string? FindGuardRefusal(ItemConf building, Json? guards, int unitId)
    {
        var info = building.sceneItemInfo;
        if (info.unitListAssignable.GetValueOrDefault(unitId) <= 0) return Refused.WrongGuard;
        int space = GetGuardSpaceUsed(guards) + (GetItem(unitId)?.sceneItemInfo.assignSpace ?? 0);
        return space > info.assignCapacity ? Refused.PostFull : null;
    }
}
