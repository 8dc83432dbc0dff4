using Catalogue;

namespace Game;

/// <summary>The boat that goes out once a day.</summary>
public sealed partial class Offers
{
    /// <summary>The day that the player is on.</summary>
    public static Items.ItemConf? GetCurrentDailyStreakItem() => Items.instance.GetGroupItem("DAILY_STREAK", "DAY_1") is { } first
        ? Items.instance.GetCurrentDailyStreakItem((int)User.instance.info.dailyStreakMasteryLevel, RecordOf(first), Now) : null;
}
