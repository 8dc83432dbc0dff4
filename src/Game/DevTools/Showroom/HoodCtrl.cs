using Models;

namespace Game;

/// <summary>A hood with its life, and the camera that is dragged and zoomed over it.</summary>
public sealed class HoodCtrl(HoodKind kind) : Component
{
    const float Nearest = 3, Farthest = 25;

    static readonly string[] Cars = ["car-red", "car-teal", "car-taxi", "car-dark", "car-van"];

    readonly Dice _dice = new(4);
    readonly List<WalkerCtrl> _walkers = [];
    Vector2 _middle;
    Vector2? _held;

    public Camera Camera { get; private set; } = null!;

    public Layout Layout { get; private set; } = null!;

    /// <summary>The point of the ground in the middle of the window.</summary>
    public Vector2 Middle
    {
        get => _middle;
        set
        {
            _middle = Vector2.Clamp(value, new(Ground.First), new(Ground.Last));
            Camera.LookOver(_middle);
        }
    }

    /// <summary>Half of what is seen from bottom to top, in units.</summary>
    public float Zoom { get => Camera.HalfHeight; set => Camera.HalfHeight = Math.Clamp(value, Nearest, Farthest); }

    /// <summary>Somebody else uses the pointer.</summary>
    public bool IsHeld { get; set; }

    /// <summary>The cell under the pointer; null where the interface is.</summary>
    public (int X, int Z)? Cell =>
        App.Pointer.Over is null && Camera.ToRay(App.Pointer.Position).OnGround is { } at ? ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Z)) : null;

    protected override void OnCreate()
    {
        App.Scene.Camera = Camera = Node.Add(new Camera { HalfHeight = 7 });
        Middle = Vector2.Zero;
        Layout = Layout.Of(kind, Node.Add(new Node { Name = "Layout" }));
        for (int i = 0; i < Layout.Walkers; i++)
        {
            WalkerCtrl walker = new(PickWalk(), _dice);
            _walkers.Add(walker);
            Add($"{Figures.All[i % Figures.All.Length].Name}/walk", walker);
        }
        AddCars();
        for (int i = 0; i < 7; i++) Add("gull", new GullCtrl(new Vector2(_dice.Between(-20f, 8), _dice.Between(-14f, 16)) * (i < 3 ? 0.25f : 1), _dice));
    }

    /// <summary>The first walks are the busiest.</summary>
    Vector2[] PickWalk() => Layout.Walks[(int)(Layout.Walks.Count * MathF.Pow(_dice.Between(0, 0.999f), 1.6f))];

    void AddCars()
    {
        const float Near = 46;
        StreetNet streets = new(Layout.Ground, Layout.Reach);
        List<Vector2> starts = [.. streets.Nodes.Where(static node => MathF.Max(MathF.Abs(node.X), MathF.Abs(node.Y)) < Near).OrderBy(_ => _dice.Between(0f, 1))];
        List<CarCtrl> cars = [];
        for (int i = 0; i < 24; i++)
        {
            CarCtrl car = new(streets, starts[i % starts.Count], cars, _dice);
            cars.Add(car);
            Add(Cars[i % Cars.Length], car);
        }
    }

    void Add(string look, Component life) =>
        Node.Add(new Thing { Name = look, Moves = true, Look = App.Scene.Ask(look), Room = new(0.14f) }).Attach(life);

    protected override void OnUpdate()
    {
        var pointer = App.Pointer;
        if (pointer.Over is null && pointer.Wheel != 0) Zoom *= MathF.Pow(0.9f, pointer.Wheel);
        if (!pointer.IsDown || IsHeld)
        {
            _held = null;
            return;
        }
        if (pointer.WentDown && pointer.Over is null) _held = GroundUnderPointer();
        if (_held is { } held) Middle += held - GroundUnderPointer(); // the ground sticks to the pointer
    }

    protected override void OnLateUpdate()
    {
        if (!Layout.Follow()) return;
        foreach (var walker in _walkers) if (!Layout.Walks.Contains(walker.Way)) walker.Way = PickWalk(); // something stands there now
    }

    Vector2 GroundUnderPointer()
    {
        var at = Camera.ToRay(App.Pointer.Position).OnGround!.Value;
        return new(at.X, at.Z);
    }
}
