/*
 * Previews a progress ring at 0.65 or 0.9.
 */
namespace Game;

sealed class ProgressRingSample : Sample<ProgressRingCtrl>
{
    protected override void Fill(ProgressRingCtrl made, bool isLong)
    {
        // Set before progress, whose setter places the marker at this radius.
        made.edgeSparkRadius = 39;
        made.progress = isLong ? 0.9f : 0.65f;
    }
}
