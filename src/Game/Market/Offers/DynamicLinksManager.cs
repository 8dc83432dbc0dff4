using System.Globalization;

namespace Game;

/// <summary>
/// What came with the address by which the game was started: somebody's invitation, or a word that is worth something. Each counts
/// once, however often the player comes home.
/// </summary>
public sealed class DynamicLinksManager : Service<DynamicLinksManager>
{
    const string Launch = "DynamicLinkLaunch";

    /// <summary>Parameters of the address.</summary>
    const string InviterKey = "mobCode", WordKey = "promoCode";

    /// <summary>Followed by the name of a parameter, for one that has not been told yet.</summary>
    const string Kept = "_link:";

    /// <summary>A newcomer may end the game before the guide has let him go, and come back without the address.</summary>
    public static void Keep()
    {
        foreach (string key in (string[])[InviterKey, WordKey])
            if (Util.GetUrlParam(key, "") is { Length: > 0 } word) LocalStore.instance.SetUserData(Kept + key, word);
    }

    /// <summary>One after the other, when the player has time for them.</summary>
    public IEnumerable<Action> TakeRewards()
    {
        if (Read("appPromoSrc") is { Length: > 0 } source)
        {
            Util.UnSetUrlParam("appPromoSrc");
            Analytics.instance.TrackViralityEvent("appPromoSrc", source);
            Analytics.instance.TrackViralityEvent(Launch, "AppPromo");
        }
        if (Read(InviterKey).Replace(" ", "", StringComparison.Ordinal) is { Length: > 0 } inviter // players copy it in groups
            && inviter != User.instance.info.mobCode.ToString(CultureInfo.InvariantCulture))
            yield return () =>
            {
                Use(InviterKey);
                Thank(inviter);
            };
        if (Read(WordKey) is { Length: > 0 } word)
            yield return () =>
            {
                Use(WordKey);
                PromoCodeWidgetCtrl.TriggerCollectPromoCode(word, null, showConfirmWindow: true);
            };
    }

    /// <summary>Whoever was sent by somebody is thanked for it once. The sender joins his crew in any case.</summary>
    /// <param name="then">The invitation has had its effect.</param>
    /// <param name="otherwise">It was worth nothing.</param>
    public static void Thank(string inviter, Action? then = null, Action? otherwise = null)
    {
        if (User.instance.info.referralId == "") Offers.instance.TriggerRefererReward(inviter, Recruit, otherwise);
        else
        {
            UIController.instance?.Flier("Referral reward claimed already. Adding the user as a mob member...");
            Recruit();
        }

        void Recruit()
        {
            MobAddWidgetCtrl.RecruitMobCode(inviter);
            then?.Invoke();
        }
    }

    static string Read(string key) => Util.GetUrlParam(key, LocalStore.instance.GetUserData(Kept + key, ""));

    /// <summary>Only when the player is told: should he leave before, it waits until he is home again.</summary>
    static void Use(string key)
    {
        Util.UnSetUrlParam(key);
        LocalStore.instance.SetUserData(Kept + key, "");
        Analytics.instance.TrackViralityEvent(Launch, key);
    }
}
