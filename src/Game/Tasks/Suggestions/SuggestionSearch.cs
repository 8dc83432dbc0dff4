using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Searches for things that the player could do next. Each step checks one item.</summary>
public sealed class SuggestionSearch(int most)
{
    /// <summary>PERF: a step takes about 10 microseconds.</summary>
    const int StepsInAFrame = 8;

    static readonly string[] Workshops = ["MERC_WORKSHOP_L1", "MOB_WORKSHOP_L1", "BOSS_WORKSHOP_L1"];

    readonly List<Suggestion> _found = [];

    static Items Items => Items.instance;

    static IPlayerFacts Player => User.instance;

    static SC_ItemsHelper Hood => SceneController.instance!.itemsHelper;

    public IEnumerator<Wait> Run(Action<IReadOnlyList<Suggestion>> callback)
    {
        int steps = 0;
        foreach (var search in (IEnumerable<Suggestion?>[])[FindConfiguredTasks(), FindBuilds(), FindUpgrades(), FindResearches()])
        {
            int count = 0;
            foreach (var found in search)
            {
                if (found is not null && !_found.Exists(known => known.Step == found.Step && known.Item.itemId == found.Item.itemId))
                {
                    _found.Add(found);
                    if (++count == most) break;
                }
                if (++steps % StepsInAFrame != 0) continue;
                yield return Wait.Frame;
                if (SceneController.instance is not { sceneMode: SceneModes.Play }) yield break; // the player has left the hood
            }
        }
        callback(_found);
    }

    /// <summary>
    /// Suggests a way to get more storage: a new building for it, or else an upgrade of the one with the lowest level, which costs least.
    /// </summary>
    /// <param name="property"><see cref="Stat.Cash"/> or <see cref="Stat.Product"/>.</param>
    public static Suggestion? FindRoomFor(string property)
    {
        var store = Items.GetStore(property)!;
        if (CanBuild(store)) return new(NextStep.Build, store);
        return Player.GetInstances(store.itemId).OrderBy(static one => one.Conf.masteryLevel)
            .Select(static one => GetUpgrade(Hood.GetSceneItem(one.InstanceId))).FirstOrDefault(static found => found is not null);
    }

    /// <summary>Returns an idle workshop with a research that the player can pay for, or null.</summary>
    public static SceneItemBaseCtrl? FindWorkshop() =>
        FindResearches().FirstOrDefault(static found => found is { House: { } workshop }
            && Hood.EvalItemBuildRequirements(found.Item, workshop, SceneItemInfoModes.Research).Count == 0)?.House;

    /// <summary>
    /// Returns an upgrade or a new building that the player can start now and that counts for the goal; null if there is none.
    /// Prefers what the player can pay for, and then the buildings with the highest level.
    /// </summary>
    public static Suggestion? FindStepTowards(Items.ItemConf goal)
    {
        var steps = Items.GetAchievementNeeds(goal, Player)
            .Where(static need => !need.Item.sceneItemInfo.isWalkable && need.Owned + CountSitesOf(need.Item) < need.Count)
            .SelectMany(static need => FindStepsTo(need.Item)).ToList();
        return steps.Find(static step => !Items.GetPrice(step.Item, Player).GetMain().IsTooDear) ?? steps.FirstOrDefault();
    }

    /// <summary>Number of buildings that are about to reach this level.</summary>
    static int CountSitesOf(Items.ItemConf wanted) => Player.GetInstances(wanted.itemId)
        .Count(one => one.IsFirstBuild ? wanted.masteryLevel == 0 : one.IsUpgrading && one.Conf.masteryLevel == wanted.masteryLevel - 1);

    static IEnumerable<Suggestion> FindStepsTo(Items.ItemConf wanted)
    {
        var lower = Player.GetInstances(wanted.itemId).Where(one => one.Conf.masteryLevel < wanted.masteryLevel);
        foreach (var one in lower.OrderByDescending(static one => one.Conf.masteryLevel))
            if (GetUpgrade(Hood.GetSceneItem(one.InstanceId)) is { } upgrade) yield return upgrade;
        if (wanted.AtLevel(0) is var first && CanBuildAnother(first)) yield return new(NextStep.Build, first);
    }

    /// <summary>Finds the next items in the configured list of tasks.</summary>
    static IEnumerable<Suggestion?> FindConfiguredTasks()
    {
        if (Items.GetGroupItem("USER_TASKS_LIST", "DEFAULT") is not { } list) yield break;
        foreach (var (id, _) in Items.GetItemsListSortByOrder(list.data["C"]?["utl"], list.itemId))
        {
            if (Items.GetItem(id) is not { } task) continue;
            foreach (var (item, count) in Items.GetItemsListSortByOrder(task.data["C"]?["sci"], task.itemId))
            {
                var found = Items.GetItem(item) is { } wanted ? Ask(wanted, count, task.data["C"]?["tat"]?.Text) : null;
                yield return found;
                if (found is not null) break; // only one item of each task at a time
            }
        }
    }

