using Catalogue;

namespace Game;

/// <summary>Leads the player to what is missing for a requirement.</summary>
static class Ways
{
    /// <param name="workshop">The building that trains or researches; null for other requirements.</param>
    /// <returns>Leads the player to the building that must be upgraded or built first; null if no building meets the requirement.</returns>
    public static Action? To(Unmet need, SceneItemBaseCtrl? workshop)
    {
        if (need.Code is Refused.WorkshopTooLow or Refused.TrainingCentreTooLow) return workshop is null ? null : () => Lead(workshop);
        return Items.instance.GetItem(need.ItemId) is { buildInfo: not null, sceneItemInfo: { isWalkable: false } } wanted
            ? To(wanted, int.MaxValue) : null;
    }

    /// <summary>
    /// Returns an action that leads to the player's highest building of a kind
    /// below this level. If there is none, it leads to the build catalogue.
    /// </summary>
    /// <param name="level">Starts at 0.</param>
    public static Action? To(Items.ItemConf wanted, int level)
    {
        if (SceneController.instance is not { } scene) return null;
        var houses = (scene.itemsHelper.GetGroupedInstances(wanted.itemId)?.Values ?? [])
            .Where(house => house.IsAlive() && house.itemConf!.masteryLevel < level && house != scene.eventsHelper.buyItem);
        if (houses.MaxBy(static house => house.itemConf!.masteryLevel) is { } best) return () => Lead(best);
        return BuildList.Shelves.SelectMany(BuildList.GetOffers).Any(offer => offer.Item.itemId == wanted.itemId)
            ? () => UIController.instance!.ShowBuildWindow(wanted.itemId) : null;
    }

    /// <summary>Selects a building and moves the camera to it.</summary>
    public static void Select(SceneItemBaseCtrl house)
    {
        const float Seconds = 0.5f;
        OpenView.Clear();
        SceneController.instance!.eventsHelper.SetSelectedItem(house);
        CameraController.instance!.FocusToTarget(house, Seconds);
    }

    /// <summary>Opens the upgrade of a building. During construction, selects it instead, so that the player can finish it.</summary>
    static void Lead(SceneItemBaseCtrl house)
    {
        if (house.state == SceneItemState.Idle && house.itemConf!.nextMastery is not null)
            UIController.instance!.ShowSceneItemUpgradeWindow(house);
        else Select(house);
    }
}
