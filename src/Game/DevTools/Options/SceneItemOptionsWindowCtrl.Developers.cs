/*
 * Appends copy and delete options for a building, and one delete option for a row of walls, to the
 * caller's list. Both methods add nothing unless the config mode is Local.
 */
using Catalogue;

namespace Game;

/// <summary>Additional options for developers on the selected building or row of walls.</summary>
public sealed partial class SceneItemOptionsWindowCtrl
{
    static void AddForDevelopers(List<ItemOption> list, SceneItemBaseCtrl parent)
    {
        if (__Config.MODE != ConfigModes.Local) return;
        list.Add(new("test_clone", "icon_build", "COPY",
            () => SceneController.instance!.eventsHelper.PlaceSceneItemForPurchase(parent.itemConf!.itemId)));
        Json deletes = new() { [HoodAction.Code] = HoodAction.Edit, ["isdel"] = 1, ["id"] = parent.instanceId };
        list.Add(new("delete", "x-bold", "DELETE", () => parent.ioHelper.DoAction(deletes, reply =>
        {
            UIController.instance?.Flier(reply.IsAccepted ? "Save Success" : "Save Failed", noQueue: true);
            // The item leaves the scene only once the server has accepted the deletion, and the
            // check for life covers an item that went away before the reply.
            if (reply.IsAccepted && parent.IsAlive()) SceneController.instance!.itemsHelper.RemoveSceneItem(parent.instanceId);
        }, isInstantApi: true)));
    }

    static void AddRowForDevelopers(List<ItemOption> list)
    {
        if (__Config.MODE == ConfigModes.Local)
            list.Add(new("test_remove", "x-bold", "DELETE ROW", SceneController.instance!.wallHelper.RemoveSelectedItemsFromServer));
    }
}
