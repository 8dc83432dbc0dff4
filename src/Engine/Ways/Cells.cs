namespace Engine;

/// <summary>The cells of a grid that can be entered, and the additional cost of entering them.</summary>
sealed class Cells(int width, int depth)
{
    readonly bool[] _open = [.. Enumerable.Repeat(true, width * depth)];
    readonly int[] _cost = new int[width * depth];

    public bool IsOpen(int cell) => _open[cell];

    public int CostOf(int cell) => _cost[cell];

    public void Set(int cell, bool open, int cost) => (_open[cell], _cost[cell]) = (open, cost);

    /// <summary>
    /// Writes the number of its connected region to each open cell, starting with 1. Straight steps are
    /// sufficient to find the regions, because a diagonal step requires both cells beside it to be open.
    /// </summary>
    /// <returns>The number of the largest region.</returns>
    public int Label(int[] regions)
    {
        Array.Clear(regions);
        Stack<int> rest = new();
        int region = 0, size = 0, largest = 0, largestSize = 0;
        for (int first = 0; first < regions.Length; first++)
        {
            if (!_open[first] || regions[first] != 0) continue;
            (regions[first], size) = (++region, 1);
            rest.Push(first);
            while (rest.TryPop(out int cell))
            {
                int x = cell % width;
                if (x > 0) Reach(cell - 1);
                if (x < width - 1) Reach(cell + 1);
                if (cell >= width) Reach(cell - width);
                if (cell + width < width * depth) Reach(cell + width);
            }
            if (size > largestSize) (largest, largestSize) = (region, size);
        }
        return largest;

        void Reach(int cell)
        {
            if (!_open[cell] || regions[cell] != 0) return;
            regions[cell] = region;
            size++;
            rest.Push(cell);
        }
    }
}
