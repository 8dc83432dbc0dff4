using Catalogue;

namespace Server;

/// <summary>A real player as the target of an attack. The loot is taken from the player's own resources.</summary>
sealed class PlayerTarget(Player player, Items items, Outbox outbox) : HoodOwner(player, items)
{
    /// <summary>Kind of the message about an attack.</summary>
    const string Attacked = "atk";

    /// <summary>At most 1/10 of the player's cash and product can be taken.</summary>
    const int Part = 10;

    public override (LootRange Cash, LootRange Product) GetLootRange(long now)
    {
        var most = GetLoot(now);
        return (new(most.Cash / 2, most.Cash), new(most.Product / 2, most.Product));
    }

    public override Loot GetLoot(long now) => new(Player.Stats[Stat.Cash] / Part, Player.Stats[Stat.Product] / Part);

    public override Loot TakeLoot(Loot loot, long now)
    {
        loot = loot.UpTo(new(Player.Stats[Stat.Cash], Player.Stats[Stat.Product])); // the player may have spent some of it meanwhile
        Player.Stats[Stat.Cash] -= loot.Cash;
        Player.Stats[Stat.Product] -= loot.Product;
        Player.Stats[Stat.CashLost] += loot.Cash;
        return loot;
    }

    /// <summary>Records the fight, and tells the defender about it if the game is running.</summary>
    /// <inheritdoc/>
    public override void Remember(Player attacker, string fight, Json result)
    {
        base.Remember(attacker, fight, result);
        var (ended, taken) = (Util.GetLong(result, [FightField.Ended]), Loot.Read(result[Loot.Lost]));
        Defence.Add(Player, new(attacker.Id, ended, Util.GetStr(result, [FightField.Kind])!,
            Util.GetBool(result, [FightField.IsWon]), Util.GetInt(result, [FightField.Damage]), taken) { Fight = fight });
        outbox.Push(Player.Id, Attacked, new(fight, attacker.Id, ended, ""), Describe(attacker.Info[PlayerInfo.Name]?.Text, taken));
    }

    static string Describe(string? attacker, Loot taken) => taken switch
    {
        { Cash: > 0 } => $"<b>{attacker}</b> has raided your hood and taken ${taken.Cash:N0}. The cheek! 😡",
        { Product: > 0 } => $"<b>{attacker}</b> has raided your hood and taken {taken.Product:N0} product. The cheek! 😡",
        _ => $"<b>{attacker}</b> has raided your hood and left with nothing. 😎",
    };
}
