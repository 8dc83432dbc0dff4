/*
 * Answers a player's request to have a squad ready at once. Ready brings the player up to date,
 * checks the wanted units, heals bosses through Heal and prices the rest, then takes payment
 * before MoveIn puts the units into the camps. Unit and queue changes go through one Facts object,
 * which is saved before the totals are updated and the reply is filled. A fight that can be
 * reinforced is sent back as well.
 */
using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Trains or heals the units of a squad immediately, for diamonds.</summary>
sealed class SquadCalls(Players players, Fights fights, GameContent authored) : IFeature
{
    /// <summary>
    /// Largest count accepted for one unit id in a call; 0 and 1001 are both refused.
    /// </summary>
    const int MostOfAKind = 1000;

    public void AddTo(Dictionary<string, Route> routes) => routes["attackformations/quick_ready_units"] = new(Access.Player, Ready);

    void Ready(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        if (Json.Parse(call["units"]) is not { IsObject: true, Count: > 0 } wanted) throw new Refusal(Refused.BadRequest);
        Facts facts = new(player, items);
        ElapsedTime.Apply(player, facts, items, call.Now, call.Reply);

        List<(Items.ItemConf Unit, int Count)> mercs = [];
        long healing = 0;
        foreach (string id in wanted.Keys)
        {
            int count = Util.GetInt(wanted, [id]);
            // NumberStyles.None admits digits only, so "+5", "-5" and " 5" are refused.
            if (!int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out int unitId)
                || items.GetUnitConfCurrentMasteryLevel(unitId, facts) is not { } unit || count is < 1 or > MostOfAKind)
                throw new Refusal(Refused.BadRequest);
            // A boss adds only its healing seconds to the price; its count is checked but has no
            // further effect.
            if (unit.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss) healing += Heal(player, id, unit, call.Now);
            else if (unit.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Merc && Items.CanTrain(unit, facts))
                mercs.Add((unit, count));
            else throw new Refusal(Refused.BadRequest);
        }
        // Priced before the loop below changes the queue and the camps in facts.
        var ready = items.GetQuickReady(mercs, healing, facts);
        long cost = items.GetCost(ready, facts);
        player.PayDiamonds(cost);
        // Only the difference touches the stock: with Product 500 and Bought 200 it falls by 300.
        player.Stats[Stat.Product] += ready.Bought - ready.Product;
        foreach (var (unit, count) in mercs)
        {
            // Experience is multiplied by what TakeOutOfTraining returns, not by the count asked
            // for.
            player.AddExperience(unit.buildInfo.xp * Items.TakeOutOfTraining(facts, unit.itemId, count, call.Now), call.Reply);
            MoveIn(unit, count, facts, items);
        }
        facts.Save();
        Totals.Update(player, facts, items, call.Now);

        call.Reply[ReplySection.SquadReady] = new Json { [Trade.Gains] = new Json { [Stat.SpecialCash] = -cost } };
        (call.Reply[ReplySection.Units], call.Reply[ReplySection.Queues]) = (facts.Units, facts.TrainingQueue);
        call.Reply[ReplySection.Bosses] = HoodCalls.Bosses(player);
        if (fights.Reinforce(player, call["aid"], facts, call.Now) is { } fight)
            call.Reply[ReplySection.AttackUpdate] = new Json { ["info"] = fight.Info, ["units"] = fight.Units };
    }

    /// <summary>Heals a boss enough to take part in a fight. Returns the number of seconds that are skipped.</summary>
    long Heal(Player player, string id, Items.ItemConf boss, long now)
    {
        // A boss the player doesn't have costs nothing and isn't refused.
        if (!player.Bosses.Has(id)) return 0;
        long seconds = boss.sceneItemInfo.GetTimeUntilBossHealth(authored.Items.GetGameConfig("BSUMHA", 0), player.Bosses[id], now);
        // LateClock is added to the shift but not to the returned seconds, so the player doesn't
        // pay for it.
        if (seconds > 0) player.Bosses[id] -= seconds + Call.LateClock; // the client's clock may be slow
        return seconds;
    }

    /// <summary>
    /// Adds units to the player's camps. If the free beds are too scattered for them, the units in the camps are distributed again.
    /// </summary>
    /// <exception cref="Refusal">There are not enough beds.</exception>
    static void MoveIn(Items.ItemConf unit, int count, Facts facts, Items items)
    {
        HoodItem[] camps = [.. facts.GetInstances(items.GetItemByName("MERC_CAMP_L1")!.itemId).Where(static camp => !camp.IsFirstBuild)];
        int left = Fill(unit, count);
        if (left == 0) return;
        List<(Items.ItemConf Unit, int Count)> moving = [(unit, left)];
        foreach (string camp in camps.Select(static camp => camp.InstanceId))
        {
            // Copied to an array because Camp.Add changes these entries during the loop. Guards
            // stay where they are.
            foreach (var (id, _, _) in Camp.Entries(facts.Units[camp]).Where(static entry => !entry.IsGuard).ToArray())
            {
                if (Camp.Free(facts.Units[camp], id) is not (> 0 and var free) || items.GetItem(id) is not { } conf) continue;
                // A negative count takes the units out, freeing their beds for the second
                // distribution.
                Camp.Add(facts.Units, camp, id, -free);
                moving.Add((conf, free));
            }
        }
        // Bulky units go first, while whole gaps remain. With two camps of 4 beds, two units of
        // size 3 and two of size 1 fit only in this order.
        foreach (var (next, number) in moving.OrderByDescending(static one => one.Unit.sceneItemInfo.unitSpace))
            if (Fill(next, number) > 0) throw new Refusal(Refused.CampFull);

        // returns the number of units without a bed
        int Fill(Items.ItemConf unit, int count)
        {
            foreach (var camp in camps)
            {
                // Only whole units fit: 7 free beds hold 3 units of size 2. Max avoids dividing by
                // zero for a unit without a size.
                int here = Math.Min(count, items.GetFreeSpace(facts, camp) / Math.Max(1, unit.sceneItemInfo.unitSpace));
                if (here <= 0) continue;
                Camp.Add(facts.Units, camp.InstanceId, unit.itemId, here);
                count -= here;
            }
            return count;
        }
    }
}
