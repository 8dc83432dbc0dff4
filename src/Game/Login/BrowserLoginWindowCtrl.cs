using Catalogue;

namespace Game;

public sealed class BrowserLoginWindowOptions : ClosableWindowOptions
{
    /// <summary>Type of the account, such as "gg".</summary>
    public required string loginType;

    /// <summary>Name of the provider, as shown to the player.</summary>
    public required string loginName;

    /// <summary>Key of this attempt. See <see cref="BrowserSignIn"/>.</summary>
    public required string key;

    /// <summary>Receives the access token. If there is none, receives an empty text and the reason.</summary>
    public required Action<string, string> onReceiveAccessToken;
}

/// <summary>Waits while the player signs in on a web page, and keeps asking the game server for the result.</summary>
public sealed class BrowserLoginWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Seconds after which the window stops waiting.</summary>
    const float TimeoutSeconds = 180;

    /// <summary>Identifies the page of the provider, so that the host page can close it.</summary>
    public const string PageId = "JSBrowserLoginWindow";

    [Part] public Label Message;

    BrowserLoginWindowOptions _own = null!;
    double _end;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (GetOptions<BrowserLoginWindowOptions>() is not { } own) return;
        (_own, _end) = (own, App.Clock.RealTime + TimeoutSeconds);
        Message.Text = $"Sign in to {own.loginName} in your browser.\nThen come back: the game carries on by itself.";
        PingServer();
    }

    /// <summary>Announces an attempt to the server, and asks for its result in later calls.</summary>
    /// <param name="then">Receives the token, or an empty text and the reason
    /// if there will be none. Null means that there is no result yet.</param>
    public static void RequestAccessToken(string loginType, string key, Action<string?, string> then)
    {
        Dictionary<string, string?> fields = new() { ["sskey"] = $"{loginType}:{key}" };
        IO.Api("accounts/get_access_token", fields, reply =>
        {
            if (reply.IsAccepted) then(reply.json!["at"]?.Text ?? "", "");
            else if (reply.json?[Refused.Code]?.Text is not { } error) then(null, "");
            else then("", error == "refused" ? "You didn't agree." : "It isn't answering. Please try again later.");
        }, IORequestOptions.Signed with { retryTillSuccess = true });
    }

    public override void OnClickCloseButton() => End("", "You have closed the window.");

    public override void OnClickAndroidBack() => OnClickCloseButton();

    void PingServer() => After(1, () => RequestAccessToken(_own.loginType, _own.key, (token, failure) =>
    {
        if (IsGone || IsWindowCloseCalled()) return;
        if (token is not null) End(token, failure);
        else if (App.Clock.RealTime > _end) End("", "No answer came.");
        else PingServer();
    }));

    void End(string token, string failure)
    {
        if (IsWindowCloseCalled()) return;
        IHostPage.instance?.CallBrowser("CloseWindow", new Dictionary<string, string> { ["windowId"] = PageId });
        Close();
        _own.onReceiveAccessToken(token, failure);
    }
}
