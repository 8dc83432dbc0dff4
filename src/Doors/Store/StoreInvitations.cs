/*
 * Invite hands the window two callbacks: Load gets the friends through Steam's profile map, and
 * Ask sends one friend the player's mob code as "mcd", which Steam.Init in the friend's game turns
 * into a join link.
 */
using System.Globalization;

namespace Doors.Store;

/// <summary>Invites friends from the store. A friend who accepts joins the player's mob.</summary>
public sealed class StoreInvitations(Steam store) : IInvitations
{
    public void Share(string subject, string message, string link) => Util.ComposeEmail(subject, message);

    public void Invite(Action<bool> callback)
    {
        UIController.instance?.ShowSteamAppInviteWindow(Load, Ask);
        // Reports true once the window is requested, before any friend is asked.
        callback(true);
    }

    void Load(Action<IReadOnlyList<InvitableFriend>> then) => store.GetSteamFriendsDetails(() =>
    {
        then([.. store.GetSteamProfileMap()
            .Select(static friend => new InvitableFriend(friend.Key,
                friend.Value.username, friend.Value.thumbUrl, friend.Value.isOnline))]);
        // The list above is already a copy, so clearing the map leaves it intact.
        store.ClearSteamProfilesMap();
    });

    bool Ask(InvitableFriend friend) => store.InviteFriends(ulong.Parse(friend.id, CultureInfo.InvariantCulture), new()
    {
        ["mcd"] = User.instance.info.mobCode.ToString(CultureInfo.InvariantCulture), ["a"] = "AppInvite",
    });
}
