/*
 * Fills one row of the details popup with short or long facts.
 */
namespace Game;

sealed class DetailedInfoItemSample : Sample<DetailedInfoItemCtrl>
{
    protected override void Fill(DetailedInfoItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 300);
        // Both facts have a description, so Show keeps that label active.
        made.Show(isLong ? new("READY FOR COLLECT", "$1,234,567 / $9,876,543", "<color=#FFB240>Businesses Full!</color>")
            : new("CASH", "$1,400 / $3,000", "Income : +$120"));
    }
}
