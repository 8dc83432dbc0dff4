using Catalogue;

namespace Server;

/// <summary>What a player pays and gets.</summary>
static class Purse
{
    /// <exception cref="Refusal">He has too little of something.</exception>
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

    /// <summary>As much as there is room for. Returns what was added.</summary>
    public static long Store(this Player player, string resource, long amount)
    {
        long added = Storage.Fit(amount, player.Stats[resource], player.Stats[Storage.LimitOf(resource)]);
        player.Stats[resource] += added;
        return added;
    }

    /// <summary>The game looks for a new level only when a reply tells of experience.</summary>
    public static void Learn(this Player player, long xp, Json reply)
    {
        if (xp <= 0) return;
        player.Stats[Stat.Xp] += xp;
        reply[ReplySection.Learnt] = new Json { [Stat.Xp] = Util.GetLong(reply, [ReplySection.Learnt, Stat.Xp]) + xp };
    }

    /// <summary>What something brings that is written in the configuration. It goes beyond what there is room for.</summary>
    /// <param name="gains">Amounts by their short names.</param>
    public static void Gain(this Player player, Json? gains, Json reply)
    {
        foreach (string key in gains?.Keys ?? [])
        {
            long amount = Util.GetLong(gains, [key]);
            if (key == Stat.Xp) player.Learn(amount, reply);
            else player.Stats[key] += amount;
        }
    }

    /// <summary>The same gains, and more of them for a player of a higher league.</summary>
    /// <param name="what">One of <see cref="LeagueBonus"/>.</param>
    public static Json? Raise(this Player player, Json? gains, string what, Items items) =>
        items.Raise(gains, what, Tournament.LeagueOf(player));

    /// <summary>Opens one of the boxes that wait for him. It is gone then.</summary>
    /// <param name="badge">Tells how many wait.</param>
    /// <returns>What was in it.</returns>
    /// <exception cref="Refusal">It is not there, or no longer.</exception>
    public static Json Open(this Player player, Rows<Entry> boxes, string badge, string key, Json reply)
    {
        var gains = boxes[key]?.More?[Trade.Gains] ?? throw new Refusal(Refused.Claimed);
        boxes.Remove(key);
        player.Badges[badge] = boxes.Count;
        player.Gain(gains, reply);
        return gains;
    }

    /// <summary>What something costs that is written in the configuration.</summary>
    /// <param name="costs">Amounts below zero by their short names.</param>
    /// <exception cref="Refusal">He has too little of something.</exception>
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
