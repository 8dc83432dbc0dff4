namespace Catalogue;

/// <summary>One tournament. They come in turn, with a pause between them.</summary>
/// <param name="Number">Counts from 0; players count from 1.</param>
/// <param name="Heat">From then on points count double.</param>
public readonly record struct Cup(int Number, Items.ItemConf Item, long Start, long Heat, long End)
{
    /// <summary>By which the game knows it.</summary>
    public string Id => $"trnm{Number + 1}";

    /// <summary>Cash for looking for an opponent.</summary>
    public long Fee => -Item.Section("OFO").Inner(Trade.Costs).Long(Stat.Cash);

    /// <summary>Cash for the best, before anybody has paid in.</summary>
    public long BasePool => Item.Section("OW").Inner(Trade.Gains).Long(Stat.Cash);

    public bool IsOn(long time) => time >= Start && time < End;

    /// <summary>For a fight, whoever fought it.</summary>
    /// <param name="league">Counts from 1.</param>
    public int GetPoints(int stars, int league, long time) => stars * (10 + league) * (time >= Heat ? 2 : 1);
}

public sealed partial class Items
{
    /// <summary>Of what burns in a fight of the tournament, a part is found again, and added to the prize money.</summary>
    /// <param name="kept">Cash that the attacker has brought home.</param>
    public long GetRake(Cup cup, long kept)
    {
        long keptPercent = GetGameConfig("ATKLBR", 80);
        return kept * (100 - keptPercent) * cup.Item.Section("C").Long("trp") / (100 * keptPercent);
    }

    /// <summary>The one that is on, or else the next.</summary>
    /// <param name="first">When the first of all began.</param>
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
