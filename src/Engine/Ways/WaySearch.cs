namespace Engine;

/// <summary>
/// Searches for the cheapest paths on a grid. The arrays are never
/// cleared: each entry holds the number of the search that has written it.
/// </summary>
sealed class WaySearch(int width, int depth)
{
    const int Straight = 1000, Diagonal = 1414;

    readonly int[] _cost = new int[width * depth], _from = new int[width * depth], _round = new int[width * depth];
    readonly PriorityQueue<int, long> _rim = new();
    readonly List<int> _corners = [];
    int _now;

    /// <summary>Number of cells examined by the last search.</summary>
    public int Looked { get; private set; }

    /// <summary>Searches from the start to the end. Cells with the lowest estimated total cost are examined first.</summary>
    public void Run(Cells cells, int start, int end)
    {
        Begin();
        Reach(start, start, 0, Guess(start, end));
        while (_rim.TryDequeue(out int cell, out _) && cell != end) Step(cells, cell, end);
    }

    /// <summary>Returns the cost of the path from each cell to the nearest goal; int.MaxValue if there is no path.</summary>
    public int[] Spread(Cells cells, List<int> goals)
    {
        Begin();
        foreach (int goal in goals) Reach(goal, goal, 0, 0);
        while (_rim.TryDequeue(out int cell, out _)) Step(cells, cell, null);
        int[] costs = new int[width * depth];
        for (int i = 0; i < costs.Length; i++) costs[i] = _round[i] == _now ? _cost[i] : int.MaxValue;
        return costs;
    }

    /// <summary>
    /// Returns the path from the end back to the start: both ends, and the cells in which it turns. Valid until the next call.
    /// </summary>
    public List<int> Trace(int end)
    {
        _corners.Clear();
        _corners.Add(end);
        int cell = end, way = 0;
        while (_from[cell] != cell)
        {
            int next = _from[cell], step = next - cell;
            if (way != 0 && step != way) _corners.Add(cell);
            (cell, way) = (next, step);
        }
        if (cell != end) _corners.Add(cell);
        return _corners;
    }

    void Begin()
    {
        _now++;
        _rim.Clear();
        Looked = 0;
    }

    void Step(Cells cells, int cell, int? end)
    {
        Looked++;
        int x = cell % width, z = cell / width;
        bool left = IsOpen(-1, 0), right = IsOpen(1, 0), back = IsOpen(0, -1), front = IsOpen(0, 1);
        if (left) Go(-1, 0, Straight);
        if (right) Go(1, 0, Straight);
        if (back) Go(0, -1, Straight);
        if (front) Go(0, 1, Straight);
        if (left && back && IsOpen(-1, -1)) Go(-1, -1, Diagonal);
        if (right && back && IsOpen(1, -1)) Go(1, -1, Diagonal);
        if (left && front && IsOpen(-1, 1)) Go(-1, 1, Diagonal);
        if (right && front && IsOpen(1, 1)) Go(1, 1, Diagonal);

        bool IsOpen(int right, int front) =>
            x + right >= 0 && x + right < width && z + front >= 0 && z + front < depth && cells.IsOpen(cell + right + front * width);

        void Go(int right, int front, int length)
        {
            int next = cell + right + front * width, cost = _cost[cell] + length + cells.CostOf(next);
            if (_round[next] != _now || cost < _cost[next]) Reach(next, cell, cost, end is { } goal ? Guess(next, goal) : 0);
        }
    }

    void Reach(int cell, int from, int cost, int rest)
    {
        (_round[cell], _from[cell], _cost[cell]) = (_now, from, cost);
        _rim.Enqueue(cell, ((long)(cost + rest) << 24) + rest); // with equal totals, the cell nearer to the end comes first
    }

    /// <summary>Estimates the remaining cost. Never more than the actual cost.</summary>
    int Guess(int cell, int end)
    {
        int x = Math.Abs(cell % width - end % width), z = Math.Abs(cell / width - end / width);
        return Straight * Math.Max(x, z) + (Diagonal - Straight) * Math.Min(x, z);
    }
}
