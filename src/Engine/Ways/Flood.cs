using System.Numerics;

namespace Engine;

/// <summary>Distances from all cells to the nearest of several goals. For many units with the same destination.</summary>
public sealed class Flood
{
    readonly int[] _costs;
    readonly int _width, _depth;
    readonly Vector2 _corner;

    internal Flood(int[] costs, int width, int depth, Vector2 corner) => (_costs, _width, _depth, _corner) = (costs, width, depth, corner);

    /// <summary>Returns the cost of the path to the nearest goal, in steps. Infinite if there is no path.</summary>
    public float From(int x, int z) => CostAt(x, z) is int.MaxValue ? float.PositiveInfinity : CostAt(x, z) / 1000f;

    /// <summary>
    /// Returns the neighbouring cell through which the path to the nearest
    /// goal leads. Returns the cell itself at a goal and if there is no path.
    /// </summary>
    public (int X, int Z) Next(int x, int z)
    {
        var (best, cost) = ((x, z), CostAt(x, z));
        for (int right = -1; right <= 1; right++)
        {
            for (int front = -1; front <= 1; front++)
            {
                // A diagonal step must not cut the corner of a closed cell.
                if (right != 0 && front != 0 && (CostAt(x + right, z) == int.MaxValue || CostAt(x, z + front) == int.MaxValue)) continue;
                if (CostAt(x + right, z + front) is var there && there < cost) (best, cost) = ((x + right, z + front), there);
            }
        }
        return best;
    }

    int CostAt(int x, int z)
    {
        int column = x - (int)_corner.X, row = z - (int)_corner.Y;
        return column >= 0 && column < _width && row >= 0 && row < _depth ? _costs[row * _width + column] : int.MaxValue;
    }
}
