using System.Globalization;
using System.Text;

namespace Doors.Store;

/// <summary>
/// Connects the game to a store for desktop games: identifies the player, invites friends, and reports the player's progress.
/// </summary>
public sealed partial class Steam : IDestroyable
{
    readonly IStoreClient _client;
    readonly Json _launchParams;

    /// <param name="arguments">Command-line arguments of the program. An invitation follows after "-params".</param>
    public Steam(IStoreClient client, string[] arguments)
    {
        _client = client;
        // a restarted game must not use them twice
        _launchParams = Launch.instance.GetOrCreate(() => new Held(ReadParams(arguments))).Params;
        Single<Steam>.It = this;
    }

    /// <summary>Null in builds for other platforms.</summary>
    public static Steam? instance => Single<Steam>.It;

    bool IDestroyable.IsGone => false;

    /// <summary>Handles an invitation with which the game was started, in the same way as a link.</summary>
    public void Init()
    {
        User.instance.OnStatsUpdate += MirrorLevel;
        if (GetLaunchParam("mcd", "") is not { Length: > 0 } code) return;
        Util.ParseUpdateUrlParams("vornhaven://join?mobCode=" + Uri.EscapeDataString(code));
        UnSetLaunchParam("mcd");
    }

    /// <summary>Returns false if the store's client program is not running. The player is informed, and can only quit the game.</summary>
    public bool CheckSteamRunning()
    {
        if (_client.IsRunning) return true;
        const string Message = "Unable to connect to your steam client. Please make sure it is running and restart the game.";
        UIController.instance?.Confirm("Steam Manager", Message, ["Quit"], static _ => App.Current.Quit(), closableOnExitButton: false);
        return false;
    }

    /// <param name="callback">Receives the login ticket in hexadecimal digits; empty if the store refuses.</param>
    public void GetLoginTicket(Action<string> callback) =>
        _client.GetAuthSessionTicket(ticket => callback(ticket is null ? "" : Convert.ToHexStringLower(ticket)));

    /// <param name="callback">Receives the store's data about these players
    /// from the game's server; null if the server doesn't answer.</param>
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

    /// <param name="launchParams">Parameters for the friend's game.</param>
    public bool InviteFriends(ulong steamId, Json launchParams) =>
        _client.InviteUserToGame(steamId, "-params " + Convert.ToBase64String(Encoding.UTF8.GetBytes(launchParams.ToString())));

    /// <summary>Launch parameters that are shared by all games of this run.</summary>
    sealed record Held(Json Params);

    /// <summary>
    /// Reads the launch parameters. If there are several, the last ones are used. Invalid ones are ignored, because they come from outside.
    /// </summary>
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
