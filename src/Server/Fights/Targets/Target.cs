using Catalogue;

namespace Server;

/// <summary>The target of an attack. Subclasses implement the rules for each kind of target.</summary>
abstract class Target
{
    /// <summary>Id by which clients know the target.</summary>
    public abstract string Id { get; }

    /// <summary>Items in the hood, in the client's format.</summary>
    public abstract Json Things { get; }

    /// <summary>Boosts of the defending units in percent: <see cref="Stat.DefensePower"/> and <see cref="Stat.DefenseHealth"/>.</summary>
    public abstract Json Boosts { get; }

    /// <summary>Returns the hour of the day in the target's time zone.</summary>
    public abstract long HourAt(long now);

    /// <summary>Checks whether the attack is allowed.</summary>
    /// <param name="type">One of <see cref="FightKind"/>.</param>
    /// <exception cref="Refusal">The attack is not allowed. The code tells why.</exception>
    public abstract void CheckAttackAllowed(Player attacker, string type, long now);

    /// <summary>Returns the minimum and maximum of <see cref="GetLoot"/>.</summary>
    public abstract (LootRange Cash, LootRange Product) GetLootRange(long now);

    /// <summary>Returns the loot that is available at this time.</summary>
    public abstract Loot GetLoot(long now);

    /// <summary>Returns the part of the loot that the attacker can keep. The rest is lost in the burning buildings.</summary>
    public abstract Loot GetKeptLoot(Loot taken);

    /// <summary>Returns true if the attacker has won with this result.</summary>
    /// <param name="damage">Percent.</param>
    public virtual bool IsBeatenBy(int stars, int damage) => stars > 0;

    /// <summary>Returns the experience that the attacker gains.</summary>
    /// <param name="mansion">Level of the mansion, starting with 1.</param>
    public virtual long GetExperience(int mansion, bool isWon) => FightScore.GetExperience(mansion, isWon);

    /// <summary>Removes loot from the target.</summary>
    /// <returns>The amount that was still available.</returns>
    public abstract Loot TakeLoot(Loot loot, long now);

    /// <summary>Applies the result of a fight to the target, and updates the shields.</summary>
    /// <param name="fight">Id of the fight.</param>
    /// <param name="result">Result in the client's format. Additional gains of the attacker are added to it.</param>
    public abstract void End(Player attacker, string fight, Json result);

    /// <summary>Returns the loot that attackers can expect, in the client's format: <c>{"cl":"1000-2500","pl":"90-120"}</c>.</summary>
    public Json Describe(long now)
    {
        var (cash, product) = GetLootRange(now);
        var (least, most) = (GetKeptLoot(new(cash.Least, product.Least)), GetKeptLoot(new(cash.Most, product.Most)));
        return new Json
        {
            [HoodField.LootCash] = $"{new LootRange(least.Cash, most.Cash)}",
            [HoodField.LootProduct] = $"{new LootRange(least.Product, most.Product)}",
        };
    }
}
