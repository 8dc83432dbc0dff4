using Catalogue;

namespace Game;

/// <summary>The ground round something that is carried: green where it may stand, red where something is in the way.</summary>
public sealed class PlacingCellsCtrl : Component<Marks>
{
    /// <summary>Cells that are shown beyond its own.</summary>
    const int Rim = 4;

    const float Gap = 0.05f;

    static readonly Color Free = new(0x5BE04A), Taken = new(0xFF4A5E);

    /// <summary>Shows it anew, where the item hangs now.</summary>
    public void Show(SceneItemBaseCtrl item)
    {
        Node.Active = true;
        Node.All.Clear();
        var grid = SceneController.instance!.grid;
        var foot = Footprint.Of(item.itemConf!, (int)item.GetPosition().X, (int)item.GetPosition().Z);
        var around = foot.Grow(Rim);
        bool fits = item.aiHelper.IsPositionValid();
        for (int i = 0; i < around.Count; i++)
        {
            var (x, z) = around[i];
            if (!BuildingArea.IsInside(x, z)) continue;
            bool isOwn = foot.Covers(x, z), isFree = isOwn && fits || ((ICells)grid).GetOccupant(x, z) is not { } other || other == item;
            float far = Math.Max(Math.Max(foot.X - x, x - foot.X - foot.Width + 1), Math.Max(foot.Z - z, z - foot.Z - foot.Depth + 1));
            float strength = isOwn ? 0.75f : 0.34f * (1 - (far - 1) / Rim);
            Node.All.Add(new(new(x + Gap, z + Gap, 1 - 2 * Gap, 1 - 2 * Gap), (isFree && (!isOwn || fits) ? Free : Taken) with { A = strength }));
        }
    }

    public void Hide()
    {
        Node.All.Clear();
        Node.Active = false;
    }
}
