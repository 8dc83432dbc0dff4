using Doors.Store;

namespace Doors.SignIn;

/// <summary>Signs in as the user of the store's client program. A ticket is valid for one start.</summary>
public sealed class SteamLoginHandler(Steam store) : LoginHandler("st", "Steam")
{
    /// <summary>Path of all players' avatars.</summary>
    const string AvatarPath = "/steamcommunity/public/images/avatars/";

    /// <summary>Short, because the player doesn't have to do anything.</summary>
    protected override float TimeoutSeconds => 30;

    protected override void Begin()
    {
        SetStatus("Initializing...");
        if (!store.CheckSteamRunning()) return; // the player can only quit the game
        store.GetLoginTicket(ticket =>
        {
            if (ticket == "") End(false, "The shop does not know you.");
            else RequestUserInfo(ticket);
        });
    }

    void RequestUserInfo(string ticket)
    {
        SetStatus("Requesting User Info...");
        Steam.FetchProfileInfosFromServer([store.GetSteamId()], players =>
        {
            if (players?[0] is not { } player)
            {
                End(false);
                return;
            }
            string picture = player["avatarfull"]?.Text ?? "";
            _userData = new()
            {
                ["id"] = store.GetSteamId(),
                ["thumb"] = picture,
                ["name"] = player["personaname"],
                ["shortthumb"] = SteamProfileUrlShortner(picture),
            };
            _accessToken = ticket;
            End(true);
        });
    }

    /// <summary>Returns the part of an avatar's address that differs between players.</summary>
    public static string SteamProfileUrlShortner(string address) =>
        address.IndexOf(AvatarPath, StringComparison.Ordinal) is >= 0 and var start ? address[(start + AvatarPath.Length)..] : address;
}
