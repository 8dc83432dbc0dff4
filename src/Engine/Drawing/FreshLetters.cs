namespace Engine;

/// <summary>
/// New letters that have not been copied to the graphics card yet. Adjacent letters are copied
/// together: each transfer has a high fixed cost, and a new window needs a hundred letters at once.
/// </summary>
sealed class FreshLetters(IGraphics graphics)
{
    readonly List<Cell> _cells = [];

    readonly record struct Cell(int Page, int X, int Y, int Width, int Height, byte[] Pixels);

    public void Add(Region region, byte[] pixels)
    {
        var (x, y) = Pages.PlaceOf(region);
        _cells.Add(new(region.Page, x, y, (int)region.Size.X, (int)region.Size.Y, pixels));
    }

    public void Send()
    {
        if (_cells.Count == 0) return;
        _cells.Sort(static (a, b) => (a.Page, a.Y, a.X).CompareTo((b.Page, b.Y, b.X)));
        for (int from = 0, to; from < _cells.Count; from = to)
        {
            for (to = from + 1; to < _cells.Count && AreNeighbours(_cells[to - 1], _cells[to]);) to++;
            SendRow(_cells.Slice(from, to - from));
        }
        _cells.Clear();
    }

    static bool AreNeighbours(Cell left, Cell right) =>
        (left.Page, left.Y, left.X + left.Width + Pages.Gap) == (right.Page, right.Y, right.X);

    /// <summary>
    /// Copies adjacent letters in one transfer. This clears the space above lower letters, which belongs to the same shelf.
    /// </summary>
    void SendRow(List<Cell> row)
    {
        var (first, last) = (row[0], row[^1]);
        int width = last.X + last.Width - first.X, height = row.Max(static cell => cell.Height);
        var pixels = row.Count == 1 ? first.Pixels : new byte[width * height * 4];
        if (row.Count > 1)
            foreach (var cell in row)
                for (int y = 0; y < cell.Height; y++)
                    cell.Pixels.AsSpan(y * cell.Width * 4, cell.Width * 4).CopyTo(pixels.AsSpan((y * width + cell.X - first.X) * 4));
        graphics.Write(first.Page, first.X, first.Y, width, height, pixels);
    }
}
