namespace Game;

/// <summary>Signs the player in as a guest. A device always keeps the same guest account, even after the player has logged out.</summary>
public sealed class DeviceLoginHandler() : LoginHandler("uu", "Device")
{
    const string KeySetting = "__uu";

    /// <summary>
    /// Stores a login with this key before the game starts, so that the player is not asked to sign in or to accept the terms.
    /// </summary>
    public static void StoreSession(Launch launch, string key)
    {
        DeviceLoginHandler handler = new();
        handler.SetKey(key, launch.DeviceSecret);
        launch.Store[Login.SessionKey] = handler.GetDataForStorage()!.ToString();
        LocalStore.WriteLocalSetting(launch.Store, PrivacyPolicyPopupWindowCtrl.Accepted, true);
    }

    /// <summary>Calculates the proof again, because the secret may have been replaced since the last start.</summary>
    public override void RestoreDataFromStorage(Json data)
    {
        base.RestoreDataFromStorage(data);
        SetKey(GetUserID(), Launch.instance.DeviceSecret);
    }

    /// <summary>Asks the server for the guest account of this device, in case the settings on the device have been lost.</summary>
    /// <param name="callback">Receives true if there is an account, with which the player is then signed in.</param>
    public void RestoreGuestAccount(Action<bool> callback)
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
            SetKey(known, Launch.instance.DeviceSecret);
            End(true);
            return;
        }
        AskForKey((key, _) =>
        {
            if (key is not null) Keep(key);
            End(key is not null);
        });
    }

    /// <param name="then">Receives the key, or null if there is none, and true if an account with this key exists.</param>
    static void AskForKey(Action<string?, bool> then) => IO.Api("accounts/get_temp_uidkey", null, reply =>
    {
        string? key = reply.IsAccepted && reply.json!["UIDKey"]?.Text is { Length: > 0 } given ? given : null;
        then(key, key is not null && reply.json!["known"] is not null);
    }, new() { signMode = IORequestOptions.SignMode.NotSigned, callbackOnCancel = true });

    void Keep(string key)
    {
        LocalStore.instance.SetLocalSetting(KeySetting, key, defferedCommit: false); // immediately, so that the next start has the key
        SetKey(key, Launch.instance.DeviceSecret);
    }

    void SetKey(string key, string secret)
    {
        _userData = new() { ["id"] = key };
        _accessToken = SecureHash.sha256(key, secret);
    }
}
