/*
 * Fills the reward effect with fixed texts, short or long. Prize is shared with the sample of the
 * whole window, so both show the same gift.
 */
namespace Game;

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
