namespace Game;

public sealed partial class UIController
{
    /// <param name="closeAfterOne">If true, the window closes after one video, even if there are more today.</param>
    public void ShowVideoRewardWindow(bool closeAfterOne = false)
    {
        if (RewardedAds.instance.videos is null) ShowError("Oops", "This feature is not available in this platform!");
        else Show<WindowOverlayManager>(Templates.VideoRewardWindow, new VideoRewardWindowOptions
        {
            windowId = "VideoReward", title = RewardedAds.Offer?.locale.name.ToUpperInvariant(),
            noQueue = true, closableOnExitButton = true, closeAfterOne = closeAfterOne,
        });
    }
}
