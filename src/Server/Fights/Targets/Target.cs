using Catalogue;

namespace Server;

/// <summary>Who is attacked, and all that a fight asks of him. Whoever is attacked in a way of his own is a kind of it.</summary>
abstract class Target
{
    /// <summary>By which the game knows him.</summary>
    public abstract string Id { get; }

    /// <summary>What stands in his hood, as the game is told it.</summary>
    public abstract Json Things { get; }

    /// <summary>Percent that his people are stronger: <see cref="Stat.DefensePower"/> and <see cref="Stat.DefenseHealth"/>.</summary>
    public abstract Json Boosts { get; }

    /// <summary>Of his day.</summary>
    public abstract long HourAt(long now);

    /// <summary>Lets an attacker in.</summary>
    /// <param name="type">Of the fight that he wants.</param>
    /// <exception cref="Refusal">Says why he has to stay outside.</exception>
    public abstract void Admit(Player attacker, string type, long now);

    /// <summary>Between what and what the <see cref="Offer"/> lies.</summary>
    public abstract (LootRange Cash, LootRange Product) Expect(long now);

    /// <summary>What there is to take at this moment.</summary>
    public abstract Loot Offer(long now);

    /// <summary>What is left for an attacker of all that he has carried out of burning houses.</summary>
    public abstract Loot Keep(Loot taken);

    /// <summary>Whether an attacker has won who has done so much.</summary>
    /// <param name="damage">Percent.</param>
    public virtual bool IsBeatenBy(int stars, int damage) => stars > 0;

    /// <summary>What an attacker learns from it.</summary>
    /// <param name="mansion">Its level, from 1.</param>
    public virtual long Teach(int mansion, bool isWon) => Spoils.GetExperience(mansion, isWon);

    /// <summary>It is gone from where it lay.</summary>
    /// <returns>What was left of it.</returns>
    public abstract Loot Lose(Loot loot, long now);

    /// <summary>What the end of a fight means for him, and for the peace between the two.</summary>
    /// <param name="fight">Its id.</param>
    /// <param name="result">As the game is told it. Whatever else the attacker has won is added to it.</param>
    public abstract void End(Player attacker, string fight, Json result);

    /// <summary>What attackers may count on, as the game shows it: <c>{"cl":"1000-2500","pl":"90-120"}</c>.</summary>
    public Json Describe(long now)
    {
        var (cash, product) = Expect(now);
        var (least, most) = (Keep(new(cash.Least, product.Least)), Keep(new(cash.Most, product.Most)));
        return new Json
        {
            [HoodField.LootCash] = $"{new LootRange(least.Cash, most.Cash)}",
            [HoodField.LootProduct] = $"{new LootRange(least.Product, most.Product)}",
        };
    }
}
