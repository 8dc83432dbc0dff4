/*
 * Opens the two windows for inviting friends, both through WindowOverlayManager. The friend list
 * gets its data source and its invite action as delegates in the options; the window calls load
 * when it receives them and invite on each click.
 */
namespace Game;

public sealed partial class UIController
{
    /// <summary>
    /// Takes no code, because the window reads it from the current user.
    /// </summary>
    public void ShowFriendInviteOfferWindow(bool noQueue = true) => Show<WindowOverlayManager>(Templates.FriendInviteOfferWindow, new()
    {
        windowId = "FriendInviteOffer", title = "FRIEND INVITE OFFER", soundEffect = true,
        hasMask = false, noQueue = noQueue, closableOnExitButton = true,
    });

    /// <inheritdoc cref="SteamAppInviteWindowOptions"/>
    public void ShowSteamAppInviteWindow(Action<Action<IReadOnlyList<InvitableFriend>>> load, Func<InvitableFriend, bool> invite) =>
        Show<WindowOverlayManager>(Templates.SteamAppInviteWindow, new SteamAppInviteWindowOptions
        {
            load = load, invite = invite, title = "INVITE FRIENDS", noQueue = true,
            soundEffect = true, closableOnExitButton = true, hasMask = false,
        });
}
