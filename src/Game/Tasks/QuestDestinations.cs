using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Finds the place in the game where the player can continue a quest.</summary>
static class QuestDestinations
{
    /// <summary>Returns the action that opens this place; null if there is none, or if the player is not at home.</summary>
    public static Action? To(Quest quest)
    {
        if (quest is { IsReady: true } or { IsTaken: true } or { Item: null } || SceneController.instance is not { sceneMode.IsHome: true })
            return null;
        return quest.Kind == QuestKind.Goal ? ToNeeds(quest.Item) : ToActivity(quest.Item.data["C"]?["ac"]?.Text);
    }

    /// <summary>Leads to something that the player can build or upgrade now, or else to the first item that is missing.</summary>
    static Action? ToNeeds(Items.ItemConf goal)
    {
        if (SuggestionSearch.FindStepTowards(goal) is { } step)
            return step.House is { } house ? () => UIController.instance?.ShowSceneItemUpgradeWindow(house)
                : () => UIController.instance?.ShowBuildWindow(step.Item.itemId);
        foreach (var (item, count, owned) in Items.instance.GetAchievementNeeds(goal, User.instance))
        {
            if (owned >= count) continue;
            if (item.sceneItemInfo.isWalkable) return () => UIController.instance?.ShowTrainingWindowForUnit(item);
            return RequirementGuide.FindAction(item, item.masteryLevel);
        }
        return null;
    }

    /// <param name="stat">Figure that has to increase for the quest.</param>
    static Action? ToActivity(string? stat) => stat switch
    {
        Stat.AttacksWon or Stat.Attacks or Stat.Knockouts or Stat.HousesDestroyed =>
            static () => UIController.instance?.ShowAttackMapWindow(),
        Stat.BossFightsWon => static () => UIController.instance?.ShowAttackMapWindow("bosses"),
        Stat.Jobs => static () => UIController.instance?.ShowMissionsMapWindow(),
        Stat.MercsTrained => static () => UIController.instance?.ShowTrainingWindowForUnit(Items.instance.GetItemByName("MERC_1_L1")),
        Stat.ThugsTrained => static () => UIController.instance?.ShowTrainingWindowForUnit(Items.instance.GetItemByName("MOB_1_L1")),
        Stat.Recruits => static () => UIController.instance?.ShowRecruitWindow(),
        Stat.BuildsBegun => ShowBuilders, // the catalogue has no upgrades, and later only fences and decorations, which don't count
        Stat.Income => static () => UIController.instance?.ShowBuildWindow(),
        Stat.ResearchesBegun => SuggestionSearch.FindWorkshop() is { } workshop ? () => RequirementGuide.Select(workshop)
            : ToHouse(ClassTypes.MercResearch, ClassTypes.MobResearch, ClassTypes.BossResearch),
        Stat.CashCollected => ToHouse(ClassTypes.ResourceCash),
        Stat.ProductCollected => ToHouse(ClassTypes.ResourceProduct),
        Stat.BoatsSent => ToHouse(ClassTypes.DailyBonusPost),
        Stat.PlanesSent => ToHouse(ClassTypes.MobGiftsPost),
        _ => null,
    };

    /// <summary>Shows the constructions and upgrades that the player can start.</summary>
    static void ShowBuilders()
    {
        if (PlayModeOverlayWindowCtrl.instance is { } hud) UIController.instance?.ShowDetailedInfoWindow(hud.BuilderPanel.Node, "builder");
    }

    /// <summary>
    /// Leads to one of the player's buildings with such a type, if possible to
    /// one that is not busy. If there is none, leads to the catalogue.
    /// </summary>
    static Action? ToHouse(params ClassTypes[] types)
    {
        var houses = SceneController.instance!.itemsHelper.GetSceneItems().FindAll(item => IsWanted(item.itemConf!));
        if ((houses.Find(IsFree) ?? houses.FirstOrDefault()) is { } house) return () => RequirementGuide.Select(house);
        return BuildList.Categories.SelectMany(BuildList.GetOffers).Select(static offer => offer.Item).FirstOrDefault(IsWanted) is { } item
            ? () => UIController.instance?.ShowBuildWindow(item.itemId) : null;

        bool IsWanted(Items.ItemConf item) => types.Contains(item.sceneItemInfo.classType);

        static bool IsFree(SceneItemBaseCtrl house) =>
            house is { state: SceneItemState.Idle, researchHelper: null or { IsIdle: true } };
    }
}
