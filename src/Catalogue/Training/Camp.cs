using System.Globalization;
using Basics;

namespace Catalogue;

/// <summary>
/// The record of who lives in a camp: how many of each unit, and under the same id with an "a" how many of these are crew
/// somewhere. <c>{"101":5,"101a":2}</c>: three of five are free.
/// </summary>
public static class Camp
{
    const string Crew = "a";

    /// <summary>Crew is counted a second time, by itself.</summary>
    public static IEnumerable<(int Unit, int Count, bool IsCrew)> Entries(Json? camp)
    {
        foreach (string key in camp?.Keys ?? [])
        {
            bool isCrew = key.EndsWith(Crew, StringComparison.Ordinal);
            string id = isCrew ? key[..^Crew.Length] : key;
            if (int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out int unit))
                yield return (unit, Util.GetInt(camp, [key]), isCrew);
        }
    }

    /// <summary>Neither crew nor spent.</summary>
    public static int Free(Json? camp, int unit) => Util.GetInt(camp, [$"{unit}"]) - Assigned(camp, unit);

    public static int Assigned(Json? camp, int unit) => Util.GetInt(camp, [unit + Crew]);

    /// <summary>Makes crew of some, or of fewer when the count is below 0.</summary>
    public static void Assign(Json camp, int unit, int count) => camp[unit + Crew] = Assigned(camp, unit) + count;

    /// <summary>Puts units into a camp, or takes them out when the count is below 0.</summary>
    /// <param name="units">The records of all camps.</param>
    public static void Add(Json units, string campId, int unit, int count = 1)
    {
        if (units[campId] is not { IsObject: true } camp) units[campId] = camp = Json.NewObject();
        camp[$"{unit}"] = Math.Max(0, Util.GetInt(camp, [$"{unit}"]) + count);
    }
}
