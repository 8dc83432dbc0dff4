/*
 * Shows the player's mob code and passes both buttons on to Invitations, which chooses the way to
 * reach friends.
 */
namespace Game;

/// <summary>Offers the player a reward for inviting friends.</summary>
public sealed class FriendInviteOfferWindowCtrl : RoomWindowCtrl
{
    const float IdleSeconds = 2.4f;

    [Part] public LineUpCtrl Friends;
    [Part] public Label MobCode;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Show(User.instance.info.mobCode);
    }

    public void Show(long code)
    {
        MobCode.Text = Util.FormatMobCode(code, 3);
        Friends.Show(["mob-0", "mob-1", "mob-2"]);
        Friends.Play("idle", IdleSeconds);
    }

    public void OnShareButtonPress()
    {
        Invitations.instance.ShareCode();
        Close();
    }

    /// <summary>
    /// Closes only after a reported success. Without a shop or network, Invitations calls back with
    /// false at once, so the window stays open.
    /// </summary>
    public void OnInviteButtonPress() => Invitations.instance.Invite(isDone =>
    {
        if (isDone && !IsGone) Close();
    });
}
