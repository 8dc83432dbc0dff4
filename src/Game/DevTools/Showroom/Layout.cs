namespace Game;

/// <summary>The hoods that can be shown.</summary>
public enum HoodKind { Newcomer, Days, Month, Town }

/// <summary>Puts a hood together: its ground, what stands there, and the ways of those who live in it.</summary>
/// <param name="root">Things are put below it. It must have joined its game.</param>
public abstract class Layout(Node root)
{
    readonly Dictionary<int, int> _built = [];

    public Props Props { get; } = new(root);

    public Ground Ground => root.App!.Scene.Ground;

    /// <summary>The player's own.</summary>
    public List<BuildingCtrl> Buildings => root.All<BuildingCtrl>();

    /// <summary>Closed ways for walkers, corner by corner. The first are the busiest.</summary>
    public IReadOnlyList<Vector2[]> Walks { get; protected set; } = [];

    public abstract int Walkers { get; }

    /// <summary>Cars drive so far from the middle.</summary>
    public abstract float Reach { get; }

    public static Layout Of(HoodKind kind, Node root) => kind switch
    {
        HoodKind.Town => new Town(root),
        HoodKind.Month => new Newcomer(root, houses: 52),
        HoodKind.Days => new Newcomer(root, houses: 7),
        _ => new Newcomer(root, houses: 0),
    };

    /// <summary>Lets the ground follow when something has been built, moved or removed.</summary>
    /// <returns>Something has changed, perhaps the walks too.</returns>
    public virtual bool Follow() => false;

    public BuildingCtrl Build(string look, int x, int z) => BuildingCtrl.Put(root, look, x, z);

    public void Put(string name, float x, float z) => Props.Put(name, x, z);

    /// <summary>Landmarks and recipes in turn; here and there a building site, a shell or a ruin.</summary>
    protected string NextLook(int side)
    {
        int turn = _built.GetValueOrDefault(side);
        _built[side] = turn + 1;
        string look = Houses.Of(side)[turn % Houses.Of(side).Count];
        return (side, turn) switch
        {
            (4, 9) or (3, 11) => $"site/{side}",
            (4, 13) or (2, 7) => $"{look}/half",
            (4, 17) or (3, 16) => $"{look}/ruin",
            _ => look,
        };
    }
}
