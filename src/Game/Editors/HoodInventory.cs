using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>
/// Items that the player has removed from the hood while editing its layout. Each item is either in the hood or in this inventory.
/// </summary>
public sealed class HoodInventory
{
    /// <param name="Data">The item's record from the scene.</param>
    public sealed record Thing(string InstanceId, Json Data, Items.ItemConf Conf);

    readonly List<Thing> _things = [];

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<Thing> Things => _things;

    /// <summary>Raised when items were added or removed.</summary>
    public Signal Changed;

    static SceneController Scene => SceneController.instance!;

    public static bool IsOwn(SceneItemBaseCtrl item) => !item.isEnv && item.itemConf is not null && item.ownerId == User.instance.userId;

    /// <summary>Returns true if the item can be moved to the inventory. Streets cannot: they are deleted and laid again.</summary>
    public static bool CanTake(SceneItemBaseCtrl item) =>
        IsOwn(item) && item.itemConf!.sceneItemInfo is { isEditable: true, classType: not ClassTypes.Road };

    /// <summary>Returns true if the item's position is part of a layout.</summary>
    public static bool IsPartOfLayout(SceneItemBaseCtrl item) => CanTake(item) || IsOwn(item) && item.roadHelper is not null;

    /// <summary>
    /// Moves items from the hood to the inventory and ignores those that cannot be taken.
    /// The largest items come first, because they need the most room when they are put back.
    /// </summary>
    public void Take(params IEnumerable<SceneItemBaseCtrl> items)
    {
        int before = _things.Count;
        var taken = items.Where(static item => item.IsAlive() && CanTake(item))
            .OrderByDescending(static item => item.GetSize().X * item.GetSize().Z).ToList();
        if (taken.Exists(Scene.eventsHelper.IsInDragGroup))
            Scene.eventsHelper.SetDragGroup([]); // otherwise deselection would move them back
        foreach (var item in taken)
        {
            _things.Add(new(item.instanceId, item.data, item.itemConf!));
            Scene.itemsHelper.RemoveSceneItem(item.instanceId);
        }
        if (_things.Count != before) Changed.Raise();
    }

    /// <summary>Puts an item back into the hood, as close as possible to a cell.</summary>
    /// <returns>Null if there is no room. The item then stays in the inventory.</returns>
    public SceneItemBaseCtrl? Put(Thing thing, (int X, int Z) near)
    {
        var place = Scene.itemsHelper.GetPrefSpawnPoint(thing.Conf, near);
        if (!Placing.CanStand(thing.Conf, (int)place.X, (int)place.Z, Scene.grid, null)) return null;
        (thing.Data["x"], thing.Data["z"]) = ((int)place.X, (int)place.Z);
        if (Scene.itemsHelper.AddSceneItem(thing.Data, thing.InstanceId, User.instance.userId) is not { } item) return null;
        _things.Remove(thing);
        Changed.Raise();
        return item;
    }
}
