using Catalogue;

namespace Server;

/// <summary>
/// Checks the events that the client reports from a fight. The fight is not simulated again: all events before the
/// first impossible one are accepted. So a real fight is never lost completely, and a forged one gains nothing.
/// </summary>
sealed class FightValidator(Battlefield field, int longestFight)
{
    /// <summary>Additional seconds for actions that were in progress when the time was up.</summary>
    const int Slack = 5;

    /// <summary>Type of the event for a dropped unit that a gang member has sent.</summary>
    const string Backup = "clan";

    /// <summary>Processes reported events, and returns the updated fight.</summary>
    /// <param name="events">Events in order. Those that were already received are skipped.</param>
    /// <param name="count">Number of events to process.</param>
    /// <param name="isNew">Called for each accepted event.</param>
    public Fight Read(Fight fight, Json events, int count, Action<Json> isNew)
    {
        fight = fight with { Used = fight.Used.Copy(), BackupUsed = fight.BackupUsed.Copy(), Destroyed = fight.Destroyed.Copy() };
        for (int index = 0; index < count && !fight.HasImpossibleEvent; index++)
        {
            var told = events[index]!;
            long number = Util.GetLong(told, [FightEvent.Number]);
            if (number <= fight.Events) continue;
            if (number > fight.Events + 1 || told[FightEvent.Time]?.Number is not { } time) return fight with { HasImpossibleEvent = true };
            fight = Read(fight with { Events = number }, told, time);
            if (!fight.HasImpossibleEvent) isNew(told);
        }
        return fight;
    }

    Fight Read(Fight fight, Json told, double time)
    {
        string action = Util.GetStr(told, [FightEvent.Code]) ?? "";
        if (action == FightEvent.Began) return fight with { HasBegun = true, Time = time };
        if (fight.HasBegun && time < fight.Time) return fight with { HasImpossibleEvent = true };
        fight = fight with { Time = time };
        if (time > longestFight + Slack) return fight; // the client was suspended; the fight ends when it reports the end
        return action switch
        {
            FightEvent.UnitDropped => Drop(fight, told),
            FightEvent.HouseFell when Util.GetStr(told, ["id"]) is { } instance => Destroy(fight, instance), // other types are no ids
            FightEvent.GuardFell when fight.IsFought => fight with { Guards = fight.Guards + 1 },
            _ => fight,
        };
    }

    Fight Drop(Fight fight, Json told)
    {
        string unit = Util.GetStr(told, ["i"]) ?? "";
        bool isBackup = Util.GetStr(told, ["type"]) == Backup;
        var spent = isBackup ? fight.BackupUsed : fight.Used;
        int used = Util.GetInt(spent, [unit]), most = isBackup ? Util.GetInt(fight.Backup, [unit])
            : Util.GetInt(fight.Units, [unit]) + Util.GetInt(fight.Info, ["urdui", "ready", unit]);
        bool isTrue = fight.HasBegun && used < most
            && told["x"]?.Number is >= DropZone.Nearest and <= DropZone.LastCell and var x
            && told["z"]?.Number is >= DropZone.Nearest and <= DropZone.LastCell and var z && field.Zone.IsOpen(x, z);
        if (!isTrue) return fight with { HasImpossibleEvent = true };
        spent[unit] = used + 1;
        return fight;
    }

    /// <summary>Counts a destroyed item once. Ignores items that don't exist or cannot be attacked.</summary>
    Fight Destroy(Fight fight, string instance)
    {
        if (fight.IsFought && field.CanBeDestroyed(instance)) fight.Destroyed[instance] = 1;
        return fight;
    }
}
