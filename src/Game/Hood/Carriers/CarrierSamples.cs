/*
 * Fills the icon, gift counter and status widget of carrier posts with fixed short and long
 * states.
 */
namespace Game;

sealed class SIC_PostIconSample : Sample<SIC_PostIconCtrl>
{
    protected override void Fill(SIC_PostIconCtrl made, bool isLong)
    {
        made.Time.Node.Active = true;
        // The long case has almost the full time left, the short one 3 of 72,000.
        made.Time.Show(isLong ? 71_999 : 3, 72_000);
        made.Info.Text = isLong ? "Day 7: Collection In Progress" : "Air Drop In Progress";
    }
}

sealed class SIC_GiftCountSample : Sample<SIC_GiftCountCtrl>
{
    protected override void Fill(SIC_GiftCountCtrl made, bool isLong) => made.Count.Text = isLong ? "20+" : "1";
}

sealed class SceneItemPreviewPostWidgetSample : Sample<SceneItemPreviewPostWidgetCtrl>
{
    protected override void Fill(SceneItemPreviewPostWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 300);
        // A journey under way passes a remaining time; a post ready to send passes zeros and
        // "SEND".
        if (isLong) made.Show("Air Drop In Progress", 28_799, 28_800, null, (5, 5));
        else made.Show("Day 1: Ready To Send", 0, 0, "SEND", null);
    }
}
