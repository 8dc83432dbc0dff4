namespace Server;

/// <summary>Whom somebody has drawn in the tournament. Shields keep nobody out of it, and nobody gets one for it.</summary>
sealed class Opponent(HoodOwner owner, Tournament tournament) : Target
{
    public override string Id => owner.Id;
    public override Json Things => owner.Things;
    public override Json Boosts => owner.Boosts;

    public override long HourAt(long now) => owner.HourAt(now);

    public override void Admit(Player attacker, string type, long now)
    {
        if (!tournament.IsDrawn(attacker, Id, now)) throw new Refusal("iid");
    }

    public override (LootRange Cash, LootRange Product) Expect(long now) => owner.Expect(now);

    public override Loot Offer(long now) => owner.Offer(now);

    public override Loot Keep(Loot taken) => owner.Keep(taken);

    public override Loot Lose(Loot loot, long now) => owner.Lose(loot, now);

    public override void End(Player attacker, string fight, Json result)
    {
        owner.Remember(attacker, fight, result);
        tournament.Count(attacker, owner.Player, result);
    }
}
