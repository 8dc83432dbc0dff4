/*
 * Previews remaining time with about 66% or, when long, 10% elapsed.
 */
namespace Game;

sealed class TimeLeftSample : Sample<TimeLeftCtrl>
{
    protected override void Fill(TimeLeftCtrl made, bool isLong) => made.Show(isLong ? 3_599_999 : 9_661, isLong ? 4_000_000 : 28_800);
}
