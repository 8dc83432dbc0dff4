namespace Game;

/// <summary>Plays as a guest. This device stays the same guest for good, also when he has signed out.</summary>
public sealed class DeviceLoginHandler() : LoginHandler("uu", "Device")
{
    const string KeySetting = "__uu";

    /// <summary>The device has signed in with this key before, so nobody is asked.</summary>
    public static void Remember(Launch launch, string key)
    {
        DeviceLoginHandler handler = new();
        handler.Take(key, launch.DeviceSecret);
        launch.Store[Login.SessionKey] = handler.GetDataForStorage()!.ToString();
    }

    protected override void Begin()
    {
        SetStatus("Initializing...");
        SetStatus("Requesting ID...");
        Util.LazyExec("_RequestTempUIDKey", 1, RequestKey);
    }

    void RequestKey()
    {
        string known = LocalStore.instance.GetLocalSetting(KeySetting, "");
        if (known != "" && !known.Contains('.'))
        {
            Complete(known);
            return;
        }
        IO.Api("accounts/get_temp_uidkey", null, reply =>
        {
            if (!reply.IsAccepted || reply.json!["UIDKey"]?.Text is not { Length: > 0 } key) End(false);
            else
            {
                LocalStore.instance.SetLocalSetting(KeySetting, key, defferedCommit: false); // without it the player would be lost
                Complete(key);
            }
        }, new() { signMode = IORequestOptions.SignMode.NotSigned, callbackOnCancel = true });
    }

    void Complete(string key)
    {
        Take(key, Launch.instance.DeviceSecret);
        End(true);
    }

    void Take(string key, string secret)
    {
        _userData = new() { ["id"] = key };
        _accessToken = SecureHash.sha256(key, secret);
    }
}
