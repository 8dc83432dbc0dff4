namespace Game;

/// <summary>What the ways to sign in have in common.</summary>
/// <param name="_authType">See <see cref="ILoginHandler.GetAuthType"/>.</param>
/// <param name="_authName">See <see cref="ILoginHandler.GetAuthName"/>.</param>
public abstract class LoginHandler(string _authType, string _authName) : ILoginHandler
{
    Action<bool>? _callback;
    Action<string>? _statusCallback;

    protected Json _userData { get; set; } = new();
    protected string _accessToken { get; set; } = "";

    public void Authorize(Action<bool> callback)
    {
        _callback = callback;
        Begin();
    }

    public virtual void Cancel() => _callback = null;

    public virtual void LogOut() { }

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

    /// <summary>Ends with a call of <see cref="End"/>.</summary>
    protected abstract void Begin();

    protected void SetStatus(string message) => _statusCallback?.Invoke(message);

    protected void End(bool isSignedIn)
    {
        var callback = _callback;
        _callback = null;
        callback?.Invoke(isSignedIn);
    }
}
