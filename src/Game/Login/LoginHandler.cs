namespace Game;

/// <summary>Base class of the login methods.</summary>
/// <param name="_authType">See <see cref="ILoginHandler.GetAuthType"/>.</param>
/// <param name="_authName">See <see cref="ILoginHandler.GetAuthName"/>.</param>
public abstract class LoginHandler(string _authType, string _authName) : ILoginHandler
{
    Action<bool>? _callback;
    Routine? _waiting;
    Action<string>? _statusCallback;
    string _failure = "";

    /// <summary>
    /// Seconds after which an attempt fails, because an external service may
    /// never answer. Most login methods need time for the player's input.
    /// </summary>
    protected virtual float TimeoutSeconds => 200;

    /// <summary>
    /// Identifies the current attempt; null if there is none. Handlers compare it to ignore answers to an earlier or cancelled attempt.
    /// </summary>
    protected object? Attempt => _callback;

    protected Json _userData { get; set; } = new();
    protected string _accessToken { get; set; } = "";

    public void Authorize(Action<bool> callback)
    {
        _waiting?.Stop();
        (_callback, _failure) = (callback, "");
        _waiting = Main.instance?.After(TimeoutSeconds, () => End(false, "No answer came."));
        Begin();
    }

    public string GetFailure() => _failure;

    public virtual void Cancel()
    {
        _waiting?.Stop();
        _callback = null;
    }

    /// <summary>Forgets the account, because another player may sign in next.</summary>
    public virtual void LogOut() => (_userData, _accessToken) = (new(), "");

    public virtual void OnRestoreAuth() { }

    public virtual string GetSessionData() => $"{_authType}:{GetUserID()}::{_accessToken}::";

    public string GetUserID() => _userData["id"]?.Text ?? "";

    public virtual Json? GetDataForStorage() => new Json { ["at"] = _authType, ["u"] = _userData, ["t"] = _accessToken };

    public virtual void RestoreDataFromStorage(Json data)
    {
        _userData = data["u"] ?? new();
        _accessToken = data["t"]?.Text ?? "";
    }

    public Json GetUserInfo() => _userData;

    public virtual string GetUserName() => _userData["name"]?.Text ?? "";

    public string GetAuthType() => _authType;

    public string GetAuthName() => _authName;

    public void SetUpdateStatusCallback(Action<string>? callback) => _statusCallback = callback;

    /// <summary>Starts the login. Each attempt must end with a call of <see cref="End"/>.</summary>
    protected abstract void Begin();

    protected void SetStatus(string message) => _statusCallback?.Invoke(message);

    /// <param name="failure">See <see cref="GetFailure"/>.</param>
    protected void End(bool isSignedIn, string failure = "")
    {
        _waiting?.Stop();
        var callback = _callback;
        (_callback, _failure) = (null, failure);
        callback?.Invoke(isSignedIn);
    }
}
