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

    public override Loot Offer(long now) => new(Player.Stats["c"] / Part, Player.Stats["p"] / Part);

    public override Loot Lose(Loot loot, long now)
    {
        loot = loot.UpTo(new(Player.Stats["c"], Player.Stats["p"])); // he may have spent it meanwhile
        Player.Stats["c"] -= loot.Cash;
        Player.Stats["p"] -= loot.Product;
        Player.Stats["acl"] += loot.Cash;
        return loot;
    }

    public override void Remember(Player attacker, string fight, Json result)
    {
        base.Remember(attacker, fight, result);
        Defence.Add(Player, new(attacker.Id, Util.GetLong(result, ["te"]), Util.GetStr(result, ["at"])!,
            Util.GetBool(result, ["w"]), Util.GetInt(result, ["dmp"]), Loot.Read(result["dbupo"])) { Fight = fight });
    }
}
