using Catalogue;
using Models;

namespace Game;

/// <summary>
/// Creates a city from its style: streets, landmarks, the locations of the jobs, then houses and gardens
/// in the remaining space. Nothing is stored; the same parameters always result in the same city.
/// </summary>
/// <param name="lots">Lots that the jobs need. No house is built on them or directly in front of them.</param>
/// <param name="police">Positions of waiting police cars. Each gets a doughnut shop behind it as an explanation.</param>
public sealed class Town(CityStyle style, Node root, IReadOnlyList<House> lots, IReadOnlyList<(int X, int Z)> police)
{
    /// <summary>Cells from the centre to the end of the area that can become visible, and x of the first cell behind the beach.</summary>
    const int Far = 64, Inland = -22;

    const string Lawn = "ground/grass", Tower = "/tower-";

    /// <summary>The square where the player's crew arrives: lowest x and z, and side length in cells.</summary>
    const int Arrival = -2, ArrivalSide = 4;

    readonly Props _props = new(root);
    readonly Chance _chance = new(style.Seed);
    readonly bool[,] _taken = new bool[2 * Far, 2 * Far];
    readonly List<Plot> _plots = [];
    readonly List<Scrap> _scraps = [];
    readonly List<House> _houses = [], _groves = [];
    int _bed, _plant, _clutter;

    Ground Ground => _props.Ground;

    /// <summary>Parent node of the city. The caller can add further nodes that are removed with the city.</summary>
    public Node Root => root;

    /// <summary>Buildings in the area of the jobs. Paths of passers-by lead around them.</summary>
    public IReadOnlyList<House> Houses => _houses;

    /// <summary>Returns a ground with the soils and the water of a style. <see cref="Build"/> adds the rest.</summary>
    public static Ground NewGround(CityStyle style) => new()
    {
        Paving = style.Paving, Paths = style.Streets, HasSea = style.HasSea, Basins = style.Basins,
    };

    public bool IsBuilt(int x, int z) => _houses.Exists(house => house.Covers(x, z));

    /// <summary>Closes houses and water for units, and increases the path cost near houses and in gardens.</summary>
    public void CloseWays(AstarNodeBuilder grid)
    {
        foreach (var house in _houses)
        {
            Close(house.X, house.Z, house.Side, house.Side);
            MarkNarrow(house.X - 1, house.Z - 1, house.Side + 2, house.Side + 2);
        }
        foreach (var grove in _groves) MarkNarrow(grove.X, grove.Z, grove.Side, grove.Side);
        foreach (var basin in style.Basins) Close(basin.X, basin.Z, basin.Width, basin.Depth);
        foreach (var plot in _plots)
        {
            if (AstarNodeBuilder.IsWater(Ground.Garden, plot.X, plot.Z)) Close(plot.X, plot.Z, plot.Width, plot.Depth);
            else MarkNarrow(plot.X, plot.Z, plot.Width, plot.Depth);
        }

        void Close(int x, int z, int width, int depth)
        {
            for (int i = 0; i < width * depth; i++)
                if (grid.GetCellAt(x + i % width, z + i / width) is { } cell) cell.walkable[0] = cell.walkable[1] = false;
        }

        void MarkNarrow(int x, int z, int width, int depth)
        {
            for (int i = 0; i < width * depth; i++) grid.MarkNarrow(x + i % width, z + i / width);
        }
    }

    public void Build()
    {
        int west = style.HasSea ? Inland : -Far;
        Ground.Add(new Area(Soil.Paving, west, -Far, Far - west, 2 * Far));
        for (int z = Ground.First; z <= Ground.Last; z++)
            for (int x = Ground.First; x <= Ground.Last; x++) Ground[x, z] = x < west ? Soil.Sand : Soil.Paving;
        if (style.HasSea) ReserveCells(-Far, -Far, Inland + Far, 2 * Far);
        foreach (var basin in style.Basins) ReserveCells(basin.X - 1, basin.Z - 1, basin.Width + 2, basin.Depth + 2);
        foreach (int x in style.Columns) LayStreet(x, style.Rows[0], 0, 2);
        foreach (int z in style.Rows) LayStreet(style.Columns[0], z, 2, 0);
        foreach (var ground in style.Grounds)
        {
            _plots.Add(ground with { Look = $"floor/{ground.Look}" });
            ReserveCells(ground.X, ground.Z, ground.Width, ground.Depth);
            if (style.GroundLights is { } stud) PutStuds(stud, ground, step: 2);
        }
        foreach (var (look, x, z) in style.Landmarks) Put(look, x, z, gap: 1);
        if (style.HasSea) LayBeach();
        foreach (var lot in lots) ReserveCells(lot.X - 1, lot.Z - 1, lot.Side + 3, lot.Side + 3);
        ReserveCells(Arrival - 1, Arrival - 1, ArrivalSide + 4, ArrivalSide + 4); // no house may hide it
        Plot arrival = new("floor/arrival", Arrival, Arrival, ArrivalSide, ArrivalSide);
        _plots.Add(arrival);
        PutStuds("stud", arrival, ArrivalSide);
        foreach (var (x, z) in police) Put("city/doughnuts", x - 1, z - 3, gap: 2);
        for (int z = -Far; z < Far; z++) for (int x = west; x < Far; x++) Fill(x, z);
        AddStreetProps();
        Ground.Garden = new(_plots, [.. Kerbs()], _scraps);
    }

