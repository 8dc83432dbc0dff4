using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>An event of a fight, with the information that a replay needs.</summary>
/// <param name="Action">One of <see cref="FightEvent"/>.</param>
/// <param name="Time">Seconds since the start of the fight.</param>
/// <param name="InstanceId">The unit or building that the event is about.</param>
readonly record struct AttackEvent(string Action, double Time, string InstanceId)
{
    /// <summary>Id of the unit at its level.</summary>
    public int ItemId { get; private init; }

    /// <summary>The target of the unit; null for none.</summary>
    public string? TargetInstanceId { get; private init; }

    /// <summary>Position of the unit, or the place that the player has chosen.</summary>
    public Vector3 From { get; private init; }
    public Vector3 To { get; private init; }

    /// <summary>True if the unit was sent by the gang.</summary>
    public bool IsClan { get; private init; }

    /// <summary>
    /// Reads the events in their order. Hits are left out: there are thousands of them, and they follow from the other events.
    /// </summary>
    /// <param name="told">The events as stored by the server. Invalid ones are ignored.</param>
    public static List<AttackEvent> Read(Json? told)
    {
        List<AttackEvent> events = [];
        for (int i = 0; told?[i] is { } entry; i++)
            if (Util.GetStr(entry, [FightEvent.Code]) is { } action and not FightEvent.IsHit && entry[FightEvent.Time]?.Number is { } time)
                events.Add(Read(entry, action, time));
        return events;
    }

    static AttackEvent Read(Json entry, string action, double time) => new(action, time, Util.GetStr(entry, ["id"]) ?? "")
    {
        ItemId = int.TryParse(Util.GetStr(entry, ["i"]), CultureInfo.InvariantCulture, out int item) ? item : 0,
        TargetInstanceId = Util.GetStr(entry, ["tid"]),
        From = entry["x"]?.Number is { } east && entry["z"]?.Number is { } south ? new((float)east, 0, (float)south)
            : PointOf((entry["p"] ?? entry["fr"])?.Text),
        To = PointOf(Util.GetStr(entry, ["to"])), IsClan = Util.GetStr(entry, ["type"]) == "clan",
    };

    static Vector3 PointOf(string? text) =>
        text?.Split(',') is [var x, var z] && float.TryParse(x, CultureInfo.InvariantCulture, out float east)
            && float.TryParse(z, CultureInfo.InvariantCulture, out float south)
            ? new(east, 0, south) : default;
}
