using Doors.Store;

namespace Doors.SignIn;

/// <summary>Signs in as whoever uses the shop's program. Its ticket is good for one start.</summary>
public sealed class SteamLoginHandler(Steam store) : LoginHandler("st", "Steam")
{
    /// <summary>Below it lie the pictures of all its players.</summary>
    const string Pictures = "/steamcommunity/public/images/avatars/";

    /// <summary>Nobody has to do anything for it.</summary>
    protected override float Patience => 30;

    protected override void Begin()
    {
        SetStatus("Initializing...");
        if (!store.CheckSteamRunning()) return; // the player can only end the game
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

    /// <summary>The part of a picture's address that differs from player to player.</summary>
    public static string SteamProfileUrlShortner(string address) =>
        address.IndexOf(Pictures, StringComparison.Ordinal) is >= 0 and var start ? address[(start + Pictures.Length)..] : address;
}
