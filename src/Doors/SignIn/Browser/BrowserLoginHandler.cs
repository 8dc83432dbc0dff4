namespace Doors.SignIn;

/// <summary>Web pages of a sign-in provider.</summary>
/// <param name="Authorization">Page on which the player agrees to the sign-in.</param>
/// <param name="UserInfo">Returns the user for an access token.</param>
/// <param name="ClientId">Id of the game at this provider.</param>
public sealed record ProviderPages(Uri Authorization, Uri UserInfo, string ClientId);

/// <summary>
/// Signs in on the provider's own page in the browser. The provider
/// sends its answer to the game's server, and the game fetches it there.
/// </summary>
/// <param name="asked">Additional parameters for the provider's page.</param>
/// <param name="known">Fields of the user that the game requests and stores.</param>
public abstract class BrowserLoginHandler(
    string authType, string authName, ProviderPages pages, Dictionary<string, string> asked, string[] known)
    : LoginHandler(authType, authName)
{
    protected override void Begin()
    {
        SetStatus("Initializing...");
        string key = BrowserSignIn.MakeKey();
        object? attempt = Attempt;
        // the server must know the key before the page opens
        BrowserLoginWindowCtrl.RequestAccessToken(GetAuthType(), key, (token, failure) =>
        {
            if (attempt != Attempt) return;
            if (token is null) Authorize(key);
            else End(false, failure);
        });
    }

    void Authorize(string key) => Util.OpenURLConfirm(AddressFor(key), $"{GetAuthName()} Login", isOpen =>
    {
        if (isOpen) WaitForToken(key);
        else End(false);
    }, BrowserLoginWindowCtrl.PageId);

    string AddressFor(string key)
    {
        Dictionary<string, string> query = new(asked)
        {
            ["response_type"] = "code",
            ["client_id"] = pages.ClientId,
            ["redirect_uri"] = __Config.apiPath + BrowserSignIn.RedirectPath(GetAuthType()),
            ["state"] = BrowserSignIn.StateOf(GetAuthType(), key),
        };
        return With(pages.Authorization, query);
    }

    void WaitForToken(string key)
    {
        if (App.Current.Display.IsFull) AutoScale.instance?.SetFullScreen(false); // otherwise the page opens behind the game
        UIController.instance?.ShowBrowserLoginWindow(GetAuthType(), GetAuthName(), key, (token, failure) =>
        {
            if (token == "") End(false, failure);
            else RequestUserInfo(token);
        });
    }

    void RequestUserInfo(string token)
    {
        SetStatus("Requesting User Info...");
        IO.Request(With(pages.UserInfo, new() { ["fields"] = string.Join(',', known), ["access_token"] = token }), null, reply =>
        {
            if (reply.json?["id"]?.Text is not { Length: > 0 })
            {
                End(false, "It does not tell who you are.");
                return;
            }
            Json user = new();
            foreach (string field in known) if (reply.json[field] is { } value) user[field] = value;
            (_userData, _accessToken) = (user, token);
            End(true);
        });
    }

    static string With(Uri address, Dictionary<string, string> query) =>
        $"{address}?{string.Join('&', query.Select(static field => $"{field.Key}={Uri.EscapeDataString(field.Value)}"))}";
}

public sealed class FBBrowserLoginHandler(ProviderPages pages) : BrowserLoginHandler("fb", "Facebook", pages, [], ["id", "name", "email"]);

public sealed class GoogleBrowserLoginHandler(ProviderPages pages)
    : BrowserLoginHandler("gg", "Google", pages, new() { ["scope"] = "profile" }, ["id", "name"]);
