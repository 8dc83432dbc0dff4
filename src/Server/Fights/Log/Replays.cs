using Catalogue;

namespace Server;

/// <summary>A player's fights that can be seen once more, whoever came to whom. For himself alone.</summary>
sealed class Replays : IFeed
{
    public IEnumerable<Entry> Read(string id, Player reader, long now) => id != reader.Id ? throw new Refusal(Refused.NobodyThere)
        : FightLog.AttacksOf(reader).Concat(FightLog.DefencesOf(reader).Where(static entry => entry.More!["aid"] is not null))
            .OrderBy(static entry => entry.Time);
}
