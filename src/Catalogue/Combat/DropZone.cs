using System.Numerics;

namespace Catalogue;

/// <summary>
/// Cells where an attacker may drop units: around the hood and between its buildings, but not right next to
/// a building. The zone is computed when the fight begins, so the cells of destroyed buildings stay closed.
/// </summary>
public sealed class DropZone
{
    /// <summary>Number of cells of the whole ground along each axis.</summary>
    const int Side = 60;

    const int First = -Side / 2;

    /// <summary>First and last cell where units may be dropped, along each axis.</summary>
    public const int Nearest = BuildingArea.First - Margin, LastCell = BuildingArea.End + Margin;

    const int Margin = 2; // cells around the building area

    readonly bool[,] _closed = new bool[Side, Side];

    /// <summary>
    /// Closes the cells of an item and the cells next to it. Streets close only their own cells. Traps
    /// close none, because that would reveal them, and neither do units, because they walk away.
    /// </summary>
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

    /// <summary>Returns the drop position for a tapped point.</summary>
    public static (int X, int Z) Snap(Vector2 point) => (Snap(point.X), Snap(point.Y));

    static int Snap(float at) => Math.Clamp((int)MathF.Round(at, MidpointRounding.AwayFromZero), Nearest, LastCell);

    public bool IsOpen(double x, double z) =>
        Math.Floor(x) is var cellX && Math.Floor(z) is var cellZ
            && IsGround(cellX, cellZ) && !_closed[(int)cellX - First, (int)cellZ - First];

    static bool IsGround(double x, double z) => x is >= First and < First + Side && z is >= First and < First + Side;
}
