using Catalogue;

namespace Game;

/// <summary>Leads the player to what is missing for a requirement.</summary>
static class RequirementGuide
{
    /// <param name="workshop">The building that trains or researches; null for other requirements.</param>
    /// <returns>Leads the player to the building that must be upgraded or built first; null if no building meets the requirement.</returns>
    public static Action? FindAction(Unmet need, SceneItemBaseCtrl? workshop)
    {
        if (need.Code is Refused.WorkshopTooLow or Refused.TrainingCentreTooLow)
            return workshop is null ? null : () => OpenUpgradeOrSelect(workshop);
        return Items.instance.GetItem(need.ItemId) is { buildInfo: not null, sceneItemInfo: { isWalkable: false } } wanted
            ? FindAction(wanted, int.MaxValue) : null;
    }

    /// <summary>
    /// Returns an action that leads to the player's highest building of a kind
    /// below this level. If there is none, it leads to the build catalogue.
    /// </summary>
    /// <param name="level">Starts at 0.</param>
    public static Action? FindAction(Items.ItemConf wanted, int level)
    {
        if (SceneController.instance is not { } scene) return null;
        var houses = (scene.itemsHelper.GetGroupedInstances(wanted.itemId)?.Values ?? [])
            .Where(house => house.IsAlive() && house.itemConf!.masteryLevel < level && house != scene.eventsHelper.buyItem);
        if (houses.MaxBy(static house => house.itemConf!.masteryLevel) is { } best) return () => OpenUpgradeOrSelect(best);
        return BuildList.Categories.SelectMany(BuildList.GetOffers).Any(offer => offer.Item.itemId == wanted.itemId)
            ? () => UIController.instance!.ShowBuildWindow(wanted.itemId) : null;
    }

    /// <summary>Selects a building and moves the camera to it.</summary>
    public static void Select(SceneItemBaseCtrl house)
    {
        const float Seconds = 0.5f;
        SceneVisibility.CloseAllWindows();
        SceneController.instance!.eventsHelper.SetSelectedItem(house);
        CameraController.instance!.FocusToTarget(house, Seconds);
    }

    /// <summary>Opens the upgrade of a building. During construction, selects it instead, so that the player can finish it.</summary>
    static void OpenUpgradeOrSelect(SceneItemBaseCtrl house)
    {
        if (house.state == SceneItemState.Idle && house.itemConf!.nextMastery is not null)
            UIController.instance!.ShowSceneItemUpgradeWindow(house);
        else Select(house);
    }
}
