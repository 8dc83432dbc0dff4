using Catalogue;

namespace Server;

/// <summary>What a fight changes for the attacker. What it means for the other side is up to the <see cref="Target"/>.</summary>
sealed class Settlement(Players players, Authored authored)
{
    /// <param name="id">Of the fight.</param>
    /// <param name="reply">Of the attacker's call.</param>
    /// <returns>All that the game may tell of it.</returns>
    public Json Settle(string id, Fight fight, Target target, Battlefield field, long now, Json reply)
    {
        var (items, attacker) = (authored.Items, players[fight.Attacker]!);
        bool isMansionDown = fight.Fallen.Keys.Any(field.IsMansion);
        int damage = Spoils.GetDamage(fight.Fallen.Keys.Sum(field.HealthOf), Util.GetLong(fight.Info, ["al", "hp"])),
            stars = Spoils.GetStars(damage, isMansionDown);
        bool isWon = target.IsBeatenBy(stars, damage);
        if (!isWon) stars = 0; // a boss has none to give away
        var info = End(fight, isWon, stars, damage);
        // he looked round, and went; or he only wanted to try something
        if (!fight.IsFought || fight.IsFriendly || !isWon && IsPractice(attacker, fight)) return info;

        Loot taken = new();
        foreach (string fallen in fight.Fallen.Keys) taken += field.LootIn(fallen);
        taken = target.Lose(taken.UpTo(Loot.Read(fight.Info["al"]).Without(fight.Gone)), now);
        var kept = target.Keep(taken);
        long cash = attacker.Store("c", "cm", kept.Cash), product = attacker.Store("p", "pm", kept.Product);
        long xp = damage == 0 ? 0 : target.Teach(field.MansionLevel, isWon);
        attacker.Learn(xp, reply);
        info["dbup"] = new Json { ["c"] = cash, ["p"] = product, ["xp"] = xp };
        info["dbupo"] = Loot.Write(taken);

        attacker.Stats["acg"] += cash;
        attacker.Stats["ackl"] += fight.Fallen.Count + Math.Min(fight.Guards, field.Guards);
        attacker.Stats["buildings_destroyed"] += fight.Fallen.Keys.Count(fallen => field.HealthOf(fallen) > 0); // fences are none
        attacker.Stats["str"] += stars;
        if (isMansionDown) attacker.Stats["actc"]++;
        CountFight(attacker, isWon, Util.GetStr(info, ["at"])!);
        if (fight.Used.Count > 0) Remember(attacker, fight.Used);
        target.End(attacker, id, info);
        Spend(attacker, fight, now, reply);
        return info;
    }

    /// <summary>For a fight of which nobody can say any more how it went: who was sent is spent, and nothing else has come of it.</summary>
    public Json Close(Fight fight, long now, Json reply)
    {
        var attacker = players[fight.Attacker]!;
        if (fight.IsFought && !fight.IsFriendly && !IsPractice(attacker, fight)) Spend(attacker, fight, now, reply);
        return End(fight, isWon: false, stars: 0, damage: 0);
    }

    /// <summary>Whoever has never fought tries his first boss as often as he likes: only a victory is a fight that counts.</summary>
    public static bool IsPractice(Player attacker, Fight fight) => fight.IsAgainstBoss && attacker.Stats["ac"] == 0;

    /// <summary>What the game is told of a fight that is over. Nobody has won or lost anything yet.</summary>
    Json End(Fight fight, bool isWon, int stars, int damage)
    {
        var info = fight.Info.Copy();
        long ended = Util.GetLong(info, ["ts"]) + (long)Math.Ceiling(Math.Min(fight.Time, authored.Items.longestFight));
        (info["s"], info["te"], info["uu"], info["cluu"]) = (AttackStatus.Completed, ended, fight.Used, fight.BackupUsed);
        (info["w"], info["str"], info["dmp"]) = (isWon, stars, damage);
        (info["dbup"], info["dbupo"]) = (Json.NewObject(), Json.NewObject());
        return info;
    }

    static void CountFight(Player attacker, bool isWon, string type)
    {
        attacker.Stats["ac"]++;
        if (!isWon) return;
        attacker.Stats["aw"]++;
        attacker.Stats[$"aw_{type}"]++;
    }

    void Spend(Player attacker, Fight fight, long now, Json reply)
    {
        Facts facts = new(attacker, authored.Items);
        Due.Apply(attacker, facts, authored.Items, now, reply);
        Force.Spend(fight.Used, attacker, facts, authored.Items, now);
        Force.SpendBackup(fight.BackupUsed, facts, authored.Items);
        facts.Keep();
        Totals.Update(attacker, facts, authored.Items, now);
    }

    /// <summary>The player can take the same squad along next time, and have whoever is missing made ready at once.</summary>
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
