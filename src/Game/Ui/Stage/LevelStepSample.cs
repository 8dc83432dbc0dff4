/*
 * Previews the step from 3 to 4, or from 9 to 10, where the second number gains a digit.
 */
namespace Game;

sealed class LevelStepSample : Sample<LevelStepCtrl>
{
    protected override void Fill(LevelStepCtrl made, bool isLong) => made.Show(isLong ? 9 : 3, isLong ? 10 : 4);
}
