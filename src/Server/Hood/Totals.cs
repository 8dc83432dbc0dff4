using Catalogue;

namespace Server;

/// <summary>
/// Values that depend on a player's hood and units: income, storage, upkeep and busy
/// builders. They are always recalculated completely, and never updated step by step.
/// </summary>
static class Totals
{
    public static void Update(Player player, Facts facts, Items items, long now)
    {
        long income = 0, product = 0, cash = 0, store = 0, builders = 0, wages = 0, recruits = 0;
        foreach (var thing in facts.All)
        {
            var item = player.Hood[thing.InstanceId]!;
            if (item.NextLevel >= 0 && Building.IsRunning(item, facts, items, now))
                builders += thing.Conf.AtLevel(item.NextLevel).buildInfo.builderCountNeeded;
            if (item.IsFirstBuild) continue;
            var gives = thing.Conf.buildInfo;
            (income, product, cash, store) = (income + gives.incomeTotal, product + gives.productIncomeTotal,
                cash + gives.cashStorageTotal, store + gives.productStorageTotal);
        }
        Json kinds = Json.List();
        foreach (var (unit, count) in Army.Count(facts, items))
        {
            kinds.Add($"{items.GetUnitConfCurrentMasteryLevel(unit.itemId, facts)!.itemIdOrg}"); // item id of their current level
            (wages, recruits) = (wages + unit.buildInfo.upkeep * count, recruits + unit.buildInfo.mobCountUsed * count);
        }
        var stats = player.Stats;
        (stats[Stat.Income], stats[Stat.ProductIncome], stats[Stat.CashStorage], stats[Stat.ProductStorage]) =
            (income, product, cash, store);
        (stats[Stat.Upkeep], stats[Stat.RecruitsUsed], stats[Stat.BuildersBusy]) = (wages, recruits, builders);

        // Other players see this when they choose whom to attack.
        Json summary = new() { [PlayerInfo.Mansion] = player.Hood["tc"]?.Level ?? 0, ["units"] = kinds };
        if (player.Info[PlayerInfo.HoodSummary]?.ToString() != summary.ToString()) player.Info[PlayerInfo.HoodSummary] = summary;
    }
}
