namespace Game;

sealed class HighlightTargetWindowSample : Sample<HighlightTargetWindowCtrl>
{
    protected override void Fill(HighlightTargetWindowCtrl made, bool isLong) =>
        (made.HighlightTarget.Width, made.HighlightTarget.Height, made.HighlightTarget.Active) = (isLong ? 500 : 120, isLong ? 90 : 60, true);
}
