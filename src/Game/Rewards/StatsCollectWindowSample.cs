/*
 * Opens reward windows with fixed amounts, through the hub's methods or by filling a window
 * directly.
 */
using Catalogue;

namespace Game;

sealed class StatsCollectWindowSample : Sample<StatsCollectWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowStatsCollectWindowWithItemThumb(
        "<size=25>Level 5</size>\nLevel Up Reward", new() { [Stat.SpecialCash] = 3, [Stat.Cash] = 1200, [Stat.Stamina] = 30 },
        Items.instance.GetGroupItem("IMAGE_ASSETS", "LEVEL_UP_ICON"));

    /// <summary>
    /// The effect's message comes from Prize and is not derived from the rewards, so both must be
    /// changed together: "c":1200 and "sc":3 match "1,200 Cash" and "3 Diamonds".
    /// </summary>
    protected override void Fill(StatsCollectWindowCtrl made, bool isLong) => made.SetOptions(new StatsCollectWindowOptions
    {
        hasMask = false,
        rewards = Json.Parse(isLong ? """{"c":1234567890,"p":1234567,"s":30,"sc":1000,"shld":360000,"bcm":1}""" : """{"c":1200,"sc":3}"""),
        effectPrefab = Templates.StatsCollectWindowEffect,
        effectPrefabOptions = StatsCollectWindowEffectSample.Prize(isLong),
    });
}

sealed class CrateRewardSample : Sample
{
    public override void Open(UIController hub) =>
        hub.ShowStatsCollectWindowMobGift("BIG SANDAL", new() { [Stat.Cash] = 2_400, [Stat.Product] = 180 });
}
