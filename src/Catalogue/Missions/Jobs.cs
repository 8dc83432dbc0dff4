using System.Globalization;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>All cities with jobs in the order in which they open, each at its first mastery level.</summary>
    public IEnumerable<ItemConf> GetCities() => GetGroupItem("MISSION_SET_LIST", "MISSION_SET_LIST") is not { } list ? []
        : GetItemsListSortByOrder(list.data["C"]?["msl"], list.itemId).Select(entry => GetItem(entry.ItemId)).OfType<ItemConf>();

    /// <summary>Jobs of a city in their order, each at its first mastery level.</summary>
    public IEnumerable<ItemConf> GetJobs(ItemConf city) =>
        GetItemsListSortByOrder(city.AtLevel(0).data["C"]?["ml"], city.itemId).Select(entry => GetItem(entry.ItemId)).OfType<ItemConf>();

    /// <summary>
    /// Returns the job at the mastery level at which the player does it now.
    /// This level is never higher than the player's mastery of the city.
    /// </summary>
    public static ItemConf GetPresentJob(ItemConf job, IPlayerFacts player) =>
        job.AtLevel((int)Math.Min(player.GetJob(job.itemId).Mastery, CityOf(job) is { } city ? player.GetCity(city.itemId).Mastery : 0));

    /// <summary>True if the player cannot master the job again until the mastery of its city increases.</summary>
    public static bool IsMastered(ItemConf job, IPlayerFacts player) =>
        GetPresentJob(job, player).masteryLevel < player.GetJob(job.itemId).Mastery;

    /// <summary>Jobs that are open to the player and can still be mastered.</summary>
    public IEnumerable<ItemConf> GetOpenJobs(IPlayerFacts player) =>
        GetCities().Where(city => FindCityLocks(city, player).Count == 0).SelectMany(GetJobs)
            .Where(job => !IsMastered(job, player) && FindJobLocks(job, player).Count == 0);

    public static ItemConf? CityOf(ItemConf job) => job.AtLevel(0).missionConf?.linkedMissionSet;

    /// <summary>Reasons why a city is locked for the player; empty if it is open.</summary>
    public static List<Unmet> FindCityLocks(ItemConf city, IPlayerFacts player)
    {
        List<Unmet> locks = [];
        if (FindLevelLock(city, player) is { } level) locks.Add(level);
        var missing = city.AtLevel(0).missionSetConf!.GetRemainingRequiredMissionSetsMessages(id => (int)player.GetCity(id).Mastery);
        if (missing.Count > 0) locks.Add(new($"Need to MASTER CITY '{string.Join(',', missing)}' first", Refused.CityNotMastered));
        return locks;
    }

    /// <summary>
    /// Reasons why a job is locked for the player, most important first; empty if it is open. The squad and the stamina are not checked.
    /// </summary>
    public static List<Unmet> FindJobLocks(ItemConf job, IPlayerFacts player)
    {
        var locks = CityOf(job) is { } city ? FindCityLocks(city, player) : [];
        var mission = GetPresentJob(job, player).missionConf!;
        if (locks.Count == 0 && FindLevelLock(job, player) is { } level) locks.Add(level);
        if (mission.requiredMissionItemMastery is { } mastered && player.GetJob(mastered.itemId).Mastery <= mastered.masteryLevel)
            locks.Add(new($"Need to MASTER JOB '{mastered.locale.name}' first", Refused.JobNotMastered, ItemId: mastered.itemId));
        if (mission.requiredMissionItemDoIt is { } done && player.GetJob(done.itemId).Done == 0)
            locks.Add(new($"Need to DO JOB '{done.locale.name}' first", Refused.JobNotDone, ItemId: done.itemId));
        return locks;
    }

    /// <summary>Units that a job requires, at their minimum level, and the number of each.</summary>
    public IEnumerable<(ItemConf Unit, int Count)> GetSquad(ItemConf job)
    {
        var squad = job.Section("ODI").Inner("dbsur");
        foreach (string key in squad.Keys) if (Find(key, "dbsur") is { } unit) yield return (unit, squad.Int(key));
    }

    /// <summary>True if the player's camps contain all units that the job requires, at the required level.</summary>
    public bool HasSquad(ItemConf job, IPlayerFacts player) =>
        GetSquad(job).All(wanted => CountAsGoodAs(wanted.Unit, player) >= wanted.Count);

    /// <summary>Number of these units in the player's camps; 0 if their level is too low.</summary>
    public int CountAsGoodAs(ItemConf unit, IPlayerFacts player) =>
        GetUnitConfCurrentMasteryLevel(unit.itemId, player)!.masteryLevel >= unit.masteryLevel ? GetUnitCount(player, unit.itemId) : 0;

    /// <summary>Names the required units whose level is too low, such as "L2 Flare Pistol"; empty if there are none.</summary>
    public string GetMissingSquadLevels(ItemConf job, IPlayerFacts player) => string.Join(", ", GetSquad(job)
        .Where(wanted => GetUnitConfCurrentMasteryLevel(wanted.Unit.itemId, player)!.masteryLevel < wanted.Unit.masteryLevel)
        .Select(static wanted => string.Create(CultureInfo.InvariantCulture,
            $"L{wanted.Unit.masteryLevel + 1} {wanted.Unit.locale.name}")));

    static Unmet? FindLevelLock(ItemConf item, IPlayerFacts player) =>
        player.GetStat(Stat.Level) >= item.info.levelRequired ? null
            : new(string.Create(CultureInfo.InvariantCulture, $"Unlocks At LEVEL {item.info.levelRequired}"), Refused.CityLevelTooLow);
}
