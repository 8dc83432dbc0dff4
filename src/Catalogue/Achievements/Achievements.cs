namespace Catalogue;

/// <summary>
/// An achievement requires either a value of one of the player's stats, or a number of items in the player's hood at a minimum level.
/// </summary>
public sealed partial class Items
{
    const string InTheHood = "SCENE_ACHIEVEMENTS";

    /// <summary>First levels of the achievement chains that require items in the hood, in display order.</summary>
    public IReadOnlyList<ItemConf> sceneAchievements => field ??=
        GetGroupItem("ACHIEVEMENTS_LIST", "SCENE_ACHIEVEMENT") is { } list
            ? [.. GetItemsListSortByOrder(list.data["C"]?["al"], list.itemId).Select(entry => GetItem(entry.ItemId)!)] : [];

    /// <summary>First levels of the achievement chains that require a value of a stat.</summary>
    public IReadOnlyList<ItemConf> reputations => field ??=
        [.. (GetGroup("ACHIEVEMENTS_LIST")?.items ?? []).Select(list => Find(list.Section("C"), "lai")).OfType<ItemConf>()];

    /// <summary>Returns true if the player has reached this level and can collect it. Levels are collected in order.</summary>
    /// <param name="taken">Number of levels of the chain that the player has already collected.</param>
    public bool CanTakeAchievement(ItemConf level, long taken, IPlayerFacts player) =>
        level.masteryLevel == taken && sceneAchievements.Concat(reputations).Any(chain => chain.itemId == level.itemId)
            && HasReachedAchievement(level, player);

    /// <summary>Progress that completes the achievement.</summary>
    public static long GetAchievementTarget(ItemConf achievement)
    {
        var goal = achievement.Section("C");
        if (!IsInTheHood(achievement)) return goal.Long("cfm");
        return goal.Long("lsimrc") is not 0 and var kinds ? kinds
            : goal.Inner("lsi") is var wanted ? wanted.Keys.Sum(key => wanted.Long(key)) : 0;
    }

    /// <summary>Current progress of the player towards <see cref="GetAchievementTarget"/>.</summary>
    public long GetAchievementProgress(ItemConf achievement, IPlayerFacts player) => IsInTheHood(achievement)
        ? GetAchievementNeeds(achievement, player).Sum(static wanted => Math.Min(wanted.Count, wanted.Owned))
        : player.GetStat(achievement.Section("C").Text("ac"));

    public bool HasReachedAchievement(ItemConf achievement, IPlayerFacts player)
    {
        if (!IsInTheHood(achievement)) return GetAchievementProgress(achievement, player) >= GetAchievementTarget(achievement);
        var wanted = GetAchievementNeeds(achievement, player).ToList();
        long enough = achievement.Section("C").Long("lsimrc");
        if (enough < 1 || enough > wanted.Count) enough = wanted.Count;
        return wanted.Count(static wanted => wanted.Owned >= wanted.Count) >= enough;
    }

    /// <summary>Number of levels of a chain that the player has reached, collected or not.</summary>
    public int CountReached(ItemConf chain, IPlayerFacts player) =>
        chain.masteries.TakeWhile(level => HasReachedAchievement(level, player)).Count();

    static bool IsInTheHood(ItemConf achievement) => achievement.group.parentGroup?.groupName == InTheHood;

    /// <summary>
    /// Items in the hood that an achievement requires, with the required number and the number that the player owns at that level or above.
    /// </summary>
    public IEnumerable<(ItemConf Item, long Count, long Owned)> GetAchievementNeeds(ItemConf achievement, IPlayerFacts player)
    {
        var wanted = achievement.Section("C").Inner("lsi");
        foreach (string key in wanted.Keys)
        {
            var item = Need(key, "lsi");
            yield return (item, wanted.Long(key), CountAtLeast(item, player));
        }
    }

    /// <summary>
    /// Counts the player's items at this level or above. All units of a kind
    /// have the level of their research. Unfinished buildings don't count.
    /// </summary>
    long CountAtLeast(ItemConf item, IPlayerFacts player) =>
        item.sceneItemInfo.classType is not (SceneItemInfoClassTypes.Mob or SceneItemInfoClassTypes.Boss)
            ? player.GetInstances(item.itemId).Count(owned => !owned.IsFirstBuild && owned.Conf.masteryLevel >= item.masteryLevel)
        : GetUnitConfCurrentMasteryLevel(item.itemId, player)?.masteryLevel >= item.masteryLevel ? GetUnitCount(player, item.itemId)
        : 0;
}
