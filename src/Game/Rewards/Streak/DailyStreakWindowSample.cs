/*
 * Shows the daily streak in each state of the boat without sending one. The samples that open a
 * window go through OpenOn, which takes the days from the catalogue, while Fill makes up seven
 * days. Both call Show and not Follow, so the timer does not replace the chosen state with the
 * real one.
 */
using Catalogue;

namespace Game;

sealed class DailyStreakWindowSample : Sample<DailyStreakWindowCtrl>
{
    /// <summary>
    /// Counts from zero, so this is the seventh day. With fewer days in the catalogue, the lookup
    /// in Show would fail.
    /// </summary>
    const int Today = 6;

    public override void Open(UIController hub) => OpenOn(BoatTrip.Here);

    public static void OpenOn(BoatTrip trip) => SampleWindows.Open(
        Templates.DailyStreakWindow, "DAILY STEAK", window => window.Show(StreakDay.GetAll(), Today, trip, 41_000, 72_000));

    protected override void Fill(DailyStreakWindowCtrl made, bool isLong)
    {
        made.SetTitle("DAILY STEAK");
        var days = Enumerable.Range(1, 7).Select(i => DailyStreakItemSample.Make(i, isLong));
        // Index 3 is "Day 4", which leaves three past and three future days on the ladder.
        made.Show([.. days], 3, isLong ? BoatTrip.Away : BoatTrip.Back, 41_000, 72_000);
    }
}

sealed class StreakAwaySample : Sample
{
    public override void Open(UIController hub) => DailyStreakWindowSample.OpenOn(BoatTrip.Away);
}

sealed class StreakBackSample : Sample
{
    public override void Open(UIController hub) => DailyStreakWindowSample.OpenOn(BoatTrip.Back);
}

/// <summary>Shows the reward that the boat has brought.</summary>
sealed class StreakRewardSample : Sample
{
    public override void Open(UIController hub) => hub.ShowStatsCollectWindow(new()
    {
        rewards = new() { [Stat.Cash] = 28_000, [Stat.SpecialCash] = 5 }, effectPrefab = Templates.StatsCollectWindowEffect,
        effectPrefabOptions = new() { title = "Day 7", message = "28,000 Cash\n5 Diamonds", iconSprite = Sprite.Named("chest") },
    });
}

sealed class DailyStreakItemSample : Sample<DailyStreakItemCtrl>
{
    /// <summary>
    /// In the short form, only multiples of 7 give diamonds: day 7 gets 5, day 6 gets 0.
    /// </summary>
    public static StreakDay Make(int day, bool isLong) =>
        isLong ? new($"Day {1_000 + day}", 999_999, 999_999_999, 1_000) : new($"Day {day}", 200, 28_000, day % 7 == 0 ? 5 : 0);

    protected override void Fill(DailyStreakItemCtrl made, bool isLong) => made.Show(Make(7, isLong), ahead: 1);
}
