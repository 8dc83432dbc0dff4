/*
 * Shows the video window, either through UIController, which needs an advertising network, or
 * filled with fixed numbers.
 */
namespace Game;

sealed class VideoRewardWindowSample : Sample<VideoRewardWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowVideoRewardWindow();

    protected override void Fill(VideoRewardWindowCtrl made, bool isLong)
    {
        made.SetTitle("WATCH A VIDEO");
        string remaining = $"You have <b>{(isLong ? 1000 : 5)}</b> reward video(s) remaining today";
        made.Show(isLong ? 1_000_000 : 3, remaining, isLong ? "Watch (1000) More" : "Watch Now");
        // Must follow Show, which disables the button.
        made.WatchButton.Interactable = true;
    }
}
