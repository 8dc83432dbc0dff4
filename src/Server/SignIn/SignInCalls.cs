using System.Security.Cryptography;
using Catalogue;

namespace Server;

sealed class SignInCalls(
    Accounts accounts, Players players, Sessions sessions, Fights fights,
    DailyTasks tasks, MobGifts gifts, Gangs gangs, Backup backup, Absence absence, GameContent authored,
    Changes changes, bool oneDevice) : IFeature
{
    /// <summary>
    /// Key of the note about the session in which a player was created. The
    /// client is told about this in the first reply, even if that is sent again.
    /// </summary>
    const string FirstSession = "_first";

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["accounts/get_temp_uidkey"] = new(Access.Open, GiveKey);
        routes["user/get"] = new(Access.Signed, SignIn, Keeps: false); // the reply must contain the current time
        routes["accounts/update_info"] = new(Access.Player, UpdateInfo);
    }

    /// <summary>Returns a device key for a guest. To sign in, the client also needs a proof, which it calculates with its secret.</summary>
    void GiveKey(Call call)
    {
        string? known = oneDevice ? accounts.LastGuest : null;
        call.Reply["UIDKey"] = known ?? RandomNumberGenerator.GetHexString(32, lowercase: true);
        if (known is not null) call.Reply["known"] = 1;
    }

    void SignIn(Call call)
    {
        if (call.Session == "") throw new Refusal(Refused.BadSignature);
        string key = accounts.Recognise(call, call["UIDKey"]);
        if ((accounts[key] is { } known ? players[known.User] : null) is not { } player)
        {
            player = players.Create(call.Now);
            player.Notes[FirstSession] = call.Session;
            Accounts.Begin(key, player);
        }
        fights.SettleUnfinished(player, call.Now, call.Reply);
        fights.SettleOverdue(call.Now);
        if (fights.GetUnseenResult(player, call.Session) is { } missed) call.Reply[ReplySection.AttackMissed] = missed;
        var facts = ElapsedTime.Settle(player, authored.Items, call); // the rules may have changed since the game was saved
        absence.Settle(player, facts, call.Now);
        OfferCalls.Greet(player, authored.Items, call.Now);
        gifts.Receive(player, call.Now);
        gangs.ShowOwn(call, player);
        backup.Receive(player, call.Now);
        player.Info[PlayerInfo.LastActive] = call.Now;
        tasks.Show(player, call.Reply, call.Now);
        accounts[key] = new(key, player.Id, Describe(Json.Parse(call["_acc"]), call.Now));

        string token = sessions.Begin(player.Id, call.Session);
        call.Reply["now"] = call.Now;
        call.Reply[ReplySection.Session] = new Json { ["u"] = player.Id, ["t"] = token, ["u1"] = token };
        if (player.Notes[FirstSession] == call.Session) call.Reply["new_install"] = 1;
        Describe(player, call.Reply);
        call.ReportedChanges = changes.Count;
    }

    void Describe(Player player, Json reply)
    {
        reply[CardField.Player] = player.Id;
        reply[CardField.Info] = player.Info.ToJson();
        reply[CardField.Stats] = player.Stats.ToJson();
        reply["achievements"] = player.Achievements.ToJson();
        reply["settings"] = player.Settings.ToJson();
        reply["offers"] = player.Offers.ToJson();
        reply["bossfights"] = player.BossFights.ToJson();
        reply["missions"] = player.Missions.ToJson();
        reply["mission_set"] = player.Cities.ToJson();
        reply["mobs"] = Ids(player.Mob);
        reply["blocked"] = Ids(player.Blocked);
        var likes = reply["likes"] = Json.NewObject();
        foreach (var (user, since) in player.Likes.OrderBy(static row => row.Value)) likes[user] = since;
        reply[ReplySection.Badges] = player.Badges.ToJson();
        reply[ReplySection.Squads] = player.Squads.ToJson();
        var ways = reply["accounts"] = Json.NewObject();
        foreach (var account in accounts.Of(player.Id)) ways[account.Key] = account.Info;
    }

    /// <summary>Returns the player ids, oldest entry first.</summary>
    static Json Ids(Rows<long> players) => Json.List([.. players.OrderBy(row => row.Value).Select(row => new Json(row.Key))]);

    void UpdateInfo(Call call)
    {
        var data = Json.Parse(call["data"]);
        string key = accounts.Recognise(call, Util.GetStr(data, ["uk"]) ?? "");
        if (accounts[key] is not { } account || account.User != call.User) throw new Refusal(Refused.BadSignature);
        accounts[key] = account with { Info = Describe(data, Util.GetLong(account.Info, ["tla"])) }; // keeps the time of the last sign-in
        call.Reply[ReplySection.Accounts] = new Json { [key] = accounts[key]!.Info };
    }

    static Json Describe(Json? told, long signedIn)
    {
        Json info = new() { ["tla"] = signedIn };
        foreach (string key in (string[])["n", "os", "e"])
        {
            if (Util.GetStr(told, [key]) is { Length: > 0 and <= 200 } text) info[key] = text;
        }
        if (info["n"]?.Text is { } name) info["n"] = Uri.EscapeDataString(name); // the client decodes names, which can contain a "+"
        return info;
    }
}
