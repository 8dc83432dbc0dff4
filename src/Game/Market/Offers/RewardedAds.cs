namespace Game;

/// <summary>Videos that somebody pays for being watched. There are none here.</summary>
public sealed class RewardedAds : Service<RewardedAds>
{
    /// <param name="callback">Always told once, with whether one was watched to its end.</param>
    public void ShowRewardedVideo(Action<bool> callback)
    {
        UIController.instance?.Refuse("Videos are not supported on this device.");
        callback(false);
    }
}
