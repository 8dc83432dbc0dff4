using Catalogue;

namespace Game;

/// <summary>Somebody of the gang has come by, and takes the player's request along.</summary>
public abstract class BackupCallCtrl : VisitorWindowCtrl
{
    [Part] public Button RequestButton;

    /// <param name="friend">Null as long as nobody knows them.</param>
    protected void Greet(UserBase? friend)
    {
        Place.Style = Styles.DuskStage;
        if (friend is null) Welcome("mob-1", "YOUR GANG");
        else Welcome(Bodies.Of(friend), Texts.Plain(friend.info.name).ToUpperInvariant());
    }

    /// <summary>Any of them, but not the player.</summary>
    protected static UserBase? FindFriend(ClanBase gang) =>
        gang.members.list.Select(static member => member.user).FirstOrDefault(static user => user != User.instance);

    /// <param name="words">May be empty.</param>
    protected void Request(string words)
    {
        if (!RequestButton.Interactable || IsWindowCloseCalled()) return;
        RequestButton.Interactable = false;
        IO.Api("clans/ask_backup", new() { ["m"] = words }, reply =>
        {
            SocketController.instance.TellFeed(FeedType.BackupRequests, User.instance.info.clanId, reply.json);
            if (!reply.IsAccepted) IOErrors.ShowError(reply.json);
            if (IsGone) return;
            RequestButton.Interactable = true;
            if (reply.IsAccepted) Agree();
        }, IORequestOptions.Signed);
    }
}
