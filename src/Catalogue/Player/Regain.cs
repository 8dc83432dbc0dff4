namespace Catalogue;

/// <param name="Value">Current value of the stat.</param>
/// <param name="Evaluated">Unix time up to which the value has been computed.</param>
public readonly record struct Regained(long Value, long Evaluated);

public sealed partial class Items
{
    /// <summary>Seconds in which the stat regenerates by one step for this player.</summary>
    public long GetRegainInterval(ItemConf property, IPlayerFacts player)
    {
        long interval = property.regainPropertyInfo?.regainInterval ?? 0;
        if (player.Race != property.name || GetRace(property.name)?.playerRaceInfo is not { } race) return interval;
        return interval + property.name switch { Stat.Cash => race.timerModifierCash,
            Stat.Product => race.timerModifierProduct, Stat.Stamina => race.timerModifierStamina, _ => 0 };
    }

    /// <summary>
    /// Computes a stat that regenerates over time, such as stamina. Only complete steps count, up to a maximum
    /// number. Cash and product are not added here, because players collect them (<see cref="GetCollectable"/>).
    /// </summary>
    /// <param name="evaluated">Unix time up to which the stat has been computed; 0 for never.</param>
    public Regained GetRegained(ItemConf property, IPlayerFacts player, long evaluated, long now)
    {
        long held = player.GetStat(property.name), interval = GetRegainInterval(property, player);
        if (property.regainPropertyInfo is not { } regain || interval <= 0 || evaluated == 0 || now - evaluated <= interval)
            return new(held, evaluated);
        long steps = (now - evaluated) / interval;
        long value = Math.Max(0, held + GetStep(regain, player) * Math.Min(steps, GetGameConfig("RGPFC", 0)));
        // A gift may have raised the value above the limit. It then stays.
        if (regain.maxedByProperty != "") value = Math.Min(value, Math.Max(held, player.GetStat(regain.maxedByProperty)));
        return new(value, evaluated + steps * interval);
    }

    /// <summary>
    /// Unix time at which the stat reaches its limit. For cash and product it is the time at which the
    /// buildings are full, if that comes first. 0 if the limit is already reached or never will be.
    /// </summary>
    /// <param name="evaluated">Unix time up to which the stat has been computed.</param>
    public long GetFullTime(ItemConf property, IPlayerFacts player, long evaluated)
    {
        long interval = GetRegainInterval(property, player);
        if (property.regainPropertyInfo is not { } regain || interval <= 0 || GetStep(regain, player) is not (> 0 and var step)) return 0;
        long missing = player.GetStat(regain.maxedByProperty) - player.GetStat(property.name);
        if (property.name != Stat.Stamina) missing = Math.Min(missing, GetGameConfig("RGPFC", 0) * step);
        return missing <= 0 ? 0 : evaluated + interval * ((missing + step - 1) / step);
    }

    static long GetStep(RegainPropertyConf regain, IPlayerFacts player)
    {
        return regain.regainByValueAbsolute + Stat(regain.regainByProperty) - Stat(regain.depleteByProperty);

        long Stat(string name) => name == "" ? 0 : player.GetStat(name);
    }

    /// <summary>Uncollected income. It also grows between two steps, up to a limit.</summary>
    /// <param name="property"><see cref="Stat.Cash"/> or <see cref="Stat.Product"/>.</param>
    public long GetCollectable(string property, IPlayerFacts player, long collected, long now)
    {
        if (_propertyNamesIndex.GetValueOrDefault(property) is not { } conf || collected == 0) return 0;
        long interval = GetRegainInterval(conf, player);
        if (interval <= 0) return 0;
        double steps = Math.Clamp((double)(now - collected) / interval, 0, GetGameConfig("RGPFC", 10));
        return (long)(steps * player.GetStat(property == Stat.Product ? Stat.ProductIncome : Stat.Income));
    }

    /// <summary>
    /// Amount that the player receives for collecting from this building. All others of its kind are collected at the same time.
    /// </summary>
    /// <inheritdoc cref="GetCollectable"/>
    public long GetCollectedIncome(string instanceId, string property, IPlayerFacts player, long collected, long now) =>
        Math.Max(GetCollectable(property, player, collected, now), PaysFirstCollection(instanceId, player) ? GetGameConfig("FTILL", 0) : 0);

    /// <summary>Fill level of the buildings with uncollected income, from 0 to 1.</summary>
    /// <inheritdoc cref="GetCollectable"/>
    public double GetCollectableFill(string property, IPlayerFacts player, long collected, long now)
    {
        double most = player.GetStat(property == Stat.Product ? Stat.ProductIncome : Stat.Income) * (double)GetGameConfig("RGPFC", 10);
        return most <= 0 ? 0 : GetCollectable(property, player, collected, now) / most;
    }
}
