using System.Globalization;

namespace Catalogue;

/// <summary>A participant's place in a tournament, and the prize for it.</summary>
/// <param name="Place">Starts at 1. Participants with the same number of points share a place.</param>
public readonly record struct Prize(int Place, long Cash, long Diamonds);

/// <summary>
/// Distribution of a tournament's prizes. Each place gets a percentage of what is left after the places
/// before it. Game and server use the same calculation, so that players receive what they are shown.
/// </summary>
public sealed class Prizes
{
    const int LastPlace = 200;

    /// <summary>Minimum amount that is left for each place, however much the places before it have taken.</summary>
    const long MinPool = 1000;

    readonly float[] _shares;
    readonly long[] _diamonds;

    /// <param name="cash">Percentages by place, such as "r1=25,r2=15,r10=3". A
    /// place that is not listed gets as much as the next one that is.</param>
    /// <param name="diamonds">Numbers of diamonds in the same form.</param>
    public Prizes(string cash, string diamonds)
    {
        _shares = Fill(cash, static number => (float)number / 100);
        _diamonds = Fill(diamonds, static number => (long)number);
    }

    /// <param name="tournament">Item of the tournament.</param>
    public static Prizes Of(Items.ItemConf tournament) =>
        new(tournament.Section("OW").Text("wlrwrp"), tournament.Section("OW").Inner(Trade.Extras).Text(Stat.SpecialCash));

    /// <summary>Percentage that this place gets of what is left after the places before it.</summary>
    public long GetPercent(int place) => (long)MathF.Round(_shares[place] * 100);

    public long GetDiamonds(int place) => _diamonds[place];

    /// <summary>Returns the prize for each participant.</summary>
    /// <param name="points">Points of all participants who have any, best first.</param>
    public IReadOnlyList<Prize> Distribute(long pool, IReadOnlyList<long> points)
    {
        var prizes = new Prize[points.Count];
        Prize last = default;
        for (int i = 0; i < prizes.Length; i++)
        {
            if (i == 0 || points[i] != points[i - 1])
            {
                pool = Math.Max(pool, MinPool);
                last = Of(last.Place + 1, pool);
            }
            prizes[i] = last;
            pool -= last.Cash;
        }
        return prizes;
    }

    /// <summary>Returns the prize for a place if this much of the pool is left.</summary>
    Prize Of(int place, long pool) => place > LastPlace ? new(place, 0, 0) : new(place, (long)(_shares[place] * pool), _diamonds[place]);

    static T[] Fill<T>(string list, Func<decimal, T> read) where T : struct
    {
        var values = new T?[LastPlace + 1];
        foreach (string entry in list.Split(','))
        {
            if (entry.Split('=') is not [var key, var text]) continue;
            bool isPlace = int.TryParse(key.Replace("r", ""), NumberStyles.None, CultureInfo.InvariantCulture, out int place);
            bool isNumber = decimal.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out decimal number);
            if (isPlace && isNumber && place is >= 1 and <= LastPlace) values[place] = read(number);
        }
        for (int place = LastPlace - 1; place > 0; place--) values[place] ??= values[place + 1];
        return [.. values.Select(static value => value ?? default)];
    }
}
