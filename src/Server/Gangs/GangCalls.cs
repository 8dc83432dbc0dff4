/*
 * Answers the calls with which players view, search, join and leave gangs. Membership is one field
 * of the player, and the member lists in the gangs' Json are built from it on each request, so
 * joining and leaving only write that field. The steps around the write depend on it: joining sets
 * it before the backup badge and the chat use it, and leaving clears it after they have used the
 * old value.
 */
using System.Globalization;
using Catalogue;

namespace Server;

sealed class GangCalls(Gangs gangs, Players players, Backup backup, GangChat chat, Rooms rooms, GameContent authored) : IFeature
{
    /// <summary>Key of the player's note about when the last gang was left. Other gangs accept the player only some time later.</summary>
    const string Left = "left_gang";

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["clans/get"] = new(Access.Player, call => gangs.Show(call, gangs.Get(call["clid"])));
        routes["clans/get_clans"] = new(Access.Player, List);
        routes["clans/join"] = new(Access.Player, Join);
        routes["clans/leave"] = new(Access.Player, Leave);
    }

    /// <summary>
    /// Lists the gangs whose names contain the search text. They are sorted by a statistic such as "stats.clxp", highest first.
    /// </summary>
    void List(Call call)
    {
        // "stats.clxp" becomes the path "stats", "clxp", which is followed inside each gang's
        // Json.
        string[] figure = call["stat"].Split('.');
        var found = gangs.All
            .Where(gang => gang[CardField.Info]!["n"]!.Text!.Contains(call["searchKey"], StringComparison.OrdinalIgnoreCase))
            .OrderByDescending(gang => Util.GetLong(gang, figure)).ToArray();
        call.Reply["clans"] = Json.List([.. found.Select(gang => gang[CardField.Gang]!)]);
        call.Reply[ReplySection.Gangs] = Json.List(found);
        foreach (var gang in found) call.Show(players[gang[CardField.Members]![0]![CardField.Member]!.Text!]); // the leader
    }

    void Join(Call call)
    {
        var (player, gang) = (players.Of(call), gangs.Get(call["clid"]));
        if (player.Gang != "") throw new Refusal(Refused.Exists);
        if (!authored.Items.CanJoinGang(new Facts(player, authored.Items))) throw new Refusal(Refused.GangLevelTooLow);
        // Without a readable note, since stays 0, so the wait ended long ago and the player may
        // join. With a cooldown of 3600 seconds and a leave 600 seconds ago, left would be 3000.
        _ = long.TryParse(player.Notes[Left], NumberStyles.None, CultureInfo.InvariantCulture, out long since);
        if (since + Items.GangJoinCooldown - call.Now is > 0 and var left)
            throw new Refusal(Refused.GangTooSoon).With(Refused.TimeLeft, left);
        if (!gangs.IsOpen(gang, call.Now)) throw new Refusal(Refused.GangClosed);
        if (gangs.IsFull(gang)) throw new Refusal(Refused.GangFull);
        player.Info[PlayerInfo.Gang] = call["clid"];
        // Only the prefixed counters restart with the new gang. Those without the prefix keep the
        // player's totals.
        foreach (string stat in Backup.Figures) player.Stats[Backup.OfThisGang + stat] = 0;
        backup.OnGangJoined(player, call.Now);
        // The gang is read again because the Json from the start of the call was built without the
        // new member.
        gangs.Show(call, gangs.Get(call["clid"]));
        chat.Say("welcome", player, gang[CardField.Members]![0]![CardField.Member]!.Text!, call.Now); // from the leader
    }

    void Leave(Call call)
    {
        var player = players.Of(call);
        if (player.Gang == "") throw new Refusal(Refused.NoGang);
        // Room names contain the gang's id, and OnGangLeft finds the requests to withdraw by it,
        // so both must run before the field is cleared.
        foreach (string type in (string[])[FeedType.BackupRequests, FeedType.GangChat]) rooms.Expel(player.Id, $"{type}:{player.Gang}");
        backup.OnGangLeft(player);
        player.Info[PlayerInfo.Gang] = "";
        player.Notes[Left] = $"{call.Now}";
    }
}
