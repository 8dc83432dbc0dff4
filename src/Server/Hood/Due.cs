using Catalogue;

namespace Server;

/// <summary>
/// What time has done since somebody last looked. Finished buildings and research wait for the player; all else comes by itself.
/// </summary>
static class Due
{
    /// <summary>The same made to last, and what follows from it, for a call that is not about his hood alone.</summary>
    /// <returns>What the rules may ask about him from then on.</returns>
    public static Facts Settle(Player player, Items items, Call call)
    {
        Facts facts = new(player, items);
        Apply(player, facts, items, call.Now, call.Reply);
        facts.Keep();
        Totals.Update(player, facts, items, call.Now);
        return facts;
    }

    /// <param name="reply">Tells of the experience that new units bring.</param>
    public static void Apply(Player player, Facts facts, Items items, long now, Json reply)
    {
        Regain(player, facts, items, now);
        Train(player, facts, items, now, reply);
    }

    public static void Train(Player player, Facts facts, Items items, long now, Json reply)
    {
        items.ProcessTrainingQueue(facts, now, trained =>
        {
            Camp.Add(facts.Units, trained.CampId, trained.UnitId);
            player.Learn(items.GetUnitConfCurrentMasteryLevel(trained.UnitId, facts)!.buildInfo.xp, reply);
        });
        player.TrainedUntil = now;
    }

    /// <summary>Cash and product are left out: they wait in the tills.</summary>
    public static void Regain(Player player, Facts facts, Items items, long now)
    {
        if (items.staminaPropertyConf is not { } stamina) return;
        long before = player.Info[PlayerInfo.StaminaCounted]?.Whole ?? 0;
        (player.Stats[Stat.Stamina], long until) = items.GetRegained(stamina, facts, before, now);
        if (until != before) player.Info[PlayerInfo.StaminaCounted] = until;
    }
}
