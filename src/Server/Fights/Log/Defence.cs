using Catalogue;

namespace Server;

/// <summary>An attack on a player's hood, for the player's log.</summary>
/// <param name="Type">One of <see cref="FightKind"/>.</param>
/// <param name="Damage">Percent.</param>
sealed record Defence(string Attacker, long Time, string Type, bool IsLost, int Damage, Loot Taken)
{
    const long SecondsKept = 30 * 24 * 3600;
    const int MostKept = 50;

    /// <summary>Id of the attacker's fight, of which there is a replay; null for simulated attacks.</summary>
    public string? Fight { get; init; }

    /// <summary>True if the player has attacked the attacker since then.</summary>
    public bool IsPaidBack { get; init; }

    /// <summary>Adds an attack to the player's log and its badge, and removes old entries.</summary>
    public static void Add(Player player, Defence defence)
    {
        player.Defences[$"{defence.Time}_{defence.Attacker}"] = defence;
        player.Badges["dc"]++;
        foreach (var (index, (id, old)) in player.Defences.OrderByDescending(static row => row.Value.Time).Index().ToArray())
            if (index >= MostKept || defence.Time - old.Time > SecondsKept) player.Defences.Remove(id);
    }

    /// <summary>Marks all attacks of this attacker as paid back.</summary>
    public static void PayBack(Player player, string attacker)
    {
        foreach (var (id, defence) in player.Defences.ToArray())
            if (defence.Attacker == attacker && !defence.IsPaidBack) player.Defences[id] = defence with { IsPaidBack = true };
    }

    public static Json Write(Defence defence)
    {
        Json json = new()
        {
            [FightField.Attacker] = defence.Attacker, ["t"] = defence.Time, [FightField.Kind] = defence.Type,
            [FightField.IsWon] = defence.IsLost, [FightField.Damage] = defence.Damage,
            [Stat.Cash] = defence.Taken.Cash, [Stat.Product] = defence.Taken.Product, ["ab"] = defence.IsPaidBack,
        };
        if (defence.Fight is not null) json["aid"] = defence.Fight;
        return json;
    }

    public static Defence? Read(Json json) => json[FightField.Attacker]?.Text is not { } attacker ? null
        : new(attacker, Util.GetLong(json, ["t"]), Util.GetStr(json, [FightField.Kind]) ?? "",
            Util.GetBool(json, [FightField.IsWon]), Util.GetInt(json, [FightField.Damage]), Loot.Read(json))
        {
            Fight = json["aid"]?.Text, IsPaidBack = Util.GetBool(json, ["ab"]),
        };
}
