using Catalogue;

namespace Server;

/// <summary>Calls for all lists of entries that players can read, and in which they can write.</summary>
/// <param name="feeds">All kinds of lists by their type.</param>
sealed class FeedCalls(Players players, IReadOnlyDictionary<string, IFeed> feeds, Outbox outbox) : IFeature
{
    /// <summary>Key of the note with the number and the entry of a player's latest post.</summary>
    const string LatestPost = "post";

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["feed/get_feeds"] = new(Access.Player, Show, Keeps: false);
        routes["feed/post"] = new(Access.Player, Post) { IsOnLine = true };
        routes["feed/collect_reward"] = new(Access.Player, Take);
        routes["feed/collect_all_rewards"] = new(Access.Player, TakeAll);
        routes["feed/block_user"] = new(Access.Player, call => Blocked(call, players.Of(call))[Other(call)] = call.Now);
        routes["feed/unblock_user"] = new(Access.Player, call => Blocked(call, players.Of(call)).Remove(Other(call)));
    }

    /// <summary>Returns true if the player may receive new entries of a list immediately.</summary>
    /// <param name="room">Type and id of the list, separated by a colon.</param>
    public bool IsOpenTo(string room, string user) =>
        room.Split(':', 2) is [var type, var id] && feeds.TryGetValue(type, out var feed) && feed.IsOpenTo(id, user);

    IFeed FeedOf(Call call) => feeds.GetValueOrDefault(call["type"]) ?? throw new Refusal(Refused.BadRequest);

    void Show(Call call)
    {
        var list = call.Reply[call["type"]] = Json.List();
        HashSet<string> shown = [];
        foreach (var entry in FeedOf(call).Read(call["touid"], players.Of(call), call.Now))
        {
            list.Add(Entry.Write(entry));
            foreach (string id in entry.People) if (shown.Add(id)) call.Show(players[id], isBrief: true);
        }
    }

    /// <summary>
    /// Adds a post. If a post has not come back over the socket, the client sends it again as a normal call, with the same number.
    /// </summary>
    void Post(Call call)
    {
        var (writer, text, number) = (players.Of(call), PlayerText.Clean(call["m"]), call["no"]);
        if (text == "") throw new Refusal(Refused.BadRequest);
        if (number != "" && writer.Notes[LatestPost]?.Split(' ', 2) is [var known, var post] && known == number)
        {
            call.Reply[ReplySection.Entry] = Json.Parse(post);
            return;
        }
        var entry = FeedOf(call).Add(call["touid"], writer, text, call.Now);
        call.Reply[ReplySection.Entry] = Entry.Write(entry);
        if (number != "") writer.Notes[LatestPost] = $"{number} {call.Reply[ReplySection.Entry]}";
        outbox.NotifyReaders(call["type"], call["touid"], entry, writer);
    }

    void Take(Call call)
    {
        var (player, gifts) = (players.Of(call), GiftsOf(call));
        var entry = gifts.Read(player.Id, player, call.Now).FirstOrDefault(gift => gift.Key == call["k"]);
        call.Reply[ReplySection.FeedReward] = new Json { [Trade.Gains] = gifts.Take(player, call["k"], call.Reply) };
        if (entry is not null) call.Reply[ReplySection.FeedEntry] = Entry.Write(entry);
    }

    void TakeAll(Call call)
    {
        var (player, gifts, sum) = (players.Of(call), GiftsOf(call), new Json());
        foreach (var entry in gifts.Read(player.Id, player, call.Now).ToArray())
        {
            var gains = gifts.Take(player, entry.Key, call.Reply);
            foreach (string key in gains.Keys) sum[key] = Util.GetLong(sum, [key]) + Util.GetLong(gains, [key]);
        }
        call.Reply[ReplySection.FeedRewards] = new Json { [Trade.Gains] = sum };
    }

    IGifts GiftsOf(Call call) => FeedOf(call) as IGifts ?? throw new Refusal(Refused.BadRequest);

    /// <summary>Players can only block others on their own wall.</summary>
    static Rows<long> Blocked(Call call, Player player) =>
        call["type"] == FeedType.Wall && call["touid"] == player.Id ? player.Blocked : throw new Refusal(Refused.BadRequest);

    string Other(Call call) =>
        players[call["ouid"]] is { } other && other.Id != call.User ? other.Id : throw new Refusal(Refused.NobodyThere);
}
