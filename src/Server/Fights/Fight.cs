using Catalogue;

namespace Server;

/// <summary>A fight, and what counts of its record so far. How it went stands in its <see cref="Recording"/>.</summary>
/// <param name="Info">What the game is told of it: who against whom, what there is to take, and in the end what came of it.</param>
/// <param name="Units">Whom the attacker may drop: how many of each, by the id of their level.</param>
sealed record Fight(Json Info, Json Units)
{
    /// <summary>Events that have come, without a gap.</summary>
    public long Events { get; init; }

    /// <summary>Seconds from the start of the fight to the last of them.</summary>
    public double Time { get; init; }

    /// <summary>Nobody looks round any more: units may be dropped.</summary>
    public bool HasBegun { get; init; }

    /// <summary>Something came that cannot have been. From there on nothing is believed.</summary>
    public bool IsDoubted { get; init; }

    /// <summary>Who was dropped, like <see cref="Units"/>.</summary>
    public Json Used { get; init; } = Json.NewObject();

    /// <summary>Whom his gang has sent the attacker, like <see cref="Units"/>.</summary>
    public Json Backup { get; init; } = Json.NewObject();

    /// <summary>Those of them who were dropped.</summary>
    public Json BackupUsed { get; init; } = Json.NewObject();

    /// <summary>What the attacker has destroyed, by its instance.</summary>
    public Json Fallen { get; init; } = Json.NewObject();

    /// <summary>How many of the defenders fell.</summary>
    public long Guards { get; init; }

    /// <summary>What others have carried off since this fight began.</summary>
    public Loot Gone { get; init; }

    public string Attacker => Info[FightField.Attacker]!.Text!;
    public string Defender => Info[FightField.Defender]!.Text!;
    public bool IsAgainstBoss => Info[FightField.Kind]?.Text == FightKind.Boss;

    /// <summary>Somebody was dropped.</summary>
    public bool IsFought => Used.Count + BackupUsed.Count > 0;

    /// <summary>Among members of a gang: whoever is sent comes home, and nothing else comes of it.</summary>
    public bool IsFriendly => Info[FightField.Kind]?.Text == FightKind.Friendly;

    public bool IsSettled => Info[FightField.Status]?.Text == AttackStatus.Completed;

    public static Json Write(Fight fight) => new()
    {
        ["info"] = fight.Info, ["units"] = fight.Units, ["events"] = fight.Events,
        ["time"] = fight.Time, ["begun"] = fight.HasBegun, ["doubted"] = fight.IsDoubted,
        ["used"] = fight.Used, ["fallen"] = fight.Fallen, ["guards"] = fight.Guards, ["gone"] = Loot.Write(fight.Gone),
        ["backup"] = fight.Backup, ["backupused"] = fight.BackupUsed,
    };

    public static Fight? Read(Json json) => json["info"] is not { } info || json["units"] is not { } units ? null : new(info, units)
    {
        Events = Util.GetLong(json, ["events"]), Time = json["time"]?.Number ?? 0,
        HasBegun = Util.GetBool(json, ["begun"]), IsDoubted = Util.GetBool(json, ["doubted"]),
        Used = json["used"] ?? Json.NewObject(), Fallen = json["fallen"] ?? Json.NewObject(), Guards = Util.GetLong(json, ["guards"]),
        Gone = Loot.Read(json["gone"]),
        Backup = json["backup"] ?? Json.NewObject(), BackupUsed = json["backupused"] ?? Json.NewObject(),
    };
}
