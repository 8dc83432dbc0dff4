namespace Game;

/// <summary>Finds the position for the tutorial's pointer and its text that covers the fewest other texts and buttons.</summary>
/// <param name="page">Box that contains the pointer. All positions are relative to its centre.</param>
sealed class PointerPlacement(Box page)
{
    /// <summary>
    /// Distance between fingertip and centre of the palm, half the size of
    /// the palm, and overlap of fingertip and target, in interface units.
    /// </summary>
    const float Reach = 78, Palm = 50, Touch = 3;

    /// <summary>
    /// Maximum distance of the fingertip from the target's centre, as a fraction of the
    /// distance to the corner. Corners are often round, and close to other controls.
    /// </summary>
    const float Round = 0.75f;

    /// <summary>
    /// Advantage of the current side in square units, which prevents the pointer
    /// from moving too often; and weight of the area outside of the screen.
    /// </summary>
    const float CurrentSideBonus = 500, Outside = 0.6f;

    /// <summary>Minimum distance between the text and the edge of the screen, in interface units.</summary>
    const float Edge = 8;

    readonly List<Rect> _kept = [];

    /// <param name="turn">Rotation in degrees. At 0, the hand points up.</param>
    public static Quaternion TurnBy(float turn) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn * MathF.PI / 180);

    /// <summary>Returns the position of the fingertip.</summary>
    /// <param name="half">Half the size of the target.</param>
    /// <inheritdoc cref="TurnBy"/>
    public static Vector2 TipAt(Vector2 target, Vector2 half, float turn)
    {
        var finger = Vector2.Transform(Vector2.UnitY, TurnBy(turn));
        float toEdge = MathF.Min(half.X / MathF.Max(0.01f, MathF.Abs(finger.X)), half.Y / MathF.Max(0.01f, MathF.Abs(finger.Y)));
        return target - finger * MathF.Max(0, MathF.Min(toEdge, half.Length() * Round) - Touch);
    }

    /// <summary>Collects the texts and buttons that are currently visible.</summary>
    /// <param name="own">Control to ignore, because it belongs to the pointer.</param>
    public void CollectVisibleControls(Box own)
    {
        _kept.Clear();
        Collect(page.App!.Screen, own);
    }

    /// <summary>Returns the nearest position at which the text does not leave the screen to the left or right.</summary>
    public Vector2 KeepInView(Vector2 middle, Vector2 size)
    {
        float room = MathF.Max(0, (page.Size.X - size.X) / 2 - Edge);
        return middle with { X = Math.Clamp(middle.X, -room, room) };
    }

    /// <summary>
    /// Returns the position at which the pointer's text covers the least. Afterwards, the text itself is kept visible, too.
    /// </summary>
    /// <param name="places">Possible positions of the text's centre relative to the target. The first one is preferred.</param>
    public Vector2 PlaceWords(Vector2 target, Vector2 size, ReadOnlySpan<Vector2> places)
    {
        Vector2 best = places[0];
        float least = float.PositiveInfinity;
        foreach (var place in places)
        {
            float covered = GetCovered(Around(KeepInView(target + place, size), size));
            if (covered < least) (best, least) = (place, covered);
        }
        _kept.Add(Around(KeepInView(target + best, size), size));
        return best;
    }

    /// <summary>Returns the rotation at which the hand covers the least.</summary>
    /// <param name="turns">Possible rotations. The first one is preferred.</param>
    /// <param name="last">Current rotation of the hand.</param>
    /// <inheritdoc cref="TipAt"/>
    public float Find(Vector2 target, Vector2 half, ReadOnlySpan<float> turns, float last)
    {
        float best = turns[0], least = float.PositiveInfinity;
        foreach (float turn in turns)
        {
            var palm = TipAt(target, half, turn) - Vector2.Transform(Vector2.UnitY, TurnBy(turn)) * Reach;
            float covered = GetCovered(Around(palm, new(2 * Palm)));
            if (turn == last) covered -= CurrentSideBonus;
            if (covered < least) (best, least) = (turn, covered);
        }
        return best;
    }

    static Rect Around(Vector2 middle, Vector2 size) => new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);

    static float AreaOf(Rect rect) => rect.Width * rect.Height;

    float GetCovered(Rect hand)
    {
        Rect screen = new(-page.Size.X / 2, -page.Size.Y / 2, page.Size.X, page.Size.Y);
        float covered = (AreaOf(hand) - AreaOf(hand.Intersect(screen))) * Outside;
        foreach (var kept in _kept) covered += AreaOf(hand.Intersect(kept));
        return covered;
    }

    void Collect(Node node, Box own)
    {
        if (!node.Active || node == own || node is Box { Visible: false }) return;
        if (node.Get<ClosableWindowCtrl>() is { } window && window.IsWindowCloseCalled()) return; // the window is fading out
        if (node is Label { Text: not "", IsInView: true } or Button { IsInView: true })
        {
            var box = (Box)node;
            var corner = page.ToLocal(box.ToWorld(new(box.Area.X, box.Area.Y, 0)));
            _kept.Add(new(corner.X - page.Area.Center.X, corner.Y - page.Area.Center.Y, box.Size.X, box.Size.Y));
        }
        foreach (var child in node.Children) Collect(child, own);
    }
}
