/*
 * Builds a town by a fixed plan, all of it in the constructor. Streets are two cells wide and
 * twelve apart, which leaves blocks of ten: a ring of pavement round 8 x 8 cells of lots. The
 * streets come first because the walls ask Ground.IsStreet where to leave gaps. Each block adds
 * one round to the walks, which become Walks at the end.
 */
namespace Game;

/// <summary>
/// A town laid out by plan: streets every twelve cells, blocks with lots between them, walls at both ends, a promenade by the sea.
/// </summary>
public sealed class Town : Layout
{
    static readonly int[] StreetsX = [-20, -8, 4, 16, 28], StreetsZ = [-26, -14, -2, 10, 22];

    /// <summary>Lots of a block of 8 x 8 cells: x, z and side.</summary>
    static readonly (int X, int Z, int Side)[][] Patterns =
    [
        [(0, 0, 4), (4, 0, 4), (0, 4, 4), (4, 4, 4)],
        [(0, 0, 5), (5, 0, 3), (0, 5, 3), (5, 5, 3), (5, 3, 2), (3, 5, 2)],
        [(0, 0, 6), (6, 0, 2), (6, 2, 2), (6, 4, 2), (6, 6, 2), (0, 6, 2), (2, 6, 2), (4, 6, 2)],
        [(0, 0, 4), (4, 4, 4), (4, 0, 3), (0, 4, 3)],
        [(4, 0, 4), (0, 4, 4), (0, 0, 3), (5, 5, 3)],
        [(3, 0, 5), (0, 0, 3), (0, 3, 3), (5, 5, 3), (3, 5, 2), (0, 6, 2)],
    ];

    /// <summary>
    /// Shore, blocks and woods draw from this one dice in turn, so an added draw shifts the results
    /// of those after it.
    /// </summary>
    readonly Dice _dice = new(7);
    readonly List<Vector2[]> _walks = [];

    public Town(Node root) : base(root)
    {
        LayStreets();
        LayShore();
        int block = 0;
        // Four rows of four blocks, numbered 0 to 15; each begins two cells after a street, as -24
        // does after -26.
        for (int z = -24; z < 24; z += 12)
        {
            for (int x = -18; x < 28; x += 12) LayBlock(x, z, block++);
        }
        for (int x = -18; x < 28; x += 12) LayEdges(x);
        LayWalls(-27, 24);
        PlantCountry();
        Walks = _walks;
    }

    public override int Walkers => 180;

    public override float Reach => 40;

    void LayStreets()
    {
        const int Far = 72;
        for (int at = -Far; at < Far; at += 2)
        {
            foreach (int x in StreetsX) Ground.AddStreet(x, at);
            // Streets along x begin at the first of StreetsX, so they do not run over the
            // promenade and the beach.
            foreach (int z in StreetsZ) if (at >= StreetsX[0]) Ground.AddStreet(at, z);
        }
    }

    void LayShore()
    {
        const int Beach = -22;
        for (int z = Engine.Ground.First; z <= Engine.Ground.Last; z++)
        {
            for (int x = Engine.Ground.First; x < Beach; x++) Ground[x, z] = Soil.Sand;
            for (int x = Beach; x < StreetsX[0]; x++) Ground[x, z] = Soil.Paving;
        }
        for (int z = -29; z < 30; z += 3) Put($"palm{_dice.Between(1, 4)}", -21.6f, z + _dice.Between(0f, 0.6f));
        for (int z = -25; z < 30; z += 9) Put("lamp", -20.3f, z);
        for (int z = -26; z < 28; z += 5) Put(_dice.Chance(0.6f) ? "parasol" : "cafe", _dice.Between(-24.3f, -23.3f), z + _dice.Between(0f, 2));
        Shore.PutSea(Props);
    }

    /// <summary>Eight cells with lots and a pavement round them.</summary>
    void LayBlock(int x, int z, int block)
    {
        const int Park = 5, Side = 10;
        for (int i = 0; i < Side; i++)
            foreach (var (a, b) in new[] { (i, 0), (i, Side - 1), (0, i), (Side - 1, i) }) Ground[x + a, z + b] = Soil.Paving;
        Vector2 corner = new(x + 0.5f, z + 0.5f);
        // The corners are the middles of the outer cells, 0.5 and 9.5 within the block, so the way
        // stays on the pavement.
        _walks.Add([corner, corner + new Vector2(9, 0), corner + new Vector2(9, 9), corner + new Vector2(0, 9)]);
        // Blocks after the park count one less, so that it uses up no pattern: block 4 takes
        // pattern 4, block 6 takes 5, and block 7 begins again at 0.
        if (block == Park) LayPark(x + 1, z + 1);
        else foreach (var (a, b, side) in Patterns[(block > Park ? block - 1 : block) % Patterns.Length]) Build(x + 1 + a, z + 1 + b, side);
        Furnish(x, z, block);
    }

