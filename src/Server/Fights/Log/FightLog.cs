namespace Server;

/// <summary>The fights of a player, for himself alone: those in which he attacked, and those in which others did.</summary>
/// <param name="isDefence">Which of the two.</param>
sealed class FightLog(bool isDefence) : IFeed
{
    public const string Attacks = "attacklogs", Defences = "defenselogs";

    /// <summary>Those that the player has not heard of yet.</summary>
    const string Unread = "dc";

    public IEnumerable<Entry> Read(string id, Player reader, long now)
    {
        if (id != reader.Id) throw new Refusal("iid");
        if (!isDefence)
            return reader.Fights.Where(static row => row.Value is { IsSettled: true, Used.Count: > 0 })
                .Select(Tell).OrderBy(static entry => entry.Time);
        if (reader.Badges[Unread] > 0) reader.Badges[Unread] = 0;
        return reader.Defences.OrderBy(static row => row.Value.Time)
            .Select(static row => new Entry(row.Key, row.Value.Attacker, row.Value.Time, "") { More = Defence.Write(row.Value) });
    }

    /// <summary>Whom he fought stands before it.</summary>
    static Entry Tell(KeyValuePair<string, Fight> row)
    {
        var (id, info) = (row.Key, row.Value.Info);
        return new(id, row.Value.Defender, Util.GetLong(info, ["te"]), "")
        {
            More = new Json
            {
                ["aid"] = id, ["at"] = info["at"], ["w"] = info["w"], ["dmp"] = info["dmp"],
                ["c"] = Util.GetLong(info, ["dbup", "c"]), ["p"] = Util.GetLong(info, ["dbup", "p"]),
            },
        };
    }
}
