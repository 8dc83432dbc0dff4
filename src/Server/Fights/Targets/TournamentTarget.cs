/*
 * Puts the tournament's entry rules in front of a hood owner, whose loot is read and taken as in
 * any raid, and passes each result to both the owner and the tournament.
 */
using Catalogue;

namespace Server;

/// <summary>The attacker's current opponent in the tournament.</summary>
sealed class TournamentTarget(HoodOwner owner, Tournament tournament) : AgreedTarget(owner)
{
    public override void CheckAttackAllowed(Player attacker, string type, long now)
    {
        // The cup is checked first, so an attacker whose opponent was drawn before the end is told
        // that the tournament is over, not that nobody is there.
        if (!tournament.Cup.IsActive(now)) throw new Refusal(Refused.NoTournament); // it may have ended since the opponent was drawn
        if (!tournament.IsDrawn(attacker, Id, now)) throw new Refusal(Refused.NobodyThere);
    }

    public override (LootRange Cash, LootRange Product) GetLootRange(long now) => Owner.GetLootRange(now);

    public override Loot GetLoot(long now) => Owner.GetLoot(now);

    public override Loot TakeLoot(Loot loot, long now) => Owner.TakeLoot(loot, now);

    public override void End(Player attacker, string fight, Json result)
    {
        Owner.Remember(attacker, fight, result);
        tournament.Count(fight, attacker, Owner.Player, result);
    }
}
