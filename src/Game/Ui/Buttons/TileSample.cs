/*
 * Fills a tile with a short or long caption and count.
 */
namespace Game;

sealed class TileSample : Sample<TileCtrl>
{
    protected override void Fill(TileCtrl made, bool isLong)
    {
        made.Icon = Sprite.Named("medal");
        made.Text = isLong ? "HENCHMEN" : "RANKS";
        made.Count = isLong ? 1000 : 3;
    }
}
