using System.Globalization;

namespace Game;

/// <summary>
/// Handles the parameters of the link with which the game was started: the code of a
/// friend who has invited the player, or a promo code. Each of them is only used once.
/// </summary>
public sealed class DynamicLinksManager : Service<DynamicLinksManager>
{
    const string Launch = "DynamicLinkLaunch";

    /// <summary>Names of the link's parameters.</summary>
    const string InviterKey = "mobCode", WordKey = "promoCode";

    /// <summary>Prefix of the settings that store parameters until they are used. Followed by the name of the parameter.</summary>
    const string StoredPrefix = "_link:";

    /// <summary>Parameters whose messages the player has already seen since the last load of the game.</summary>
    readonly HashSet<string> _shown = [];

    /// <summary>
    /// Stores the parameters, because a new player may quit during the tutorial, and later start the game without the link.
    /// </summary>
    public static void StoreParameters()
    {
        foreach (string key in (string[])[InviterKey, WordKey])
            if (Util.GetUrlParam(key, "") is { Length: > 0 } word) LocalStore.instance.SetUserData(StoredPrefix + key, word);
    }

    /// <summary>
    /// Returns one action for each unused parameter. The caller runs them one by one, when the player is free to look at them.
    /// </summary>
    public IEnumerable<Action> TakeRewards()
    {
        if (Read("appPromoSrc") is { Length: > 0 } source)
        {
            Util.UnSetUrlParam("appPromoSrc");
            Analytics.instance.TrackViralityEvent("appPromoSrc", source);
            Analytics.instance.TrackViralityEvent(Launch, "AppPromo");
        }
        if (Read(InviterKey).Replace(" ", "", StringComparison.Ordinal) is { Length: > 0 } inviter // players copy the code with its spaces
            && inviter != User.instance.info.mobCode.ToString(CultureInfo.InvariantCulture) && !_shown.Contains(InviterKey))
            yield return () =>
            {
                _shown.Add(InviterKey);
                AcceptInvitation(inviter, () => MarkAsUsed(InviterKey), isRefused => { if (isRefused) MarkAsUsed(InviterKey); });
            };
        if (Read(WordKey).Trim() is { Length: > 0 } word && !_shown.Contains(WordKey))
            yield return () =>
            {
                _shown.Add(WordKey);
                PromoCodeWidgetCtrl.TriggerCollectPromoCode(
                    word, reply => { if (!reply.isCancelled) MarkAsUsed(WordKey); }, showConfirmWindow: true);
            };
    }

    /// <summary>Rewards the player for having been invited, but only once. The sender of the invitation joins the player's mob.</summary>
    /// <param name="then">Called if the invitation has been accepted.</param>
    /// <param name="otherwise">Called if the invitation had no effect. Receives false if the server could not be reached.</param>
    public static void AcceptInvitation(string inviter, Action? then = null, Action<bool>? otherwise = null)
    {
        if (User.instance.info.referralId == "") Offers.instance.TriggerRefererReward(inviter, OnRewarded, otherwise);
        else
        {
            UIController.instance?.Flier("Referral reward claimed already. Adding the user as a mob member...");
            Recruit();
        }

        void OnRewarded()
        {
            if (User.instance.mobs.IsMobMember(User.instance.info.referralId)) then?.Invoke(); // recruited by code before
            else Recruit();
        }

        void Recruit()
        {
            MobAddWidgetCtrl.RecruitMobCode(inviter);
            then?.Invoke();
        }
    }

    static string Read(string key) => Util.GetUrlParam(key, LocalStore.instance.GetUserData(StoredPrefix + key, ""));

    /// <summary>Called when the server has answered. If the game ends before, the next start shows the message again.</summary>
    static void MarkAsUsed(string key)
    {
        Util.UnSetUrlParam(key);
        LocalStore.instance.SetUserData(StoredPrefix + key, "");
        Analytics.instance.TrackViralityEvent(Launch, key);
    }
}
