using Catalogue;

namespace Server;

/// <summary>A member of the attacker's own gang. Nothing is won or lost in such a fight.</summary>
sealed class Mate(HoodOwner owner) : Partner(owner)
{
    public override void Admit(Player attacker, string type, long now)
    {
        if (!Owner.Player.IsMateOf(attacker)) throw new Refusal(Refused.NobodyThere);
    }

    public override (LootRange Cash, LootRange Product) Expect(long now) => default;

    public override Loot Offer(long now) => default;

    public override Loot Lose(Loot loot, long now) => default;

    public override void End(Player attacker, string fight, Json result) { }
}
