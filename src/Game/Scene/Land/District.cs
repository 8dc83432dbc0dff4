using Catalogue;
using Models;

namespace Game;

/// <summary>
/// An area of the hood whose gardens are designed together, so that a new building only
/// changes the gardens nearby. Coordinates are counted as in <see cref="GardenDesigner"/>.
/// </summary>
/// <param name="near">Steps from each cell to the nearest building or street.</param>
/// <param name="allowedPieces">The only pieces that may be used; null for all pieces.</param>
sealed class District(int column, int row, int origin, int[,] near, Chance chance, IReadOnlyList<Floor>? allowedPieces)
{
    public const int Side = 12;

    const int First = BuildingArea.First - Ground.First, End = BuildingArea.End - Ground.First;

    readonly int _left = Math.Max(origin + column * Side, First), _back = Math.Max(origin + row * Side, First);
    readonly int _right = Math.Min(origin + (column + 1) * Side, End), _front = Math.Min(origin + (row + 1) * Side, End);
    readonly bool[,] _free = new bool[Ground.Size, Ground.Size];
    readonly List<Plot> _plots = [];

    /// <summary>
    /// Places pieces of fixed size: first those that suit the nearby buildings,
    /// then others in turn. Up to two beds fill the remaining space.
    /// </summary>
    /// <param name="path">Receives the cells of the footpaths.</param>
    public IReadOnlyList<Plot> LayOut(IReadOnlyList<House> houses, IReadOnlySet<(int, int)> plants, bool[,] path)
    {
        for (int z = _back; z < _front; z++)
        {
            for (int x = _left; x < _right; x++)
            {
                if (near[x, z] is < 2 or > GardenDesigner.Reach) continue;
                path[x, z] = z == _back && !IsPaved(x, z + 1) && !IsPaved(x, z - 1)
                    || x == _left && !IsPaved(x + 1, z) && !IsPaved(x - 1, z);
                _free[x, z] = !path[x, z] && !plants.Contains((x, z));
            }
        }
        var housesByPiece = GroupHousesByPiece(allowedPieces is null ? houses : []);
        string[] general = allowedPieces is null ? GardenPieces.DefaultPieces
            : [.. allowedPieces.Where(static piece => !piece.Stretches).Select(static piece => piece.Name)];
        int turn = 3 * column + 5 * row + (int)(chance.At(0, 0, 2) * general.Length); // adjacent districts start with different pieces
        var candidates = housesByPiece.Select(static entry => entry.Key)
            .Concat(Enumerable.Range(0, general.Length).Select(i => general[(turn + i) % general.Length]));
        foreach (var piece in candidates.Select(GardenPieces.Find).Where(static piece => !piece.Stretches))
        {
            if (_plots.Count >= 1 + housesByPiece.Count / 2) break;
            if (!_plots.Exists(plot => plot.Look.TrimEnd('2') == piece.Name.TrimEnd('2'))) Place(piece, housesByPiece[piece.Name]);
        }
        for (int i = 0; i < 2; i++) PlaceBed(housesByPiece);
        return _plots;
    }

    bool IsPaved(int x, int z) => near[x, z] <= 1;

    /// <summary>
    /// Returns the centres of the houses, grouped by the pieces that suit them. Each piece of a
    /// house is only considered by one district: that of the house's front, back or right corner.
    /// </summary>
    ILookup<string, Vector2> GroupHousesByPiece(IReadOnlyList<House> houses) => houses
        .SelectMany(static house => GardenPieces.GetPiecesFor(house.Look).Select((piece, i) =>
            (Piece: piece, House: house, X: i == 1 ? house.X - 2 : house.X + house.Side + 1,
                Z: i == 0 ? house.Z + house.Side + 1 : house.Z - 2)))
        .Where(entry => (entry.X - origin) / Side == column && (entry.Z - origin) / Side == row)
        .ToLookup(static entry => entry.Piece,
            static entry => new Vector2(entry.House.X, entry.House.Z) + new Vector2(entry.House.Side / 2f));

    /// <summary>Places a piece as close as possible to the houses that it suits, or anywhere if there are none.</summary>
    void Place(Floor piece, IEnumerable<Vector2> houses)
    {
        (float Score, int X, int Z) best = (float.MinValue, 0, 0);
        for (int z = _back; z < _front; z++)
        {
            for (int x = _left; x < _right; x++)
            {
                if (!Fits(x, z, piece.Width, piece.Depth)) continue;
                Vector2 middle = new(x + piece.Width / 2f, z + piece.Depth / 2f);
                float score = 2 * chance.At(x, z, 40) - houses.Select(it => Vector2.Distance(it, middle)).DefaultIfEmpty().Min();
                if (score > best.Score) best = (score, x, z);
            }
        }
        if (best.Score > float.MinValue) Take(piece.Name, best.X, best.Z, piece.Width, piece.Depth);
    }

    void PlaceBed(ILookup<string, Vector2> housesByPiece)
    {
        (float Score, int X, int Z, int Width, int Depth) best = default;
        for (int z = _back; z < _front; z++)
        {
            for (int x = _left; x < _right; x++)
            {
                for (int depth = 2; depth <= 5; depth++)
                {
                    for (int width = 2; width <= 5 && Fits(x, z, width, depth); width++)
                    {
                        float score = MathF.Min(width * depth, 16) - 1.6f * Math.Abs(width - depth)
                            + 4 * chance.At(x * 8 + width, z * 8 + depth, 8);
                        if (score > best.Score) best = (score, x, z, width, depth);
                    }
                }
            }
        }
        if (best.Width > 0) Take(PickBed(best.X, best.Z, best.Width, best.Depth, housesByPiece), best.X, best.Z, best.Width, best.Depth);
    }

    string PickBed(int x, int z, int width, int depth, ILookup<string, Vector2> housesByPiece)
    {
        Vector2 middle = new(x + width / 2f, z + depth / 2f);
        int question = 50;
        return GardenPieces.Beds.Where(it => allowedPieces?.Contains(it.Bed) != false)
            .Where(it => Math.Min(width, depth) > 2 || it.Bed.Name is "hedge" or "tulips" or "chili").MaxBy(it =>
        {
            float score = it.Weight * (0.25f + chance.At(x, z, question++));
            if (housesByPiece[it.Bed.Name].Any(house => Vector2.Distance(house, middle) < 6.5f)) score = score * 2 + 2;
            return _plots.Exists(plot => plot.Look == it.Bed.Name) ? score * 0.1f : score;
        }).Bed.Name;
    }

    bool Fits(int x, int z, int width, int depth)
    {
        if (x + width > _right || z + depth > _front) return false;
        for (int i = 0; i < width * depth; i++) if (!_free[x + i % width, z + i / width]) return false;
        return true;
    }

    /// <summary>Adds a piece and keeps a margin of one cell around it free.</summary>
    void Take(string piece, int x, int z, int width, int depth)
    {
        _plots.Add(new(piece, x, z, width, depth));
        for (int b = Math.Max(_back, z - 1); b < Math.Min(_front, z + depth + 1); b++)
            for (int a = Math.Max(_left, x - 1); a < Math.Min(_right, x + width + 1); a++) _free[a, b] = false;
    }
}
