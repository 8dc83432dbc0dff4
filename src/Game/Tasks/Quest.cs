using Catalogue;

namespace Game;

/// <summary>Something to reach, and what it brings.</summary>
/// <param name="Picture">Its address.</param>
public sealed record Quest(string Name, string Text, string? Picture, long Count, long Target, Price Gains, bool IsTaken = false)
{
    public bool IsReady => !IsTaken && Count >= Target;

    /// <param name="count">Below 0 when its reward has been taken.</param>
    public static Quest OfDay(Items.ItemConf task, long count) => new(
        task.locale.name, task.locale.description, task.info.thumbUrl,
        count, Items.GetDailyTaskTarget(task), RewardTags.Read(task.data["OC"]?["dbup"]), count < 0);

    /// <summary>Those that the player has today.</summary>
    public static IReadOnlyList<Quest> GetDay() =>
    [
        .. from task in User.instance.dailyTask.list
           let item = Items.instance.GetItem(task.Key)
           where item is not null
           select OfDay(item, task.Value),
    ];

    /// <summary>The next level of each chain of tasks for the hood.</summary>
    public static IReadOnlyList<Quest> GetGoals()
    {
        var list = Items.instance.GetGroupItem("ACHIEVEMENTS_LIST", "SCENE_ACHIEVEMENT")?.data["C"]?["al"];
        var chains = Items.instance.GetItemsListSortByOrder(list, -77);
        return [.. chains.Select(static entry => Next(entry.ItemId, isGoal: true)).OfType<Quest>()];
    }

    /// <summary>The next level of everything that he can be known for.</summary>
    public static IReadOnlyList<Quest> GetReputations()
    {
        const string Item = "item:";
        var lists = Items.instance.GetGroup("ACHIEVEMENTS_LIST")?.items ?? [];
        var chains = lists.Select(static list => Util.GetStr(list.data, ["C", "lai"], "")!).Where(static id => id != "");
        return [.. chains.Select(static id => Next(int.Parse(id[Item.Length..]), isGoal: false)).OfType<Quest>()];
    }

    static Quest? Next(int chain, bool isGoal)
    {
        if (User.instance.achievements.GetCurrentMasteryConf(chain) is not { } level) return null;
        bool isReached = Items.instance.HasReachedAchievement(level, User.instance);
        long target = Items.GetAchievementTarget(level), count = Items.instance.GetAchievementProgress(level, User.instance);
        string name = isGoal ? $"L{level.masteryLevel + 1} {level.locale.name}" : level.locale.name, text = level.locale.description;
        return new(
            name, text != "" ? text : Wanted(level), level.info.thumbUrl,
            isReached ? target : Math.Min(count, target - 1), target, RewardTags.Read(level.data["OR"]?["dbup"]));
    }

    /// <summary>"Taco Shop L3 x 2", for goals that nobody has described.</summary>
    static string Wanted(Items.ItemConf level)
    {
        var wanted = level.data["C"]?["lsi"];
        return string.Join(", ", (wanted?.Keys ?? []).Select(key =>
        {
            var item = Items.instance.GetItem(int.Parse(key[(key.IndexOf(':') + 1)..]));
            long count = Util.GetLong(wanted, [key]);
            return $"{item?.locale.name} L{item?.masteryLevel + 1}{(count > 1 ? $" x {count}" : "")}";
        }));
    }
}
