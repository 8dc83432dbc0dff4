namespace Catalogue;

/// <summary>What there is to do each day: so many deeds of a kind.</summary>
public sealed partial class Items
{
    /// <summary>The first is shown first.</summary>
    public IReadOnlyList<ItemConf> dailyTasks => field ??=
        GetGroupItem("DAILY_TASKS_LIST", "DAILY_TASKS_LIST") is { } list
            ? [.. GetItemsListSortByOrder(list.data["C"]?["dtl"], list.itemId).Select(entry => GetItem(entry.ItemId)!)] : [];

    /// <summary>How many deeds it takes.</summary>
    public static long GetDailyTaskTarget(ItemConf task) => task.Section("C").Long("dtac", 1);

    /// <summary>Each deed raises this one of the player's stats.</summary>
    public static string GetDailyTaskStat(ItemConf task) => task.Section("C").Text("ac");
}
