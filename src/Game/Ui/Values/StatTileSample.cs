/*
 * Previews a stat tile whose value is a short or long range.
 */
namespace Game;

sealed class StatTileSample : Sample<StatTileCtrl>
{
    protected override void Fill(StatTileCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 210);
        made.Show("cash", isLong ? "987M - 999M" : "84K - 126K", "Cash to take");
    }
}
