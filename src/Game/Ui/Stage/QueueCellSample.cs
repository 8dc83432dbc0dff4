/*
 * Previews a waiting cell with a named sprite instead of a loaded picture, and a count of one or
 * two digits.
 */
namespace Game;

sealed class QueueCellSample : Sample<QueueCellCtrl>
{
    protected override void Fill(QueueCellCtrl made, bool isLong)
    {
        made.Picture.Sprite = Sprite.Named("driver");
        made.Show(null, isLong ? "x48" : "x2");
    }
}
