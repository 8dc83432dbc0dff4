/*
 * Runs the sign-in as a chain of callbacks. Begin initialises the library and skips the permission
 * step if the network still has a session. RequestUserInfo then reads the profile and exchanges
 * the token at the game's server. Each callback either starts the next step or calls End, so a new
 * branch must do one of the two as well.
 */
using Doors.Network;
using Doors.Page;

namespace Doors.SignIn;

/// <summary>Signs in through the library of the social network.</summary>
public sealed class FBLoginHandler(ISocialNetwork network) : LoginHandler("fb", "Facebook")
{
    protected override void Begin()
    {
        SetStatus("Initializing...");
        InitPlugin(() =>
        {
            if (!network.IsLoggedIn) LogIn();
            else RequestUserInfo();
        });
    }

    /// <summary>
    /// Initialises the library without signing in, so that a later LogOut finds it ready and can
    /// end the network's session too.
    /// </summary>
    public override void OnRestoreAuth() => InitPlugin(static () => { });

    public override void LogOut()
    {
        base.LogOut();
        if (network is { IsInitialized: true, IsLoggedIn: true }) network.LogOut();
    }

    /// <summary>Initialises the library if necessary, and then calls back.</summary>
    public void InitPlugin(Action initComplete)
    {
        if (network.IsInitialized) initComplete();
        else network.Init(initComplete);
    }

    /// <summary>Web pages outside the social network must ask the player for confirmation first.</summary>
    void LogIn()
    {
        // Asks only if a BrowserBridge exists and reports that the game is outside the canvas
        // view. Without a bridge, the sign-in starts at once.
        if (BrowserBridge.instance is not { IsFBCanvasView: false } page) LogInWithReadPermissions();
        else page.BrowserConfirmCallback("Facebook Login", "Connect to your facebook account?", "Cancel", "Continue", answer =>
        {
            if (answer == 1) LogInWithReadPermissions();
            else End(false);
        });
    }

    void LogInWithReadPermissions()
    {
        SetStatus("Requesting Permissions...");
        network.LogIn(["public_profile", "email"], result =>
        {
            if (!IsGood(result)) return;
            // A result without an error doesn't prove that there is a session, so the state of the
            // library decides.
            if (network.IsLoggedIn) RequestUserInfo();
            else End(false);
        });
    }

    void RequestUserInfo()
    {
        SetStatus("Requesting User Info...");
        network.Graph("/me?fields=id,name,email,currency", "GET", result =>
        {
            if (!IsGood(result)) return;
            SetStatus("Confirming User Info...");
            string token = network.Token?.Text ?? "";
            IO.Api("opengraph/exchange_token", new() { ["access_token"] = token }, reply =>
            {
                // The profile comes from the network's earlier result, and this reply only
                // supplies the token. An unreadable profile becomes an empty Json.
                _userData = Json.Parse(result.Raw) ?? new();
                _accessToken = reply.json?["exchange_token"]?.Text ?? token; // a token with a longer lifetime, if available
                End(GetUserID() != "");
            }, IORequestOptions.Signed);
        });
    }

    /// <summary>Returns false if the sign-in has failed. It has then ended.</summary>
    bool IsGood(NetworkResult result)
    {
        // The first match wins, so an error text is reported even if the result is also cancelled
        // or empty.
        string? failure = result switch
        {
            { Error: not "" } => result.Error,
            { IsCancelled: true } => "You did not agree.",
            { Raw: "" } => "Its answer was empty.",
            _ => null,
        };
        if (failure is not null) End(false, failure);
        return failure is null;
    }
}
