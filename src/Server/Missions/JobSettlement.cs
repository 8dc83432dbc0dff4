/*
 * Settles one run of a job on the player and in the reply together. Settle charges the costs of
 * the job at its present mastery level and, only if the run succeeded, pays the gains and moves
 * the mastery of the job forward. Know then does the same for the job's city, if it has one. Both
 * credit rewards through Pay, whose result goes into the reply, so the client is told what was
 * really added.
 */
using Catalogue;

namespace Server;

/// <summary>Applies the costs and rewards of a job, and the progress of the player.</summary>
sealed class JobSettlement(Player player, Items items, Json reply)
{
    /// <exception cref="Refusal">The player has too little stamina.</exception>
    public void Settle(Items.ItemConf job, bool isDone)
    {
        Facts facts = new(player, items);
        var present = Items.GetPresentJob(job, facts);
        bool isMastered = Items.IsMastered(job, facts);
        var cost = present.data["ODI"]?[Trade.Costs];
        // Comes before all other changes: if the player has too little stamina, the exception
        // leaves progress and reply as they were. A failed run costs as much as a successful one.
        player.Spend(cost);
        var told = reply[ReplySection.JobDone] = new Json { [Trade.JobCosts] = cost?.Copy() ?? Json.NewObject() };
        if (!isDone) return;

        told[Trade.JobGains] = Pay(Items.GetJobGains(present, facts));
        player.Stats[Stat.Jobs]++;
        var mastery = facts.GetJob(job.itemId);
        // With 5 steps to mastery and 4 done, this run makes 5: the level rises by one and the
        // steps return to 0. A job that is already mastered stays at 0 steps, and only its Done
        // count grows.
        long steps = isMastered ? 0 : mastery.Steps + 1;
        bool isMasteredNow = !isMastered && steps >= present.missionConf!.stepsToMastery;
        JobMastery now = isMasteredNow ? new(mastery.Done + 1, 0, mastery.Mastery + 1)
            : mastery with { Done = mastery.Done + 1, Steps = steps };
        player.Missions[$"{job.itemId}"] = now.Write();
        if (isMasteredNow)
        {
            player.Stats[Stat.JobsMastered]++;
            reply[ReplySection.JobMastered] = new Json { [Trade.JobGains] = Pay(Items.GetMasteryGains(present, facts)) };
        }
        if (Items.CityOf(job) is { } city) Know(city, facts, isMasteredNow);
    }

    /// <summary>
    /// Counts each successful job in Done, but a step only when that run mastered the job.
    /// </summary>
    void Know(Items.ItemConf city, Facts facts, bool hasMasteredJob)
    {
        var mastery = facts.GetCity(city.itemId);
        long steps = mastery.Steps + (hasMasteredJob ? 1 : 0);
        // Taken at the level before a possible rise, so the steps needed and the rewards belong to
        // the level being completed.
        var present = city.AtLevel((int)mastery.Mastery);
        // At the last mastery level the first test fails, so the city cannot rise beyond its list
        // of masteries.
        bool isMastered = mastery.Mastery < city.masteries.Count && steps >= present.missionSetConf!.stepsToMastery;
        CityMastery now = isMastered ? new(mastery.Done + 1, 0, mastery.Mastery + 1)
            : mastery with { Done = mastery.Done + 1, Steps = steps };
        player.Cities[$"{city.itemId}"] = now.Write();
        // MissionCalls looks for this section in the reply, and sends the scene of the city anew
        // if it is there.
        if (isMastered) reply[ReplySection.CityMastered] = new Json { [Trade.JobGains] = Pay(Items.GetMasteryGains(present, facts)) };
    }

    /// <summary>Adds rewards to the player's resources.</summary>
    /// <returns>What was added. Cash and product are limited by the available storage.</returns>
    Json Pay(Json? gains)
    {
        Json paid = Json.NewObject();
        foreach (string key in gains?.Keys ?? [])
        {
            long amount = Util.GetLong(gains, [key]);
            if (key == Stat.Xp) player.AddExperience(amount, reply);
            else if (key is Stat.Cash or Stat.Product) amount = player.AddUpToLimit(key, amount);
            else player.Stats[key] += amount;
            paid[key] = amount;
        }
        return paid;
    }
}
