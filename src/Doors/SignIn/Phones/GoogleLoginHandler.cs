namespace Doors.SignIn;

/// <summary>Google's sign-in library for phones.</summary>
public interface IGoogleSignIn
{
    /// <summary>Must be called once per run before everything else. Requests tokens that identify the player.</summary>
    void SetConfiguration();

    /// <param name="then">Receives the user, or null and the error. The error is empty if the player has cancelled.</param>
    void SignIn(Action<GoogleUser?, string> then);

    void SignOut();
}

public sealed record GoogleUser(string UserId, string DisplayName, string Email, string AuthCode, string IdToken);

public sealed class GoogleLoginHandler(IGoogleSignIn google) : IdTokenLoginHandler("gg", "Google")
{
    bool _isConfigurationSet;

    public override void OnRestoreAuth() => SetConfiguration();

    public override void LogOut()
    {
        base.LogOut();
        if (_isConfigurationSet) google.SignOut();
    }

    protected override void Begin()
    {
        SetStatus("Initializing...");
        SetConfiguration();
        google.SignIn((user, error) =>
        {
            if (user is null)
            {
                End(false, error == "" ? "You did not agree." : error);
                return;
            }
            SetStatus($"Welcome: {Texts.EscapeMarkup(user.DisplayName)}!");
            _userData = new() { ["id"] = user.UserId, ["name"] = user.DisplayName, ["email"] = user.Email };
            (_accessToken, _idToken) = (user.AuthCode, user.IdToken);
            End(true);
        });
    }

    void SetConfiguration()
    {
        if (!_isConfigurationSet) google.SetConfiguration();
        _isConfigurationSet = true;
    }
}
