/*
 * Gathers the ids of units found in camps and training queues, then returns each id once, in
 * ascending order, with its total.
 */
using Catalogue;

namespace Server;

static class Army
{
    /// <summary>Returns all units of a player at their current level, including those in training.</summary>
    public static IEnumerable<(Items.ItemConf Unit, int Count)> Count(Facts facts, Items items)
    {
        HashSet<int> kinds = [];
        foreach (string camp in facts.Units.Keys)
        {
            foreach (var (unit, _, _) in Camp.Entries(facts.Units[camp])) kinds.Add(unit);
        }
        foreach (string building in facts.TrainingQueue.Keys)
        {
            var list = facts.TrainingQueue[building]![QueueField.Batches];
            for (int index = 0; index < (list?.Count ?? 0); index++) kinds.Add(Util.GetInt(list![index], [QueueField.Unit]));
        }
        foreach (int kind in kinds.Order())
        {
            // This total already covers camps and queues, so the loops above collect only ids.
            // Adding up counts there as well would count units twice.
            int count = items.GetTotalUnitsCountTrainingAndCamps(facts, kind);
            if (count > 0 && items.GetUnitConfCurrentMasteryLevel(kind, facts) is { } unit) yield return (unit, count);
        }
    }
}
