using Basics;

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

    /// <summary>What it brings when it is done. A thousand cash is money to a beginner, and none to somebody with a casino.</summary>
    public static Json? GetDailyTaskGains(ItemConf task, IPlayerFacts player)
    {
        const double CashOfMinute = 100; // so much in the table stands for a minute of his income
        return Pay(task, "OC", Util.GetLong(task.Gives, [Stat.Cash]) / CashOfMinute, player);
    }

    /// <summary>Each deed raises this one of the player's stats.</summary>
    public static string GetDailyTaskStat(ItemConf task) => task.Section("C").Text(Stat.Attacks);
}
