namespace Catalogue;

/// <summary>
/// An achievement asks either for one of the player's stats, or for things in his hood: so many of each, of at least the level
/// that is named.
/// </summary>
public sealed partial class Items
{
    const string InTheHood = "SCENE_ACHIEVEMENTS";

    /// <summary>First levels of the chains that ask for things in the hood, in their order.</summary>
    public IReadOnlyList<ItemConf> sceneAchievements => field ??=
        GetGroupItem("ACHIEVEMENTS_LIST", "SCENE_ACHIEVEMENT") is { } list
            ? [.. GetItemsListSortByOrder(list.data["C"]?["al"], list.itemId).Select(entry => GetItem(entry.ItemId)!)] : [];

    /// <summary>First levels of those that ask for a stat: what a player can be known for.</summary>
    public IReadOnlyList<ItemConf> reputations => field ??=
        [.. (GetGroup("ACHIEVEMENTS_LIST")?.items ?? []).Select(list => Find(list.Section("C"), "lai")).OfType<ItemConf>()];

    /// <summary>Levels are taken one after the other, each when it has been reached.</summary>
    /// <param name="taken">Levels of its chain that the player has taken.</param>
    public bool CanTakeAchievement(ItemConf level, long taken, IPlayerFacts player) =>
        level.masteryLevel == taken && sceneAchievements.Concat(reputations).Any(chain => chain.itemId == level.itemId)
            && HasReachedAchievement(level, player);

    /// <summary>How far the player has to come.</summary>
    public static long GetAchievementTarget(ItemConf achievement)
    {
        var goal = achievement.Section("C");
        if (!IsInTheHood(achievement)) return goal.Long("cfm");
        return goal.Long("lsimrc") is not 0 and var kinds ? kinds
            : goal.Inner("lsi") is var wanted ? wanted.Keys.Sum(key => wanted.Long(key)) : 0;
    }

    /// <summary>How far he has come.</summary>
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

    /// <summary>Levels of a chain that somebody has come to, whether he has taken them or not.</summary>
    public int CountReached(ItemConf chain, IPlayerFacts player) =>
        chain.masteries.TakeWhile(level => HasReachedAchievement(level, player)).Count();

    static bool IsInTheHood(ItemConf achievement) => achievement.group.parentGroup?.groupName == InTheHood;

    /// <summary>
    /// What one for the hood asks for: so many of each, of at least the level that is named, and how many the player has.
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

    /// <summary>Units are as good as their research, wherever they live. A house counts once it stands.</summary>
    long CountAtLeast(ItemConf item, IPlayerFacts player) =>
        item.sceneItemInfo.classType is not (SceneItemInfoClassTypes.Mob or SceneItemInfoClassTypes.Boss)
            ? player.GetInstances(item.itemId).Count(owned => !owned.IsFirstBuild && owned.Conf.masteryLevel >= item.masteryLevel)
        : GetUnitConfCurrentMasteryLevel(item.itemId, player)?.masteryLevel >= item.masteryLevel ? GetUnitCount(player, item.itemId)
        : 0;
}
