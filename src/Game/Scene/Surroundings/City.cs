using Models;

namespace Game;

/// <summary>
/// Creates the city around the hood. The streets are twelve cells apart. Tall buildings are only
/// placed behind the hood; in front of it, there are low houses and parks, which don't hide the hood.
/// </summary>
public sealed class City(Props props)
{
    /// <summary>
    /// Positions of the streets: x of all columns, and z of the rows north, east
    /// and south of the hood. The first column in the east is the coast road.
    /// </summary>
    static readonly int[] Columns = [-22, -10, 2, 14, 26, 38, 50, 62],
        North = [-64, -52, -40, -28], East = [-28, -10, 2, 14, 26], South = [26, 38, 50, 62];

    const int Coast = 26, Far = 62;

    readonly Dice _dice = new(7);
    int _houses;

    public void Build()
    {
        foreach (int x in Columns)
        {
            LayStreet(x, North[0], x, North[^1]);
            LayStreet(x, South[0], x, Far);
            if (x >= Coast) LayStreet(x, East[0], x, East[^1]);
        }
        foreach (int z in North.Concat(South)) LayStreet(Columns[0], z, Far, z);
        foreach (int z in East) LayStreet(Coast, z, Far, z);
        FillBlocks(Columns, North, isLow: false);
        FillBlocks(Columns, South, isLow: true);
        FillBlocks([.. Columns.Where(static x => x >= Coast)], East, isLow: true);
    }

    /// <summary>Returns true if the point can be visible at the lowest zoom.</summary>
    static bool IsSeen(float x, float z, float rim) => MathF.Abs(x - z) < 66 + rim && MathF.Abs(x + z) < 58 + rim;

    void LayStreet(int fromX, int fromZ, int toX, int toZ)
    {
        for (int x = fromX; x <= toX; x += 2)
            for (int z = fromZ; z <= toZ; z += 2) if (IsSeen(x, z, 6)) props.Ground.AddStreet(x, z);
    }

    void FillBlocks(int[] columns, int[] rows, bool isLow)
    {
        for (int row = 0; row + 1 < rows.Length; row++)
        {
            for (int column = 0; column + 1 < columns.Length; column++)
            {
                Lot block = new(columns[column] + 2, rows[row] + 2, columns[column + 1] - columns[column] - 2,
                    rows[row + 1] - rows[row] - 2, default);
                if (!IsSeen(block.X + block.Width / 2f, block.Z + block.Depth / 2f, 4)) continue;
                props.Ground.Add(new Area(Soil.Paving, block.X, block.Z, block.Width, block.Depth));
                if ((column + 2 * row) % (isLow ? 3 : 7) == 1) PlantPark(block);
                else FillWithHouses(block, isLow);
                Furnish(block, isLow);
            }
        }
    }

    void PlantPark(Lot block)
    {
        props.Ground.Add(new Area(Soil.Grass, block.X + 1, block.Z + 1, block.Width - 2, block.Depth - 2));
        for (int i = 0; i < block.Width * block.Depth / 7; i++)
            props.Put(_dice.Below(3) == 0 ? $"palm{_dice.Between(1, 4)}" : $"tree{_dice.Between(1, 3)}",
                block.X + _dice.Between(1.6f, block.Width - 1.6f), block.Z + _dice.Between(1.6f, block.Depth - 1.6f));
    }

    /// <summary>Fills a block with rows of houses, and leaves a pavement around them.</summary>
    void FillWithHouses(Lot block, bool isLow)
    {
        int right = block.X + block.Width - 1, front = block.Z + block.Depth - 1;
        for (int z = block.Z + 1; z < front - 1;)
        {
            int left = front - z, depth = left >= 8 ? 4 : left == 4 ? 4 : left >= 6 ? 3 : Math.Min(4, left);
            for (int x = block.X + 1; x < right - 1;)
            {
                int side = Math.Min(Math.Min(depth, right - x), _dice.Below(3) == 0 ? 3 : 4);
                PutHouse(PickLook(side, isLow), x, z);
                x += side;
            }
            z += depth;
        }
    }

    void PutHouse(string look, int x, int z)
    {
        var kind = Kinds.Find(look)!;
        props.Ground.Add(new Lot(x, z, kind.LotSize, kind.LotSize, new(kind.LotColor)));
        props.Put(look, x + kind.HalfWidth, z + kind.HalfWidth);
    }

    /// <summary>
    /// Returns different looks in turn, so that neighbouring houses differ. There are only
    /// a few looks, because the pictures of the player's own buildings need the space.
    /// </summary>
    string PickLook(int side, bool isLow)
    {
        string[] looks = (side, isLow) switch
        {
            (2, _) => ["bar/5"],
            (3, true) => ["city/terrace", "diner/3"],
            (3, false) => ["jeweller/7", "city/terrace", "gifts/5"],
            (_, true) => ["city/cinema", "city/villa", "city/fuel", "city/villa"],
            _ => ["flats", "city/deco", "casino", "flats", "city/deco"],
        };
        return looks[_houses++ % looks.Length];
    }

    void Furnish(Lot block, bool isLow)
    {
        float right = block.X + block.Width, front = block.Z + block.Depth;
        props.Put("lamp", block.X + 0.3f, block.Z + 3.5f);
        props.Put("lamp", right - 0.3f, front - 3.5f);
        props.Put(isLow ? "palm2" : "tree1", right - 0.4f, block.Z + 3.5f);
        props.Put(isLow ? "palm1" : "tree2", block.X + 3.5f, front - 0.4f);
        props.Put("palm3", right - 3.5f, front - 0.4f);
    }
}
