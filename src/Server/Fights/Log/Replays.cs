using Catalogue;

namespace Server;

/// <summary>All fights of a player that have a replay. Only this player can read the list.</summary>
sealed class Replays : IFeed
{
    public IEnumerable<Entry> Read(string id, Player reader, long now) => id != reader.Id ? throw new Refusal(Refused.NobodyThere)
        : FightLog.AttacksOf(reader).Concat(FightLog.DefencesOf(reader).Where(static entry => entry.More!["aid"] is not null))
            .OrderBy(static entry => entry.Time);
}
