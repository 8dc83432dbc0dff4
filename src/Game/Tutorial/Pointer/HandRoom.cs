namespace Game;

/// <summary>Finds the side from which the hand points at the edge of something, and its words, cover as little as possible.</summary>
/// <param name="page">On which the hand lies. All places are its own, counted from its middle.</param>
sealed class HandRoom(Box page)
{
    /// <summary>Units from the fingertip to the middle of the palm, half of what the palm takes, and how deep the fingertip lies.</summary>
    const float Reach = 78, Palm = 50, Touch = 3;

    /// <summary>Of the way to a corner: corners are round, and the next thing begins beside them.</summary>
    const float Round = 0.75f;

    /// <summary>Square units for which the hand does not move; and how much less it matters that it leaves the screen.</summary>
    const float Calm = 500, Outside = 0.6f;

    /// <summary>Units that words keep from the edge of the screen.</summary>
    const float Edge = 8;

    readonly List<Rect> _kept = [];

    /// <param name="turn">Degrees from the upright hand.</param>
    public static Quaternion TurnBy(float turn) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn * MathF.PI / 180);

    /// <summary>Where the fingertip lies.</summary>
    /// <param name="half">Half the size of what it points at.</param>
    /// <inheritdoc cref="TurnBy"/>
    public static Vector2 TipAt(Vector2 target, Vector2 half, float turn)
    {
        var finger = Vector2.Transform(Vector2.UnitY, TurnBy(turn));
        float toEdge = MathF.Min(half.X / MathF.Max(0.01f, MathF.Abs(finger.X)), half.Y / MathF.Max(0.01f, MathF.Abs(finger.Y)));
        return target - finger * MathF.Max(0, MathF.Min(toEdge, half.Length() * Round) - Touch);
    }

    /// <summary>Sees which words and buttons are on the screen now.</summary>
    /// <param name="own">It is not in its own way.</param>
    public void LookRound(Box own)
    {
        _kept.Clear();
        Collect(page.App!.Screen, own);
    }

    /// <summary>The nearest place at which words don't leave the screen to the left or right.</summary>
    public Vector2 KeepInView(Vector2 middle, Vector2 size)
    {
        float room = MathF.Max(0, (page.Size.X - size.X) / 2 - Edge);
        return middle with { X = Math.Clamp(middle.X, -room, room) };
    }

    /// <summary>Where the hand's own words cover least. From then on the hand leaves them readable, too.</summary>
    /// <param name="places">Of their middle, counted from what is shown, the usual one first.</param>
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

    /// <param name="turns">Among which it chooses, the usual one first.</param>
    /// <param name="last">The one that the hand has now.</param>
    /// <inheritdoc cref="TipAt"/>
    public float Find(Vector2 target, Vector2 half, ReadOnlySpan<float> turns, float last)
    {
        float best = turns[0], least = float.PositiveInfinity;
        foreach (float turn in turns)
        {
            var palm = TipAt(target, half, turn) - Vector2.Transform(Vector2.UnitY, TurnBy(turn)) * Reach;
            float covered = GetCovered(Around(palm, new(2 * Palm)));
            if (turn == last) covered -= Calm;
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
        if (node.Get<ClosableWindowCtrl>() is { } window && window.IsWindowCloseCalled()) return; // it only fades
        if (node is Label { Text: not "", IsInView: true } or Button { IsInView: true })
        {
            var box = (Box)node;
            var corner = page.ToLocal(box.ToWorld(new(box.Area.X, box.Area.Y, 0)));
            _kept.Add(new(corner.X - page.Area.Center.X, corner.Y - page.Area.Center.Y, box.Size.X, box.Size.Y));
        }
        foreach (var child in node.Children) Collect(child, own);
    }
}
