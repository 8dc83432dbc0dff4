/*
 * Previews a progress line filled to 0.624, or to 1 after float rounding.
 */
namespace Game;

sealed class ProgressLineSample : Sample<ProgressLineCtrl>
{
    protected override void Fill(ProgressLineCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 220);
        made.Show(isLong ? 999_999_999 : 6_240, isLong ? 1_000_000_000 : 10_000);
    }
}
