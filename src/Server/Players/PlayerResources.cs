using Catalogue;

namespace Server;

/// <summary>Payments and gains of players.</summary>
static class PlayerResources
{
    /// <exception cref="Refusal">The player has too little of a resource.</exception>
    public static void Pay(this Player player, Price price)
    {
        player.Pay(Stat.Cash, price.Cash);
        player.Pay(Stat.Product, price.Product);
        player.Pay(Stat.Stamina, price.Stamina);
        player.PayDiamonds(price.SpecialCash);
    }

    public static void PayDiamonds(this Player player, long diamonds) => player.Pay(Stat.SpecialCash, diamonds);

    public static void Refund(this Player player, Price price)
    {
        player.Stats[Stat.Cash] += price.Cash;
        player.Stats[Stat.Product] += price.Product;
        player.Stats[Stat.Stamina] += price.Stamina;
        player.Stats[Stat.SpecialCash] += price.SpecialCash;
    }

    /// <summary>Adds as much as the storage can hold. Returns the amount that was added.</summary>
    public static long AddUpToLimit(this Player player, string resource, long amount)
    {
        long added = Storage.Fit(amount, player.Stats[resource], player.Stats[Storage.LimitOf(resource)]);
        player.Stats[resource] += added;
        return added;
    }

    /// <summary>Adds experience. It must be part of the reply, because the client checks for new levels only in this case.</summary>
    public static void AddExperience(this Player player, long xp, Json reply)
    {
        if (xp <= 0) return;
        player.Stats[Stat.Xp] += xp;
        reply[ReplySection.GainedXp] = new Json { [Stat.Xp] = Util.GetLong(reply, [ReplySection.GainedXp, Stat.Xp]) + xp };
    }

    /// <summary>Adds gains from the configuration. They can exceed the storage.</summary>
    /// <param name="gains">Amounts by the keys in <see cref="Stat"/>.</param>
    public static void Gain(this Player player, Json? gains, Json reply)
    {
        foreach (string key in gains?.Keys ?? [])
        {
            long amount = Util.GetLong(gains, [key]);
            if (key == Stat.Xp) player.AddExperience(amount, reply);
            else player.Stats[key] += amount;
        }
    }

    /// <summary>Returns the gains with the bonus of the player's league.</summary>
    /// <param name="what">One of <see cref="LeagueBonus"/>.</param>
    public static Json? AddLeagueBonus(this Player player, Json? gains, string what, Items items) =>
        items.ApplyLeagueBonus(gains, what, Tournament.LeagueOf(player));

    /// <summary>Opens a box, and removes it.</summary>
    /// <param name="badge">Key of the badge with the number of unopened boxes.</param>
    /// <returns>Content of the box.</returns>
    /// <exception cref="Refusal">The box does not exist, or was already opened.</exception>
    public static Json Open(this Player player, Rows<Entry> boxes, string badge, string key, Json reply)
    {
        var gains = boxes[key]?.More?[Trade.Gains] ?? throw new Refusal(Refused.Claimed);
        boxes.Remove(key);
        player.Badges[badge] = boxes.Count;
        player.Gain(gains, reply);
        return gains;
    }

    /// <summary>Subtracts costs from the configuration.</summary>
    /// <param name="costs">Negative amounts by the keys in <see cref="Stat"/>.</param>
    /// <exception cref="Refusal">The player has too little of a resource.</exception>
    public static void Spend(this Player player, Json? costs)
    {
        foreach (string key in costs?.Keys ?? []) player.Pay(key, -Util.GetLong(costs, [key]));
    }

    static void Pay(this Player player, string resource, long amount)
    {
        if (player.Stats[resource] < amount) throw new Refusal(Refused.CannotPay).With(Refused.Property, resource);
        player.Stats[resource] -= amount;
    }
}
