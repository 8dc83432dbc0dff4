/*
 * Fights the tournament's drawn opponent: loot comes from the hood's owner by the owner's own
 * rules, while admission and scoring belong to the tournament.
 */
using Catalogue;

namespace Server;

/// <summary>The attacker's current opponent in the tournament.</summary>
sealed class Opponent(HoodOwner owner, Tournament tournament) : Partner(owner)
{
    public override void Admit(Player attacker, string type, long now)
    {
        if (!tournament.IsDrawn(attacker, Id, now)) throw new Refusal(Refused.NobodyThere);
    }

    public override (LootRange Cash, LootRange Product) Expect(long now) => Owner.Expect(now);

    public override Loot Offer(long now) => Owner.Offer(now);

    public override Loot Lose(Loot loot, long now) => Owner.Lose(loot, now);

    public override void End(Player attacker, string fight, Json result)
    {
        // Calls Remember rather than Owner.End, which would also change shields and pay back
        // revenge.
        Owner.Remember(attacker, fight, result);
        tournament.Count(attacker, Owner.Player, result);
    }
}
