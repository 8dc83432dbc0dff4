using Catalogue;

namespace Game;

/// <summary>
/// Marks the cells below and around items that are being moved: green if they are
/// free, red if not. The cells below the items are drawn on top of everything else.
/// </summary>
public sealed class PlacingCellsCtrl : Component<Marks>
{
    /// <summary>Number of cells that are marked on each side of the items.</summary>
    const int Rim = 4;

    const float Gap = 0.05f;

    public static readonly Color Free = new(0x4BE83A), Taken = new(0xFF3048);

    readonly Marks _own = new() { IsOnTop = true };
    readonly List<SceneItemBaseCtrl> _carried = [];

    /// <summary>Updates the marks for the current position of the items.</summary>
    public void Show(IReadOnlyCollection<SceneItemBaseCtrl> items)
    {
        Node.Active = true;
        SceneController.instance!.uiHelper.HideSigns(isCarrying: true);
        Node.All.Clear();
        _own.All.Clear();
        _carried.Clear();
        _carried.AddRange(items);
        if (_carried.Count == 0) return;
        var foot = FootOf(_carried[0]); // the rectangle around all items, as several items always form a straight row
        bool fits = true, isBlocked = false;
        foreach (var item in _carried)
        {
            foot = foot.Union(FootOf(item));
            fits &= item.aiHelper.IsPositionValid();
        }
        var around = foot.Grow(Rim);
        for (int i = 0; i < around.Count; i++)
        {
            var (x, z) = around[i];
            bool isFree = IsFree(x, z), isInside = BuildingArea.IsInside(x, z);
            if (foot.Covers(x, z))
            {
                isBlocked |= !isFree;
                _own.All.Add(Colour(x, z, isFree || fits, 0.62f)); // some items may stand outside the building area
                continue;
            }
            float far = Math.Max(Math.Max(foot.X - x, x - foot.X - foot.Width + 1), Math.Max(foot.Z - z, z - foot.Z - foot.Depth + 1));
            if (isInside) Node.All.Add(Colour(x, z, isFree, 0.5f * (1 - (far - 1) / Rim)));
        }
        // The cells are free, but the item is not allowed there.
        if (!fits && !isBlocked) for (int i = 0; i < _own.All.Count; i++)
            _own.All[i] = _own.All[i] with { Color = Taken with { A = 0.62f } };
        foreach (var item in _carried) item.renderHelper.ShowDragged(fits ? Free : Taken, fits);
    }

    public void Hide()
    {
        foreach (var item in _carried) if (item.IsAlive()) item.renderHelper.PutDown();
        _carried.Clear();
        Node.All.Clear();
        _own.All.Clear();
        Node.Active = false;
        SceneController.instance!.uiHelper.HideSigns(isCarrying: false);
    }

    protected override void OnCreate() => Node.Add(_own);

    public static Footprint FootOf(SceneItemBaseCtrl item) =>
        Footprint.Of(item.itemConf!, (int)item.GetPosition().X, (int)item.GetPosition().Z);

    bool IsFree(int x, int z) =>
        BuildingArea.IsInside(x, z)
            && (((ICells)SceneController.instance!.grid).GetOccupant(x, z) is not SceneItemBaseCtrl other || _carried.Contains(other));

    static Mark Colour(int x, int z, bool isFree, float strength) =>
        new(new(x + Gap, z + Gap, 1 - 2 * Gap, 1 - 2 * Gap), (isFree ? Free : Taken) with { A = strength });
}
