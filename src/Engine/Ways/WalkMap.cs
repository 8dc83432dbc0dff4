using System.Numerics;

namespace Engine;

/// <summary>
/// A grid of open and closed cells, with a search for paths across it. A path can lead
/// to all eight neighbours of a cell, but it never cuts the corner of a closed cell.
/// </summary>
/// <param name="corner">Position of the first cell's corner in x and z. Cells are one unit wide.</param>
public sealed class WalkMap(int width, int depth, Vector2 corner)
{
    /// <summary>Maximum number of cells examined per frame. A search that has begun is always finished.</summary>
    const int FrameBudget = 20_000;

    readonly Cells _cells = new(width, depth);
    readonly WaySearch _search = new(width, depth);
    readonly Queue<(PathRequest Search, int Question)> _waiting = [];
    readonly int[] _regions = new int[width * depth];
    readonly int _firstColumn = (int)MathF.Ceiling(corner.X), _firstRow = (int)MathF.Ceiling(corner.Y);
    bool _regionsAreOld = true;
    int _largestRegion;

    /// <summary>Incremented when a cell is opened or closed.</summary>
    public int Version { get; private set; }

    /// <summary>Opens or closes a cell. Affects all searches that run later.</summary>
    /// <param name="x">Cell coordinates in the scene.</param>
    /// <param name="cost">Additional cost of entering the cell; 1000 equals one straight step.</param>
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

    /// <summary>Returns true if there is a path between the cells at these points.</summary>
    public bool Connected(Vector3 from, Vector3 to) =>
        CellAt(from) is { } start && CellAt(to) is { } end && _cells.IsOpen(start) && Regions[start] == Regions[end];

    /// <summary>Returns true if the point is in the largest connected region. Areas enclosed by buildings are not.</summary>
    public bool IsOutside(Vector3 point) => CellAt(point) is { } cell && Regions[cell] is var region && region == _largestRegion;

    /// <summary>Returns the centre of the nearest cell that is outside, or the point itself if it is outside.</summary>
    public Vector3 NearestOutside(Vector3 point) =>
        IsOutside(point) || Nearest(point, _largestRegion) is not { } cell ? point : PointOf(cell);

    /// <summary>
    /// Requests the cheapest path. <see cref="ProcessRequests"/> processes requests in the order in which they were made.
    /// The path starts at the open cell nearest to the start, and ends at the reachable cell nearest to the end:
    /// a path to a closed cell ends beside it.
    /// </summary>
    /// <param name="search">Its previous request is replaced, and the callback is not called for it.</param>
    public void Find(PathRequest search, Vector3 from, Vector3 to) => _waiting.Enqueue((search, search.Begin(from, to)));

    /// <summary>Requests a single path, for callers that don't reuse a search object.</summary>
    public PathRequest Find(Vector3 from, Vector3 to, Action<Way> then)
    {
        PathRequest search = new(then);
        Find(search, from, to);
        return search;
    }

    /// <summary>
    /// Processes pending requests until the budget of the frame is used up. Called once per frame by the owner of the map.
    /// </summary>
    public void ProcessRequests()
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

    /// <summary>Cancels all pending requests.</summary>
    public void Forget()
    {
        foreach (var (search, question) in _waiting) if (search.IsWaitingFor(question)) search.Cancel();
        _waiting.Clear();
    }

    /// <summary>Returns the path immediately instead of adding a request.</summary>
    public Way FindNow(Vector3 from, Vector3 to)
    {
        List<Vector3> corners = [];
        return new(!FindNow(from, to, corners), corners);
    }

    /// <returns>False if the map has no open cell at all.</returns>
    public bool FindNow(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        if (Nearest(from, region: 0) is not { } start || Nearest(to, Regions[start]) is not { } end) return false;
        _search.Run(_cells, start, end);
        foreach (int cell in _search.Trace(end)) corners.Add(PointOf(cell));
        corners.Reverse();
        return true;
    }

    /// <summary>
    /// Returns the distances to the nearest of these goals, for many units with the
    /// same destination. Later changes of the cells have no effect on the result.
    /// </summary>
    public Flood Towards(params ReadOnlySpan<(int X, int Z)> goals)
    {
        List<int> cells = [];
        foreach (var (x, z) in goals) if (IndexOf(x, z) is { } cell) cells.Add(cell);
        return new(_search.Spread(_cells, cells), width, depth, new(_firstColumn, _firstRow));
    }

    /// <summary>Number of the connected region for each cell; 0 for closed cells.</summary>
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

    /// <summary>Returns the centre of a cell.</summary>
    Vector3 PointOf(int cell) => new(corner.X + cell % width + 0.5f, 0, corner.Y + cell / width + 0.5f);

    /// <summary>
    /// Returns the nearest open cell. Searches in growing rings around the point until no further ring can contain a nearer cell.
    /// </summary>
    /// <param name="region">Only cells of this connected region are considered; 0 for all.</param>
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
