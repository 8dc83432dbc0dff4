using Catalogue;

namespace Game;

/// <summary>Somebody who pays for videos being watched. Whoever asks is told once.</summary>
public interface IRewardedVideos
{
    void Initialize(Action<bool> callback);

    void Load(Action<bool> callback);

    /// <param name="callback">Whether it was watched to its end.</param>
    void Show(Action<bool> callback);
}

/// <summary>Videos that bring diamonds, so many a day. Where nobody pays for them there are none.</summary>
public sealed class RewardedAds : Service<RewardedAds>
{
    /// <summary>Null where there are none.</summary>
    public IRewardedVideos? videos { get; set; }

    public static Items.ItemConf? Offer => Items.instance.GetGroupItem("OFFERS", "VIDEO_REWARD");

    /// <summary>For today.</summary>
    public static long Remaining => Offer is { } offer ? Offers.instance.GetOfferCountRemaining(offer) : 0;

    public void Initialize(Action<bool> callback) => Ask(videos is null ? null : videos.Initialize, callback);

    public void Load(Action<bool> callback) => Ask(videos is null ? null : videos.Load, callback);

    /// <param name="callback">Whether the player has watched it, and got what it brings.</param>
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
