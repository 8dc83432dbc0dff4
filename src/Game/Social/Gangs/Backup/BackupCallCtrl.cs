using Catalogue;

namespace Game;

/// <summary>Base class of the windows for requesting backup. They show a member of the player's gang, who accepts the request.</summary>
public abstract class BackupCallCtrl : VisitorWindowCtrl
{
    [Part] public Button RequestButton;

    /// <param name="friend">The member to show; null while no other member is known.</param>
    protected void Greet(UserBase? friend)
    {
        Place.Style = Styles.DuskStage;
        if (friend is null) ShowVisitor("mob-1", "YOUR GANG");
        else ShowVisitor(PlayerModels.Of(friend), Texts.EscapeMarkup(friend.info.name).ToUpperInvariant());
    }

    /// <summary>Returns any member of the gang except the player, or null.</summary>
    protected static UserBase? FindFriend(ClanBase gang) =>
        gang.members.list.Select(static member => member.user).FirstOrDefault(static user => user != User.instance);

    /// <param name="words">Message to the gang; may be empty.</param>
    /// <param name="then">Called if the request has been accepted, even if the window has been closed since.</param>
    protected void Request(string words, Action? then = null)
    {
        if (!RequestButton.Interactable || IsWindowCloseCalled()) return;
        RequestButton.Interactable = false;
        IO.Api("clans/ask_backup", new() { ["m"] = words }, reply =>
        {
            SocketController.instance.PublishFeedEntry(FeedType.BackupRequests, User.instance.info.clanId, reply.json);
            if (reply.IsAccepted) then?.Invoke();
            else IOErrors.ShowError(reply.json);
            if (IsGone) return;
            RequestButton.Interactable = !reply.IsAccepted;
            if (reply.IsAccepted) CelebrateAndClose();
        }, IORequestOptions.Signed);
    }
}
