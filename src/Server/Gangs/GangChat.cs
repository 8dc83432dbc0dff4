/*
 * Merges two sources into one chat: stored posts, and messages computed from the deeds of
 * residents whenever they are needed. Reading combines both, while the timer sends readers only
 * the computed messages of the latest interval. Messages posted by Say are stored and sent at
 * once.
 */
using Catalogue;

namespace Server;

/// <summary>The chat of a gang. Only its members can read it.</summary>
sealed class GangChat(Players players, Neighbours neighbours, Tournament tournament, Posts posts, Rooms rooms, Outbox outbox)
    : IFeed, IPeriodicTask
{
    const int Shown = 100;

    const long Week = 7 * Resident.Day;

    /// <summary>Gangs with at least one member who is online.</summary>
    public IEnumerable<string> Listening =>
        rooms.Online.Select(user => players[user]?.Gang ?? "").Where(static gang => gang != "").Distinct();

    /// <summary>
    /// Only computed messages are limited to a week. Stored posts of any age can appear, and
    /// sorting before TakeLast keeps the newest of both.
    /// </summary>
    public IEnumerable<Entry> Read(string id, Player reader, long now) => !IsOpenTo(id, reader.Id) ? throw new Refusal(Refused.NoGang)
        : Listen(id, now - Week, now).Concat(posts.On(id)).OrderBy(static entry => entry.Time).TakeLast(Shown);

    /// <summary>
    /// Players without a gang have "" as their gang, so an empty id would match them without the
    /// first check.
    /// </summary>
    public bool IsOpenTo(string id, string user) => id != "" && players[user]?.Gang == id;

    public Entry Add(string id, Player writer, string text, long now) =>
        IsOpenTo(id, writer.Id) ? posts.Add(id, writer.Id, text, now) : throw new Refusal(Refused.NoGang);

    /// <summary>Posts a message from a resident about another member of the gang.</summary>
    /// <param name="topic">"welcome", or "backup came" if this member has sent a unit.</param>
    public void Say(string topic, Player about, string who, long now)
    {
        if (ResidentDirectory.NumberOf(who) < 0) return; // players write for themselves
        var known = posts.On(about.Gang).Select(static post => post.Text);
        string text = Gossip.Mention(topic, about.Info[PlayerInfo.Name]!.Text!, new((ulong)now), known);
        outbox.NotifyReaders(FeedType.GangChat, about.Gang, posts.Add(about.Gang, who, text, now), players[who]);
    }

    public void OnTimer(long since, long now)
    {
        foreach (string gang in Listening)
            foreach (var entry in Listen(gang, since, now)) outbox.NotifyReaders(FeedType.GangChat, gang, entry, players[entry.From]);
    }

    IEnumerable<Entry> Listen(string gang, long from, long to)
    {
        // Deeds are walked from the start of the day that contains from, and GetGangMessage runs
        // before the time check. Earlier deeds of that day therefore also pass through turns,
        // though they are not returned.
        TextRotation turns = new();
        var members = neighbours.MembersOf(gang).Select(static member => member.Number).ToHashSet();
        foreach (var deed in neighbours.Life.Deeds(from / Resident.Day * Resident.Day, to))
        {
            // A deed is skipped if neither person is a member, or if the tournament finds a better
            // one. One member is enough here, but the writer must be a member too.
            if (!members.Contains(deed.Who) && !members.Contains(deed.Whom) || tournament.FindBetter(deed) is not null) continue;
            if (neighbours.Gossip.GetGangMessage(deed, turns) is var (writer, text) && deed.Time >= from && members.Contains(writer.Number))
                yield return new($"{deed.Time}.{deed.Who}", ResidentDirectory.IdOf(writer.Number), deed.Time, text);
        }
    }
}
