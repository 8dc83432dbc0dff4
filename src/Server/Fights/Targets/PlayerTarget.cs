using Catalogue;

namespace Server;

/// <summary>A real player as the target of an attack. The loot is taken from the player's own resources.</summary>
sealed class PlayerTarget(Player player, Items items) : HoodOwner(player, items)
{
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

    public override void Remember(Player attacker, string fight, Json result)
    {
        base.Remember(attacker, fight, result);
        Defence.Add(Player, new(attacker.Id, Util.GetLong(result, [FightField.Ended]), Util.GetStr(result, [FightField.Kind])!,
            Util.GetBool(result, [FightField.IsWon]), Util.GetInt(result, [FightField.Damage]),
            Loot.Read(result[Loot.Lost])) { Fight = fight });
    }
}
