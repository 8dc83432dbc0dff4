namespace Catalogue;

/// <summary>A tournament. They follow each other with a pause in between. Times are Unix seconds.</summary>
/// <param name="Number">Starts at 0. Players see it starting at 1.</param>
/// <param name="DoublePointsStart">Time from which points count double.</param>
public readonly record struct Cup(int Number, Items.ItemConf Item, long Start, long DoublePointsStart, long End)
{
    /// <summary>Id of the tournament in the game.</summary>
    public string Id => $"trnm{Number + 1}";

    /// <summary>Cash for the search for an opponent.</summary>
    public long Fee => -Item.Section("OFO").Inner(Trade.Costs).Long(Stat.Cash);

    /// <summary>Cash in the prize pool before players have paid anything in.</summary>
    public long BasePool => Item.Section("OW").Inner(Trade.Gains).Long(Stat.Cash);

    public bool IsActive(long time) => time >= Start && time < End;

    /// <summary>Points for a fight, for attackers and defenders alike.</summary>
    /// <param name="league">Starts at 1.</param>
    public int GetPoints(int stars, int league, long time) => stars * (10 + league) * (time >= DoublePointsStart ? 2 : 1);
}

public sealed partial class Items
{
    /// <summary>Cash that a tournament fight adds to the prize pool: a part of the loot that the attacker could not keep.</summary>
    /// <param name="kept">Cash that the attacker has kept.</param>
    public long GetPrizePoolShare(Cup cup, long kept)
    {
        long keptPercent = GetGameConfig("ATKLBR", 80);
        return kept * (100 - keptPercent) * cup.Item.Section("C").Long("trp") / (100 * keptPercent);
    }

    /// <summary>Returns the current tournament or, during a pause, the next one.</summary>
    /// <param name="first">Start of the very first tournament.</param>
    public Cup GetCup(IReadOnlyList<TournamentTurn> turns, long first, long time)
    {
        const long SecondsOfAnHour = 3600;
        long pause = GetGameConfig("TRNMSLD", 0) + GetGameConfig("TRNMWTD", 0);
        long round = turns.Sum(turn => turn.Hours * SecondsOfAnHour + pause), rounds = Math.Max(0, time - first) / round;
        long start = first + rounds * round;
        for (int number = (int)rounds * turns.Count; ; number++)
        {
            var turn = turns[number % turns.Count];
            var item = GetItemByName(turn.Item)!;
            long end = start + turn.Hours * SecondsOfAnHour;
            long heat = (long)(GetGameConfig("TRNMHM", 3600) * item.Section("C").Decimal("thmdm", 1));
            if (time < end) return new(number, item, start, end - heat, end);
            start = end + pause;
        }
    }
}
