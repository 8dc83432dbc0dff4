using System.Globalization;
using System.Text;

namespace Doors.Store;

/// <summary>The game in a shop for desktop games: who plays, whom he can invite, and how far he has got.</summary>
public sealed partial class Steam : IMortal
{
    readonly IStoreClient _client;
    readonly Json _launchParams;

    /// <param name="arguments">Of the program: a friend's invitation stands behind "-params".</param>
    public Steam(IStoreClient client, string[] arguments)
    {
        _client = client;
        _launchParams = Launch.instance.Keep(() => new Held(ReadParams(arguments))).Params; // a game that begins anew has used up some
        Single<Steam>.It = this;
    }

    /// <summary>Null in builds for anybody else.</summary>
    public static Steam? instance => Single<Steam>.It;

    bool IMortal.IsGone => false;

    /// <summary>Who was invited by a friend is brought to him like everybody who follows a link.</summary>
    public void Init()
    {
        User.instance.OnStatsUpdate += MirrorLevel;
        if (GetLaunchParam("mcd", "") is not { Length: > 0 } code) return;
        Util.ParseUpdateUrlParams("vornhaven://join?mobCode=" + Uri.EscapeDataString(code));
        UnSetLaunchParam("mcd");
    }

    /// <summary>Without the shop's program nobody can play: he is told, and the game ends.</summary>
    public bool CheckSteamRunning()
    {
        if (_client.IsRunning) return true;
        const string Message = "Unable to connect to your steam client. Please make sure it is running and restart the game.";
        UIController.instance?.Confirm("Steam Manager", Message, ["Quit"], static _ => App.Current.Quit(), closableOnExitButton: false);
        return false;
    }

    /// <param name="callback">Told the proof of who plays in hexadecimal digits; nothing when the shop refuses.</param>
    public void GetLoginTicket(Action<string> callback) =>
        _client.GetAuthSessionTicket(ticket => callback(ticket is null ? "" : Convert.ToHexStringLower(ticket)));

    /// <param name="callback">Told what the game's server knows of players of the shop; null when it does not answer.</param>
    public static void FetchProfileInfosFromServer(string[] userIds, Action<Json?>? callback)
    {
        if (userIds.Length == 0) callback?.Invoke(null);
        else IO.Api("steam/get_user_info", new() { ["stids"] = string.Join(',', userIds) },
            reply => callback?.Invoke(reply.IsAccepted ? reply.json!["players"] : null),
            IORequestOptions.Signed);
    }

    public string GetSteamId() => _client.UserId.ToString(CultureInfo.InvariantCulture);

    public string GetSteamName() => _client.UserName;

    public string GetLaunchParam(string key, string defVal) => _launchParams[key]?.Text ?? defVal;

    public void UnSetLaunchParam(string key) => _launchParams.Remove(key);

    /// <param name="launchParams">What his game is told when he accepts.</param>
    public bool InviteFriends(ulong steamId, Json launchParams) =>
        _client.InviteUserToGame(steamId, "-params " + Convert.ToBase64String(Encoding.UTF8.GetBytes(launchParams.ToString())));

    /// <summary>For all games of this program.</summary>
    sealed record Held(Json Params);

    /// <summary>The last one counts. What cannot be read is nothing: it comes from outside.</summary>
    static Json ReadParams(string[] arguments)
    {
        Json read = Json.NewObject();
        for (int i = 0; i + 1 < arguments.Length; i++)
        {
            if (arguments[i] != "-params") continue;
            byte[] bytes = new byte[arguments[i + 1].Length];
            if (Convert.TryFromBase64String(arguments[i + 1], bytes, out int length)
                && Json.Parse(Encoding.UTF8.GetString(bytes, 0, length)) is { IsObject: true } told) read = told;
        }
        return read;
    }
}
