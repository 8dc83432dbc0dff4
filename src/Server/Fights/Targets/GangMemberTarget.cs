using Catalogue;

namespace Server;

/// <summary>A member of the attacker's own gang. Nothing is won or lost in such a fight.</summary>
sealed class GangMemberTarget(HoodOwner owner) : AgreedTarget(owner)
{
    public override void CheckAttackAllowed(Player attacker, string type, long now)
    {
        if (!Owner.Player.IsMateOf(attacker)) throw new Refusal(Refused.NobodyThere);
    }

    public override (LootRange Cash, LootRange Product) GetLootRange(long now) => default;

    public override Loot GetLoot(long now) => default;

    public override Loot TakeLoot(Loot loot, long now) => default;

    public override void End(Player attacker, string fight, Json result) { }
}
