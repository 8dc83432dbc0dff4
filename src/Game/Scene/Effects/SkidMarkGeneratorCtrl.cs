namespace Game;

/// <summary>A wheel that leaves a mark on the ground when its car slides.</summary>
/// <param name="side">Units from the middle of the car: to the right, and to the left below zero.</param>
public sealed class SkidMarkGeneratorCtrl(float side) : Component<Thing>
{
    /// <summary>Units between two points of a mark, at least and at most, and from the middle of a car to its rear axle.</summary>
    const float Step = 0.12f, Jump = 1, Axle = 0.5f;

    Trail? _skidMarkItem;

    /// <summary>While one is being drawn, no other begins.</summary>
    public void MakeSkidMark(float seconds)
    {
        if (!_skidMarkItem.IsAlive()) Run(Draw(seconds));
    }

    /// <summary>The car leaves the scene.</summary>
    public void ClearSkidMarks()
    {
        _skidMarkItem.OrNull()?.Destroy();
        _skidMarkItem = null;
    }

    IEnumerator<Wait> Draw(float seconds)
    {
        var trail = _skidMarkItem = Node.Add(new Trail());
        var last = Wheel;
        trail.Add(last);
        for (double end = App.Clock.Time + seconds; App.Clock.Time < end; )
        {
            yield return Wait.Frame;
            float way = Vector2.Distance(last, Wheel);
            if (way > Jump) break; // it has been put somewhere else
            if (way >= Step) trail.Add(last = Wheel);
        }
        _skidMarkItem = null;
        if (trail.IsAlive()) SceneController.instance!.particlesHelper.KeepTrail(trail); // the car drives on without it
    }

    Vector2 Wheel
    {
        get
        {
            var (x, z) = MathF.SinCos(Node.Heading * MathF.PI / 180);
            return new Vector2(Node.WorldPosition.X, Node.WorldPosition.Z) - new Vector2(x, z) * Axle + new Vector2(-z, x) * side;
        }
    }
}
