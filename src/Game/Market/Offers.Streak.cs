using Catalogue;

namespace Game;

/// <summary>Daily streak: the boat that the player can send once a day.</summary>
public sealed partial class Offers
{
    /// <summary>Returns the current day of the player's streak; null if the catalogue has no streak.</summary>
    public static Items.ItemConf? GetCurrentDailyStreakItem() => Items.instance.GetGroupItem("DAILY_STREAK", "DAY_1") is { } first
        ? Items.instance.GetCurrentDailyStreakItem((int)User.instance.info.dailyStreakMasteryLevel, RecordOf(first), Now) : null;
}
