namespace Engine;

/// <summary>
/// Allocates space for a few hundred pictures of very different sizes on one texture. Each picture is placed as low
/// as possible, which leaves little unused space. For thousands of small pictures, <see cref="Shelves"/> are faster.
/// </summary>
public sealed class Mosaic(int width, int height)
{
    readonly List<Piece> _pieces = [], _beside = [];
    readonly List<int> _levels = [];

    readonly record struct Piece(int X, int Y, int Right, int Top);

    /// <summary>Returns the corner of the allocated space, or null if there is no room.</summary>
    public (int X, int Y)? Take(int wide, int high)
    {
        _levels.Clear();
        _levels.Add(0);
        foreach (var piece in _pieces) _levels.Add(piece.Top); // the lowest possible position is on top of another picture or at the bottom
        _levels.Sort();
        int before = -1;
        foreach (int y in _levels)
        {
            if (y + high > height) break;
            if (y == before) continue;
            before = y;
            if (FindAcross(y, wide, high) is not { } x) continue;
            _pieces.Add(new(x, y, x + wide, y + high));
            return (x, y);
        }
        return null;
    }

    /// <summary>Releases the space with this corner.</summary>
    public void Free(int x, int y) => _pieces.RemoveAt(_pieces.FindIndex(piece => piece.X == x && piece.Y == y));

    int? FindAcross(int y, int wide, int high)
    {
        _beside.Clear();
        foreach (var piece in _pieces) if (piece.Y < y + high && piece.Top > y) _beside.Add(piece);
        for (int x = 0, next; x + wide <= width; x = next)
        {
            next = x;
            foreach (var piece in _beside) if (piece.X < x + wide && piece.Right > x) next = Math.Max(next, piece.Right);
            if (next == x) return x;
        }
        return null;
    }
}