    static bool IsWithin(int x, int z) => x >= -Far && z >= -Far && x < Far && z < Far;

    /// <summary>Returns true if the point can be visible at the lowest zoom.</summary>
    static bool IsSeen(float x, float z, float rim = 0) => MathF.Abs(x - z) < 66 + rim && MathF.Abs(x + z) < 58 + rim;

    static bool IsInner(int x, int z) =>
        x is >= BuildingArea.First and < BuildingArea.End && z is >= BuildingArea.First and < BuildingArea.End;

    /// <summary>Lays a street with pavements up to the end of the city. It is interrupted by water.</summary>
    void LayStreet(int x, int z, int right, int front)
    {
        for (; x < Far - 1 && z < Far - 1; x += right, z += front)
        {
            if (!IsSeen(x, z, 6) || IsWater(x, z) || IsWater(x + 1, z + 1)) continue;
            Ground.AddStreet(x, z);
            ReserveCells(x - 1, z - 1, 4, 4);
        }
    }

    /// <summary>Adds small lights on both sides of an area.</summary>
    void PutStuds(string stud, Plot ground, int step)
    {
        const float Beside = 0.14f;
        for (int z = 0; z <= ground.Depth; z += step)
            foreach (float x in new[] { ground.X - Beside, ground.X + ground.Width + Beside })
                _scraps.Add(new($"scrap/{stud}", new(x, ground.Z + z)));
    }

    void LayBeach()
    {
        Shore.PutSea(_props);
        string[] things = ["parasol", "palm1", "cafe", "parasol", "city/booth-sun", "parasol"];
        for (int i = 0; i < 26; i++) _props.Put(things[i % things.Length], Inland - 1.3f - 1.6f * _chance.At(i, 0, 20), -38 + i * 3.1f);
    }

    void Fill(int x, int z)
    {
        if (!IsFree(x, z) || !IsSeen(x, z, 4)) return;
        const float Parks = 0.35f; // number of gardens outside the area of the jobs, relative to the inside
        bool isInner = IsInner(x, z);
        if (_chance.At(x / 5, z / 5, 1) > (isInner ? style.Density : 1 - Parks * (1.3f - style.Density)) && PlantGarden(x, z)) return;
        int first = (int)(_chance.At(x, z, 2) * style.Houses.Length);
        for (int i = 0; i < style.Houses.Length; i++)
        {
            string look = style.Houses[(first + i) % style.Houses.Length];
            int side = Kinds.Find(look)!.LotSize;
            if (!Fits(x, z, side, side) || look.Contains(Tower, StringComparison.Ordinal) && Hides(x, z, side)) continue;
            Put(look, x, z, gap: isInner ? 1 : 0);
            return;
        }
        if (isInner && !PlantGarden(x, z) && _chance.At(x, z, 3) < 0.12f)
            _props.Put(style.Clutter[_clutter++ % style.Clutter.Length], x + 0.5f, z + 0.5f);
    }

    /// <summary>Plants a garden: a designed piece of ground if one fits, otherwise a lawn with trees.</summary>
    bool PlantGarden(int x, int z)
    {
        for (int i = 0; i < style.Beds.Length && IsInner(x, z); i++)
        {
            var floor = GardenPieces.Find(style.Beds[(_bed + i) % style.Beds.Length]);
            if (!Fits(x, z, floor.Width, floor.Depth) || !IsInner(x + floor.Width, z + floor.Depth)) continue;
            _bed += i + 1;
            _plots.Add(new($"floor/{floor.Name}", x, z, floor.Width, floor.Depth));
            ReserveCells(x, z, floor.Width + 1, floor.Depth + 1);
            return true;
        }
        for (int side = 5; side > 1 && style.Plants.Length > 0; side--)
        {
            if (!Fits(x, z, side, side) || IsInner(x, z) != IsInner(x + side, z + side)) continue;
            Ground.Add(new Area(Soil.Grass, x, z, side, side));
            for (int i = 0; i < side * side; i++)
                if (Ground.IsInside(x + i % side, z + i / side)) Ground[x + i % side, z + i / side] = Soil.Grass;
            for (int i = 0; i < side; i++)
                PutPlant(x + 0.8f + (side - 1.6f) * _chance.At(x, z, 10 + i), z + 0.6f + (side - 1.2f) * i / side);
            ReserveCells(x, z, side, side);
            _groves.Add(new("", x, z, side));
            return true;
        }
        return false;
    }

