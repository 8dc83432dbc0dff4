using Catalogue;

namespace Game;

public sealed class BrowserLoginWindowOptions : ClosableWindowOptions
{
    /// <summary>Of the sign-in, such as "gg".</summary>
    public required string loginType;

    /// <summary>What players call it.</summary>
    public required string loginName;

    /// <summary>Of this attempt. See <see cref="BrowserSignIn"/>.</summary>
    public required string key;

    /// <summary>Told the token; or an empty one, and why there is none.</summary>
    public required Action<string, string> onReceiveAccessToken;
}

/// <summary>Waits while the player signs in on a page in his browser, and asks the game's server whether he has.</summary>
public sealed class BrowserLoginWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Seconds until nobody expects an answer any more.</summary>
    const float Patience = 180;

    /// <summary>By which a page around the game closes the provider's again.</summary>
    public const string PageId = "JSBrowserLoginWindow";

    [Part] public Label Message;

    BrowserLoginWindowOptions _own = null!;
    double _end;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (GetOptions<BrowserLoginWindowOptions>() is not { } own) return;
        (_own, _end) = (own, App.Clock.RealTime + Patience);
        Message.Text = $"Sign in to {own.loginName} in your browser.\nThen come back: the game carries on by itself.";
        PingServer();
    }

    /// <summary>Says that this attempt is expected; and later, whether there is an answer.</summary>
    /// <param name="then">Told the token, or an empty one and why it will never come. Null for both: not yet.</param>
    public static void Ask(string loginType, string key, Action<string?, string> then)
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

    void PingServer() => After(1, () => Ask(_own.loginType, _own.key, (token, failure) =>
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
