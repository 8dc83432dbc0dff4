using Catalogue;

namespace Game;

public sealed partial class SC_WallHelper
{
    /// <summary>Deletes the selected row of walls on the server. Only available to developers.</summary>
    public void RemoveSelectedItemsFromServer()
    {
        SceneItemBaseCtrl[] row = [.. _selectedRowItems];
        parent.eventsHelper.SetSelectedItem(null);
        foreach (var wall in row)
        {
            Json deletes = new() { [HoodAction.Code] = HoodAction.Edit, ["isdel"] = 1, ["id"] = wall.instanceId };
            parent.ioHelper.DoActionBatched(wall.instanceId, deletes, callback: null, isInstantApi: true);
            parent.itemsHelper.RemoveSceneItem(wall.instanceId);
        }
    }
}
