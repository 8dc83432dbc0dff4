/*
 * Fills the price widget with fixed values at a width of 240: small numbers in the short case, and
 * in the long case prices in the millions and a build time of 12.5 days.
 */
namespace Game;

sealed class SceneItemPreviewBuildWidgetSample : Sample<SceneItemPreviewBuildWidgetCtrl>
{
    protected override void Fill(SceneItemPreviewBuildWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 240);
        made.BuildButton.Show("UPGRADE", isLong ? 12_912_000 : 42_000, isLong ? 1_123_000 : 0);
        (made.Talent.Text, made.Talent.Active) = ("5% Faster [Brewer]", isLong);
        (made.TimeLabel.Text, made.Xp.Text) = (Texts.Time(isLong ? 1_080_000 : 7_200), isLong ? "+1,234,567" : "+396");
        made.BuildWithDiamondButtonText.Text = isLong ? "123,456" : "528";
    }
}
