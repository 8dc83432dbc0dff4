/*
 * Lets the player choose a login method and reports the one that succeeded. SetOptions creates the
 * buttons first, because the countdown that OnFinishShowAnimation may start relies on them. A
 * click or the end of the countdown leads to SignIn, which authorizes the handler and calls
 * Complete on success, while the two developer fields go to Complete directly. Complete raises
 * OnLoginComplete only through OnClose, so the listener in Login stores the session after the
 * window has closed.
 */
using System.Globalization;

namespace Game;

public sealed class LoginWindowOptions : ClosableWindowOptions
{
    /// <summary>Signs the player in automatically after a countdown: as a guest, or with the first available method.</summary>
    public bool autoInitLogin;
}

/// <summary>Lets the player choose a login method. Closes when the player has signed in.</summary>
public sealed class LoginWindowCtrl : ClosableWindowCtrl
{
    /// <summary>
    /// Its Active flag also records whether guests are allowed: ShowButtons sets it, and CountDown
    /// reads it to choose the method.
    /// </summary>
    [Part] public Button DeviceLoginButton;

    /// <summary>Progress of the login, and the countdown to the automatic login.</summary>
    [Part] public Label Status, AutoLoginMessage;

    /// <summary>Only visible for developers.</summary>
    [Part] public Box InputContainer;
    [Part] public Field UserId, SimUserId;

    /// <summary>Buttons for networks, phones and shops, if this build has any.</summary>
    [Part] public Box OtherButtons;

    [Part] public Box TermsButton, PrivacyButton;

    /// <summary>
    /// Has the same order as the external login methods, so that index 0 in both belongs to the
    /// same method.
    /// </summary>
    readonly List<Button> _others = [];
    Routine? _countdown;
    /// <summary>
    /// Cancels the waiting attempt and restores its button; null while no attempt is waiting.
    /// </summary>
    Action? _giveUp;

    /// <summary>The login method that the player has chosen.</summary>
    public ILoginHandler? loginHandler { get; private set; }

    public static LoginWindowCtrl? instance => Single<LoginWindowCtrl>.It;

    /// <summary>Raised after the player has signed in and the window has closed.</summary>
    public Signal<ILoginHandler> OnLoginComplete;

    public override void SetOptions(BaseComponentOptions? options)
    {
        Single<LoginWindowCtrl>.It = this;
        base.SetOptions(options);
        InputContainer.Active = __Config.IS_DEV_BUILD || __Config.IS_DEV_BUILD_LOGIN;
        (TermsButton.Active, PrivacyButton.Active) = (__Config.TermsOfServiceUrl != "", __Config.PrivacyPolicyUrl != "");
        Status.Active = AutoLoginMessage.Active = false;
        ShowButtons(Login.instance.ExternalLoginMethods, Login.instance.HasGuests);
        Analytics.instance.TrackCustom("login_window", includePlatform: true, includeLoginType: true);
    }

    public override void OnFinishShowAnimation()
    {
        base.OnFinishShowAnimation();
        // A click during the animation has already called SignIn. A countdown would later call it
        // again and cancel that attempt.
        bool hasChosen = loginHandler is not null; // during the opening animation
        if (!hasChosen && GetOptions<LoginWindowOptions>() is { autoInitLogin: true })
            _countdown = Run(CountDown(__Config.autoLoginDelayInSeconds));
        if (!Login.IsSimulated) return;
        // The field must be filled first, because the submit method reads it and does nothing if
        // it is blank.
        SimUserId.Text = Launch.instance.Link!;
        OnClickSimSubmitButton();
    }

    public void OnClickDeviceLoginButton() => SignIn(Login.instance.deviceLoginHandler, DeviceLoginButton);

    public void OnClickSubmitButton()
    {
        // " 42 " becomes "42", and blank input becomes a random number of six digits. The token is
        // passed on in the form of a stored session, so Authorize is not called.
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

    public void OnClickTermsOfServiceButton() => Util.OpenTermsOfService();

    public void OnClickPrivacyPolicyButton() => Util.OpenPrivacyPolicy();

    /// <summary>Makes room for the window by moving the characters on the splash screen aside.</summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        SplashScreenCtrl.instance?.SetBGElementsToLogin();
    }

    protected override void OnClosing() => SplashScreenCtrl.instance?.SetBGElementsToSplash();

