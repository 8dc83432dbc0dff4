/*
 * Merges posts by players with comments by residents, which are not stored here but produced again
 * from the simulated deeds on each read. Read and OnTimer both get them from Listen, so a comment
 * has the same key whether it is listed or pushed. Add refuses an id for which no tournament is
 * found.
 */
using Catalogue;

namespace Server;

/// <summary>The chat of a tournament. It can be used during the tournament and afterwards.</summary>
sealed class CupChat(Tournament tournament, Players players, Neighbours neighbours, Posts posts, Outbox outbox) : IFeed, IPeriodicTask
{
    const int Shown = 100;

    public IEnumerable<Entry> Read(string id, Player reader, long now) => tournament.FindCurrentOrLast(id) is not { } cup ? []
        : Listen(cup.Start, Math.Min(now, cup.End)).Concat(posts.On(id)).OrderBy(static entry => entry.Time).TakeLast(Shown);

    public bool IsOpenTo(string id, string user) => tournament.FindCurrentOrLast(id) is not null;

    public Entry Add(string id, Player writer, string text, long now) =>
        IsOpenTo(id, writer.Id) ? posts.Add(id, writer.Id, text, now) : throw new Refusal(Refused.BadRequest);

    public void OnTimer(long since, long now)
    {
        foreach (var entry in Listen(since, now)) outbox.NotifyReaders(FeedType.CupChat, tournament.Cup.Id, entry, players[entry.From]);
    }

    IEnumerable<Entry> Listen(long from, long to)
    {
        TextRotation turns = new();
        // Starts with the day that contains "from", so that the text rotation has passed the same
        // deeds of that day for any start. Earlier comments are made but not returned.
        foreach (var deed in neighbours.Life.Deeds(from / Resident.Day * Resident.Day, to))
        {
            if (neighbours.Gossip.GetTournamentComment(deed, turns) is var (writer, text) && deed.Time >= from)
                yield return new($"{deed.Time}.{deed.Who}", ResidentDirectory.IdOf(writer.Number), deed.Time, text);
        }
    }
}
