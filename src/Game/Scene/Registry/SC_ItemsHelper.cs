using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Contains all items of the scene.</summary>
public sealed partial class SC_ItemsHelper : SceneHelper
{
    readonly Dictionary<string, SceneItemBaseCtrl> _sceneItems = [];
    readonly Dictionary<int, Dictionary<string, SceneItemBaseCtrl>> _sceneItemsGrouped = [];

    /// <summary>IDs of the items that are being loaded.</summary>
    HashSet<string> _expectedIds = [];

    /// <summary>Raised when items have been added or removed.</summary>
    public Signal Changed;

    /// <summary>True while a scene is being filled. <see cref="Changed"/> is not raised for single items then.</summary>
    public bool isLoadingScene { get; private set; }

    /// <summary>Creates the data for an item that is not saved with the hood.</summary>
    /// <param name="isScenery">If true, the item can't be selected.</param>
    public static Json CreateItemData(int item, int level, Vector3 at, string? owner = null, bool isScenery = false)
    {
        Json record = new()
        {
            [ThingField.Item] = item.ToString(CultureInfo.InvariantCulture), [ThingField.Level] = level, ["x"] = at.X, ["z"] = at.Z,
        };
        if (owner is not null) record[ThingField.Owner] = owner;
        if (isScenery) record["_env"] = true;
        return record;
    }

    /// <summary>Adds an item to the scene.</summary>
    /// <param name="data">Data of the item. The object is kept and modified later.</param>
    /// <param name="instanceId">Null to generate a new ID.</param>
    /// <returns>The existing item if the ID is already in use. Null if the item is unknown or its position is outside the ground.</returns>
    public SceneItemBaseCtrl? AddSceneItem(Json data, string? instanceId, string? ownerId)
    {
        instanceId ??= GetUnusedInstanceId();
        if (_sceneItems.TryGetValue(instanceId, out var there)) return there;
        if (SceneItemBaseCtrl.GetMasteryConfig(data) is not { } conf || !IsOnGround(data, conf))
        {
            Report(data, "has no place in the scene");
            return null;
        }
        if (isLoadingScene) ReportFaults(data, conf);
        var item = TakeFromBuffer(conf.itemId) ?? parent.SceneItemsContainer.Add(new Node()).Attach(new SceneItemBaseCtrl());
        item.Node.Name = $"{conf.name}_{instanceId}";
        item.Init(instanceId, data, ownerId);
        if (IsObstacle(conf)) _listObstacles.Add(item);
        _sceneItems[instanceId] = item;
        if (!_sceneItemsGrouped.TryGetValue(conf.itemId, out var group)) _sceneItemsGrouped[conf.itemId] = group = [];
        group[instanceId] = item;
        if (isLoadingScene) return item; // all items are connected at the end of the load
        item.wallHelper?.UpdateRender(updateNeighbour: true);
        item.roadHelper?.UpdateRender();
        parent.grid.UpdateSceneItemGraphNodesFromCellInfo(item.GetPosition(), item.GetSize());
        Changed.Raise();
        return item;
    }

    /// <param name="shouldBuffer">If true, the node is kept for the next item of the same kind.</param>
    public bool RemoveSceneItem(string instanceId, bool shouldBuffer = true)
    {
        if (!_sceneItems.TryGetValue(instanceId, out var item)) return false;
        parent.eventsHelper.OnItemRemove(item);
        _sceneItems.Remove(instanceId);
        _sceneItemsGrouped[item.ItemID].Remove(instanceId);
        item.UpdateCellInfo(isAdd: false);
        item.wallHelper?.UpdateRender(updateNeighbour: true);
        parent.grid.UpdateSceneItemGraphNodesFromCellInfo(item.GetPosition(), item.GetSize());
        if (shouldBuffer) MoveToBuffer(item);
        else item.Node.Destroy();
        Changed.Raise();
        return true;
    }

    public SceneItemBaseCtrl? GetSceneItem(string? instanceId) => instanceId is null ? null : _sceneItems.GetValueOrDefault(instanceId);

    /// <summary>Returns a new list, so that items can be added or removed while the caller iterates over it.</summary>
    public List<SceneItemBaseCtrl> GetSceneItems() => [.. _sceneItems.Values];

    /// <summary>Returns all items of a kind by their instance IDs, regardless of their level.</summary>
    public IReadOnlyDictionary<string, SceneItemBaseCtrl>? GetGroupedInstances(int itemId) => _sceneItemsGrouped.GetValueOrDefault(itemId);

    /// <summary>Returns the item with the highest level among all items of the same kind.</summary>
    public SceneItemBaseCtrl? GetSceneItemWithHighestMastery(string instanceId)
    {
        if (GetSceneItem(instanceId) is not { } best) return null;
        foreach (var item in _sceneItemsGrouped[best.ItemID].Values)
            if (item.itemConf!.masteryLevel > best.itemConf!.masteryLevel) best = item;
        return best;
    }

    string GetUnusedInstanceId()
    {
        string id;
        do id = parent.App.Dice.Between(111_111, 999_999).ToString(CultureInfo.InvariantCulture);
        while (_sceneItems.ContainsKey(id) || _expectedIds.Contains(id));
        return id;
    }
}
