/*
 * Opens the windows for a player's profile and for a gang, putting the user's or gang's id into
 * the windowId.
 */
namespace Game;

public sealed partial class UIController
{
    /// <param name="defaultTab">The page that is open first.</param>
    public void ShowProfile(UserBase user, string defaultTab = "stats") =>
        Show<MetroOverlayManager>(Page("profile.ProfileWindow"), new() { windowId = $"profile_{user.userId}", title = "PROFILE" });

    public void ShowClanWindowSingle(string clanId) =>
        Show<MetroOverlayManager>(Page("clan.ClanWindow"), new() { windowId = $"clan_{clanId}", title = "GANGS" });

    /// <summary>
    /// Null if the slot has no template or one of another type.
    /// </summary>
    static Template<ClosableWindowCtrl>? Page(string slot) => Templates.All.GetValueOrDefault(slot) as Template<ClosableWindowCtrl>;
}
