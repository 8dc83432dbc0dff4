/*
 * Gives the highlight frame a fixed size and makes it visible, without needing a target.
 */
namespace Game;

sealed class HighlightTargetWindowSample : Sample<HighlightTargetWindowCtrl>
{
    protected override void Fill(HighlightTargetWindowCtrl made, bool isLong)
    {
        var frame = made.HighlightTarget;
        (frame.Width, frame.Height, frame.Active) = (isLong ? 500 : 120, isLong ? 90 : 60, true);
    }
}
