using Catalogue;

namespace Game;

/// <summary>Asks the player to rate the game in the shop, with a reward for doing so.</summary>
public sealed class RatingPopupWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Seconds until the page of the shop has opened.</summary>
    const float PageOpeningSeconds = 1;

    Items.ItemConf? _offerConf;

    [Part] public Label Name, Description;
    [Part] public Button RateUsButton, NotNowButton, ClaimButton;

    /// <summary>Returns the offer with the reward for the current platform.</summary>
    public static Items.ItemConf? GetRatingConf() => Items.instance.GetItemByName(__Config.platform switch
    {
        ConfigPlatforms.Android => "RATE_GAME_ANDROID",
        ConfigPlatforms.iOS => "RATE_GAME_IOS",
        _ => "RATE_GAME",
    });

    public static void TrackReviewAnalytics(string action) => Analytics.instance.TrackCustom(
        "review_window", new() { ["action"] = action }, includePlatform: true, includeLocalisaion: true);

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (GetRatingConf() is not { } offer) return;
        _offerConf = offer;
        Show(offer.locale.name, offer.locale.description, isRated: false);
    }

    /// <param name="isRated">True if the player has opened the page of the shop, and can now claim the reward.</param>
    public void Show(string name, string description, bool isRated)
    {
        (Name.Text, Description.Text) = (name, description);
        RateUsButton.Active = NotNowButton.Active = !isRated;
        ClaimButton.Active = isRated;
    }

    public void OnClickRateUsButton()
    {
        RateUsButton.Interactable = false;
        Util.GotoAppStoreReview();
        After(PageOpeningSeconds, () =>
        {
            string diamonds = Texts.Diamonds(Util.GetLong(_offerConf?.Gives, [Stat.SpecialCash]));
            string message = $"Please click CLAIM to collect your <color=#6CFF00>FREE <b>{diamonds}</b></color> reward!";
            Show("Collect Reward!", message, isRated: true);
            TrackReviewAnalytics("goto_store");
        });
    }

    public void OnClickNotNowButton()
    {
        TrackReviewAnalytics("close");
        Close();
    }

    public void OnCLickClaimButton()
    {
        if (_offerConf is not { } offer) return;
        ClaimButton.Interactable = false;
        Offers.instance.ClaimPromoRewards(offer, isClaimed =>
        {
            if (isClaimed) TrackReviewAnalytics("claim");
            if (!IsGone) Close();
        });
    }
}
