/*
 * Calls ShowPrice directly instead of SetOptions, so that no scene item is needed.
 */
namespace Game;

sealed class PlacementBarSample : Sample<PlacementBarCtrl>
{
    protected override void Fill(PlacementBarCtrl made, bool isLong) =>
        made.ShowPrice(isLong ? "Second National Bank" : "Casino", Currency.Cash, isLong ? 12_912_000 : 700_000);
}
