using Catalogue;

namespace Game;

/// <summary>
/// Marks on the ground around the selected item. Arrows show that it can be dragged, or where a street can
/// continue. In the tutorial, there are no arrows but a golden area, because the player has other things to do.
/// </summary>
public sealed class MoveArrowsCtrl : Component<Marks>
{
    /// <summary>
    /// Sizes in cells: distance between the item and an arrow or line, width
    /// of the dark outline, border of the golden area, width of a line.
    /// </summary>
    const float Gap = 0.25f, Rim = 0.1f, Border = 0.4f, Line = 0.2f;

    /// <summary>Length and width of the arrow's parts, in cells.</summary>
    static readonly Vector2 Shaft = new(0.5f, 0.4f), Head = new(0.85f, 1.05f);

    static readonly Color Edge = new(0x14802E), Lot = PlacingCellsCtrl.Free with { A = 0.45f },
        Golden = SI_RenderHelper.Chosen with { A = 0.6f };

    static readonly Vector2[] Ways = [new(1, 0), new(-1, 0), new(0, 1), new(0, -1)];

    /// <summary>Drawn on top, because buildings nearby would hide the arrows.</summary>
    readonly Marks _arrows = new() { IsOnTop = true };

    /// <summary>Marks the area of the items, with arrows on all sides.</summary>
    /// <param name="items">Items that move together. If there are none, the marks are hidden.</param>
    public void Show(IReadOnlyCollection<SceneItemBaseCtrl> items)
    {
        Hide();
        if (items.Count == 0) return;
        var cells = items.Select(PlacingCellsCtrl.FootOf).Aggregate(static (all, one) => all.Union(one));
        if (TutorialManager.instance.tutorialActive)
        {
            Node.All.Add(new(
                new(cells.X - Border, cells.Z - Border, cells.Width + 2 * Border, cells.Depth + 2 * Border), Golden));
            return;
        }
        Node.All.Add(new(new(cells.X, cells.Z, cells.Width, cells.Depth), Lot));
        foreach (var way in Ways) AddArrow(cells, way);
    }

    /// <summary>Draws a line around a selected item that cannot be moved. The front sides are drawn on top of other items.</summary>
    /// <param name="item">Null hides the line.</param>
    public void ShowOutline(SceneItemBaseCtrl? item)
    {
        Hide();
        if (item is null) return;
        var cells = PlacingCellsCtrl.FootOf(item);
        Vector2 size = new(cells.Width + 2 * Gap, cells.Depth + 2 * Gap),
            middle = new(cells.X + cells.Width / 2f, cells.Z + cells.Depth / 2f);
        foreach (var (width, color) in (ReadOnlySpan<(float, Color)>)
            [(Line + 2 * Rim, Hue.Night with { A = 0.6f }), (Line, SI_RenderHelper.Chosen)])
            foreach (var way in Ways)
            {
                var room = Vector2.Abs(new(way.Y, way.X)) * size + new Vector2(width);
                var corner = middle + (way * size - room) / 2;
                (way.X + way.Y > 0 ? _arrows : Node).All.Add(new(new(corner.X, corner.Y, room.X, room.Y), color));
            }
    }

    /// <summary>Shows arrows on all sides where another piece of street can be built.</summary>
    public void ShowStreetDirections(SceneItemBaseCtrl street)
    {
        Hide();
        var cells = PlacingCellsCtrl.FootOf(street);
        foreach (var way in Ways)
        {
            int x = cells.X + (int)way.X * cells.Width, z = cells.Z + (int)way.Y * cells.Depth;
            if (Placing.CanStand(street.itemConf!, x, z, SceneController.instance!.grid, null)) AddArrow(cells, way);
        }
    }

    /// <summary>Returns true if this point of the ground is below an arrow.</summary>
    public bool IsArrowAt(Vector3 ground) => _arrows.All.Exists(mark => mark.Area.Contains(new(ground.X, ground.Z)));

    public void Hide()
    {
        Node.All.Clear();
        _arrows.All.Clear();
    }

    protected override void OnCreate() => Node.Add(_arrows);

    void AddArrow(Footprint cells, Vector2 way)
    {
        Rect lot = new(cells.X, cells.Z, cells.Width, cells.Depth);
        float size = Math.Clamp(0.3f * Math.Max(cells.Width, cells.Depth), 0.6f, 1);
        var foot = lot.Center + way * (lot.Size / 2 + new Vector2(Gap));
        var neck = foot + way * Shaft.X * size;
        Add(way, foot - way * Rim, Shaft * size + new Vector2(Rim, 2 * Rim), Edge);
        Add(way, neck - way * Rim, Head * size + new Vector2(3, 4) * Rim, Edge, way); // sharp tips need a longer outline
        Add(way, foot, Shaft * size, Color.White);
        Add(way, neck, Head * size, Color.White, way);
    }

    /// <param name="size">Length in the direction of the arrow, and width.</param>
    void Add(Vector2 way, Vector2 from, Vector2 size, Color color, Vector2 tip = default)
    {
        var room = Vector2.Abs(way) * size.X + Vector2.Abs(new(way.Y, way.X)) * size.Y;
        var corner = from + way * size.X / 2 - room / 2;
        _arrows.All.Add(new(new(corner.X, corner.Y, room.X, room.Y), color) { Tip = tip });
    }
}
