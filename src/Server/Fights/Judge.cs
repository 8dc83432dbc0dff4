using Catalogue;

namespace Server;

/// <summary>
/// Reads what the game records of a fight. It does not play the fight again: it asks whether the record can be true. Up to the first thing
/// that cannot, it is believed; so an honest fight is never lost whole, and a forged one gains nothing.
/// </summary>
sealed class Judge(Battlefield field, int longestFight)
{
    /// <summary>Seconds for what was under way when the time was over.</summary>
    const int Slack = 5;

    /// <summary>The mark of a drop of somebody whom the gang has sent.</summary>
    const string Backup = "clan";

    /// <param name="events">In their order. Those that have come before are left out.</param>
    /// <param name="count">How many of them there are to read.</param>
    /// <param name="isNew">Told each that belongs to the record.</param>
    public Fight Read(Fight fight, Json events, int count, Action<Json> isNew)
    {
        fight = fight with { Used = fight.Used.Copy(), BackupUsed = fight.BackupUsed.Copy(), Fallen = fight.Fallen.Copy() };
        for (int index = 0; index < count && !fight.IsDoubted; index++)
        {
            var told = events[index]!;
            long number = Util.GetLong(told, [FightEvent.Number]);
            if (number <= fight.Events) continue;
            if (number > fight.Events + 1 || told[FightEvent.Time]?.Number is not { } time) return fight with { IsDoubted = true };
            fight = Read(fight with { Events = number }, told, time);
            if (!fight.IsDoubted) isNew(told);
        }
        return fight;
    }

    Fight Read(Fight fight, Json told, double time)
    {
        string action = Util.GetStr(told, [FightEvent.Code]) ?? "";
        if (action == FightEvent.Began) return fight with { HasBegun = true, Time = time };
        if (fight.HasBegun && time < fight.Time) return fight with { IsDoubted = true };
        fight = fight with { Time = time };
        if (time > longestFight + Slack) return fight; // he was away from his game: it ends when he comes back
        return action switch
        {
            FightEvent.Landed => Drop(fight, told),
            FightEvent.HouseFell when Util.GetStr(told, ["id"]) is { } instance => Destroy(fight, instance), // what is no text is no house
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
            && told["x"]?.Number is >= DropZone.Nearest and <= DropZone.Farthest and var x
            && told["z"]?.Number is >= DropZone.Nearest and <= DropZone.Farthest and var z && field.Zone.IsOpen(x, z);
        if (!isTrue) return fight with { IsDoubted = true };
        spent[unit] = used + 1;
        return fight;
    }

    /// <summary>What falls exists, can be attacked, and falls once.</summary>
    Fight Destroy(Fight fight, string instance)
    {
        if (fight.IsFought && field.CanFall(instance)) fight.Fallen[instance] = 1;
        return fight;
    }
}