    /// <summary>Adds lamps, plants and small objects along the streets, with fewer of them outside the area of the jobs.</summary>
    void AddStreetProps()
    {
        int at = 0;
        foreach (var (x, z) in Ground.Streets)
        {
            var joins = Ground.JoinsAt(x, z);
            if (joins is not ((Sides.Right | Sides.Left) or (Sides.Front | Sides.Back)) || !IsSeen(x, z)) continue;
            var (right, front) = joins.HasFlag(Sides.Right) ? (0, 1) : (1, 0);
            int turn = at++ % 6;
            if (turn is 3 or 4 && !IsInner(x, z)) continue;
            if (turn is 0 or 3) Stand("lamp", turn == 0 ? -0.4f : 2.4f);
            else if (turn is 1 or 4 && style.Plants.Length > 0)
                Stand(style.Plants[_plant++ % style.Plants.Length], turn == 4 ? -0.45f : 2.45f);
            else if (turn == 5) Stand(style.Clutter[_clutter++ % style.Clutter.Length], 2.45f);

            void Stand(string look, float off) => _props.Put(look, x + (right == 0 ? 1 : off), z + (front == 0 ? 1 : off));
        }
    }

    /// <summary>Returns the kerbs around lawns and along quays.</summary>
    IEnumerable<Kerb> Kerbs()
    {
        foreach (var basin in style.Basins)
        {
            for (int x = basin.X; x < basin.X + basin.Width; x++)
                foreach (var (z, side) in new[] { (basin.Z - 1, Sides.Front), (basin.Z + basin.Depth, Sides.Back) })
                    yield return new(x, z, side);
            for (int z = basin.Z; z < basin.Z + basin.Depth; z++)
                foreach (var (x, side) in new[] { (basin.X - 1, Sides.Right), (basin.X + basin.Width, Sides.Left) })
                    yield return new(x, z, side);
        }
        for (int z = BuildingArea.First; z < BuildingArea.End && style.Paving != Lawn; z++)
        {
            for (int x = BuildingArea.First; x < BuildingArea.End; x++)
            {
                if (Ground[x, z] != Soil.Grass) continue;
                var sides = Side(1, 0, Sides.Right) | Side(0, 1, Sides.Front) | Side(-1, 0, Sides.Left) | Side(0, -1, Sides.Back);
                if (sides != Sides.None) yield return new(x, z, sides);

                Sides Side(int right, int front, Sides side) => Ground[x + right, z + front] == Soil.Grass ? Sides.None : side;
            }
        }
    }

    void PutPlant(float x, float z) => _props.Put(style.Plants[_plant++ % style.Plants.Length], x, z);

    /// <summary>Places a building and reserves its lot.</summary>
    /// <param name="gap">Cells behind the building that stay free for people.</param>
    void Put(string look, int x, int z, int gap)
    {
        var kind = Kinds.Find(look)!;
        if (kind.LotColor != 0) Ground.Add(new Lot(x, z, kind.LotSize, kind.LotSize, new(kind.LotColor)));
        _props.Put(look, x + kind.HalfWidth, z + kind.HalfWidth);
        ReserveCells(x, z, kind.LotSize + (style.IsNarrow ? 0 : gap), kind.LotSize + gap);
        if (IsInner(x, z) && !IsWater(x, z)) _houses.Add(new(look, x, z, kind.LotSize));
    }

    bool IsWater(int x, int z) =>
        Array.Exists(style.Basins, basin => x >= basin.X && z >= basin.Z && x < basin.X + basin.Width && z < basin.Z + basin.Depth);

    /// <summary>Returns true if a tower at this position would hide the location of a job from the player.</summary>
    bool Hides(int x, int z, int side)
    {
        const int Behind = 7;
        foreach (var lot in lots)
            if (x + side > lot.X && z + side > lot.Z && x < lot.X + lot.Side + Behind && z < lot.Z + lot.Side + Behind) return true;
        return false;
    }

    bool IsFree(int x, int z) => IsWithin(x, z) && !_taken[x + Far, z + Far];

    bool Fits(int x, int z, int width, int depth)
    {
        for (int i = 0; i < width * depth; i++) if (!IsFree(x + i % width, z + i / width)) return false;
        return true;
    }

    void ReserveCells(int x, int z, int width, int depth)
    {
        for (int i = 0; i < width * depth; i++)
            if (IsWithin(x + i % width, z + i / width)) _taken[x + i % width + Far, z + i / width + Far] = true;
    }
}