    void Furnish(int x, int z, int block)
    {
        foreach (var (a, b) in new[] { (0.25f, 3.5f), (6.5f, 0.25f), (9.75f, 6.5f), (3.5f, 9.75f) }) Put("lamp", x + a, z + b);
        foreach (var (a, b) in new[] { (9.7f, 7.5f), (7.5f, 9.7f), (0.3f, 6.5f) })
            Put(x < -6 ? $"palm{_dice.Between(1, 4)}" : $"tree{_dice.Between(1, 3)}", x + a, z + b);
        Put(_dice.Pick(["hydrant", "bin", "bags", "bench"]), x + 5.5f, z + 9.7f);
        if (block % 3 == 0) Put("signal", x + 9.8f, z + 9.8f);
    }

    void LayPark(int x, int z)
    {
        for (int i = 0; i < 8; i++)
            foreach (var (a, b) in new[] { (i, 3), (i, 4), (3, i), (4, i) }) Ground[x + a, z + b] = Soil.Paving;
        foreach (var (a, b) in new[] { (1.2f, 1.1f), (2.2f, 2.3f), (6.4f, 1.2f), (1.1f, 6.6f), (6.6f, 6.3f), (5.6f, 1.9f) })
            Put($"tree{_dice.Between(1, 3)}", x + a, z + b);
        foreach (var (a, b) in new[] { (2.3f, 0.8f), (0.8f, 2.3f), (5.8f, 6.9f), (6.9f, 5.7f), (2.3f, 5.8f) }) Put("bush", x + a, z + b);
        foreach (var (name, a, b) in new[]
        {
            ("lamp", 2.6f, 2.6f), ("lamp", 5.4f, 5.4f), ("bench", 2, 4.7f), ("bench", 6, 4.7f), ("fountain", 4, 4), ("parasol", 5.7f, 3.5f), ("hotdog", 2.4f, 3.6f),
        }) Put(name, x + a, z + b);
    }

    /// <summary>Rows of houses along the two ends of the town.</summary>
    void LayEdges(int x)
    {
        for (int i = 0; i < 10; i++)
        {
            Ground[x + i, -27] = Soil.Paving;
            Ground[x + i, 24] = Soil.Paving;
        }
        // Houses of side 3 from -30 end at -28, right behind the pavement at -27; the cells at x +
        // 6 stay free.
        foreach (int a in new[] { 0, 3, 7 }) Build(x + a, -30, 3);
        Build(x, 25, 5);
        Build(x + 6, 25, 4);
    }

    /// <summary>
    /// NextLook counts the looks handed out for each side, so the order of these calls decides
    /// which house stands where.
    /// </summary>
    void Build(int x, int z, int side) => Build(NextLook(side), x, z);

    /// <summary>Defences along both ends of the town, open where streets pass. Pieces know their neighbours.</summary>
    void LayWalls(params ReadOnlySpan<int> rows)
    {
        foreach (int z in rows)
        {
            for (int x = StreetsX[0]; x <= Engine.Ground.Last; x++)
            {
                if (Ground.IsStreet(x, z)) continue;
                // 1 stands for a neighbour at x + 1 and 4 for one at x - 1: the first piece after
                // a street is wall/1, one between two others wall/5, the last before a street
                // wall/4.
                int joins = (Ground.IsStreet(x + 1, z) ? 0 : 1) | (Ground.IsStreet(x - 1, z) ? 0 : 4);
                Put($"wall/{joins}", x + 0.5f, z + 0.5f);
            }
        }
    }

    /// <summary>Woods outside the hood, between the streets that go on.</summary>
    void PlantCountry()
    {
        List<Vector2> planted = [];
        for (int i = 0; i < 2000; i++)
        {
            Vector2 at = new(_dice.Between(-21f, 49), _dice.Between(-49f, 49));
            bool isWood = MathF.Sin(at.X * 0.5f + 1) + MathF.Cos(at.Y * 0.45f + at.X * 0.2f) >= 0.1f;
            // Refuses clearings, the town itself, the edges of streets, and places closer than 0.9
            // to another plant. A refused point still uses up one of the 2000 tries.
            if (!isWood || MathF.Abs(at.Y) < 31.5f && at.X < 31.5f || IsNearStreet(at) || planted.Exists(other => Vector2.Distance(at, other) < 0.9f)) continue;
            planted.Add(at);
            Put(at.X < -8 ? $"palm{_dice.Between(1, 4)}" : _dice.Chance(0.25f) ? "bush" : $"tree{_dice.Between(1, 3)}", at.X, at.Y);
        }

        // A street covers two cells and gets 0.8 more on both sides: along the one at 4, nothing
        // grows between 3.2 and 6.8.
        static bool IsNearStreet(Vector2 at) =>
            Array.Exists(StreetsX, x => at.X > x - 0.8f && at.X < x + 2.8f) || Array.Exists(StreetsZ, z => at.Y > z - 0.8f && at.Y < z + 2.8f);
    }
}
