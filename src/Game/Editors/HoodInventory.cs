using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>What the player has taken off his hood while he arranges it. Each thing is either here or there, never both.</summary>
public sealed class HoodInventory
{
    /// <param name="Data">Its record, as it was in the scene.</param>
    public sealed record Thing(string InstanceId, Json Data, Items.ItemConf Conf);

    readonly List<Thing> _things = [];

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<Thing> Things => _things;

    /// <summary>Something has come or gone.</summary>
    public Signal Changed;

    static SceneController Scene => SceneController.instance!;

    public static bool IsOwn(SceneItemBaseCtrl item) => !item.isEnv && item.itemConf is not null && item.ownerId == User.instance.userId;

    /// <summary>Streets are laid and taken up, never kept.</summary>
    public static bool CanTake(SceneItemBaseCtrl item) =>
        IsOwn(item) && item.itemConf!.sceneItemInfo is { isEditable: true, classType: not ClassTypes.Road };

    /// <summary>All that the server has to hear of, when the hood is set active.</summary>
    public static bool IsArranged(SceneItemBaseCtrl item) => CanTake(item) || IsOwn(item) && item.roadHelper is not null;

    /// <summary>
    /// Off the hood. What cannot be taken stays; of many, the largest come first, since they need most room when they are put back.
    /// </summary>
    public void Take(params IEnumerable<SceneItemBaseCtrl> items)
    {
        int before = _things.Count;
        var taken = items.Where(static item => item.IsAlive() && CanTake(item))
            .OrderByDescending(static item => item.GetSize().X * item.GetSize().Z).ToList();
        if (taken.Exists(Scene.eventsHelper.IsHeld)) Scene.eventsHelper.Hold([]); // wherever it hangs, it does not go back to its place
        foreach (var item in taken)
        {
            _things.Add(new(item.instanceId, item.data, item.itemConf!));
            Scene.itemsHelper.RemoveSceneItem(item.instanceId);
        }
        if (_things.Count != before) Changed.Raise();
    }

    /// <summary>Back into the hood, as near as possible to a cell.</summary>
    /// <returns>Null when there is no room for it: then it stays here.</returns>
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
