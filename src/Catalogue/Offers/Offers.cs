namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Whether the player can have it now.</summary>
    /// <param name="record">The one number that is kept for it:
    /// when he last claimed it, how often, or simply that he did. 0 for never.</param>
    /// <param name="platform">Such as "default".</param>
    public static bool IsOfferActive(ItemConf offer, long record, IPlayerFacts player, string platform, long now)
    {
        var fields = offer.Section("C");
        bool isOpen = IsCounted(offer) ? GetOfferCountRemaining(offer, record) >= 1
            : (fields.Has("rgi") ? now >= record + fields.Long("rgi") : record == 0) && (!fields.Has("vt") || now <= fields.Long("vt"));
        return isOpen && fields.Text("plt", platform).Contains(platform, StringComparison.Ordinal)
            && player.GetStat(Stat.Level) >= offer.info.levelRequired;
    }

    /// <summary>It can be had so many times. Of all others the record tells when they were last claimed.</summary>
    public static bool IsCounted(ItemConf offer) => offer.Section("C").Has("mxcc");

    /// <summary>It can be had so many times a day.</summary>
    public static bool IsDaily(ItemConf offer) => IsCounted(offer) && offer.Section("C").Has("rgi");

    /// <summary>How often it can still be claimed.</summary>
    public static long GetOfferCountRemaining(ItemConf offer, long record) => offer.Section("C").Long("mxcc") - record;

    /// <summary>The day of the streak that the player is on. He loses one for each that he misses.</summary>
    /// <param name="day">To which he had come, from 0.</param>
    /// <param name="record">When he last sent or collected.</param>
    public ItemConf? GetCurrentDailyStreakItem(int day, long record, long now)
    {
        if (GetGroupItem("DAILY_STREAK", "DAY_1") is not { } first) return null;
        var today = first.AtLevel(day);
        long interval = today.Section("C").Long("rgi");
        return interval <= 0 || now <= record + 2 * interval ? today
            : first.AtLevel((int)Math.Max(0, day - (now - record - interval) / interval));
    }
}
