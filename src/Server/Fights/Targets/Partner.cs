namespace Server;

/// <summary>Somebody who has agreed to fight. Shields keep nobody out of it, and nobody gets one for it.</summary>
abstract class Partner(HoodOwner owner) : Target
{
    protected HoodOwner Owner { get; } = owner;

    public override string Id => Owner.Id;
    public override Json Things => Owner.Things;
    public override Json Boosts => Owner.Boosts;

    public override long HourAt(long now) => Owner.HourAt(now);

    public override Loot Keep(Loot taken) => Owner.Keep(taken);
}
