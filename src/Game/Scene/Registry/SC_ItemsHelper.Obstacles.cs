using Catalogue;

namespace Game;

/// <summary>What stands about, and the cells that a mission takes as long as it has not begun.</summary>
public sealed partial class SC_ItemsHelper
{
    readonly List<SceneItemBaseCtrl> _listObstacles = [];
    readonly Dictionary<string, List<(int X, int Z)>> _midrLinkedPlaceHolders = [];

    /// <summary>Somewhere to wander to. Null when nothing stands about.</summary>
    public SceneItemBaseCtrl? GetRandomObstacle()
    {
        _listObstacles.RemoveAll(static item => !item.IsAlive());
        return _listObstacles.Count == 0 ? null : parent.App.Dice.Pick(_listObstacles);
    }

    /// <summary>Nobody walks to a fence, or out to sea, where some things have their fixed place.</summary>
    static bool IsObstacle(Items.ItemConf conf) => Placing.TakesCells(conf)
        && conf.sceneItemInfo is { isObstacle: true, classType: not Items.SceneItemInfoClassTypes.Wall } info
        && info.isoValidPos == Vector3.Zero;

    /// <param name="midr">The mission's reference.</param>
    /// <param name="enable">Its cells are free.</param>
    public void UpdateTempPlaceHolder(string midr, bool enable)
    {
        foreach (var (x, z) in _midrLinkedPlaceHolders.GetValueOrDefault(midr) ?? [])
        {
            SetWalkable(x, z, enable);
            parent.grid.UpdateSceneItemGraphNodesFromCellInfo(new(x, 0, z), new(1, 0, 1));
        }
    }

    /// <summary>Nothing is seen there.</summary>
    void AddPlaceHolder(Json entry, Items.ItemConf conf)
    {
        int x = Util.GetInt(entry, ["x"]), z = Util.GetInt(entry, ["z"]), side = (int)conf.sceneItemInfo.isoSize.X;
        for (int i = 0; i < side * side; i++) SetWalkable(x + i % side, z + i / side, walkable: false);
        if (entry[ThingMark.PartOf]?.Text is not { } mission) return;
        if (!_midrLinkedPlaceHolders.TryGetValue(mission, out var cells)) _midrLinkedPlaceHolders[mission] = cells = [];
        cells.Add((x, z));
    }

    void SetWalkable(int x, int z, bool walkable)
    {
        if (x > Ground.First && z > Ground.First && parent.grid.GetCellAt(x, z) is { } cell) cell.walkable[0] = cell.walkable[1] = walkable;
    }
}
