using Catalogue;

namespace Game;

/// <summary>The ways to what the player still lacks.</summary>
static class Ways
{
    /// <param name="workshop">Where he wants to train or research; null elsewhere.</param>
    /// <returns>Leads to the house that must grow, or be built, first. Null when no house helps.</returns>
    public static Action? To(Unmet need, SceneItemBaseCtrl? workshop)
    {
        if (need.Code is Refused.WorkshopTooLow or Refused.TrainingCentreTooLow) return workshop is null ? null : () => Lead(workshop);
        return Items.instance.GetItem(need.ItemId) is { buildInfo: not null, sceneItemInfo: { isWalkable: false } } wanted
            ? To(wanted, int.MaxValue) : null;
    }

    /// <summary>To the best house of a kind that is not as good as that yet; to the shelf of new ones when there is none.</summary>
    /// <param name="level">Counts from 0.</param>
    public static Action? To(Items.ItemConf wanted, int level)
    {
        if (SceneController.instance is not { } scene) return null;
        var houses = (scene.itemsHelper.GetGroupedInstances(wanted.itemId)?.Values ?? [])
            .Where(house => house.IsAlive() && house.itemConf!.masteryLevel < level && house != scene.eventsHelper.buyItem);
        if (houses.MaxBy(static house => house.itemConf!.masteryLevel) is { } best) return () => Lead(best);
        return BuildList.Shelves.SelectMany(BuildList.GetOffers).Any(offer => offer.Item.itemId == wanted.itemId)
            ? () => UIController.instance!.ShowBuildWindow(wanted.itemId) : null;
    }

    /// <summary>The view goes there, and shows what can be done.</summary>
    public static void Select(SceneItemBaseCtrl house)
    {
        const float Seconds = 0.5f;
        OpenView.Clear();
        SceneController.instance!.eventsHelper.SetSelectedItem(house);
        CameraController.instance!.FocusToTarget(house, Seconds);
    }

    /// <summary>To its next level; while builders are at it, to where they can be hurried.</summary>
    static void Lead(SceneItemBaseCtrl house)
    {
        if (house.state == SceneItemState.Idle && house.itemConf!.nextMastery is not null)
            UIController.instance!.ShowSceneItemUpgradeWindow(house);
        else Select(house);
    }
}
