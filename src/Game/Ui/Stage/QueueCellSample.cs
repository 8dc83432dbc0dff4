namespace Game;

sealed class QueueCellSample : Sample<QueueCellCtrl>
{
    protected override void Fill(QueueCellCtrl made, bool isLong) => made.Show(Sprite.Named("driver"), isLong ? 48 : 2);
}