    static Suggestion? Ask(Items.ItemConf item, int count, string? action)
    {
        var owned = Player.GetInstances(item.itemId).ToList();
        int done = owned.Count(one => one.Conf.masteryLevel >= item.masteryLevel);
        if (done >= count) return null;
        if (action == "B") return CanBuild(item) ? new(NextStep.Build, item) : null;
        if (action == "R") return FindResearches().FirstOrDefault(found => found?.Item.researchInfo?.linkedUnitConf is { } unit
            && unit.itemId == item.itemId && unit.masteryLevel <= item.masteryLevel);
        var lower = owned.Where(one => !one.IsFirstBuild && one.Conf.masteryLevel == item.masteryLevel - 1).ToList();
        if (action != "U" || done + lower.Count(static one => one.IsUpgrading) >= count) return null;
        return lower.Select(one => GetUpgrade(Hood.GetSceneItem(one.InstanceId))).FirstOrDefault(static found => found is not null);
    }

    /// <summary>Finds the buildings that the mansion still allows, with the cheapest first.</summary>
    static IEnumerable<Suggestion?> FindBuilds()
    {
        List<Items.ItemConf> open = [];
        foreach (var item in BuildList.Categories.SelectMany(BuildList.GetItems))
        {
            bool isMeant = item.sceneItemInfo.classType is not (ClassTypes.Decorations or ClassTypes.Wall);
            if (isMeant && CanBuildAnother(item)) open.Add(item);
            yield return null;
        }
        foreach (var item in open.OrderBy(static item => Items.GetPrice(item, Player).Cash)) yield return new(NextStep.Build, item);
    }

    /// <summary>Finds buildings that can be upgraded now, with the cheapest first. Only returns one of each type.</summary>
    static IEnumerable<Suggestion?> FindUpgrades()
    {
        List<Suggestion> open = [];
        foreach (var house in Hood.GetSceneItems())
        {
            if (house.IsGone || house.itemConf is not { nextMastery: not null, sceneItemInfo: { isWalkable: false } info }) continue;
            if (info.classType is ClassTypes.Road or ClassTypes.Wall) continue;
            if (GetUpgrade(house) is { } step) open.Add(step);
            yield return null;
        }
        var cheapest = open.OrderBy(static step => Items.GetPrice(step.Item, Player).Cash);
        foreach (var step in cheapest.DistinctBy(static step => step.Item.itemId)) yield return step;
    }

    /// <summary>Finds research that can start now, because the workshop for it is idle.</summary>
    static IEnumerable<Suggestion?> FindResearches()
    {
        foreach (string name in Workshops)
        {
            if (Items.GetItemByName(name) is not { } kind) continue;
            if (Hood.GetGroupedInstances(kind.itemId)?.Values.FirstOrDefault() is not { state: SceneItemState.Idle } workshop) continue;
            if (workshop.researchHelper?.GetActiveResearchConfig() is not null) continue;
            foreach (var research in ResearchWindowBottomWidgetCtrl.GetResearches(workshop.itemConf!))
            {
                if (workshop.IsGone) break;
                var unmet = Hood.EvalItemBuildRequirements(research, workshop, SceneItemInfoModes.Research, checkResources: false);
                yield return unmet.Count == 0 ? new(NextStep.Research, research, workshop) : null;
            }
        }
    }

    /// <summary>Returns false for the mansion, which is not in the catalogue.</summary>
    static bool CanBuildAnother(Items.ItemConf item) =>
        Items.GetTownCenterLimit(Player.GetInstance("tc")?.Conf.masteryLevel ?? -1, item.itemId) > 0 && CanBuild(item);

    static bool CanBuild(Items.ItemConf item) => Items.EvalItemBuildRequirements(item, Player, checkResources: false).Count == 0;

    static Suggestion? GetUpgrade(SceneItemBaseCtrl? house)
    {
        if (house is not { state: SceneItemState.Idle, itemConf.nextMastery: { } next }) return null;
        if (house == SceneController.instance!.eventsHelper.buyItem) return null; // the player has not bought it yet
        var unmet = Hood.EvalItemBuildRequirements(next, house, SceneItemInfoModes.Upgrade, checkResources: false);
        return unmet.Count == 0 ? new(NextStep.Upgrade, next, house) : null;
    }
}
