using Catalogue;

namespace Server;

/// <summary>A fight and its confirmed results so far. The events are stored in its <see cref="Recording"/>.</summary>
/// <param name="Info">Information for the client: attacker, defender, available loot, and finally the result.</param>
/// <param name="Units">Units that the attacker can drop: the number of each, by the item id of their level.</param>
sealed record Fight(Json Info, Json Units)
{
    /// <summary>Number of events received so far, without gaps.</summary>
    public long Events { get; init; }

    /// <summary>Seconds from the beginning of the fight to the last event.</summary>
    public double Time { get; init; }

    /// <summary>True once units can be dropped. Before that, the attacker only looks around.</summary>
    public bool HasBegun { get; init; }

    /// <summary>True after an impossible event. All later events are ignored.</summary>
    public bool HasImpossibleEvent { get; init; }

    /// <summary>Units that were dropped, in the same format as <see cref="Units"/>.</summary>
    public Json Used { get; init; } = Json.NewObject();

    /// <summary>Units that the attacker has received from gang members, in the same format as <see cref="Units"/>.</summary>
    public Json Backup { get; init; } = Json.NewObject();

    /// <summary>Units of <see cref="Backup"/> that were dropped.</summary>
    public Json BackupUsed { get; init; } = Json.NewObject();

    /// <summary>Instance ids of everything that the attacker has destroyed.</summary>
    public Json Destroyed { get; init; } = Json.NewObject();

    /// <summary>Number of defeated guards.</summary>
    public long Guards { get; init; }

    /// <summary>Loot that other attackers have taken since this fight began.</summary>
    public Loot TakenByOthers { get; init; }

    public string Attacker => Info[FightField.Attacker]!.Text!;
    public string Defender => Info[FightField.Defender]!.Text!;
    public bool IsAgainstBoss => Info[FightField.Kind]?.Text == FightKind.Boss;

    /// <summary>True if at least one unit was dropped.</summary>
    public bool IsFought => Used.Count + BackupUsed.Count > 0;

    /// <summary>True for a friendly fight between members of a gang: the units return, and nothing is won or lost.</summary>
    public bool IsFriendly => Info[FightField.Kind]?.Text == FightKind.Friendly;

    public bool IsSettled => Info[FightField.Status]?.Text == AttackStatus.Completed;

    public static Json Write(Fight fight) => new()
    {
        ["info"] = fight.Info, ["units"] = fight.Units, ["events"] = fight.Events,
        ["time"] = fight.Time, ["begun"] = fight.HasBegun, ["doubted"] = fight.HasImpossibleEvent,
        ["used"] = fight.Used, ["fallen"] = fight.Destroyed, ["guards"] = fight.Guards, ["gone"] = Loot.Write(fight.TakenByOthers),
        ["backup"] = fight.Backup, ["backupused"] = fight.BackupUsed,
    };

    public static Fight? Read(Json json) => json["info"] is not { } info || json["units"] is not { } units ? null : new(info, units)
    {
        Events = Util.GetLong(json, ["events"]), Time = json["time"]?.Number ?? 0,
        HasBegun = Util.GetBool(json, ["begun"]), HasImpossibleEvent = Util.GetBool(json, ["doubted"]),
        Used = json["used"] ?? Json.NewObject(), Destroyed = json["fallen"] ?? Json.NewObject(), Guards = Util.GetLong(json, ["guards"]),
        TakenByOthers = Loot.Read(json["gone"]),
        Backup = json["backup"] ?? Json.NewObject(), BackupUsed = json["backupused"] ?? Json.NewObject(),
    };
}
