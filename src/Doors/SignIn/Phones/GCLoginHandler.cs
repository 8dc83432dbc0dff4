/*
 * Takes the identity from the game service instead of an access token. Begin stores the current
 * and the older form of the id, and GetSessionData sends both with a hash that also depends on the
 * device secret.
 */
using Doors.Games;

namespace Doors.SignIn;

/// <summary>
/// Signs in through Game Center. It shows its dialog only once per run, so the player must restart the game for another attempt.
/// </summary>
public sealed class GCLoginHandler(IGameService service) : LoginHandler("gc", "Game Center")
{
    bool _authenticationDialogShown;

    public override string GetSessionData()
    {
        string old = _userData["id_old"]?.Text ?? "";
        return $"{GetAuthType()}:{GetUserID()}::{SecureHash.sha256($"{GetUserID()}-{old}", Launch.instance.DeviceSecret)}::{old}";
    }

    public override Json? GetDataForStorage() => new Json { ["at"] = GetAuthType(), ["u"] = _userData };

    public override void OnRestoreAuth() => service.Authenticate(static _ => { });

    protected override void Begin()
    {
        SetStatus("Initializing...");
        if (_authenticationDialogShown)
        {
            UIController.instance?.Alert("Game Center", "You need to relaunch the game to login with Game Center");
            End(false);
            return;
        }
        // Set before the answer arrives, so another attempt leads to the alert even if this one
        // fails.
        _authenticationDialogShown = true;
        service.Authenticate(isSignedIn =>
        {
            // Colons are replaced because GetSessionData separates its fields with them. The id
            // "G:12" gives "G-12" as id and "12" as id_old.
            bool isKnown = isSignedIn && service.Id != "";
            if (isKnown) _userData = new()
            {
                ["id"] = service.Id.Replace(':', '-'),
                ["id_old"] = service.Id.Replace("G:", "", StringComparison.Ordinal).Replace(':', '-'),
                ["name"] = service.UserName,
            };
            End(isKnown);
        });
    }
}
