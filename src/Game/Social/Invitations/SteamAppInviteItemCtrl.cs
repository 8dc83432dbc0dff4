/*
 * Draws one friend of the invitation list and passes a click to the enclosing
 * SteamAppInviteWindowCtrl, which sends the invitation.
 */
namespace Game;

/// <summary>A friend in the list. Each friend can be invited once.</summary>
public sealed class SteamAppInviteItemCtrl : DataListItemCtrl
{
    InvitableFriend? _friend;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Name, State;
    [Part] public Button InviteButton;

    /// <summary>
    /// The window keeps track of who is invited and passes it in as isInvited. It calls this again
    /// after a successful invitation, which disables the button.
    /// </summary>
    public void Show(InvitableFriend friend, bool isInvited)
    {
        _friend = friend;
        Thumb.SetUrl(friend.thumbUrl);
        Name.Text = Texts.EscapeMarkup(friend.name);
        (State.Text, State.Color) = friend.isOnline ? ("Online", Hue.Mint) : ("Offline", Styles.Quiet.Color!.Value);
        (InviteButton.Text, InviteButton.Interactable) = (isInvited ? "INVITED" : "INVITE", !isInvited);
    }

    public void OnClickInviteButton()
    {
        if (_friend is not null) Up<SteamAppInviteWindowCtrl>()?.Invite(this, _friend);
    }
}
