/*
 * Fills a health bar with fixed short or long texts, so it needs no unit.
 */
namespace Game;

sealed class SIS_EnergyBarSample : Sample<SIS_EnergyBarCtrl>
{
    protected override void Fill(SIS_EnergyBarCtrl made, bool isLong) =>
        (made.Level.Text, made.ValueText.Text, made.Filler.Filled, made.Healing.Active) =
            (isLong ? "10" : "4", isLong ? "12500" : "72", 0.6f, isLong);
}
