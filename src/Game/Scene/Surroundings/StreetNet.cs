namespace Game;

/// <summary>
/// The street network for cars. Its nodes are corners, crossings and dead ends; each node knows the next ones that a car can reach.
/// </summary>
public sealed class StreetNet
{
    static readonly (Sides Side, int X, int Z)[] Ways =
        [(Sides.Right, 2, 0), (Sides.Front, 0, 2), (Sides.Left, -2, 0), (Sides.Back, 0, -2)];

    readonly Dictionary<Vector2, List<Vector2>> _next = [];

    /// <param name="reach">Maximum distance of a node from the centre of the hood, in cells.</param>
    public StreetNet(Ground ground, float reach)
    {
        foreach (var (x, z) in ground.Streets)
        {
            if (!IsNode(ground, x, z) || !IsWithin(x, z)) continue;
            List<Vector2> next = _next[Middle(x, z)] = [];
            foreach (var (side, right, front) in Ways)
            {
                if (!ground.JoinsAt(x, z).HasFlag(side)) continue;
                var (a, b) = (x + right, z + front);
                while (!IsNode(ground, a, b)) (a, b) = (a + right, b + front);
                if (IsWithin(a, b)) next.Add(Middle(a, b));
            }
        }

        bool IsWithin(int x, int z) => MathF.Max(MathF.Abs(x), MathF.Abs(z)) < reach;
    }

    public IReadOnlyCollection<Vector2> Nodes => _next.Keys;

    /// <summary>Returns a random next node. Cars only turn round at dead ends.</summary>
    public Vector2 GetRandomNext(Vector2 at, Vector2 from, Dice dice)
    {
        var next = from;
        int found = 0;
        foreach (var node in _next[at]) if (node != from && dice.Below(++found) == 0) next = node;
        return next;
    }

    /// <summary>Returns true if a car can drive straight from one node to the other.</summary>
    public bool IsStraightConnection(Vector2 from, Vector2 to)
    {
        var way = Vector2.Normalize(to - from);
        while (from != to)
        {
            int next = _next.TryGetValue(from, out var all) ? all.FindIndex(node => Vector2.Normalize(node - from) == way) : -1;
            if (next < 0) return false;
            from = all![next];
        }
        return true;
    }

    static bool IsNode(Ground ground, int x, int z) =>
        ground.JoinsAt(x, z) is not ((Sides.Right | Sides.Left) or (Sides.Front | Sides.Back));

    static Vector2 Middle(int x, int z) => new(x + 1, z + 1);
}
