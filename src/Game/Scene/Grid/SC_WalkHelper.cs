namespace Game;

/// <summary>
/// Asks for ways across the hood. Ways run from the corner of a cell to the corner of another, as items are placed.
/// </summary>
public sealed class SC_WalkHelper : SceneHelper
{
    /// <summary>From an item's place to the middle of its cell.</summary>
    static readonly Vector3 Middle = new(0.5f, 0, 0.5f);

    readonly List<(string Key, Search Search)> _waiting = [];
    bool _sceneWalkActive;

    /// <summary>Until then nobody gets an answer.</summary>
    public void OnLoadSceneBegin() => _sceneWalkActive = true;

    public void OnUnloadScene()
    {
        _sceneWalkActive = false;
        foreach (var (_, search) in _waiting) search.Cancel();
        _waiting.Clear();
    }

    /// <summary>Told on a later frame, in the order of asking. Without a scene nobody is told.</summary>
    /// <param name="scanKey">To take it back with: units use their instance id.</param>
    public void FindPathSequential(string scanKey, Vector3 startPoint, Vector3 endPoint, AstarGraphIndex graphIndex, Action<Way> callback)
    {
        if (!_sceneWalkActive) return;
        _waiting.RemoveAll(static waiting => waiting.Search.IsOver);
        var search = parent.grid.GetGraph(graphIndex).Find(startPoint + Middle, endPoint + Middle, way =>
            callback(way with { Corners = [.. way.Corners.Select(static corner => corner - Middle)] }));
        _waiting.Add((scanKey, search));
    }

    /// <summary>Takes back the first that still waits under the key.</summary>
    public void RemoveFromFindPathQueue(string scanKey)
    {
        int at = _waiting.FindIndex(waiting => waiting.Key == scanKey && !waiting.Search.IsOver);
        if (at < 0) return;
        _waiting[at].Search.Cancel();
        _waiting.RemoveAt(at);
    }
}
