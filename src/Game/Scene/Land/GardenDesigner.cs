using Catalogue;

namespace Game;

/// <summary>
/// Designs the free ground of a hood: pavement around buildings and streets, then lawns with kerbs, flowers and
/// designed pieces, and meadows far away. Nothing is stored; the same input always results in the same ground.
/// </summary>
/// <remarks>Coordinates in this class are counted from <see cref="Ground.First"/>, so that they are never negative.</remarks>
public sealed class GardenDesigner
{
    /// <summary>Distance in cells from the nearest building or street at which gardens end and the meadow begins.</summary>
    public const int Reach = 11;

    const int Size = Ground.Size, First = BuildingArea.First - Ground.First, End = BuildingArea.End - Ground.First;

    static readonly (int X, int Z)[] Ways = [(1, 0), (0, 1), (-1, 0), (0, -1)]; // same order as the flags of Sides

    readonly GardenInput _input;
    readonly Chance _chance;
    readonly int[,] _near = new int[Size, Size];
    readonly bool[,] _path = new bool[Size, Size], _designed = new bool[Size, Size];
    readonly Soil[,] _soils = new Soil[Size, Size];
    readonly HashSet<(int X, int Z)> _plants;
    readonly List<Plot> _plots = [];
    readonly List<Kerb> _kerbs = [];
    readonly List<Scrap> _scraps = [];
    readonly Dictionary<(int X, int Z), string> _steps = [];

    GardenDesigner(GardenInput input)
    {
        (_input, _chance) = (input, new(input.Seed));
        _plants = [.. input.Plants.Select(static cell => (cell.X - Ground.First, cell.Z - Ground.First))];
    }

    /// <summary>Designs a ground and replaces its previous design.</summary>
    public static void Design(Ground ground, GardenInput input)
    {
        GardenDesigner designer = new(input);
        designer.Grow();
        for (int i = 0; i < Size * Size; i++)
        {
            int x = i % Size + Ground.First, z = i / Size + Ground.First;
            ground[x, z] = BuildingArea.IsInside(x, z) ? designer._soils[i % Size, i / Size]
                : x < BuildingArea.First - 1 ? Soil.Sand : Soil.Paving;
        }
        ground.Garden = new(
            designer._plots.ConvertAll(static plot => plot with
            {
                Look = $"floor/{plot.Look}", X = plot.X + Ground.First, Z = plot.Z + Ground.First
            }),
            designer._kerbs.ConvertAll(static kerb => kerb with { X = kerb.X + Ground.First, Z = kerb.Z + Ground.First }),
            designer._scraps.ConvertAll(static scrap => new Scrap($"scrap/{scrap.Look}", scrap.At + new Vector2(Ground.First))));
    }

    /// <summary>Covers the whole ground with sand and removes its gardens.</summary>
    public static void CoverWithSand(Ground ground)
    {
        for (int i = 0; i < Size * Size; i++) ground[i % Size + Ground.First, i / Size + Ground.First] = Soil.Sand;
        ground.Garden = Garden.None;
    }

    void Grow()
    {
        List<House> houses = [.. _input.Houses.Select(static house => house.FromFirst())];
        CalculateDistances(houses);
        int origin = First - (int)(_chance.At(0, 0, 1) * 4);
        for (int row = 0; origin + row * District.Side < End; row++)
            for (int column = 0; origin + column * District.Side < End; column++)
                _plots.AddRange(new District(column, row, origin, _near, _chance, _input.AllowedPieces).LayOut(houses, _plants, _path));
        for (int z = First; z < End; z++)
            for (int x = First; x < End; x++) _soils[x, z] = _near[x, z] <= 1 || _path[x, z] ? Soil.Paving : Soil.Grass;
        foreach (var plot in _plots)
        {
            for (int i = 0; i < plot.Width * plot.Depth; i++)
            {
                var (x, z) = (plot.X + i % plot.Width, plot.Z + i / plot.Width);
                _designed[x, z] = true;
                if (IsPool(plot)) _soils[x, z] = Soil.Paving; // a pool has a paved edge, so there must be no grass around it
            }
        }
        foreach (var plot in _plots) Furnish(plot);
        for (int z = First; z < End; z++)
            for (int x = First; x < End; x++) if (_near[x, z] > 0 && !_designed[x, z]) Scatter(x, z);
    }

    /// <summary>
    /// Calculates the distance from each cell to the nearest building or street, in steps to any of the eight neighbours.
    /// </summary>
    void CalculateDistances(List<House> houses)
    {
        Queue<(int X, int Z)> reached = [];
        for (int i = 0; i < Size * Size; i++)
        {
            var (x, z) = (i % Size, i / Size);
            bool isTaken = _input.IsStreet(x + Ground.First, z + Ground.First) || houses.Exists(house => house.Covers(x, z));
            _near[x, z] = isTaken ? 0 : int.MaxValue;
            if (isTaken) reached.Enqueue((x, z));
        }
        while (reached.TryDequeue(out var cell))
        {
            for (int i = 0; i < 9; i++)
            {
                var (x, z) = (cell.X + i % 3 - 1, cell.Z + i / 3 - 1);
                if (x < 0 || z < 0 || x >= Size || z >= Size || _near[x, z] <= _near[cell.X, cell.Z] + 1) continue;
                _near[x, z] = _near[cell.X, cell.Z] + 1;
                reached.Enqueue((x, z));
            }
        }
    }

