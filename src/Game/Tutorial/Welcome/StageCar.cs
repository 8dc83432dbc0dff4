namespace Game;

/// <summary>A car with an aggressive driver: it skids in bends, and its nose dips when braking.</summary>
/// <param name="length">Half the car's length in units.</param>
sealed class StageCar(float length = 0.95f) : Component<Thing>
{
    const float Wide = 0.4f, Bend = 1.9f, Step = 0.1f;

    /// <summary>Number of animation frames for braking: level, dipping, dipping deeply, and rising.</summary>
    const int Poses = 4;

    readonly SkidMarkGeneratorCtrl _left = new(-0.2f), _right = new(0.2f);
    readonly List<Vector2> _way = [];
    float _swing, _dust;
    double _slidesUntil;

    public Vector2 At
    {
        get => new(Node.Position.X, Node.Position.Z);
        set => Node.Position = new(value.X, 0, value.Y);
    }

    public float Speed { get; private set; }

    /// <summary>Speed factor. Increased when the player continues the dialogue before the car has arrived.</summary>
    public float Hurry { get; set; } = 1;

    /// <summary>Drives along the given corners and stops at the last one.</summary>
    /// <param name="braking">Braking distance in units. 0 to drive on without stopping.</param>
    public Routine Drive(float speed, float braking, params Vector2[] corners) => Run(Roll(speed, braking, corners));

    /// <summary>Pushes the car forward, for example when it is hit or something moves inside.</summary>
    public Routine Nudge(float way) => Run(Jolt(way));

    public void Point(Vector2 way)
    {
        Node.Heading = Headings.Of(way);
        UpdateFootprint();
    }

    protected override void OnCreate()
    {
        Node.Flash = new(1, 0.75f, 0.7f, 0.05f); // keeps the car's colour visible at night
        Node.Attach(_left);
        Node.Attach(_right);
    }

    void Pose(int pose) => Node.Phase = (pose + 0.5f) / Poses;

    void UpdateFootprint()
    {
        var way = Vector2.Abs(Headings.WayOf(Node.Heading));
        Node.HalfSize = way * (length - Wide) + new Vector2(Wide);
    }

    IEnumerator<Wait> Roll(float speed, float braking, Vector2[] corners)
    {
        Plan(corners);
        Speed = MathF.Max(Speed, braking > 0 ? speed : 0.5f);
        float driven = 0, whole = (_way.Count - 1) * Step;
        bool isBraking = false;
        while (driven < whole - 0.02f)
        {
            float seconds = App.Clock.Delta * Hurry, left = whole - driven;
            if (left < braking)
            {
                if (!isBraking) Skid(0.9f);
                isBraking = true;
                Speed = MathF.Max(0.35f, speed * MathF.Sqrt(left / braking));
                Pose(Speed > 0.55f * speed ? 1 : 2);
            }
            else
            {
                Speed = MathF.Min(speed, Speed + 9 * seconds);
                Pose(Speed < 0.8f * speed ? 3 : 0);
            }
            driven = MathF.Min(whole, driven + Speed * seconds);
            At = PlaceAt(driven);
            Steer(driven, seconds);
            Dust(seconds, isBraking);
            yield return Wait.Frame;
        }
        Speed = 0;
        if (braking == 0) yield break;
        // the car rocks after it has stopped
        foreach (var (pose, seconds) in new[] { (2, 0.08f), (0, 0.06f), (3, 0.13f), (0, 0.1f), (1, 0.07f), (0, 0) })
        {
            Pose(pose);
            yield return Wait.Seconds(seconds);
        }
    }

    /// <summary>Turns the car. Its nose turns early into the bend, and its tail follows and overshoots a little.</summary>
    void Steer(float driven, float seconds)
    {
        const float Ahead = 0.9f, Stiff = 90, Soft = 9;
        float wanted = Headings.Of(PlaceAt(driven + Ahead) - PlaceAt(driven - 0.2f));
        float off = MathF.IEEERemainder(wanted - Node.Heading, 360);
        _swing += (off * Stiff - _swing * Soft) * seconds;
        Node.Heading += _swing * seconds;
        if (MathF.Abs(off) > 12 && Speed > 3) Skid(0.25f);
        UpdateFootprint();
    }

    /// <summary>Adds skid marks. Their sound only starts again for a much longer slide, because a bend calls this in each frame.</summary>
    void Skid(float seconds)
    {
        const float Longer = 0.5f;
        _left.MakeSkidMark(seconds);
        _right.MakeSkidMark(seconds);
        double until = App.Clock.Time + seconds;
        if (App.Clock.Time >= _slidesUntil || until > _slidesUntil + Longer) SoundController.instance.PlaySceneSound("CAR_SLIDES", Node);
        _slidesUntil = until;
    }

    void Dust(float seconds, bool isBraking)
    {
        const float Every = 0.055f;
        bool slides = isBraking || MathF.Abs(_swing) > 90;
        _dust = slides ? _dust + seconds : 0;
        if (_dust < Every) return;
        _dust = 0;
        var tail = At - Headings.WayOf(Node.Heading) * 0.7f;
        SceneController.instance!.particlesHelper.ApplyParticleEffect("TYRE_DUST", new(tail.X, 0.05f, tail.Y));
    }

    IEnumerator<Wait> Jolt(float way)
    {
        var (from, ahead) = (At, Headings.WayOf(Node.Heading));
        for (float time = 0; time < 0.5f; time += App.Clock.Delta)
        {
            At = from + ahead * way * Ease.BackOut.Apply(time / 0.5f);
            Node.Sway = new(0, 0.05f * MathF.Abs(MathF.Sin(time * 25)) * (1 - time * 2));
            yield return Wait.Frame;
        }
        Node.Sway = default;
    }

    /// <summary>Calculates points along the route, with rounded corners.</summary>
    void Plan(Vector2[] corners)
    {
        _way.Clear();
        List<Vector2> line = [At];
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 from = i == 0 ? At : corners[i - 1], to = corners[i];
            if (i == corners.Length - 1)
            {
                line.Add(to);
                break;
            }
            var (into, outOf) = (Vector2.Normalize(to - from), Vector2.Normalize(corners[i + 1] - to));
            float round = MathF.Min(Bend, MathF.Min(Vector2.Distance(from, to), Vector2.Distance(to, corners[i + 1])) / 2);
            Vector2 enter = to - into * round, leave = to + outOf * round;
            for (float part = 0; part <= 1; part += 0.05f)
                line.Add(Vector2.Lerp(Vector2.Lerp(enter, to, part), Vector2.Lerp(to, leave, part), part));
        }
        float over = 0;
        for (int i = 1; i < line.Count; i++)
        {
            float piece = Vector2.Distance(line[i - 1], line[i]);
            for (; over < piece; over += Step) _way.Add(Vector2.Lerp(line[i - 1], line[i], over / piece));
            over -= piece;
        }
        _way.Add(line[^1]);
    }

    /// <summary>
    /// Returns the position after a distance. Before the start and after the end, the route continues in a straight line.
    /// </summary>
    Vector2 PlaceAt(float driven)
    {
        float at = driven / Step;
        int i = Math.Clamp((int)at, 0, _way.Count - 2);
        return _way[i] + (_way[i + 1] - _way[i]) * (at - i);
    }
}
