using Catalogue;

namespace Game;

/// <summary>The ways to what the player still lacks.</summary>
static class Ways
{
    /// <param name="workshop">Where he wants to train or research; null elsewhere.</param>
    /// <returns>Leads to the house that must grow, or be built, first. Null when no house helps.</returns>
    public static Action? To(Unmet need, SceneItemBaseCtrl? workshop)
    {
        if (need.Code is "rrqrcml" or "trrqtrcml") return workshop is null ? null : () => Lead(workshop);
        if (Items.instance.GetItem(need.ItemId) is not { buildInfo: not null, sceneItemInfo: { isWalkable: false } } wanted || SceneController.instance is not { } scene) return null;
        if (scene.itemsHelper.GetGroupedInstances(wanted.itemId) is { Count: > 0 } houses) return () => Lead(houses.Values.Where(static house => house.IsAlive()).MaxBy(static house => house.itemConf!.masteryLevel)!);
        return BuildList.Shelves.SelectMany(BuildList.GetOffers).Any(offer => offer.Item.itemId == wanted.itemId) ? () => UIController.instance!.ShowBuildWindow(wanted.itemId) : null;
    }

    /// <summary>To its next level; while builders are at it, to where they can be hurried.</summary>
    static void Lead(SceneItemBaseCtrl house)
    {
        const float Seconds = 0.5f;
        if (house.state == SceneItemState.Idle && house.itemConf!.nextMastery is not null)
        {
            UIController.instance!.ShowSceneItemUpgradeWindow(house);
            return;
        }
        SceneController.instance!.eventsHelper.SetSelectedItem(house);
        CameraController.instance!.FocusToTarget(house, Seconds);
    }
}
