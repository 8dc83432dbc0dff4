using Catalogue;

namespace Server;

/// <summary>A player's log of fights, which only this player can read.</summary>
/// <param name="isDefence">True for attacks by others, false for the player's own attacks.</param>
/// <param name="isOfTournaments">True for fights in tournaments only.</param>
sealed class FightLog(bool isDefence, bool isOfTournaments = false) : IFeed
{
    /// <summary>Key of the badge for new entries.</summary>
    const string Unread = "dc";

    public IEnumerable<Entry> Read(string id, Player reader, long now)
    {
        if (id != reader.Id) throw new Refusal(Refused.NobodyThere);
        if (isDefence && !isOfTournaments && reader.Badges[Unread] > 0) reader.Badges[Unread] = 0;
        return (isDefence ? DefencesOf(reader) : AttacksOf(reader))
            .Where(entry => !isOfTournaments || entry.More![FightField.Kind]?.Text == FightKind.Match)
            .OrderBy(static entry => entry.Time);
    }

    public static IEnumerable<Entry> AttacksOf(Player player) =>
        player.Fights.Where(static row => row.Value is { IsSettled: true, IsFought: true }).Select(Tell);

    public static IEnumerable<Entry> DefencesOf(Player player) => player.Defences
        .Select(static row => new Entry(row.Key, row.Value.Attacker, row.Value.Time, "") { More = Defence.Write(row.Value) });

    /// <summary>Creates the entry for an attack. Its <see cref="Entry.From"/> is the defender.</summary>
    static Entry Tell(KeyValuePair<string, Fight> row)
    {
        var (id, info) = (row.Key, row.Value.Info);
        return new(id, row.Value.Defender, Util.GetLong(info, [FightField.Ended]), "")
        {
            More = new Json
            {
                ["aid"] = id, [FightField.Kind] = info[FightField.Kind],
                [FightField.IsWon] = info[FightField.IsWon], [FightField.Damage] = info[FightField.Damage],
                [Stat.Cash] = Util.GetLong(info, [Trade.Gains, Stat.Cash]),
                [Stat.Product] = Util.GetLong(info, [Trade.Gains, Stat.Product]),
            },
        };
    }
}
