using System.Globalization;
using Basics;

namespace Catalogue;

/// <summary>
/// Record of the units in a camp. It contains the number of each unit and, under the same id followed by
/// "a", how many of them guard a building. In <c>{"101":5,"101a":2}</c>, three of five units are free.
/// </summary>
public static class Camp
{
    const string Guard = "a";

    /// <summary>Returns all entries. Guards are also included in the number of all units of their kind.</summary>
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

    /// <summary>Number of units that don't guard a building.</summary>
    public static int Free(Json? camp, int unit) => Util.GetInt(camp, [$"{unit}"]) - Assigned(camp, unit);

    public static int Assigned(Json? camp, int unit) => Util.GetInt(camp, [unit + Guard]);

    /// <summary>Turns units into guards, or guards into free units if the count is below 0.</summary>
    public static void Assign(Json camp, int unit, int count) => camp[unit + Guard] = Assigned(camp, unit) + count;

    /// <summary>Adds units to a camp, or removes them if the count is below 0.</summary>
    /// <param name="units">Records of all camps.</param>
    public static void Add(Json units, string campId, int unit, int count = 1)
    {
        if (units[campId] is not { IsObject: true } camp) units[campId] = camp = Json.NewObject();
        camp[$"{unit}"] = Math.Max(0, Util.GetInt(camp, [$"{unit}"]) + count);
    }
}
