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
        LocalStore.WriteLocalSetting(launch.Store, PrivacyPolicyPopupWindowCtrl.Accepted, true);
    }

    /// <summary>The proof is made anew: the secret behind it may have been lost and made anew, too.</summary>
    public override void RestoreDataFromStorage(Json data)
    {
        base.RestoreDataFromStorage(data);
        Take(GetUserID(), Launch.instance.DeviceSecret);
    }

    /// <summary>The settings of this device may be lost: a server that belongs to it still knows who has played here.</summary>
    /// <param name="callback">Whether it does. Then he is signed in.</param>
    public void Recall(Action<bool> callback)
    {
        if (LocalStore.instance.GetLocalSetting(KeySetting, "") != "") callback(false);
        else AskForKey((key, isKnown) =>
        {
            if (isKnown) Keep(key!);
            callback(isKnown);
        });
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
            Take(known, Launch.instance.DeviceSecret);
            End(true);
            return;
        }
        AskForKey((key, _) =>
        {
            if (key is not null) Keep(key);
            End(key is not null);
        });
    }

    /// <param name="then">Told the key, or null when there is none, and whether somebody has played with it.</param>
    static void AskForKey(Action<string?, bool> then) => IO.Api("accounts/get_temp_uidkey", null, reply =>
    {
        string? key = reply.IsAccepted && reply.json!["UIDKey"]?.Text is { Length: > 0 } given ? given : null;
        then(key, key is not null && reply.json!["known"] is not null);
    }, new() { signMode = IORequestOptions.SignMode.NotSigned, callbackOnCancel = true });

    void Keep(string key)
    {
        LocalStore.instance.SetLocalSetting(KeySetting, key, defferedCommit: false); // without it the player would have to be asked
        Take(key, Launch.instance.DeviceSecret);
    }

    void Take(string key, string secret)
    {
        _userData = new() { ["id"] = key };
        _accessToken = SecureHash.sha256(key, secret);
    }
}
