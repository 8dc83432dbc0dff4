using System.Numerics;

namespace Engine;

/// <summary>
/// A grid of cells that are open or closed, and the ways across it. Steps go to the eight neighbours, but never over the corner
/// of a closed cell.
/// </summary>
/// <param name="corner">Of the first cell, in x and z. Cells are one unit wide.</param>
public sealed class WalkMap(int width, int depth, Vector2 corner)
{
    /// <summary>Cells that are looked at in a frame; a search that is under way is finished.</summary>
    const int FrameBudget = 20_000;

    readonly Cells _cells = new(width, depth);
    readonly WaySearch _search = new(width, depth);
    readonly Queue<(Search Search, int Question)> _waiting = [];
    readonly int[] _regions = new int[width * depth];
    readonly int _firstColumn = (int)MathF.Ceiling(corner.X), _firstRow = (int)MathF.Ceiling(corner.Y);
    bool _regionsAreOld = true;
    int _largestRegion;

    /// <summary>Counts how often something was opened or closed.</summary>
    public int Version { get; private set; }

    /// <summary>Counts from the next search on.</summary>
    /// <param name="x">As the scene counts cells.</param>
    /// <param name="cost">Of entering it, besides the way itself; 1000 is as much as a step.</param>
    public void Set(int x, int z, bool open, int cost = 0)
    {
        if (IndexOf(x, z) is not { } cell) return;
        if (_cells.IsOpen(cell) != open)
        {
            _regionsAreOld = true;
            Version++;
        }
        _cells.Set(cell, open, cost);
    }

    public bool IsOpen(int x, int z) => IndexOf(x, z) is { } cell && _cells.IsOpen(cell);

    /// <summary>There is a way between the cells at these points, however long.</summary>
    public bool Connected(Vector3 from, Vector3 to) =>
        CellAt(from) is { } start && CellAt(to) is { } end && _cells.IsOpen(start) && Regions[start] == Regions[end];

    /// <summary>From there one gets about. From a cell with houses all round it nobody does.</summary>
    public bool IsOutside(Vector3 point) => CellAt(point) is { } cell && Regions[cell] is var region && region == _largestRegion;

    /// <summary>The nearest cell that is outside.</summary>
    public Vector3 NearestOutside(Vector3 point) =>
        IsOutside(point) || Nearest(point, _largestRegion) is not { } cell ? point : PointOf(cell);

    /// <summary>
    /// The cheapest way, told on a later frame, in the order in which ways were asked for. Both ends move to the nearest open
    /// cell; of the end, to one that can be reached. So a way to a closed place leads beside it.
    /// </summary>
    /// <param name="search">What it was looking for before is not told any more.</param>
    public void Find(Search search, Vector3 from, Vector3 to) => _waiting.Enqueue((search, search.Begin(from, to)));

    /// <summary>For a single question.</summary>
    public Search Find(Vector3 from, Vector3 to, Action<Way> then)
    {
        Search search = new(then);
        Find(search, from, to);
        return search;
    }

    /// <summary>Answers what was asked for before this frame. Called once a frame by whoever owns the map.</summary>
    public void Answer()
    {
        int budget = FrameBudget;
        for (int left = _waiting.Count; left > 0 && budget > 0; left--)
        {
            var (search, question) = _waiting.Dequeue();
            if (!search.IsWaitingFor(question)) continue;
            bool isFound = FindNow(search.From, search.To, search.Corners);
            budget -= _search.Looked;
            search.Finish(new(!isFound, search.Corners));
        }
    }

    /// <summary>Nobody who still waits is told anything.</summary>
    public void Forget()
    {
        foreach (var (search, question) in _waiting) if (search.IsWaitingFor(question)) search.Cancel();
        _waiting.Clear();
    }

    /// <summary>The same at once.</summary>
    public Way FindNow(Vector3 from, Vector3 to)
    {
        List<Vector3> corners = [];
        return new(!FindNow(from, to, corners), corners);
    }

    /// <returns>False when nothing near either end is open.</returns>
    public bool FindNow(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        if (Nearest(from, region: 0) is not { } start || Nearest(to, Regions[start]) is not { } end) return false;
        _search.Run(_cells, start, end);
        foreach (int cell in _search.Trace(end)) corners.Add(PointOf(cell));
        corners.Reverse();
        return true;
    }

    /// <summary>One map of distances for all who want to the same place. It keeps what was open when it was made.</summary>
    public Flood Towards(params ReadOnlySpan<(int X, int Z)> goals)
    {
        List<int> cells = [];
        foreach (var (x, z) in goals) if (IndexOf(x, z) is { } cell) cells.Add(cell);
        return new(_search.Spread(_cells, cells), width, depth, new(_firstColumn, _firstRow));
    }

    /// <summary>Cells with the same number can reach each other; closed ones have none.</summary>
    int[] Regions
    {
        get
        {
            if (_regionsAreOld) _largestRegion = _cells.Label(_regions);
            _regionsAreOld = false;
            return _regions;
        }
    }

    int? IndexOf(int x, int z)
    {
        int column = x - _firstColumn, row = z - _firstRow;
        return column >= 0 && column < width && row >= 0 && row < depth ? row * width + column : null;
    }

    int? CellAt(Vector3 point) =>
        IndexOf((int)MathF.Floor(point.X - corner.X) + _firstColumn, (int)MathF.Floor(point.Z - corner.Y) + _firstRow);

    /// <summary>The middle of a cell.</summary>
    Vector3 PointOf(int cell) => new(corner.X + cell % width + 0.5f, 0, corner.Y + cell / width + 0.5f);

    /// <summary>In rings round the point, until no further ring can hold a nearer one.</summary>
    int? Nearest(Vector3 point, int region)
    {
        if (CellAt(point) is { } here && Fits(here)) return here;
        int x = Math.Clamp((int)MathF.Floor(point.X - corner.X), 0, width - 1),
            z = Math.Clamp((int)MathF.Floor(point.Z - corner.Y), 0, depth - 1);
        int? best = null;
        float bestDistance = float.PositiveInfinity;
        for (int ring = 0; ring < Math.Max(width, depth) && (ring - 1) * (ring - 1) < bestDistance; ring++)
        {
            for (int row = Math.Max(0, z - ring); row <= Math.Min(depth - 1, z + ring); row++)
            {
                bool isSide = row == z - ring || row == z + ring;
                for (int column = x - ring; column <= x + ring; column += isSide || ring == 0 ? 1 : 2 * ring)
                {
                    if (column < 0 || column >= width || !Fits(row * width + column)) continue;
                    float distance = Vector3.DistanceSquared(point with { Y = 0 }, PointOf(row * width + column));
                    if (distance < bestDistance) (best, bestDistance) = (row * width + column, distance);
                }
            }
        }
        return best;

        bool Fits(int cell) => _cells.IsOpen(cell) && (region == 0 || Regions[cell] == region);
    }
}
