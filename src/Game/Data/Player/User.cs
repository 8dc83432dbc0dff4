using System.Globalization;

namespace Game;

/// <summary>The player who is signed in. It is filled when the server has told about him, and kept up to date from then on.</summary>
public sealed partial class User : Service<User>
{
    public string userId { get; private set; } = "";

    /// <summary>Tells this start of the game from all others.</summary>
    public string session_id { get; private set; } = "";

    public Config config { get; } = new();
    public Stats stats { get; } = new();
    public Info info { get; } = new();
    public Settings settings { get; } = new();

    /// <summary>The server's time, in Unix seconds with their fraction. Every countdown follows it.</summary>
    public double Now() => Util.GetCurrentTimeStamp() - config.serverTimeOffset;

    /// <summary>Asks the server for the player.</summary>
    /// <param name="UIDKey">Who has signed in, and the proof of it.</param>
    /// <param name="callback">When he is there. A sign-in that the server refuses ends at the login instead.</param>
    public void Init(string UIDKey, Action callback)
    {
        double now = Util.GetCurrentTimeStamp();
        session_id = string.Create(CultureInfo.InvariantCulture, $"{__Config.versionCode}:{now}_{App.Current.Dice.Below(99_999_999)}");
        Dictionary<string, string?> fields = new()
        {
            ["UIDKey"] = UIDKey,
            ["__s"] = session_id,
            ["_p"] = __Config.platform,
            ["_tz"] = ((long)now).ToString(CultureInfo.InvariantCulture),
        };
        IO.Api("user/get", fields, reply => OnReceive(reply, callback), new() { signMode = IORequestOptions.SignMode.Signed, retryTillSuccess = true });
    }

    void OnReceive(IOResponse reply, Action callback)
    {
        if (!reply.IsAccepted)
        {
            Refuse(reply);
            return;
        }
        var data = reply.json!;
        userId = Util.GetStr(data, ["_auth", "u"]) ?? "";
        config.UpdateData(data);
        stats.UpdateData(data["stats"]);
        info.UpdateData(data["info"]);
        LocalStore.instance.LoadUserLocalData(userId);
        Analytics.instance.InitUserIdentity(data["new_install"] is not null);
        callback();
    }

    static void Refuse(IOResponse reply)
    {
        if (reply.json?["err"]?.Text == "insig")
        {
            UIController.instance?.Confirm("Session Expired", "Please re-login to your account.", ["OK"], static _ => Login.instance.LogOut(), closableOnExitButton: false, hideCloseButton: true);
        }
        else UIController.instance?.Confirm("Oops!", "The server could not load your player.", ["Logout", "Reload"], answer =>
        {
            if (answer == 0) Login.instance.LogOut();
            else Util.ReloadApplication();
        }, closableOnExitButton: false, hideCloseButton: true);
    }
}
