using Catalogue;

namespace Server;

/// <summary>Somebody who plays himself: what others take is missing from his own.</summary>
sealed class RealPlayer(Player player, Items items) : HoodOwner(player, items)
{
    /// <summary>He never loses more than a tenth of what he holds.</summary>
    const int Part = 10;

    public override (LootRange Cash, LootRange Product) Expect(long now)
    {
        var most = Offer(now);
        return (new(most.Cash / 2, most.Cash), new(most.Product / 2, most.Product));
    }

    public override Loot Offer(long now) => new(Player.Stats[Stat.Cash] / Part, Player.Stats[Stat.Product] / Part);

    public override Loot Lose(Loot loot, long now)
    {
        loot = loot.UpTo(new(Player.Stats[Stat.Cash], Player.Stats[Stat.Product])); // he may have spent it meanwhile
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
