/*
 * Fills the invitation windows, the referral panel and a single friend row with made-up codes,
 * texts and friends. The two friend samples share SteamAppInviteItemSample.Make.
 */
namespace Game;

sealed class FriendInviteOfferWindowSample : Sample<FriendInviteOfferWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowFriendInviteOfferWindow();

    protected override void Fill(FriendInviteOfferWindowCtrl made, bool isLong)
    {
        made.SetTitle("FRIEND INVITE OFFER");
        made.Show(isLong ? 999_999_999 : 142_339_873);
    }
}

sealed class ReferralPanelSample : Sample<ReferralPanelCtrl>
{
    protected override void Fill(ReferralPanelCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 820);
        made.Show(142_339_873,
            isLong ? "Friends make fine recruits and better alibis, and mostly bring their own chairs." : "Friends make fine recruits.");
    }
}

sealed class SteamAppInviteWindowSample : Sample<SteamAppInviteWindowCtrl>
{
    /// <summary>
    /// Stands in for the shop: the loader answers at once with nine friends, and each invitation
    /// counts as sent, so a clicked row turns to INVITED.
    /// </summary>
    public override void Open(UIController hub) =>
        hub.ShowSteamAppInviteWindow(static then =>
            then([.. Enumerable.Range(0, 9).Select(static index => SteamAppInviteItemSample.Make(index, false))]), static _ => true);

    protected override void Fill(SteamAppInviteWindowCtrl made, bool isLong)
    {
        made.SetTitle("INVITE FRIENDS");
        made.Show([.. Enumerable.Range(0, isLong ? 40 : 2).Select(index => SteamAppInviteItemSample.Make(index, isLong))]);
    }
}

sealed class SteamAppInviteItemSample : Sample<SteamAppInviteItemCtrl>
{
    /// <summary>
    /// The index becomes the id, which keeps friends distinct in the window's set of invited ids.
    /// Even indexes are online: 0 to 8 give five online friends, which the window sorts above the
    /// four others.
    /// </summary>
    public static InvitableFriend Make(int index, bool isLong) =>
        new($"{index}", isLong ? "The Right Honourable KnuckleSandwich III" : "Benny Two Boats", "", index % 2 == 0);

    protected override void Fill(SteamAppInviteItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 640);
        // The long variant also shows the state after an invitation, with the button disabled.
        made.Show(Make(0, isLong), isInvited: isLong);
    }
}
