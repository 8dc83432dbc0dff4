using Catalogue;

namespace Game;

/// <summary>Items to which units can wander, and cells that are only free while a certain job is running.</summary>
public sealed partial class SC_ItemsHelper
{
    readonly List<SceneItemBaseCtrl> _listObstacles = [];
    readonly Dictionary<string, List<(int X, int Z)>> _midrLinkedPlaceHolders = [];

    /// <summary>Returns a random destination for a wandering unit, or null if there is none.</summary>
    public SceneItemBaseCtrl? GetRandomObstacle()
    {
        _listObstacles.RemoveAll(static item => !item.IsAlive());
        return _listObstacles.Count == 0 ? null : parent.App.Dice.Pick(_listObstacles);
    }

    /// <summary>Returns true if units can wander to items of this kind. Fences and items in the sea are excluded.</summary>
    static bool IsObstacle(Items.ItemConf conf) => Placing.TakesCells(conf)
        && conf.sceneItemInfo is { isObstacle: true, classType: not Items.SceneItemInfoClassTypes.Wall } info
        && info.isoValidPos == Vector3.Zero;

    /// <summary>Frees the reserved cells of a job when it starts, and blocks them again when it ends.</summary>
    /// <param name="midr">ID of the job.</param>
    /// <param name="enable">True to free the cells.</param>
    public void UpdateTempPlaceHolder(string midr, bool enable)
    {
        foreach (var (x, z) in _midrLinkedPlaceHolders.GetValueOrDefault(midr) ?? [])
        {
            SetWalkable(x, z, enable);
            parent.grid.UpdateSceneItemGraphNodesFromCellInfo(new(x, 0, z), new(1, 0, 1));
        }
    }

    /// <summary>Blocks the cells of a placeholder until its job starts. The placeholder itself is not visible.</summary>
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
