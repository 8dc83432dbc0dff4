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
        if (isDefence && !isOfTournaments && reader.Badges[Unread] > 0) reader.Badges[Unread] = 0;
        return (isDefence ? DefencesOf(reader) : AttacksOf(reader))
            .Where(entry => !isOfTournaments || entry.More![FightField.Kind]?.Text == FightKind.Match)
            .OrderBy(static entry => entry.Time);
    }

    public static IEnumerable<Entry> AttacksOf(Player player) =>
        player.Fights.Where(static row => row.Value is { IsSettled: true, IsFought: true }).Select(Tell);

    public static IEnumerable<Entry> DefencesOf(Player player) => player.Defences
        .Select(static row => new Entry(row.Key, row.Value.Attacker, row.Value.Time, "") { More = Defence.Write(row.Value) });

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
