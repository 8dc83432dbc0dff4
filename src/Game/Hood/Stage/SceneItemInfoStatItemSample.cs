/*
 * Fills a stat row with a short or a long example; neither passes a statInfoKey, so the row isn't
 * clickable.
 */
namespace Game;

sealed class SceneItemInfoStatItemSample : Sample<SceneItemInfoStatItemCtrl>
{
    protected override void Fill(SceneItemInfoStatItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 290);
        made.Show(isLong ? new("icon_train_camp_space", "Training Queue Space", "1,234,567", "+123,456")
            : new("icon_income", "Income", "18,000", "+4,000"));
    }
}
