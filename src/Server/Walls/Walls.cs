using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Messages between players: several public walls, and one for each player.</summary>
sealed class Walls(
    Players players, Neighbours neighbours, Tournament tournament, Notices notices, Posts posts, GameContent authored, Outbox outbox)
    : IFeed, IPeriodicTask
{
    /// <summary>Maximum number of messages returned for a wall; older ones are omitted.</summary>
    const int Shown = 100;

    const long Week = 7 * Resident.Day;

    /// <summary>Key of the badge for new messages on the player's own wall.</summary>
    const string Unread = "cc";

    /// <summary>Kind of the notifications about new messages.</summary>
    const string Notice = "wall";

    /// <summary>Ends of the sentence that announces a new message. Successive messages have different ones.</summary>
    static readonly string[] Remarks =
    [
        "With a pen, this time.", "The paint is still wet.", "It rhymes. Almost.", "The spelling is original.", "In capital letters.",
    ];

    string Chat => RoomOf("SHOUTBOX_UID");
    string Notes => RoomOf("RELEASE_NOTES_UID");

    public IEnumerable<Entry> Read(string id, Player reader, long now)
    {
        if (!IsWall(id)) throw new Refusal(Refused.NobodyThere);
        if (id == reader.Id && reader.Badges[Unread] > 0)
        {
            reader.Badges[Unread] = 0;
            Notices.MarkAsRead(reader, now, Notice);
        }
        return GetInitialPosts(id, now).Concat(Listen(id, now - Week, now))
            .Concat(posts.On(id)).OrderBy(static entry => entry.Time).TakeLast(Shown);
    }

    /// <summary>Only the public chat and the player's own wall receive new messages immediately.</summary>
    public bool IsOpenTo(string id, string user) => id == Chat || id == user;

    public Entry Add(string id, Player writer, string text, long now)
    {
        if (!IsWall(id) || id == Notes) throw new Refusal(Refused.BadRequest);
        var owner = players[id] is { } other && other != writer ? other : null;
        if (owner?.Blocked.Has(writer.Id) == true) throw new Refusal(Refused.BlockedByThem);
        var post = posts.Add(id, writer.Id, text, now);
        if (owner is null) return post;
        long number = long.Parse(post.Key, CultureInfo.InvariantCulture);
        notices.Tell(owner, Notice, $"{{0}} has written on your wall. {Remarks[number % Remarks.Length]}", writer.Id, now);
        owner.Badges[Unread]++;
        return post;
    }

    /// <summary>Posts a message from a resident on the player's wall.</summary>
    /// <inheritdoc cref="Gossip.Greet"/>
    public void Greet(Player player, string who, string topic, long time)
    {
        if (player.Blocked.Has(who) || ResidentDirectory.NumberOf(who) is not (>= 0 and var number)) return;
        if (Gossip.Greet(topic, number, time, posts.On(player.Id).Select(static post => post.Text)) is not { } text) return;
        posts.Add(player.Id, who, text, time);
        player.Badges[Unread]++;
    }

    /// <summary>Sends new messages of residents to players who have the chat open.</summary>
    public void OnTimer(long since, long now)
    {
        foreach (var entry in Listen(Chat, since, now)) outbox.NotifyReaders(FeedType.Wall, Chat, entry, players[entry.From]);
    }

    string RoomOf(string setting) => authored.Items.GetGameConfig(setting, "");

    bool IsWall(string id) => VoiceOf(id) is not null || id == Notes || players[id] is not null;

    /// <summary>Selects the messages that residents write on this wall. Null if they don't write there.</summary>
    Voice? VoiceOf(string id) =>
        id == Chat ? neighbours.Gossip.Chat
        : id == RoomOf("RCRWUID") ? neighbours.Gossip.Recruit
        : id == RoomOf("CLANSHOUTUID") ? neighbours.Gossip.Hangout
        : id == RoomOf("DEV_WALL_UID") ? neighbours.Gossip.Complain
        : ResidentDirectory.NumberOf(id) is >= 0 and var number ? neighbours.Gossip.About(number)
        : null;

    IEnumerable<Entry> Listen(string id, long from, long to)
    {
        if (VoiceOf(id) is not { } voice) yield break;
        TextRotation turns = new();
        foreach (var deed in neighbours.Life.Deeds(from / Resident.Day * Resident.Day, to))
        {
            if (voice(deed, turns) is var (writer, text) && deed.Time >= from && tournament.FindBetter(deed) is null)
                yield return new($"{deed.Time}.{deed.Who}", ResidentDirectory.IdOf(writer.Number), deed.Time, text);
        }
    }

    /// <summary>Returns the messages that have always been there. They are at least a week old, even if the clock is slow.</summary>
    IEnumerable<Entry> GetInitialPosts(string id, long now) => authored.Backstage.Posts.Where(post => RoomOf(post.Wall) == id)
        .Select((post, index) => new Entry($"p{index}", FigureOf(post.Author), Math.Min(post.Time, now - Week), post.Text));

    /// <summary>Characters of the game have no account. Clients identify them by their item.</summary>
    string FigureOf(string item) => $"npc:{authored.Items.GetItemByName(item)!.itemId}";
}
