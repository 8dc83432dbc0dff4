using System.Globalization;

namespace Game;

public sealed class LoginWindowOptions : ClosableWindowOptions
{
    /// <summary>After a while the game signs a guest in by itself.</summary>
    public bool autoInitLogin;
}

/// <summary>Asks who plays. It closes when somebody has signed in.</summary>
public sealed class LoginWindowCtrl : ClosableWindowCtrl
{
    [Part] public Button DeviceLoginButton;

    /// <summary>How the sign-in goes, and how long until it begins by itself.</summary>
    [Part] public Label Status, AutoLoginMessage;

    /// <summary>For developers alone.</summary>
    [Part] public Box InputContainer;
    [Part] public Field UserId, SimUserId;

    [Part] public Box Buttons, TermsButton, PrivacyButton;

    Routine? _countdown;

    /// <summary>What the player has chosen.</summary>
    public ILoginHandler? loginHandler { get; private set; }

    public static LoginWindowCtrl? instance => Single<LoginWindowCtrl>.It;

    /// <summary>Told who has signed in, once the window has gone.</summary>
    public Signal<ILoginHandler> OnLoginComplete;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<LoginWindowCtrl>.It = this;
        base.SetOptions(options);
        InputContainer.Active = __Config.IS_DEV_BUILD || __Config.IS_DEV_BUILD_LOGIN;
        (TermsButton.Active, PrivacyButton.Active) = (__Config.TermsOfServiceUrl != "", __Config.PrivacyPolicyUrl != "");
        Status.Active = AutoLoginMessage.Active = false;
        Analytics.instance.TrackCustom("login_window", includePlatform: true, includeLoginType: true);
    }

    public override void OnFinishShowAnimation()
    {
        base.OnFinishShowAnimation();
        if (GetOptions<LoginWindowOptions>() is { autoInitLogin: true })
            _countdown = Run(CountDown(__Config.autoLoginDelayInSeconds, "Logging in as guest in {0} seconds", OnClickDeviceLoginButton));
    }

    public void OnClickDeviceLoginButton()
    {
        loginHandler = Login.instance.deviceLoginHandler;
        SignIn(DeviceLoginButton);
    }

    public void OnClickSubmitButton()
    {
        string token = UserId.Text.Trim() is { Length: > 0 } typed ? typed
            : App.Current.Dice.Between(111_111, 999_998).ToString(CultureInfo.InvariantCulture);
        Login.instance.testLoginHandler.RestoreDataFromStorage(new() { ["t"] = token });
        Complete(Login.instance.testLoginHandler);
    }

    public void OnClickSimSubmitButton()
    {
        if (SimUserId.Text.Trim() is not { Length: > 0 } text) return;
        Login.instance.simLoginHandler.SetSimulateRequestParams(text);
        Complete(Login.instance.simLoginHandler);
    }

    public void OnClickTermsOfServiceButton() => Util.OpenURL(__Config.TermsOfServiceUrl);

    public void OnClickPrivacyPolicyButton() => Util.OpenURL(__Config.PrivacyPolicyUrl);

    /// <summary>Those who stand before the city make room.</summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        SplashScreenCtrl.instance?.SetBGElementsToLogin();
    }

    protected override void OnClosing() => SplashScreenCtrl.instance?.SetBGElementsToSplash();

    IEnumerator<Wait> CountDown(int seconds, string text, Action action)
    {
        if (seconds < 1) yield return Wait.Frame;
        AutoLoginMessage.Active = seconds > 0;
        for (; seconds > 0; seconds--)
        {
            AutoLoginMessage.Text = string.Format(CultureInfo.InvariantCulture, text, seconds);
            yield return Wait.Seconds(1);
        }
        action();
    }

    void SignIn(Button button)
    {
        var handler = loginHandler!;
        _countdown?.Stop();
        AutoLoginMessage.Active = false;
        Track("login_start");
        string name = handler.GetAuthName(), label = button.Text;
        button.Text = "Please Wait...";
        Buttons.Interactable = false;
        Say($"Connecting to {name}...");
        handler.SetUpdateStatusCallback(message => Say($"{name}: {message}"));
        handler.Authorize(isSignedIn =>
        {
            Track("login_end", isSignedIn ? "success" : "fail");
            handler.SetUpdateStatusCallback(null);
            if (IsGone) return;
            Say(isSignedIn ? $"Connected to {name}" : $"Failed to connect {name}");
            button.Text = label;
            Buttons.Interactable = true;
            if (isSignedIn) Complete(handler);
        });

        void Track(string name, string? result = null) => Analytics.instance.TrackCustom(
            name, new() { ["login_method"] = handler.GetAuthType(), ["login_result"] = result }, includePlatform: true);
    }

    void Say(string status) => (Status.Text, Status.Active) = (status, true);

    void Complete(ILoginHandler handler)
    {
        OnClose += _ => OnLoginComplete.Raise(handler);
        Close();
    }
}
