using System.Globalization;

namespace Doors.Push;

/// <summary>Registers the push address of this device at the game's server, until the player signs out.</summary>
public sealed class PushMessages
{
    readonly IPushService _service;
    bool _hasBegun;
    string _address = "";

    /// <summary>Registration starts when the player's hood is shown for the first time.</summary>
    public PushMessages(IPushService service)
    {
        _service = service;
        Main.instance!.OnHomeShown += Begin;
        Login.instance.OnLogOut += Leave;
    }

    void Begin()
    {
        if (_hasBegun) return;
        _hasBegun = true;
        _service.Begin(Register, ShowNews);
    }

    void Register(string address)
    {
        if (address == "") return;
        _address = address;
        Send("push/register", new() { ["clv"] = __Config.versionCode.ToString(CultureInfo.InvariantCulture) });
    }

    void Leave()
    {
        if (_address != "") Send("push/unregister", []);
        _address = "";
    }

    /// <summary>Errors are not shown, because the player has not requested this call. It is repeated at the next start.</summary>
    void Send(string path, Dictionary<string, string?> more) =>
        IO.Api(path, new(more) { ["p"] = __Config.platform, ["id"] = _address }, null, IORequestOptions.Signed with { showErr = 0 });

    static void ShowNews()
    {
        if (NotificationWindowCtrl.instance is null) UIController.instance?.ShowNotificationWindow();
    }
}
