/*
 * Fills the top bar from a sample player, without animation.
 */
namespace Game;

sealed class TopBarSample : Sample<TopBarCtrl>
{
    protected override void Fill(TopBarCtrl made, bool isLong) => made.Show(SamplePlayer.Create(isLong), animate: false);
}
