using Catalogue;

namespace Server;

/// <summary>The fights of a player, for himself alone: those in which he attacked, and those in which others did.</summary>
/// <param name="isDefence">Which of the two.</param>
/// <param name="isOfTournaments">Only those that were fought for one.</param>
sealed class FightLog(bool isDefence, bool isOfTournaments = false) : IFeed
{
    /// <summary>Those that the player has not heard of yet.</summary>
    const string Unread = "dc";

    public IEnumerable<Entry> Read(string id, Player reader, long now)
    {
        if (id != reader.Id) throw new Refusal(Refused.NobodyThere);
        if (!isDefence)
            return reader.Fights
                .Where(row => row.Value is { IsSettled: true, IsFought: true } && IsWanted(row.Value.Info[FightField.Kind]?.Text))
                .Select(Tell).OrderBy(static entry => entry.Time);
        if (!isOfTournaments && reader.Badges[Unread] > 0) reader.Badges[Unread] = 0;
        return reader.Defences.Where(row => IsWanted(row.Value.Type)).OrderBy(static row => row.Value.Time)
            .Select(static row => new Entry(row.Key, row.Value.Attacker, row.Value.Time, "") { More = Defence.Write(row.Value) });
    }

    bool IsWanted(string? type) => !isOfTournaments || type == FightKind.Match;

    /// <summary>Whom he fought stands before it.</summary>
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
