namespace Game;

/// <summary>A hood with its life, and the camera that is dragged and zoomed over it.</summary>
public sealed class HoodCtrl(HoodKind kind) : Component
{
    const float Nearest = 3, Farthest = 25;

    readonly Dice _dice = new(4);
    StreetLife _life = null!;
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
        _life = new(Node, _dice);
        _life.AddWalkers(Layout.Walkers, PickWalk);
        _life.AddCars(24, Layout.Reach);
        _life.AddGulls(7);
    }

    /// <summary>The first walks are the busiest.</summary>
    Vector2[] PickWalk() => Layout.Walks[(int)(Layout.Walks.Count * MathF.Pow(_dice.Between(0, 0.999f), 1.6f))];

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
        if (Layout.Follow()) _life.Follow(Layout.Walks, PickWalk);
    }

    Vector2 GroundUnderPointer()
    {
        var at = Camera.ToRay(App.Pointer.Position).OnGround!.Value;
        return new(at.X, at.Z);
    }
}
