using Catalogue;

namespace Game;

/// <summary>A job, how often it has been done, and what it brings each time.</summary>
/// <param name="Kind">Such as "Smash Job".</param>
/// <param name="Target">How that looks, such as "mission-kiosk".</param>
/// <param name="Mastered">Of three times.</param>
/// <param name="Done">How often since then.</param>
/// <param name="Times">How often it must be done to be mastered once more.</param>
/// <param name="Squad">Who has to come along.</param>
public sealed record Job(
    string Kind, string Name, string Words, string Target, int Mastered, int Done, int Times,
    long Cash, long Experience, long Stamina, IReadOnlyList<AttackLogUnitItemOptions> Squad)
{
    /// <param name="job">At the mastery that comes next.</param>
    public static Job Of(Items.ItemConf job, string target, int done)
    {
        var (mission, doing) = (job.missionConf!, job.data["ODI"]!);
        var squad = Items.instance.GetItemsListSortByOrder(doing["dbsur"], job.itemIdOrg);
        return new(
            mission.missionTypeItemConf?.locale.name ?? "", job.locale.name, job.locale.description, target,
            job.masteryLevel, done, mission.stepsToMastery,
            Util.GetLong(doing, ["dbup", "c"]), Util.GetLong(doing, ["dbup", "xp"]), mission.staminaRequired,
            [.. squad.Select(static unit => new AttackLogUnitItemOptions { itemId = unit.ItemId, unitCount = unit.Order })]);
    }
}
