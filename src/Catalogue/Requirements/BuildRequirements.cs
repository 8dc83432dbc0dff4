/*
 * Collects the reasons why a player can't start a build, upgrade, training or research, each as an
 * Unmet with a text and a code by which Unmet.IsLock tells missing progress from a passing lack of
 * money, room or time. EvalItemBuildRequirements runs the checks in a fixed order and hands one
 * list to the Check helpers, which append to it. Order matters, because a reached maximum ends the
 * evaluation early and a locked item discards what was found before. Prices come last. Nothing
 * here changes the player, so a caller can evaluate as often as it likes.
 */
using System.Globalization;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>
    /// Returns all requirements for building, upgrading, training or researching that
    /// the player doesn't meet; empty if there are none. Free builders are not checked.
    /// </summary>
    /// <param name="building">Building in which the unit is trained or the
    /// research takes place. For an upgrade, the building itself.</param>
    /// <param name="isBuild">True for an additional item, false for the next level of an existing one.</param>
    public List<Unmet> EvalItemBuildRequirements(ItemConf item, IPlayerFacts player, HoodItem? building = null, bool isBuild = true,
        bool checkResources = true, bool checkMaxLimit = true, bool checkTrainingQueueSpace = true)
    {
        List<Unmet> unmet = [];
        long level = item.info.levelRequired;
        // The text groups digits and the short form doesn't: level 1200 gives "Needs Level 1,200"
        // and "LEVEL 1200".
        if (player.GetStat(Stat.Level) < level)
            unmet.Add(new(string.Create(CultureInfo.InvariantCulture, $"Needs Level {level:N0}"), Refused.LevelTooLow,
                Short: $"LEVEL {level}"));
        foreach (var (needed, count) in item.info.requireItems)
        {
            // An owned item counts if its first construction is finished and its level is at least
            // the needed one, so higher levels also satisfy the requirement. An item that is being
            // upgraded still counts with its present level.
            if (player.GetInstances(needed.itemId)
                .Count(owned => !owned.IsFirstBuild && owned.Conf.masteryLevel >= needed.masteryLevel) >= count) continue;
            // Mastery levels start at 0 but players see them from 1. A count of 3 at mastery level
            // 1 reads "Needs <b>3</b> Level-2"; a count of 1 is left out.
            string text = $"Needs {(count > 1 ? $"<b>{count}</b> " : "")}Level-{needed.masteryLevel + 1} '{needed.locale.name}'";
            unmet.Add(new(text, Refused.ItemMissing, ItemId: needed.itemIdOrg, Short: ShortOf(needed, needed.masteryLevel)));
        }

        // Only one of these three branches runs. A walkable item with a building is checked as
        // training even if isBuild is false, and without a building the checks of the place are
        // skipped.
        if (item.researchInfo is { } research)
        {
            if (building is { } workshop) CheckWorkshop(research, workshop.Conf, unmet);
            // Research is at its end once the player's level reaches that of the linked unit, or
            // if no unit is linked. The return skips the remaining checks, including the price,
            // since there is nothing left to buy.
            if (checkMaxLimit
                && (research.linkedUnitConf is not { } unit || GetResearchMasteryLevel(item.itemId, player) >= unit.masteryLevel))
            {
                unmet.Add(new("MAX LEVEL", Refused.WrongResearch));
                return unmet;
            }
        }
        else if (item.sceneItemInfo.isWalkable && building is { } trains)
            CheckTraining(item, player, trains, checkTrainingQueueSpace, unmet);
        else if (!isBuild && building is { } grown) CheckWork(grown, player, unmet);

        if (item.sceneItemInfo.classType == SceneItemInfoClassTypes.Boss && GetUnitCount(player, item.itemId) == 0)
        {
            unmet.Add(new($"Need to win at Boss Fight <b>{item.locale.name}</b>", Refused.ItemMissing, ItemId: item.itemIdOrg));
            // Adds a second entry for the same boss that names the round to win; mastery level 0
            // is shown as round 1.
            if (item.sceneItemInfo.rewardingBossFightConf is { } fight)
                unmet.Add(new($"Round {fight.masteryLevel + 1}", Refused.ItemMissing, ItemId: item.itemIdOrg));
        }
        foreach (string key in item.Section("C").Inner("rqr").Keys)
        {
            if (Find(key, "rqr") is not { } needed || GetResearchMasteryLevel(needed.itemId, player) >= needed.masteryLevel) continue;
            unmet.Add(new($"Needs Research {needed.locale.name}(L{needed.masteryLevel + 1})", Refused.ResearchMissing,
                ItemId: needed.itemIdOrg, Short: "RESEARCH"));
        }

        // Without a town center, neither the unlock level nor the maximum count is checked.
        if (player.GetInstance("tc") is { Conf: var townCenter })
        {
            int unlock = FindTownCenterMasteryForUnlock(item.itemId), limit = GetTownCenterLimit(townCenter.masteryLevel, item.itemId);
            if (unlock > townCenter.masteryLevel)
            {
                string text = $"Unlocks with Level-{unlock + 1} '{townCenter.locale.name}'";
                // Replaces the list, so that the unlock level hides the reasons found so far. Only
                // missing resources can still be added after it.
                unmet = [new(text, Refused.ItemMissing, ItemId: townCenter.AtLevel(unlock).itemIdOrg, Short: ShortOf(townCenter, unlock))];
            }
            else if (isBuild && checkMaxLimit && limit >= 0 && GetOwnedCount(item, player) >= limit)
            {
                // A negative limit means no maximum. With a limit of 3, the third item is allowed
                // and the fourth refused. Earlier reasons stay in the list, but the price is no
                // longer checked.
                unmet.Add(new("Already At Max Count", item.sceneItemInfo.isWalkable ? Refused.AllTrained : Refused.AllBuilt,
                    Short: "ALL BUILT"));
                return unmet;
            }
        }
        if (checkResources) CheckPrice(GetPrice(item, player), player, unmet);
        return unmet;
    }

    /// <summary>
    /// A building cannot be upgraded while it trains or researches. Trained units that wait for room in a camp don't prevent it.
    /// </summary>
    static void CheckWork(HoodItem building, IPlayerFacts player, List<Unmet> unmet)
    {
        if (EntriesOf(player.TrainingQueue[building.InstanceId]).Any(static entry => Count(entry, QueueField.Left) > 0))
            unmet.Add(new("Training queue not empty", Refused.TrainsSomebody));
        if (building.IsResearching) unmet.Add(new("Research currently Active", Refused.ResearchesSomething));
    }

    static void CheckWorkshop(ResearchConf research, ItemConf workshop, List<Unmet> unmet)
    {
        // Levels of one building share an itemId, so the kind is compared first and the level only
        // if the kind is right. Research without a centre is refused in any workshop.
        if (research.requireResearchCentre is not { } centre || workshop.itemId != centre.itemId)
            unmet.Add(new("Invalid Workshop", Refused.WrongWorkshop));
        else if (workshop.masteryLevel < centre.masteryLevel)
            unmet.Add(new($"Needs Level-{centre.masteryLevel + 1} {centre.locale.name}", Refused.WorkshopTooLow));
    }

    void CheckTraining(ItemConf unit, IPlayerFacts player, HoodItem building, bool checkSpace, List<Unmet> unmet)
    {
        if (unit.info.requireTrainingCentre is not { } centre || building.Conf.itemId != centre.itemId)
        {
            unmet.Add(new("Invalid Training Center", Refused.WrongTrainingCentre));
            // The remaining checks compare levels and capacity, which mean nothing for the wrong
            // kind of building.
            return;
        }
        if (building.IsFirstBuild || building.IsUpgrading) unmet.Add(new("Training Building Not Ready", Refused.TrainingCentreNotReady));
        if (building.Conf.masteryLevel < centre.masteryLevel)
            unmet.Add(new($"Needs Level-{centre.masteryLevel + 1} {centre.locale.name}", Refused.TrainingCentreTooLow));

        int queued = GetInstanceTrainingQueueTotalSpaceUsed(player, building.InstanceId), space = unit.sceneItemInfo.unitSpace;
        // Filling the queue exactly is allowed: with a capacity of 20 and 18 used, a unit of 2
        // fits and one of 3 doesn't.
        if (checkSpace && building.Conf.sceneItemInfo.trainingCapacity < queued + space)
            unmet.Add(new("Not Enough Training Queue Space", Refused.QueueFull));
        // Upkeep must stay below income. With an income of 100 and an upkeep of 90, wages of 9
        // pass and 10 are refused. Units without wages skip this.
        if (unit.buildInfo.upkeep is > 0 and var wages && player.GetStat(Stat.Upkeep) + wages >= player.GetStat(Stat.Income))
            unmet.Add(new("Your Cashflow is Low!", Refused.WagesTooHigh));
        // Units that use no recruits skip the camp check below as well as the recruit check.
        if (unit.buildInfo.mobCountUsed <= 0) return;
        if (GetFreeRecruits(player) < unit.buildInfo.mobCountUsed)
            unmet.Add(new("Need More Mob Recruits", Refused.CannotPay, Stat.RecruitsUsed, unit.buildInfo.mobCountUsed));
        int awaited = GetBedsToCome(player, building.InstanceId);
        // Camps need room for the units still to come plus this one: with 4 awaited and a unit of
        // 2, free space of 5 is refused and 6 is enough. This applies even if checkSpace is false.
        if (awaited > 0 && FindNearestCamps(player, building.InstanceId).Sum(camp => GetFreeSpace(player, camp)) < awaited + space)
            unmet.Add(new("Training Queue Space can't be more than the remaining Camp Space", Refused.QueueFull));
    }

    /// <summary>
    /// The level is passed separately because it can differ from that of the item, as for the town
    /// center's unlock level.
    /// </summary>
    static string ShortOf(ItemConf needed, int level) => $"{needed.locale.name} {level + 1}".ToUpperInvariant();

    /// <summary>
    /// Each resource is tested on its own, so several entries can result. Having exactly the price
    /// is enough.
    /// </summary>
    static void CheckPrice(Price price, IPlayerFacts player, List<Unmet> unmet)
    {
        if (player.GetStat(Stat.Cash) < price.Cash) unmet.Add(new("Not enough Cash!", Refused.CannotPay, Stat.Cash, price.Cash));
        if (player.GetStat(Stat.Product) < price.Product)
            unmet.Add(new("Not enough Product!", Refused.CannotPay, Stat.Product, price.Product));
        if (player.GetStat(Stat.SpecialCash) < price.SpecialCash)
            unmet.Add(new("Not enough Diamond!", Refused.CannotPay, Stat.SpecialCash, price.SpecialCash));
        if (GetFreeRecruits(player) < price.MobCount)
            unmet.Add(new("Not enough Mob Recruits!", Refused.CannotPay, Stat.RecruitsUsed, price.MobCount));
    }

    /// <summary>Number of these items that the player owns, including units in training.</summary>
    public int GetOwnedCount(ItemConf item, IPlayerFacts player) =>
        item.sceneItemInfo.isWalkable ? GetTotalUnitsCountTrainingAndCamps(player, item.itemId) : player.GetInstances(item.itemId).Count();

    /// <summary>Returns true if the item is no longer offered. An item without an end date never expires.</summary>
    public static bool IsValidityExpired(ItemConf item, long now) => item.Section("C").Long("vt") is >= 1 and var end && end <= now;
}
