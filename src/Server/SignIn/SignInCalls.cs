using System.Security.Cryptography;

namespace Server;

sealed class SignInCalls(Accounts accounts, Players players, Sessions sessions) : IFeature
{
    /// <summary>The session in which a player was made: its first reply tells, also when it has to be sent again.</summary>
    const string FirstSession = "_first";

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["accounts/get_temp_uidkey"] = new(Access.Open, call => call.Reply["UIDKey"] = RandomNumberGenerator.GetHexString(32, lowercase: true));
        routes["user/get"] = new(Access.Signed, SignIn, Keeps: false); // its time must be that of the reply that arrives
        routes["accounts/update_info"] = new(Access.Player, UpdateInfo);
    }

    void SignIn(Call call)
    {
        if (call.Session == "") throw new Refusal(Refusal.BadSignature);
        string key = accounts.Recognise(call["UIDKey"]);
        bool isNew = accounts[key] is null;
        var player = isNew ? players.Create(call.Now) : players[accounts[key]!.User];
        if (isNew) player.Settings[FirstSession] = call.Session;
        player.Info["tla"] = call.Now;
        accounts[key] = new(key, player.Id, Describe(Json.Parse(call["_acc"]), call.Now));
        string token = sessions.Begin(player.Id, call.Session);

        var reply = call.Reply;
        reply["now"] = call.Now;
        reply["_auth"] = new Json { ["u"] = player.Id, ["t"] = token, ["u1"] = token };
        reply["uid"] = player.Id;
        if (player.Settings[FirstSession] == call.Session) reply["new_install"] = 1;
        reply["info"] = player.Info.ToJson();
        reply["stats"] = player.Stats.ToJson();
        reply["settings"] = player.Settings.ToJson();
        Json known = new();
        foreach (var account in accounts.Of(player.Id)) known[account.Key] = account.Info;
        reply["accounts"] = known;
    }

    void UpdateInfo(Call call)
    {
        var data = Json.Parse(call["data"]);
        string key = accounts.Recognise(Util.GetStr(data, ["uk"]) ?? "");
        if (accounts[key] is not { } account || account.User != call.User) throw new Refusal(Refusal.BadSignature);
        accounts[key] = account with { Info = Describe(data, call.Now) };
    }

    static Json Describe(Json? told, long now)
    {
        Json info = new() { ["tla"] = now };
        foreach (string key in (string[])["n", "os", "e"])
        {
            if (Util.GetStr(told, [key]) is { Length: > 0 and <= 200 } text) info[key] = text;
        }
        return info;
    }
}
