namespace Game;

/// <summary>Sends a crate to each of the player's friends.</summary>
public sealed class MobGiftsSendWindowCtrl : RoomWindowCtrl
{
    bool _hasFriends;

    [Part] public Label Info;
    [Part] public Button SendButton;
    [Part] public GiftFriendsCtrl Friends;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Friends.SetOptions(null);
        Show(User.instance.mobs.list.Count);
    }

    /// <param name="friends">Number of friends. If it is 0, the button leads to the window for finding friends.</param>
    public void Show(int friends)
    {
        _hasFriends = friends > 0;
        string whom = friends == 1 ? "your friend" : $"each of your <b>{Texts.Number(friends)}</b> friends";
        Info.Text = _hasFriends ? $"A crate for {whom}.\nIt costs you nothing but the petrol." : "";
        (SendButton.Text, SendButton.Icon) = _hasFriends ? ("SEND TO ALL", null) : ("FIND FRIENDS", Sprite.Named("add_mob_icon"));
    }

    public void OnClickSendButton()
    {
        if (_hasFriends) Send();
        else UIController.instance?.ShowRecruitWindow();
    }

    void Send()
    {
        const string Path = "mobgifts/send_to_all";
        if (!SendButton.Interactable || !IO.instance.HasArrived(Path)) return; // the window may have been reopened meanwhile
        SendButton.Interactable = false;
        IO.Api(Path, [], reply =>
        {
            if (IsGone) return;
            SendButton.Interactable = true;
            if (!reply.IsAccepted)
            {
                IOErrors.ShowError(reply.json);
                return;
            }
            SI_MobGiftsPostHelper.instance?.SendOff();
            Close();
        }, IORequestOptions.Signed);
    }
}
