using System.Globalization;
using Catalogue;

namespace Game;

public sealed class AppPromoPopupWindowOptions : ClosableWindowOptions
{
    public required Items.ItemConf itemConf;
}

public enum OfferClaimStatus
{
    NotClaimed,

    /// <summary>The player has just opened the page of the other game.</summary>
    Processing,

    Ready,
}

/// <summary>
/// Rewards the player for looking at the page of another game. The device stores when the player has
/// opened the page. The reward can be claimed shortly after that, and expires after some minutes.
/// </summary>
public sealed class AppPromoPopupWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Seconds after opening the page at which the reward can be claimed, and at which it expires.</summary>
    const double CLAIM_PROCESSING_TIME = 15, CLAIM_READY_TIME = 300;

    static readonly Color GlowColorRegular = new(0x8DF06A), GlowColorProcessing = Hue.Lilac, GlowColorClaimable = new(0xFFD45E);

    Items.ItemConf? _itemConf;
    OfferClaimStatus _claimStatus;

    [Part] public ImageItemCtrl BGImage, Thumb;
    [Part] public Image GlowImage, ButtonBottomGlow;
    [Part] public Label Name, Description;
    [Part] public Button DynamicLinkButton;

    long Diamonds => Util.GetLong(_itemConf?.Gives, [Stat.SpecialCash]);

    string Key => _itemConf!.itemId.ToString(CultureInfo.InvariantCulture);

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not AppPromoPopupWindowOptions own) return;
        _itemConf = own.itemConf;
        foreach (var picture in (ImageItemCtrl[])[BGImage, Thumb]) picture.SetUrl(_itemConf.info.thumbUrl);
        (Name.Text, Description.Text) = (_itemConf.locale.name, _itemConf.locale.description.ReplaceLineEndings("").Trim());
        Follow();
    }

    public void OnClickDynamicLinkButton()
    {
        if (_claimStatus == OfferClaimStatus.Ready) Claim(_itemConf!);
        else if (_claimStatus == OfferClaimStatus.NotClaimed && Util.GetStr(_itemConf?.data, ["C", "dynl"]) is { Length: > 0 } link)
        {
            Analytics.instance.TrackAppPromoAnalytics("open_link", _itemConf!.name);
            StoreVisitTime(User.instance.Now());
            Util.OpenURLConfirm(link, "Store Page");
        }
    }

    internal void Show(OfferClaimStatus status, long diamonds)
    {
        _claimStatus = status;
        var (text, style, glow) = status switch
        {
            OfferClaimStatus.Processing => ("Processing Rewards...", Styles.Plain, GlowColorProcessing),
            OfferClaimStatus.Ready => ("Claim Rewards", Styles.Gold, GlowColorClaimable),
            _ => ($"Get {Texts.Number(diamonds)}", Styles.Go, GlowColorRegular),
        };
        (DynamicLinkButton.Text, DynamicLinkButton.Style, GlowImage.Tint) = (text, style, glow);
        DynamicLinkButton.Icon = status == OfferClaimStatus.NotClaimed ? Sprite.Named("gem") : null;
        ButtonBottomGlow.Active = status == OfferClaimStatus.Ready;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Main.instance is { } main) main.OnTimerTick += Follow;
    }

    void Claim(Items.ItemConf offer)
    {
        Analytics.instance.TrackAppPromoAnalytics("claim_reward", offer.name);
        StoreVisitTime(0);
        Offers.instance.ClaimPromoRewards(offer, isClaimed =>
        {
            if (isClaimed && !IsGone) Close();
        });
    }

    /// <summary>Writes the time to the disk immediately, because the game may be closed while the player looks at the page.</summary>
    void StoreVisitTime(double time)
    {
        LocalStore.instance.SetUserData(Key, time, defferedCommit: false);
        Follow();
    }

    void Follow()
    {
        if (_itemConf is null || IsWindowCloseCalled()) return;
        double went = LocalStore.instance.GetUserData(Key, 0d), since = User.instance.Now() - went;
        Show(went <= 0 || since >= CLAIM_READY_TIME ? OfferClaimStatus.NotClaimed
            : since < CLAIM_PROCESSING_TIME ? OfferClaimStatus.Processing : OfferClaimStatus.Ready, Diamonds);
    }
}
