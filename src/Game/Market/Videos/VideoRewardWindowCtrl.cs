/*
 * Leads the player through rewarded videos: SetOptions initializes the service, Load fetches a
 * video and enables WatchButton, and a click shows it, after which Load runs again while videos
 * remain. Each step continues in a callback that may arrive late, so it first returns if IsGone is
 * true.
 */
using Catalogue;

namespace Game;

public sealed class VideoRewardWindowOptions : ClosableWindowOptions
{
    /// <summary>If true, the window closes after one video, even if there are more today.</summary>
    public bool closeAfterOne;
}

/// <summary>Gives the player diamonds for watching videos, until there are none left for today.</summary>
public sealed class VideoRewardWindowCtrl : ClosableWindowCtrl
{
    [Part] public Label Diamonds, Remaining;
    [Part] public Button WatchButton;

    static RewardedAds Ads => RewardedAds.instance;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not VideoRewardWindowOptions) return;
        long diamonds = Util.GetLong(RewardedAds.Offer?.Gives, [Stat.SpecialCash]), left = RewardedAds.Remaining;
        Show(diamonds, $"You have <b>{left}</b> reward video(s) remaining today", "Watch Now");
        // With none left, the service isn't started; the button stays disabled, as Show has left
        // it, and the text shows the count.
        if (left < 1) return;
        Remaining.Text = "Initializing reward video...";
        Ads.Initialize(isReady =>
        {
            if (IsGone) return;
            if (isReady) Load();
            else Remaining.Text = "Reward video initialization failed.";
        });
    }

    /// <param name="diamonds">Reward for each video.</param>
    public void Show(long diamonds, string remaining, string watch)
    {
        (Diamonds.Text, Remaining.Text, WatchButton.Text) = (Texts.Number(diamonds), remaining, watch);
        WatchButton.Interactable = false;
    }

    public void OnClickWatchButton()
    {
        // Stays disabled until Load succeeds again, so a second click can't request another video
        // in the meantime.
        WatchButton.Interactable = false;
        Remaining.Text = "";
        Ads.ShowRewardedVideo(isWatched =>
        {
            if (IsGone) return;
            // Read again here, because the reward has been claimed by now if isWatched is true.
            // With 2 left the button says "Watch (2) More"; with 0 the window closes.
            long left = RewardedAds.Remaining;
            if (!isWatched) UIController.instance?.ShowError("Oops", "Video not available now, please try again later!");
            else if (left < 1 || GetOptions<VideoRewardWindowOptions>() is { closeAfterOne: true }) Close();
            else
            {
                WatchButton.Text = $"Watch ({left}) More";
                Load();
            }
        });
    }

    void Load()
    {
        Remaining.Text = "Loading reward video...";
        Ads.Load(isLoaded =>
        {
            if (IsGone) return;
            Remaining.Text = $"You have <b>{RewardedAds.Remaining}</b> video(s) remaining today";
            WatchButton.Interactable = isLoaded;
            if (!isLoaded)
                UIController.instance?.ShowError("Oops!", "Sorry, we couldn't find any videos this time. Please try again later!");
        });
    }
}
