namespace Doors.SignIn;

/// <summary>
/// Signs in through the system of a phone, which provides a code for the game's server and a token that identifies the player.
/// </summary>
public abstract class IdTokenLoginHandler(string authType, string authName) : LoginHandler(authType, authName)
{
    protected string _idToken { get; set; } = "";

    public override string GetSessionData() => base.GetSessionData() + _idToken;

    public override Json? GetDataForStorage()
    {
        var stored = base.GetDataForStorage()!;
        stored["idt"] = _idToken;
        return stored;
    }

    public override void RestoreDataFromStorage(Json data)
    {
        base.RestoreDataFromStorage(data);
        _idToken = data["idt"]?.Text ?? "";
    }
}
