namespace Game;

/// <summary>Keeps the nodes and pictures of items that have left the scene, for the next items of the same kind.</summary>
public sealed partial class SC_ItemsHelper
{
    readonly Dictionary<int, Queue<SceneItemBaseCtrl>> _bufferSceneItemInstancesGrouped = [];
    Node? _bufferContainer;

    void MoveToBuffer(SceneItemBaseCtrl item)
    {
        _bufferContainer ??= parent.Node.Add(new Node { Name = "Buffer", Active = false });
        if (!_bufferSceneItemInstancesGrouped.TryGetValue(item.ItemID, out var resting))
            _bufferSceneItemInstancesGrouped[item.ItemID] = resting = [];
        resting.Enqueue(item.MoveSceneItemToBuffer(_bufferContainer));
    }

    /// <summary>Returns the item that was kept for the longest time, or null.</summary>
    SceneItemBaseCtrl? TakeFromBuffer(int itemId)
    {
        if (!_bufferSceneItemInstancesGrouped.TryGetValue(itemId, out var resting) || !resting.TryDequeue(out var item)) return null;
        item.Node.MoveTo(parent.SceneItemsContainer);
        item.Node.Active = true;
        return item;
    }
}
