using Catalogue;

namespace Server;

/// <summary>
/// Applies what has happened since the last call: trained units leave the queue, and
/// stamina is restored. Finished buildings and research wait for the player instead.
/// </summary>
static class ElapsedTime
{
    /// <summary>Applies all changes, stores them, and updates the totals. For calls that are not only about the player's hood.</summary>
    /// <returns>The player's current data, for the rules.</returns>
    public static Facts Settle(Player player, Items items, Call call)
    {
        Facts facts = new(player, items);
        Apply(player, facts, items, call.Now, call.Reply);
        facts.Save();
        Totals.Update(player, facts, items, call.Now);
        return facts;
    }

    /// <summary>Applies all changes up to now.</summary>
    /// <param name="reply">Receives the experience for new units.</param>
    /// <returns>True if trained units have moved into a camp.</returns>
    public static bool Apply(Player player, Facts facts, Items items, long now, Json reply)
    {
        RestoreStamina(player, facts, items, now);
        return Train(player, facts, items, now, reply);
    }

    /// <inheritdoc cref="Apply"/>
    public static bool Train(Player player, Facts facts, Items items, long now, Json reply)
    {
        bool hasNewUnits = false;
        items.ProcessTrainingQueue(facts, now, trained =>
        {
            hasNewUnits = true;
            Camp.Add(facts.Units, trained.CampId, trained.UnitId);
            player.AddExperience(items.GetUnitConfCurrentMasteryLevel(trained.UnitId, facts)!.buildInfo.xp, reply);
        });
        player.TrainedUntil = now;
        return hasNewUnits;
    }

    /// <summary>Restores stamina. Cash and product are not included: they wait in the buildings until the player collects them.</summary>
    public static void RestoreStamina(Player player, Facts facts, Items items, long now)
    {
        if (items.staminaPropertyConf is not { } stamina) return;
        long before = player.Info[PlayerInfo.StaminaCounted]?.Whole ?? 0;
        (player.Stats[Stat.Stamina], long until) = items.GetRegained(stamina, facts, before, now);
        if (until != before) player.Info[PlayerInfo.StaminaCounted] = until;
    }
}
