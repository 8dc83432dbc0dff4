namespace Game;

/// <summary>What the server tells unasked.</summary>
public sealed partial class User
{
    void OnUserUpdateSocket(SocketResponse response)
    {
        var told = response.json;
        switch (told["a"]?.Text)
        {
            case "stats_update": Take(told); break;
            case "ingamepush": ProcessInGamePush(told); break;
            case "block_account" when told["blk"]?.Text == "1": Util.ReloadApplication(); break;
        }
    }

    void Take(Json told)
    {
        stats.UpdateData(told["_ls"]);
        atomic.UpdateData(told["_lat"]);
        info.UpdateData(told["_lui"]);
        infoExtended.UpdateData(told["_lui"]);
        Announce(told);
    }

    void ProcessInGamePush(Json push)
    {
        Take(push);
        if (push["_cls"] is { } gang && info.clan is { } clan)
        {
            clan.stats.UpdateData(gang);
            TriggerOnClanDataUpdate();
        }
        string kind = Util.GetStr(push, ["d", "n", "t"]) is { Length: > 0 } told ? told : "msg";
        if (kind == "trnmwlrw" && push["d"]?["n"]?["feedObj"] is { } reward) tournamentRewards["trnmwlrw"] = reward;
        if (kind == "mobgft") infoExtended.CountMobGift();
        if (push["m"]?.Text is { } message) PushNotificationHandler.ShowSlideInPushMessage(message, ignoreProfanityFilter: kind == "atk");
    }
}
