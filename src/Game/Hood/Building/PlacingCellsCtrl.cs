using Catalogue;

namespace Game;

/// <summary>
/// The ground under something that is carried, and round it: green where it may stand, red where something is in the way. Its own
/// cells are seen over all that stands there.
/// </summary>
public sealed class PlacingCellsCtrl : Component<Marks>
{
    /// <summary>Cells that are shown beyond its own.</summary>
    const int Rim = 4;

    const float Gap = 0.05f;

    public static readonly Color Free = new(0x4BE83A), Taken = new(0xFF3048);

    readonly Marks _own = new() { IsOnTop = true };
    SceneItemBaseCtrl? _carried;

    /// <summary>Shows it anew, where the item hangs now.</summary>
    public void Show(SceneItemBaseCtrl item)
    {
        Node.Active = true;
        SceneController.instance!.uiHelper.StepAside(isCarrying: true);
        Node.All.Clear();
        _own.All.Clear();
        var foot = Footprint.Of(item.itemConf!, (int)item.GetPosition().X, (int)item.GetPosition().Z);
        var around = foot.Grow(Rim);
        bool fits = item.aiHelper.IsPositionValid(), isBlocked = false;
        for (int i = 0; i < around.Count; i++)
        {
            var (x, z) = around[i];
            bool isFree = IsFree(x, z, item), isInside = BuildingArea.IsInside(x, z);
            if (foot.Covers(x, z))
            {
                isBlocked |= !isFree;
                _own.All.Add(Colour(x, z, isFree, 0.62f));
                continue;
            }
            float far = Math.Max(Math.Max(foot.X - x, x - foot.X - foot.Width + 1), Math.Max(foot.Z - z, z - foot.Z - foot.Depth + 1));
            if (isInside) Node.All.Add(Colour(x, z, isFree, 0.5f * (1 - (far - 1) / Rim)));
        }
        if (!fits && !isBlocked) for (int i = 0; i < _own.All.Count; i++) _own.All[i] = _own.All[i] with { Color = Taken with { A = 0.62f } }; // it belongs elsewhere
        _carried = item;
        item.renderHelper.Carry(fits ? Free : Taken, fits);
    }

    public void Hide()
    {
        if (_carried.OrNull() is { } item) item.renderHelper.PutDown();
        _carried = null;
        Node.All.Clear();
        _own.All.Clear();
        Node.Active = false;
        SceneController.instance!.uiHelper.StepAside(isCarrying: false);
    }

    protected override void OnCreate() => Node.Add(_own);

    static bool IsFree(int x, int z, SceneItemBaseCtrl item) =>
        BuildingArea.IsInside(x, z) && (((ICells)SceneController.instance!.grid).GetOccupant(x, z) is not { } other || other == item);

    static Mark Colour(int x, int z, bool isFree, float strength) => new(new(x + Gap, z + Gap, 1 - 2 * Gap, 1 - 2 * Gap), (isFree ? Free : Taken) with { A = strength });
}
