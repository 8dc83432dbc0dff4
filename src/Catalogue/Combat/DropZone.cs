using System.Numerics;

namespace Catalogue;

/// <summary>
/// Where an attacker may drop his units: on the cells round a hood and between its houses, but not right beside one. It is made when the
/// fight begins, and ruins stay closed.
/// </summary>
public sealed class DropZone
{
    /// <summary>Cells of the whole ground, the same along x and z.</summary>
    const int Side = 60;

    const int First = -Side / 2;

    /// <summary>How far out units may be dropped.</summary>
    public const int Nearest = BuildingArea.First - Beyond, Farthest = BuildingArea.End + Beyond;

    const int Beyond = 2;

    readonly bool[,] _closed = new bool[Side, Side];

    /// <summary>Something stands there. Streets close only their own cells; traps stay a secret, and people walk away.</summary>
    public void Add(Items.ItemConf item, int x, int z)
    {
        var type = item.sceneItemInfo.classType;
        if (!Placing.TakesCells(item) || type == Items.SceneItemInfoClassTypes.Mine || item.sceneItemInfo.isPrivate) return;
        var foot = Footprint.Of(item, x, z);
        if (type != Items.SceneItemInfoClassTypes.Road) foot = foot.Grow(1);
        for (int i = 0; i < foot.Count; i++)
        {
            var (cellX, cellZ) = foot[i];
            if (IsGround(cellX, cellZ)) _closed[cellX - First, cellZ - First] = true;
        }
    }

    /// <summary>The point that is meant by a tap.</summary>
    public static (int X, int Z) Snap(Vector2 point) => (Snap(point.X), Snap(point.Y));

    static int Snap(float at) => Math.Clamp((int)MathF.Round(at, MidpointRounding.AwayFromZero), Nearest, Farthest);

    public bool IsOpen(double x, double z) =>
        Math.Floor(x) is var cellX && Math.Floor(z) is var cellZ
            && IsGround(cellX, cellZ) && !_closed[(int)cellX - First, (int)cellZ - First];

    static bool IsGround(double x, double z) => x is >= First and < First + Side && z is >= First and < First + Side;
}
