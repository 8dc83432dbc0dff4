namespace Game;

/// <summary>
/// An aircraft with a banner. It flies along the beach and over the hood once, waits out of sight, and flies straight back.
/// </summary>
public sealed class RouteAircraftCtrl : Component<Thing>
{
    const float Speed = 7, Height = 8, Rest = 5, Turn = 60;

    static readonly Vector2[] Route = [new(-26, -75), new(-25, -12), new(-14, 10), new(12, 18), new(80, 24)];

    /// <summary>Starts the route from the beginning, also after a fight in which the aircraft was hidden.</summary>
    protected override void OnEnable() => Run(Fly());

    protected override void OnUpdate() => Node.Phase += App.Clock.Delta * 12; // turns the propeller

    IEnumerator<Wait> Fly()
    {
        Put(Route[0]);
        Node.Lift = Height;
        Node.Heading = Headings.Of(Route[1] - Route[0]);
        foreach (var corner in Route.AsSpan(1).ToArray()) yield return Run(FlyTo(corner));
        yield return Wait.Seconds(Rest);
        Node.Heading = Headings.Of(Route[0] - Route[^1]);
        yield return Run(FlyTo(Route[0]));
        Node.Destroy();
    }

    IEnumerator<Wait> FlyTo(Vector2 goal)
    {
        while (true)
        {
            Vector2 at = new(Node.Position.X, Node.Position.Z), way = goal - at;
            float step = Speed * App.Clock.Delta;
            if (way.Length() <= Speed) yield break; // turns shortly before it reaches the goal
            Node.Heading = Headings.Turn(Node.Heading, Headings.Of(way), Turn * App.Clock.Delta);
            var (x, z) = MathF.SinCos(Node.Heading * MathF.PI / 180);
            Put(at + new Vector2(x, z) * step);
            yield return Wait.Frame;
        }
    }

    void Put(Vector2 at) => Node.Position = new(at.X, 0, at.Y);
}
