/*
 * Lets one building at a time be chosen, carried and changed. On each update, a click picks a
 * building, or, while one is carried, Follow moves it to the pointer's cell and puts it down.
 * Carry and Release belong together: one holds the hood, the other frees it and clears the marks.
 * The Building property keeps the outline and the Picked signal in step with the choice.
 */
using Catalogue;

namespace Game;

/// <summary>Changes the town with the mouse: a click chooses a building, which can then be moved, upgraded or removed.</summary>
public sealed class BuildCtrl(HoodCtrl hood) : Component
{
    const int NewSide = 3;

    static readonly Color Free = new(0x40FF4C) { A = 0.6f }, Taken = new(0xFF2A1E) { A = 0.6f }, Chosen = new(0xFFED73);

    readonly Marks _marks = new();
    Vector2 _pressed;
    int _next;
    bool _isNew;

    /// <summary>The building that the next command is for has changed.</summary>
    public Signal<BuildingCtrl?> Picked;

    public BuildingCtrl? Building
    {
        get => field.OrNull();
        private set
        {
            // The old outline goes before the new one is set; the other way round, choosing the
            // same building again would remove its outline.
            if (Building is { } before) before.Node.OutlineWidth = 0;
            field = value;
            if (value is not null) (value.Node.Outline, value.Node.OutlineWidth) = (Chosen, 3);
            Picked.Raise(value);
        }
    }

    /// <summary>A new one hangs at the pointer until it is put down.</summary>
    public void Add()
    {
        if (Building is { IsCarried: true }) return;
        var houses = Houses.Of(NewSide);
        var (x, z) = hood.Cell ?? ((int)hood.Middle.X, (int)hood.Middle.Y);
        Building = hood.Layout.Build(houses[_next++ % houses.Count], x, z);
        Carry(isNew: true);
    }

    public void Move()
    {
        if (Building is { IsCarried: false }) Carry(isNew: false);
    }

    public void Upgrade()
    {
        if (Building is { } building && Houses.Next(building.Look) is { } next) building.Look = next;
    }

    public void Demolish()
    {
        Building?.Node.Destroy();
        Building = null;
        // Needed if the building was being carried: otherwise the hood would stay held and the
        // marks would remain.
        Release();
    }

    protected override void OnCreate() => Node.Add(_marks);

    protected override void OnUpdate()
    {
        var pointer = App.Pointer;
        if (Building is { IsCarried: true } carried) Follow(carried);
        else if (pointer.WentDown) _pressed = pointer.Position;
        else if (pointer.WentUp && pointer.Over is null && Vector2.Distance(pointer.Position, _pressed) < 8)
            Building = PickBox.Find(hood.Node, hood.Camera.ToRay(pointer.Position))?.Node.Get<BuildingCtrl>();
    }

    void Carry(bool isNew)
    {
        Building!.IsCarried = true;
        _isNew = isNew;
        hood.IsHeld = true;
    }

    void Release()
    {
        hood.IsHeld = false;
        _marks.All.Clear();
    }

    /// <summary>It stays over the cells below the pointer, green where it may stand, and is put down by a click.</summary>
    void Follow(BuildingCtrl building)
    {
        if (hood.Cell is not { } cell) return;
        // Centres the building on the cell: with 3 cells and the pointer at 10, it covers 9 to 11
        // and its node stands at 10.5.
        int x = cell.X - building.Cells / 2, z = cell.Z - building.Cells / 2;
        building.Node.Position = new(x + building.Cells / 2f, 0, z + building.Cells / 2f);
        _marks.All.Clear();
        bool fits = true;
        for (int i = 0; i < building.Cells * building.Cells; i++)
        {
            var (a, b) = (x + i % building.Cells, z + i / building.Cells);
            bool free = IsFree(a, b, building);
            // The loop goes on after a taken cell, because each cell needs its mark.
            fits &= free;
            _marks.All.Add(new(new(a + 0.03f, b + 0.03f, 0.94f, 0.94f), free ? Free : Taken));
        }
        if (!App.Pointer.WentDown || !fits) return;
        building.IsCarried = false;
        Release();
        // A new building is no longer chosen once it stands; a moved one stays chosen.
        if (_isNew) Building = null;
    }

    bool IsFree(int x, int z, BuildingCtrl mover)
    {
        if (!BuildingArea.IsInside(x, z) || App.Scene.Ground.IsStreet(x, z)) return false;
        foreach (var thing in App.Scene.Standing)
        {
            var room = thing.Footprint;
            // The cell is tested 0.1 smaller on each side, so a neighbour that only shares an edge
            // does not block it: a footprint ending at 5 misses the range 5.1 to 5.9.
            if (thing != mover.Node && room.Overlaps(new(x + 0.1f, z + 0.1f, 0.8f, 0.8f))) return false;
        }
        return true;
    }
}
