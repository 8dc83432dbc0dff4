using System.Security.Cryptography;

namespace Basics;

/// <summary>
/// Connects the game with the web page on which its player signs in. The key is only known to the
/// game and its server. The page receives the state, from which the key cannot be calculated.
/// </summary>
public static class BrowserSignIn
{
    /// <summary>Creates the key for one attempt.</summary>
    public static string MakeKey() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>Returns the state, which is passed to the web page.</summary>
    /// <param name="kind">Type of the account, such as "gg".</param>
    public static string StateOf(string kind, string key) => $"{kind}:{SecureHash.sha256(key, "state")}";

    /// <summary>Path on the game server to which the provider redirects the browser.</summary>
    public static string RedirectPath(string kind) => kind == "fb" ? "/api/accounts/facebook_redirect" : "/api/accounts/google_redirect";
}