    /// <summary>Adds a button for each login method. The one that is used for the automatic login is highlighted.</summary>
    internal void ShowButtons(IReadOnlyList<ILoginHandler> otherWays, bool hasGuests)
    {
        DeviceLoginButton.Active = hasGuests;
        foreach (var way in otherWays)
        {
            // Must be read before the new button is added to the list. Without guests, the first
            // button is 62 high and the others 52; with guests, all of these are plain, since the
            // guest button is the main one.
            bool isMain = !DeviceLoginButton.Active && _others.Count == 0;
            Button button = new()
            {
                Text = way.GetAuthName().ToUpperInvariant(),
                Icon = LoginIcons.Find(way.GetAuthType()),
                Style = isMain ? Styles.Go : Styles.Plain,
                Height = isMain ? 62 : 52,
            };
            button.Click += () => SignIn(way, button);
            _others.Add(OtherButtons.Add(button));
        }
        OtherButtons.Active = _others.Count > 0;
    }

    IEnumerator<Wait> CountDown(int seconds)
    {
        bool isGuest = DeviceLoginButton.Active;
        // Index 0 exists here, because HasGuests is true whenever there are no external methods.
        var (way, button) = isGuest ? (Login.instance.deviceLoginHandler, DeviceLoginButton)
            : (Login.instance.ExternalLoginMethods[0], _others[0]);
        string where = isGuest ? "as guest" : $"to {way.GetAuthName()}";
        // With 0, no message appears and the login starts after one frame. With 2, the text counts
        // "2 seconds", "1 second", and then the login starts.
        if (seconds < 1) yield return Wait.Frame;
        AutoLoginMessage.Active = seconds > 0;
        for (; seconds > 0; seconds--)
        {
            AutoLoginMessage.Text = $"Logging in {where} in {seconds} {(seconds == 1 ? "second" : "seconds")}";
            yield return Wait.Seconds(1);
        }
        // Must stay the last step, because SignIn stops this routine.
        SignIn(way, button);
    }

    /// <summary>Cancels the previous attempt, which may never get an answer.</summary>
    void SignIn(ILoginHandler handler, Button button)
    {
        // Comes first, so that the previous button has its own text again before this attempt
        // changes anything. A cancelled attempt is tracked with a start but no end.
        _giveUp?.Invoke();
        loginHandler = handler;
        _countdown?.Stop();
        AutoLoginMessage.Active = false;
        Track("login_start");
        string name = handler.GetAuthName(), label = button.Text;
        (button.Text, button.Interactable) = ("Please Wait...", false);
        // Set before Authorize, because a handler may answer during that call. Rest would then
        // clear the field too early, and a finished attempt would look as if it were still
        // waiting.
        _giveUp = () =>
        {
            handler.Cancel();
            Rest();
        };
        ShowStatus($"Connecting to {name}...");
        handler.SetUpdateStatusCallback(message => ShowStatus($"{name}: {message}\n<color=red>Please Wait...</color>"));
        handler.Authorize(isSignedIn =>
        {
            Track("login_end", isSignedIn ? "success" : "fail");
            Rest();
            // The answer may come after the window has closed. It is still tracked, but must not
            // touch the labels or complete the login.
            if (IsGone) return;
            // The failure text is escaped, because the label interprets markup. If it is empty,
            // TrimEnd removes the line break that is left over.
            if (isSignedIn) ShowStatus($"Connected to {name}");
            else ShowStatus($"Failed to connect {name}\n{Texts.EscapeMarkup(handler.GetFailure())}".TrimEnd(), isFailure: true);
            if (isSignedIn) Complete(handler);
        });

        // Shared by the answer and the cancellation. It detaches the status callback, because the
        // handler outlives this window and could otherwise still write to its label.
        void Rest()
        {
            _giveUp = null;
            handler.SetUpdateStatusCallback(null);
            if (!IsGone) (button.Text, button.Interactable) = (label, true);
        }

        // Here, name is the name of the event and hides the handler's name from the enclosing
        // method.
        void Track(string name, string? result = null)
        {
            Dictionary<string, string?> told = new() { ["login_method"] = handler.GetAuthType() };
            if (result is not null) told["login_result"] = result;
            Analytics.instance.TrackCustom(name, told, includePlatform: true);
        }
    }

    void ShowStatus(string status, bool isFailure = false) =>
        (Status.Text, Status.Color, Status.Active) = (status, isFailure ? Hue.Coral : Hue.Lilac, true);

    void Complete(ILoginHandler handler)
    {
        // Only has an effect when a developer field is submitted during an attempt; after a normal
        // answer, Rest has already cleared it.
        _giveUp?.Invoke();
        OnClose += _ => OnLoginComplete.Raise(handler);
        Close();
    }
}
