namespace Server;

/// <summary>A target of fights by agreement. Shields don't prevent these fights, and nobody receives one afterwards.</summary>
abstract class AgreedTarget(HoodOwner owner) : Target
{
    protected HoodOwner Owner { get; } = owner;

    public override string Id => Owner.Id;
    public override Json Things => Owner.Things;
    public override Json Boosts => Owner.Boosts;

    public override long HourAt(long now) => Owner.HourAt(now);

    public override Loot GetKeptLoot(Loot taken) => Owner.GetKeptLoot(taken);
}
