/*
 * Fills slide-in news panels and reward windows with made-up content. The flag isLong chooses
 * between ordinary values and very long texts or large numbers, which strain the layout. The
 * samples share content: the panel borrows the long message of its item sample, and the reward
 * window embeds the effect that the effect sample also shows alone.
 */
namespace Game;

sealed class SlideInPanelSample : Sample<SlideInPanelCtrl>
{
    /// <summary>
    /// The short variant has a notification count of 0, the long one 1,234.
    /// </summary>
    protected override void Fill(SlideInPanelCtrl made, bool isLong) => made.SetOptions(new SlideInPanelOptions
    {
        hasMask = false,
        prefab = Templates.SlideInPanelItemPushMessage,
        options = new SlideInPanelItemPushMessageOptions { message = isLong ? SlideInPanelItemSample.LongMessage : "Vera is online.", notificationCount = isLong ? 1_234 : 0 },
    });
}

sealed class SlideInPanelItemSample : Sample<SlideInPanelItemCtrl>
{
    public const string LongMessage = "Maximilian the Unforgettable of the Northern Harbour has raided your hood, taken everything that was not nailed down, and says thank you very much.";

    protected override void Fill(SlideInPanelItemCtrl made, bool isLong)
    {
        Widen(made, 410);
        // The options must fit the concrete controller, so its runtime type selects them. A
        // controller without a case of its own gets the plain base options. The local notification
        // looks the same in both variants, as its data ignores isLong.
        made.SetOptions(made switch
        {
            SlideInPanelItemLevelUpCtrl => new SlideInPanelItemLevelUpOptions { levelUpInfo = new() { ["l"] = isLong ? 100 : 5 } },
            SlideInPanelItemPushMessageCtrl => new SlideInPanelItemPushMessageOptions { title = "Daily Task", message = isLong ? LongMessage : "<b>Collect</b> is ready to collect", notificationCount = 3 },
            SlideInPanelItemLocalNotificationCtrl => new SlideInPanelItemLocalNotificationOptions { notificationData = Openings.MadeUpNotice },
            SlideInPanelItemXpGainCtrl => new SlideInPanelItemXpGainOptions { xpDelta = isLong ? 1_234_567_890 : 40 },
            _ => new SlideInPanelItemOptions(),
        });
    }
}

sealed class StatsCollectWindowSample : Sample<StatsCollectWindowCtrl>
{
    /// <summary>
    /// The rewards repeat by hand the amounts in the text of Prize, so change both together:
    /// "c":1200 and "sc":3 appear there as 1,200 Cash and 3 Diamonds. In the long variant, "shld"
    /// and "bcm" have no line in that text.
    /// </summary>
    protected override void Fill(StatsCollectWindowCtrl made, bool isLong) => made.SetOptions(new StatsCollectWindowOptions
    {
        hasMask = false,
        rewards = Json.Parse(isLong ? """{"c":1234567890,"p":1234567,"s":30,"sc":1000,"shld":360000,"bcm":1}""" : """{"c":1200,"sc":3}"""),
        effectPrefab = Templates.StatsCollectWindowEffect,
        effectPrefabOptions = StatsCollectWindowEffectSample.Prize(isLong),
    });
}

sealed class StatsCollectWindowEffectSample : Sample<StatsCollectWindowEffectCtrl>
{
    public static StatsCollectWindowEffectOptions Prize(bool isLong) => new()
    {
        title = "<size=25>Level 5</size>\nLevel Up Reward",
        message = isLong ? "1,234,567,890 Cash\n1,234,567 Product\n30 Stamina\n1,000 Diamonds" : "1,200 Cash\n3 Diamonds",
        iconSprite = Sprite.Named("gift"),
    };

    protected override void Fill(StatsCollectWindowEffectCtrl made, bool isLong) => made.SetOptions(Prize(isLong));
}