    static bool IsPool(Plot plot) => plot.Look.StartsWith("lido", StringComparison.Ordinal);

    bool IsLawn(int x, int z) => x >= 0 && z >= 0 && x < Size && z < Size && _near[x, z] > 0 && _soils[x, z] == Soil.Grass;

    /// <summary>Adds small lights at the corners of a piece, a ball on playgrounds, and stepping stones to the nearest pavement.</summary>
    void Furnish(Plot plot)
    {
        const float Beside = 0.14f;
        string light = plot.Look == "disco" ? "studpink" : IsPool(plot) || plot.Look == "pond" ? "studblue" : "stud";
        foreach (float x in new[] { plot.X - Beside, plot.X + plot.Width + Beside })
            foreach (float z in new[] { plot.Z - Beside, plot.Z + plot.Depth + Beside })
                if (_near[(int)x, (int)z] > 0) _scraps.Add(new(light, new(x, z)));
        if (plot.Look is "sandpit" or "court" or "court2")
            _scraps.Add(new("ball",
                new(plot.X + 1 + (plot.Width - 2) * _chance.At(plot.X, plot.Z, 6),
                    plot.Z + 1 + (plot.Depth - 2) * _chance.At(plot.X, plot.Z, 7))));

        foreach (var (right, front) in Ways)
        {
            int x = right == 0 ? plot.X + plot.Width / 2 : right > 0 ? plot.X + plot.Width : plot.X - 1;
            int z = front == 0 ? plot.Z + plot.Depth / 2 : front > 0 ? plot.Z + plot.Depth : plot.Z - 1;
            int stones = 0;
            while (stones < 4 && IsLawn(x + right * stones, z + front * stones)
                && !_designed[x + right * stones, z + front * stones]) stones++;
            if (stones is 0 or 4 || IsLawn(x + right * stones, z + front * stones)) continue;
            for (int i = 0; i < stones; i++) _steps[(x + right * i, z + front * i)] = right != 0 ? "steps" : "steps2";
            return;
        }
    }

    /// <summary>Adds kerbs, flowers and small objects to a cell.</summary>
    void Scatter(int x, int z)
    {
        float chance = _chance.At(x, z, 2);
        Vector2 middle = new(x + 0.5f, z + 0.5f);
        bool hasSteps = _steps.TryGetValue((x, z), out string? steps);
        if (steps is not null) _scraps.Add(new(steps, middle));
        if (!IsLawn(x, z)) AddOneOf(["cover", "chalk", "cover", "chalkchili", "skate"], 0.045f);
        else if (_near[x, z] > Reach) AddWildFlowers(x, z, chance);
        else if (!AddKerb(x, z, withFlowers: !hasSteps) && !hasSteps && !_plants.Contains((x, z)) && !AddShrub(x, z))
            AddOneOf(["rug", "wild1", "wild2", "ball"], 0.07f);

        void AddOneOf(string[] scraps, float part)
        {
            if (chance < part) _scraps.Add(new(scraps[(int)(chance / part * scraps.Length)], middle));
        }
    }

    /// <summary>
    /// Adds a shrub. Shrubs of the same kind grow in groups. They are drawn as part
    /// of the ground, so they avoid places where people could walk behind them.
    /// </summary>
    bool AddShrub(int x, int z)
    {
        const int Group = 3;
        float group = _chance.At(x / Group, z / Group, 77);
        if (group > 0.85f || _chance.At(x, z, 78) > 0.75f || Array.Exists(Ways, way => _designed[x + way.X, z + way.Z])) return false;
        _scraps.Add(new($"shrub{1 + (int)(group * 100) % 3}",
            new(x + 0.3f + 0.4f * _chance.At(x, z, 4), z + 0.3f + 0.4f * _chance.At(x, z, 5))));
        return true;
    }

    /// <summary>Adds a kerb along the edges of the lawn, mostly with flowers. Returns false if the cell is not at an edge.</summary>
    bool AddKerb(int x, int z, bool withFlowers)
    {
        var sides = Sides.None;
        for (int i = 0; i < 4; i++)
        {
            var (right, front) = Ways[i];
            var (a, b) = (x + right, z + front);
            if (a is >= First and < End && b is >= First and < End && IsLawn(a, b)) continue;
            sides |= (Sides)(1 << i);
            float flowers = _chance.At(x / 5, z / 5, 9);
            if (withFlowers && flowers < 0.75f)
                _scraps.Add(new((flowers < 0.4f ? "verge" : "vergeb") + (right != 0 ? "2" : ""),
                    new(x + 0.5f + right * 0.24f, z + 0.5f + front * 0.24f)));
        }
        if (sides != Sides.None) _kerbs.Add(new(x, z, sides));
        return sides != Sides.None;
    }

    /// <summary>Adds wild flowers to the meadow, with areas of one colour.</summary>
    void AddWildFlowers(int x, int z, float chance)
    {
        float drift = MathF.Sin(x * 0.45f + MathF.Sin(z * 0.31f) * 2) + MathF.Cos(z * 0.4f + MathF.Sin(x * 0.27f) * 2);
        if (chance >= 0.2f + 0.5f * MathF.Max(0, drift)) return;
        string look = drift < 0.1f ? "tuft" : $"wild{1 + (int)(_chance.At(x / 6, z / 6, 3) * 3)}";
        _scraps.Add(new(look, new(x + 0.3f + 0.4f * _chance.At(x, z, 4), z + 0.3f + 0.4f * _chance.At(x, z, 5))));
    }
}
