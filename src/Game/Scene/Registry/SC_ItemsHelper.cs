using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The register of all that stands and walks in the scene.</summary>
public sealed partial class SC_ItemsHelper : SceneHelper
{
    readonly Dictionary<string, SceneItemBaseCtrl> _sceneItems = [];
    readonly Dictionary<int, Dictionary<string, SceneItemBaseCtrl>> _sceneItemsGrouped = [];

    /// <summary>Of those that are on their way into the scene.</summary>
    HashSet<string> _expectedIds = [];

    /// <summary>Something has come or gone.</summary>
    public Signal Changed;

    /// <summary>While a scene is being filled, nobody follows single items.</summary>
    public bool isLoadingScene { get; private set; }

    /// <summary>The record of somebody or something that comes into the scene and is not kept with the hood.</summary>
    /// <param name="isScenery">Nobody can choose it.</param>
    public static Json RecordOf(int item, int level, Vector3 at, string? owner = null, bool isScenery = false)
    {
        Json record = new()
        {
            [ThingField.Item] = item.ToString(CultureInfo.InvariantCulture), [ThingField.Level] = level, ["x"] = at.X, ["z"] = at.Z,
        };
        if (owner is not null) record[ThingField.Owner] = owner;
        if (isScenery) record["_env"] = true;
        return record;
    }

    /// <summary>Puts an item into the scene.</summary>
    /// <param name="data">Its record; it is kept and changed in place.</param>
    /// <param name="instanceId">A new one when there is none.</param>
    /// <returns>The one that is there already under that id;
    /// null for what the configuration does not know, or what lies beside the ground.</returns>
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
        if (isLoadingScene) return item; // all join at once, when everything stands
        item.wallHelper?.UpdateRender(updateNeighbour: true);
        item.roadHelper?.UpdateRender();
        parent.grid.UpdateSceneItemGraphNodesFromCellInfo(item.GetPosition(), item.GetSize());
        Changed.Raise();
        return item;
    }

    /// <param name="shouldBuffer">It rests until another of its kind is wanted.</param>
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

    /// <summary>A list of its own, so items may come and go while it is walked.</summary>
    public List<SceneItemBaseCtrl> GetSceneItems() => [.. _sceneItems.Values];

    /// <summary>All levels of an item are one group.</summary>
    public IReadOnlyDictionary<string, SceneItemBaseCtrl>? GetGroupedInstances(int itemId) => _sceneItemsGrouped.GetValueOrDefault(itemId);

    /// <summary>The first of its kind with the highest level.</summary>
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
