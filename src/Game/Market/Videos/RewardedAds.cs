using Catalogue;

namespace Game;

/// <summary>An advertising network that pays for watched videos. All callbacks are called once.</summary>
public interface IRewardedVideos
{
    void Initialize(Action<bool> callback);

    void Load(Action<bool> callback);

    /// <param name="callback">Receives true if the player has watched the video to the end.</param>
    void Show(Action<bool> callback);
}

/// <summary>Gives the player diamonds for watching videos, a limited number of times per day.</summary>
public sealed class RewardedAds : Service<RewardedAds>
{
    /// <summary>Null if this build has no advertising network.</summary>
    public IRewardedVideos? videos { get; set; }

    public static Items.ItemConf? Offer => Items.instance.GetGroupItem("OFFERS", "VIDEO_REWARD");

    /// <summary>Number of videos that the player can still watch today.</summary>
    public static long Remaining => Offer is { } offer ? Offers.instance.GetOfferCountRemaining(offer) : 0;

    public void Initialize(Action<bool> callback) => Ask(videos is null ? null : videos.Initialize, callback);

    public void Load(Action<bool> callback) => Ask(videos is null ? null : videos.Load, callback);

    /// <param name="callback">Receives true if the player has watched the video and received the reward.</param>
    public void ShowRewardedVideo(Action<bool> callback) => Ask(videos is null ? null : videos.Show, isWatched =>
    {
        if (isWatched && Offer is { } offer) Offers.instance.ClaimPromoRewards(offer, callback);
        else callback(false);
    });

    static void Ask(Action<Action<bool>>? service, Action<bool> callback)
    {
        if (service is null) callback(false);
        else service(callback);
    }
}
