namespace Catalogue;

/// <summary>Tasks for each day: a number of actions of one kind.</summary>
public sealed partial class Items
{
    /// <summary>All daily tasks in display order.</summary>
    public IReadOnlyList<ItemConf> dailyTasks => field ??=
        GetGroupItem("DAILY_TASKS_LIST", "DAILY_TASKS_LIST") is { } list
            ? [.. GetItemsListSortByOrder(list.data["C"]?["dtl"], list.itemId).Select(entry => GetItem(entry.ItemId)!)] : [];

    /// <summary>Number of actions that complete the task.</summary>
    public static long GetDailyTaskTarget(ItemConf task) => task.Section("C").Long("dtac", 1);

    /// <summary>Name of the player's stat that counts these actions.</summary>
    public static string GetDailyTaskStat(ItemConf task) => task.Section("C").Text("ac");
}
