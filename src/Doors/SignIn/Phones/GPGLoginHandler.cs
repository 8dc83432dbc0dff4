/*
 * Begin activates the library and checks for a usable session. If there is one, it goes straight
 * to ExchangeToken, otherwise the coroutine LogIn asks the service first. ExchangeToken sends the
 * code and the token to the game's server, whose answer supplies the id token that the base class
 * adds to the session data.
 */
using Doors.Games;

namespace Doors.SignIn;

/// <summary>
/// Signs in through Google Play Games. The game's server exchanges the code from the service for the identity of the player.
/// </summary>
public sealed class GPGLoginHandler(IGameService games, IPlayGames library) : IdTokenLoginHandler("gpg", "Google Play Games")
{
    bool _platformActivated;

    public override void OnRestoreAuth()
    {
        InitPlugin();
        games.Authenticate(static _ => { });
    }

    public override void LogOut()
    {
        base.LogOut();
        if (_platformActivated) library.SignOut();
    }

    protected override void Begin()
    {
        SetStatus("Initializing...");
        InitPlugin();
        // If Attempt has changed by the time the callback runs, the callback belongs to an
        // outdated sign-in and must not touch the current one.
        object? attempt = Attempt;
        Util.LazyExec("GPGLoginHandler_OnInitComplete", 1, () =>
        {
            if (attempt != Attempt) return;
            if (games.IsAuthenticated && library.GetIdToken() != "") ExchangeToken();
            else Main.instance?.Run(LogIn());
        });
    }

    /// <summary>
    /// The flag limits Activate to one call, although both Begin and OnRestoreAuth come here. It
    /// also tells LogOut whether the library may be used.
    /// </summary>
    void InitPlugin()
    {
        if (!_platformActivated) library.Activate();
        _platformActivated = true;
    }

    IEnumerator<Wait> LogIn()
    {
        if (games.IsAuthenticated) // signed in, but the token has expired
        {
            SetStatus("Logging Out...");
            library.SignOut();
            yield return Wait.Seconds(2);
        }
        SetStatus("Requesting Authorisation...");
        games.Authenticate(_ => Util.LazyExec("GPGLoginHandler_HandleLoginResult", 1, () =>
        {
            // Either proof is enough, because ExchangeToken sends both fields and one of them may
            // be empty. The callback's own argument is ignored.
            if (games.IsAuthenticated && (library.GetIdToken() != "" || library.GetServerAuthCode() != ""))
            {
                ExchangeToken();
                return;
            }
            library.SignOut();
            End(false);
        }));
    }

    void ExchangeToken()
    {
        SetStatus("Confirming Authentication Info...");
        Dictionary<string, string?> fields = new()
        {
            ["type"] = "android", ["code"] = library.GetServerAuthCode(), ["token"] = library.GetIdToken(),
        };
        IO.Api("accounts/oauth_google_code", fields, reply =>
        {
            // Only id_token is required. A missing access token becomes empty, and a missing sub
            // is replaced by the id from the game service.
            if (reply.json?["authResponse"] is not { } answer || answer["id_token"]?.Text is not { } proof)
            {
                End(false);
                return;
            }
            (_accessToken, _idToken) = (answer["access_token"]?.Text ?? "", proof);
            _userData = new()
            {
                ["id"] = answer["sub"]?.Text ?? games.Id, ["name"] = games.UserName, ["email"] = games.Email, ["image"] = games.AvatarUrl,
            };
            End(true);
        }, IORequestOptions.Signed);
    }
}
