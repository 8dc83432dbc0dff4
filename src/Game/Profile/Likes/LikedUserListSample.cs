/*
 * Fills the respect list with one player from SamplePlayer.Create(true) in the long case,
 * otherwise with five different neighbours.
 */
namespace Game;

sealed class LikedUserListSample : Sample<LikedUserListCtrl>
{
    public override void Open(UIController hub) => hub.ShowLikesWindow();

    protected override void Fill(LikedUserListCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 700);
        made.Node.Height = 300;
        made.Show(isLong ? [SamplePlayer.Create(true)]
            : [.. Enumerable.Range(1, 5).Select(static face => SamplePlayer.Neighbour(face, 12 * face))]);
    }
}
