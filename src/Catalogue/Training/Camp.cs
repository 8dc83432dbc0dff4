using System.Globalization;
using Basics;

namespace Catalogue;

/// <summary>
/// The record of who lives in a camp: how many of each unit, and under the same id with an "a" how many of these guard
/// a house. <c>{"101":5,"101a":2}</c>: three of five are free.
/// </summary>
public static class Camp
{
    const string Guard = "a";

    /// <summary>Guards are counted a second time, by themselves.</summary>
    public static IEnumerable<(int Unit, int Count, bool IsGuard)> Entries(Json? camp)
    {
        foreach (string key in camp?.Keys ?? [])
        {
            bool isGuard = key.EndsWith(Guard, StringComparison.Ordinal);
            string id = isGuard ? key[..^Guard.Length] : key;
            if (int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out int unit))
                yield return (unit, Util.GetInt(camp, [key]), isGuard);
        }
    }

    /// <summary>Neither on guard nor spent.</summary>
    public static int Free(Json? camp, int unit) => Util.GetInt(camp, [$"{unit}"]) - Assigned(camp, unit);

    public static int Assigned(Json? camp, int unit) => Util.GetInt(camp, [unit + Guard]);

    /// <summary>Makes guards of some, or of fewer when the count is below 0.</summary>
    public static void Assign(Json camp, int unit, int count) => camp[unit + Guard] = Assigned(camp, unit) + count;

    /// <summary>Puts units into a camp, or takes them out when the count is below 0.</summary>
    /// <param name="units">The records of all camps.</param>
    public static void Add(Json units, string campId, int unit, int count = 1)
    {
        if (units[campId] is not { IsObject: true } camp) units[campId] = camp = Json.NewObject();
        camp[$"{unit}"] = Math.Max(0, Util.GetInt(camp, [$"{unit}"]) + count);
    }
}
