using Catalogue;

namespace Server;

/// <summary>Applies the result of a fight to the attacker. The <see cref="Target"/> applies it to the defender.</summary>
sealed class Settlement(Players players, GameContent authored)
{
    /// <summary>Settles a fight.</summary>
    /// <param name="id">Id of the fight.</param>
    /// <param name="reply">Reply to the attacker's call.</param>
    /// <returns>Information about the fight and its result, for the client.</returns>
    public Json Settle(string id, Fight fight, Target target, Battlefield field, long now, Json reply)
    {
        var (items, attacker) = (authored.Items, players[fight.Attacker]!);
        bool isMansionDown = fight.Destroyed.Keys.Any(field.IsMansion);
        int damage = FightScore.GetDamage(fight.Destroyed.Keys.Sum(field.HealthOf), Util.GetLong(fight.Info, [FightField.Loot, "hp"])),
            stars = FightScore.GetStars(damage, isMansionDown);
        bool isWon = target.IsBeatenBy(stars, damage);
        if (!isWon) stars = 0; // a boss must be beaten completely
        var info = End(fight, isWon, stars, damage);
        // Nothing else changes if no unit was dropped, in a friendly fight, and if a practice fight was lost.
        if (!fight.IsFought || fight.IsFriendly || !isWon && IsPractice(attacker, fight)) return info;

        Loot taken = new();
        foreach (string fallen in fight.Destroyed.Keys) taken += field.LootIn(fallen);
        taken = target.TakeLoot(taken.UpTo(Loot.Read(fight.Info[FightField.Loot]).Without(fight.TakenByOthers)), now);
        var kept = target.GetKeptLoot(taken);
        long cash = attacker.AddUpToLimit(Stat.Cash, kept.Cash), product = attacker.AddUpToLimit(Stat.Product, kept.Product);
        long xp = damage == 0 ? 0 : target.GetExperience(field.MansionLevel, isWon);
        attacker.AddExperience(xp, reply);
        info[Trade.Gains] = new Json { [Stat.Cash] = cash, [Stat.Product] = product, [Stat.Xp] = xp };
        info[Loot.Lost] = Loot.Write(taken);

        attacker.Stats[Stat.CashWon] += cash;
        attacker.Stats[Stat.Knockouts] += fight.Destroyed.Count + Math.Min(fight.Guards, field.Guards);
        attacker.Stats[Stat.HousesDestroyed] += fight.Destroyed.Keys.Count(fallen => field.HealthOf(fallen) > 0); // fences don't count
        attacker.Stats[Stat.Stars] += stars;
        if (isMansionDown) attacker.Stats[Stat.MansionsDestroyed]++;
        CountFight(attacker, isWon, Util.GetStr(info, [FightField.Kind])!);
        if (fight.Used.Count > 0) Remember(attacker, fight.Used);
        target.End(attacker, id, info);
        Spend(attacker, fight, now, reply);
        return info;
    }

    /// <summary>
    /// Closes a fight whose result can no longer be determined. The units that were used are lost, and nothing else changes.
    /// </summary>
    public Json Close(Fight fight, long now, Json reply)
    {
        var attacker = players[fight.Attacker]!;
        if (fight.IsFought && !fight.IsFriendly && !IsPractice(attacker, fight)) Spend(attacker, fight, now, reply);
        var info = End(fight, isWon: false, stars: 0, damage: 0);
        info[FightField.IsIncomplete] = true;
        return info;
    }

    /// <summary>
    /// Returns true for boss fights of players who have never fought before. They count only
    /// if the player wins, so that new players can try their first boss as often as they like.
    /// </summary>
    public static bool IsPractice(Player attacker, Fight fight) => fight.IsAgainstBoss && attacker.Stats[Stat.Attacks] == 0;

    /// <summary>Returns the information about a finished fight, without gains and losses.</summary>
    Json End(Fight fight, bool isWon, int stars, int damage)
    {
        var info = fight.Info.Copy();
        long ended = Util.GetLong(info, [FightField.Began]) + (long)Math.Ceiling(Math.Min(fight.Time, authored.Items.maxFightSeconds));
        (info[FightField.Status], info[FightField.Ended], info[FightField.Used], info[FightField.BackupUsed]) =
            (AttackStatus.Completed, ended, fight.Used, fight.BackupUsed);
        (info[FightField.IsWon], info[FightField.Stars], info[FightField.Damage]) = (isWon, stars, damage);
        if (fight.HasImpossibleEvent) info[FightField.IsIncomplete] = true;
        (info[Trade.Gains], info[Loot.Lost]) = (Json.NewObject(), Json.NewObject());
        return info;
    }

    static void CountFight(Player attacker, bool isWon, string type)
    {
        attacker.Stats[Stat.Attacks]++;
        if (!isWon) return;
        attacker.Stats[Stat.AttacksWon]++;
        attacker.Stats[$"aw_{type}"]++;
    }

    void Spend(Player attacker, Fight fight, long now, Json reply)
    {
        Facts facts = new(attacker, authored.Items);
        ElapsedTime.Apply(attacker, facts, authored.Items, now, reply);
        AttackUnits.Spend(fight.Used, attacker, facts, authored.Items, now);
        AttackUnits.SpendBackup(fight.BackupUsed, facts, authored.Items);
        ElapsedTime.Train(attacker, facts, authored.Items, now, reply); // trained units take the free beds, and can join the next raid
        facts.Save();
        Totals.Update(attacker, facts, authored.Items, now);
    }

    /// <summary>
    /// Adds the units to the player's squads. In a later fight, the player can select the squad again, and train missing units at once.
    /// </summary>
    void Remember(Player attacker, Json used)
    {
        Json units = Json.NewObject();
        foreach (var (unit, count, _) in Camp.Entries(used).OrderBy(static unit => unit.Unit))
            if (authored.Items.GetItem(unit) is { } conf) units[$"{conf.itemId}"] = count;
        Json squad = new() { ["units"] = units };
        var others = attacker.Squads.OrderBy(static row => row.Key, StringComparer.Ordinal)
            .Select(static row => row.Value).Where(other => other.ToString() != squad.ToString());
        foreach (var (index, kept) in others.Prepend(squad).Take(authored.Items.GetGameConfig("MAXAFC", 5)).Index().ToArray())
            attacker.Squads[$"{index}"] = kept;
    }
}
