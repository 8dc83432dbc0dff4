namespace Doors.SignIn;

/// <summary>Where a provider meets the player's browser, and the game.</summary>
/// <param name="Authorization">The page on which he agrees.</param>
/// <param name="UserInfo">Tells a program with a token who he is.</param>
/// <param name="ClientId">What the game is called there.</param>
public sealed record ProviderPages(Uri Authorization, Uri UserInfo, string ClientId);

/// <summary>Signs in on the provider's own page. Its answer goes to the game's server, which is asked for it.</summary>
/// <param name="asked">What the game wants of the page, beyond who he is.</param>
/// <param name="known">What is kept of him.</param>
public abstract class BrowserLoginHandler(
    string authType, string authName, ProviderPages pages, Dictionary<string, string> asked, string[] known)
    : LoginHandler(authType, authName)
{
    protected override void Begin()
    {
        SetStatus("Initializing...");
        string key = BrowserSignIn.MakeKey();
        object? attempt = Attempt;
        BrowserLoginWindowCtrl.Ask(GetAuthType(), key, (token, failure) => // the server has to expect the answer before it can come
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
        if (App.Current.Display.IsFull) AutoScale.instance?.SetFullScreen(false); // else the page opens behind the game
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
