/*
 * Fills the details bar directly through Show, so no parent item is needed.
 */
namespace Game;

sealed class SIC_DetailsBarSample : Sample<SIC_DetailsBarCtrl>
{
    protected override void Fill(SIC_DetailsBarCtrl made, bool isLong) =>
        made.Show(isLong ? "Second National Bank" : "Depot", isLong ? 10 : 4);
}
