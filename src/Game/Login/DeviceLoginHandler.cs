namespace Game;

/// <summary>Plays as a guest. This device stays the same guest for good.</summary>
public sealed class DeviceLoginHandler : ILoginHandler
{
    const string KeySetting = "__uu";

    string _id = "";

    public string GetAuthType() => "uu";

    public string GetSessionData() => $"uu:{_id}::{SecureHash.sha256(_id, Launch.instance.DeviceSecret)}::";

    public void Authorize(Action<bool> callback)
    {
        _id = LocalStore.instance.GetLocalSetting(KeySetting, "");
        if (_id != "" && !_id.Contains('.'))
        {
            callback(true);
            return;
        }
        IO.Api("accounts/get_temp_uidkey", null, reply =>
        {
            _id = Util.GetStr(reply.json, ["UIDKey"]) ?? "";
            bool isKnown = reply.IsAccepted && _id != "";
            if (isKnown) LocalStore.instance.SetLocalSetting(KeySetting, _id, defferedCommit: false);
            callback(isKnown);
        }, new() { retryTillSuccess = true });
    }
}
