/*
 * Opens or fills the tutorial window in its state for the first jobs; isLong has no effect.
 */
namespace Game;

sealed class TutorialWindowSample : Sample<TutorialWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowTutorialWindow(isMission: true);

    protected override void Fill(TutorialWindowCtrl made, bool isLong) => made.SetOptions(new TutorialWindowOptions { isMission = true });
}
