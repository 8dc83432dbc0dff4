/*
 * Opens the player's own block list, or fills a separately created one, 300 high, with eight
 * sample players.
 */
namespace Game;

sealed class BlockListWidgetSample : Sample<BlockListWidgetCtrl>
{
    public override void Open(UIController hub) => hub.ShowManageBlocksWindow(User.instance.blocked.feedType, User.instance.userId);

    protected override void Fill(BlockListWidgetCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 620);
        made.Node.Height = 300;
        made.Show([.. Enumerable.Range(0, 8).Select(_ => SamplePlayer.Create(isLong))]);
    }
}
