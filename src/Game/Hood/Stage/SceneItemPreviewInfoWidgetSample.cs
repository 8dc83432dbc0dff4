/*
 * Fills the panel through Show instead of SetOptions, so no catalogue item is needed; level 10 is
 * the displayed number, counted from 1.
 */
namespace Game;

sealed class SceneItemPreviewInfoWidgetSample : Sample<SceneItemPreviewInfoWidgetCtrl>
{
    protected override void Fill(SceneItemPreviewInfoWidgetCtrl made, bool isLong) => made.Show(
        isLong ? "Admiral Anchovy the Elder" : "Goon",
        isLong ? "He has sunk three ships, two of them his own, and has never once been late for dinner." : "Cheap, loyal until lunch.",
        isLong ? 10 : 1);
}
