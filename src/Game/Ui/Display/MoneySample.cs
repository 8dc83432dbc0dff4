/*
 * Shows the resources of a sample player without animation; the sale tag is visible only in the
 * long case.
 */
namespace Game;

sealed class MoneySample : Sample<MoneyCtrl>
{
    protected override void Fill(MoneyCtrl made, bool isLong)
    {
        made.Show(SamplePlayer.Create(isLong), animate: false);
        made.SaleTag.Active = isLong;
    }
}
