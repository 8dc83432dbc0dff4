using Catalogue;

namespace Game;

/// <summary>Contents of a saved layout: the positions of all items in the hood, and the items in the inventory.</summary>
public sealed partial class SC_SavedLayoutsHelper
{
    /// <summary>Arranges the hood according to the layout that was loaded with it. Does nothing for the active layout.</summary>
    /// <remarks>
    /// The layout may be old. Items that have been sold since are ignored. Items
    /// that have been added since keep their place, unless the layout needs it.
    /// </remarks>
    /// <param name="inventory">Receives the items that the layout leaves out, and those that do not fit.</param>
    public void Apply(HoodInventory inventory)
    {
        if (currentLayoutData is not { } layout) return;
        var placed = layout["placed_items"] ?? new();
        HashSet<string> off = [.. (layout["inventory_items"] is { IsArray: true } list
            ? Enumerable.Range(0, list.Count).Select(i => list[i]!.Text ?? "") : [])];
        var known = parent.itemsHelper.GetSceneItems();
        inventory.Take(known.Where(item => off.Contains(item.instanceId)));
        foreach (var item in known) if (HoodInventory.IsOwn(item) && item.roadHelper is not null)
            parent.itemsHelper.RemoveSceneItem(item.instanceId);

        var movable = parent.itemsHelper.GetSceneItems().FindAll(HoodInventory.CanTake);
        foreach (var item in movable) item.UpdateCellInfo(isAdd: false);
        var rest = movable.ToLookup(item => placed[item.instanceId] is { IsObject: true });
        foreach (var item in rest[true]) Stand(item, placed[item.instanceId]!, inventory);
        LayStreets(placed);
        foreach (var item in rest[false]) Stand(item, item.ioHelper.SerializeData(), inventory);
        parent.liveHelper.PopulateStages();
    }

    /// <summary>Returns the current layout for saving. Items at invalid positions are saved as part of the inventory.</summary>
    public Json GenerateLayoutData(HoodInventory inventory)
    {
        Json placed = Json.NewObject(), off = Json.List();
        foreach (var item in parent.itemsHelper.GetSceneItems())
        {
            if (!HoodInventory.IsPartOfLayout(item)) continue;
            if (item.aiHelper.IsPositionValid()) placed[item.instanceId] = item.ioHelper.SerializeData();
            else if (item.roadHelper is null) off.Add(item.instanceId);
        }
        foreach (var thing in inventory.Things) off.Add(thing.InstanceId);
        return new() { ["placed_items"] = placed, ["inventory_items"] = off };
    }

    static void Stand(SceneItemBaseCtrl item, Json place, HoodInventory inventory)
    {
        item.MoveToCell(new(Util.GetInt(place, ["x"]), 0, Util.GetInt(place, ["z"])));
        if (item.aiHelper.IsPositionValid()) item.UpdateCellInfo(isAdd: true);
        else inventory.Take(item);
    }

    void LayStreets(Json placed)
    {
        int left = Items.instance.GetStreetLimit();
        foreach (string id in placed.Keys)
        {
            var place = placed[id]!;
            if (!Items.instance.IsStreet(Util.GetInt(place, ["i"]))) continue;
            var (street, x, z) = (Items.instance.GetItem(Util.GetInt(place, ["i"]))!, Util.GetInt(place, ["x"]), Util.GetInt(place, ["z"]));
            if (left-- > 0 && Placing.CanStand(street, x, z, parent.grid, null))
                parent.itemsHelper.AddSceneItem(place.Copy(), id, User.instance.userId);
        }
    }
}
