using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>What they take of the room that a building has for its crew.</summary>
    /// <param name="crew">How many of each unit, by id.</param>
    public int GetCrewSpaceUsed(Json? crew) =>
        Camp.Entries(crew).Sum(unit => unit.Count * (GetItem(unit.Unit)?.sceneItemInfo.assignSpace ?? 0));

    /// <summary>The code of what keeps a building from taking one more of a kind; null when nothing does.</summary>
    /// <param name="crew">Who is there already.</param>
    public string? FindCrewRefusal(ItemConf building, Json? crew, int unitId)
    {
        var info = building.sceneItemInfo;
        if (info.unitListAssignable.GetValueOrDefault(unitId) <= 0) return Refused.WrongGuard;
        return GetCrewSpaceUsed(crew) + (GetItem(unitId)?.sceneItemInfo.assignSpace ?? 0) > info.assignCapacity ? Refused.PostFull : null;
    }
}
