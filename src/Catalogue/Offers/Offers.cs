namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Returns true if the player can claim the offer now.</summary>
    /// <param name="record">The only number that is stored for an offer: the time of
    /// the last claim, the number of claims, or 1 for claimed. 0 for never.</param>
    /// <param name="platform">Platform of the game, such as "default".</param>
    public static bool IsOfferActive(ItemConf offer, long record, IPlayerFacts player, string platform, long now)
    {
        var fields = offer.Section("C");
        bool isOpen = IsCounted(offer) ? GetOfferCountRemaining(offer, record) >= 1
            : (fields.Has("rgi") ? now >= record + fields.Long("rgi") : record == 0) && (!fields.Has("vt") || now <= fields.Long("vt"));
        return isOpen && fields.Text("plt", platform).Contains(platform, StringComparison.Ordinal)
            && player.GetStat(Stat.Level) >= offer.info.levelRequired;
    }

    /// <summary>
    /// True if the offer can be claimed a limited number of times. The record
    /// then contains the number of claims, otherwise the time of the last one.
    /// </summary>
    public static bool IsCounted(ItemConf offer) => offer.Section("C").Has("mxcc");

    /// <summary>True if the offer can be claimed a limited number of times per day.</summary>
    public static bool IsDaily(ItemConf offer) => IsCounted(offer) && offer.Section("C").Has("rgi");

    /// <summary>Number of times that the offer can still be claimed.</summary>
    public static long GetOfferCountRemaining(ItemConf offer, long record) => offer.Section("C").Long("mxcc") - record;

    /// <summary>Returns the current day of the player's streak. Each missed day sets it back by one.</summary>
    /// <param name="day">Day that the player had reached, starting at 0.</param>
    /// <param name="record">Unix time at which the player last sent the boat or collected its cargo.</param>
    public ItemConf? GetCurrentDailyStreakItem(int day, long record, long now)
    {
        if (GetGroupItem("DAILY_STREAK", "DAY_1") is not { } first) return null;
        var today = first.AtLevel(day);
        long interval = today.Section("C").Long("rgi");
        return interval <= 0 || now <= record + 2 * interval ? today
            : first.AtLevel((int)Math.Max(0, day - (now - record - interval) / interval));
    }
}
