using System.Security.Cryptography;

namespace Basics;

/// <summary>
/// What ties a game to the page on which its player signs in. The game keeps the key to itself and asks its server by it. The page,
/// and whoever looks over its shoulder, only sees the state, from which nobody finds back to the key.
/// </summary>
public static class BrowserSignIn
{
    /// <summary>For one attempt.</summary>
    public static string MakeKey() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <param name="kind">Of the sign-in, such as "gg".</param>
    public static string StateOf(string kind, string key) => $"{kind}:{SecureHash.sha256(key, "state")}";

    /// <summary>Where the provider sends the browser, on the game's server.</summary>
    public static string RedirectPath(string kind) => kind == "fb" ? "/api/accounts/facebook_redirect" : "/api/accounts/google_redirect";
}
