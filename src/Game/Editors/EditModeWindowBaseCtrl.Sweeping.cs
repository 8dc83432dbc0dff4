/*
 * Takes all buildings, walls or roads off the map once the player has confirmed. Buildings and
 * walls pass through AskToSweep, which moves them to the inventory, while roads go straight to
 * AskToClear with an action that deletes them. AskToClear counts the matches, asks, and hands the
 * items to that action.
 */
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Removes all items of one kind from the map.</summary>
public sealed partial class EditModeWindowBaseCtrl
{
    public void OnClickButtonRemoveAll() =>
        AskToSweep("buildings", static item => item.itemConf!.sceneItemInfo.classType != ClassTypes.Wall);

    public void OnClickButtonRemoveAllWalls() =>
        AskToSweep("walls", static item => item.itemConf!.sceneItemInfo.classType == ClassTypes.Wall);

    public void OnClickButtonRemoveAllRoads() =>
        AskToClear("roads", static item => HoodInventory.IsOwn(item) && item.roadHelper is not null,
            "Roads are not kept: you would have to draw them again.", static roads =>
    {
        foreach (var road in roads) Scene.itemsHelper.RemoveSceneItem(road.instanceId);
        SoundController.instance.Play("road_remove");
    });

    /// <summary>
    /// CanTake is tested first, so isMeant, which reads itemConf without a null check, sees only
    /// items that can be taken.
    /// </summary>
    void AskToSweep(string what, Predicate<SceneItemBaseCtrl> isMeant) =>
        AskToClear(what, item => HoodInventory.CanTake(item) && isMeant(item),
            "They wait in your inventory until you place them again.", items =>
        {
            Inventory.Take(items);
            SoundController.instance.Play("woosh_fast");
        });

    /// <summary>Removes items after the player has confirmed it, because a single click would undo much work.</summary>
    /// <param name="what">Name of the items in the question, such as "walls".</param>
    void AskToClear(string what, Predicate<SceneItemBaseCtrl> isMeant, string note, Action<List<SceneItemBaseCtrl>> clear)
    {
        // Comes before the count, because deselecting can send a carried item back to the
        // inventory.
        TurnOffOtherEditModes();
        Scene.eventsHelper.SetSelectedItem(null);
        int count = Scene.itemsHelper.GetSceneItems().FindAll(isMeant).Count;
        // The filter runs again after the answer, so the action gets the items present then, in a
        // new list that stays intact while roads are removed.
        if (count == 0) UIController.instance!.ShowError($"There are no {what} on the map.");
        else Ask($"Clear All {what}?", $"This takes <b>{count}</b> {what} off the map.\n{note}",
            ["Cancel", "Yes, Clear Them"], () => clear(Scene.itemsHelper.GetSceneItems().FindAll(isMeant)), ends: true);
    }
}
