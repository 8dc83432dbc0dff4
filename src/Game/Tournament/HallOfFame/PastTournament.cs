using Catalogue;

namespace Game;

/// <param name="Rank">Several players can have the same rank.</param>
public sealed record Winner(UserBase User, long Rank, long Points, long Wins, long Cash, long Diamonds);

/// <summary>Result of a tournament that has ended.</summary>
/// <param name="Number">Consecutive number, starting with 1.</param>
/// <param name="Picture">Address of the picture of the trophy; null for none.</param>
/// <param name="EndedAt">Unix seconds on the clock of the server.</param>
/// <param name="Winners">Sorted by rank, with the best first.</param>
public sealed record PastTournament(long Number, string Name, string? Picture, long EndedAt, long Pool, IReadOnlyList<Winner> Winners)
{
    /// <summary>True if the server has no result for this tournament, or did not answer.</summary>
    public bool IsUnknown => Winners.Count == 0;

    /// <summary>Loads the result of a tournament.</summary>
    /// <param name="tell">Always called once.</param>
    public static void Load(long number, Action<PastTournament> tell) =>
        IO.Api("tournament/get_hall_of_fame", new() { [CupField.Number] = $"{number}" }, reply =>
        {
            tell(Read(number, reply.json?["data"]));
        }, IORequestOptions.Signed);

    static PastTournament Read(long number, Json? told)
    {
        var item = Items.instance.GetItem(Util.GetInt(told, ["info", CupField.Item]));
        List<Winner> winners = [];
        for (int i = 0; told?[CupField.Winners]?[i] is { } row; i++)
        {
            winners.Add(new(
                UserStore.instance.GetOrAddUser(row[CardField.Player]?.Text ?? ""), Util.GetLong(row, [CupField.Rank]),
                Util.GetLong(row, [CardField.Stats, "p"]),
                Util.GetLong(row, [CardField.Info, PlayerInfo.Cup, CupField.AttacksWon]), Util.GetLong(row, [Stat.Cash]),
                Util.GetLong(row, [Trade.Extras, Stat.SpecialCash])));
        }
        long pool = Util.GetLong(told, [CupField.Pool, Stat.Cash]) + Util.GetLong(item?.data, ["OW", Trade.Gains, Stat.Cash]);
        long end = Util.GetLong(told, ["info", CupField.End]);
        return new(number, item?.locale.name ?? "Tournament", item?.info.thumbUrl, end, pool, [.. Sort(winners)]);
    }

    /// <summary>
    /// Sorts the top three by rank. Among players with the same rank, the current player comes
    /// first and the others are sorted by name. The order of all other winners stays the same.
    /// </summary>
    public static IEnumerable<Winner> Sort(IEnumerable<Winner> winners)
    {
        const int Steps = 3;
        return winners.OrderBy(static winner => Math.Min(winner.Rank, Steps + 1))
            .ThenBy(static winner => winner.Rank <= Steps && winner.User != Game.User.instance)
            .ThenBy(static winner => winner.Rank <= Steps ? winner.User.info.name : "", StringComparer.InvariantCulture);
    }
}
