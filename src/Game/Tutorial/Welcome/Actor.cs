namespace Game;

/// <summary>A character in the opening scene, who walks, turns and gestures on command. The idle animation never stops.</summary>
/// <param name="name">Name of the character's model.</param>
/// <param name="isSmall">True for the smaller model that is used in fights.</param>
sealed class Actor(string name, bool isSmall = false) : Component<Thing>
{
    /// <summary>Rotation speed in degrees per second.</summary>
    const float Turning = 520;

    /// <summary>Heading in degrees that faces the player.</summary>
    const float Ahead = 45;

    /// <summary>Cycles of the walking animation per unit of distance.</summary>
    const float CyclesPerUnit = 1.15f;

    /// <summary>Tints that keep faces visible at night: the normal one, and the one beside a fire.</summary>
    static readonly Color Lamplight = new(1, 0.8f, 0.62f, 0.05f), Firelight = new(1, 0.5f, 0.12f, 0.6f);

    float _clipSeconds = 2.4f, _heading = Ahead;

    public Vector2 At
    {
        get => new(Node.Position.X, Node.Position.Z);
        set => Node.Position = new(value.X, 0, value.Y);
    }

    /// <summary>Plays an animation until the next command.</summary>
    /// <param name="seconds">Duration of one animation cycle.</param>
    public void Act(string clip, float seconds)
    {
        (_clipSeconds, Node.Phase) = (seconds, 0);
        Show(clip);
    }

    public void Stand() => Act("stand", 2.4f);

    public void Face(Vector2 point) => _heading = Headings.Of(point - At);

    public void FacePlayer() => _heading = Ahead;

    /// <summary>Turns towards a point, but never so far that the character's back faces the player.</summary>
    public void Watch(Vector2 point) => _heading = Ahead + Math.Clamp(MathF.IEEERemainder(Headings.Of(point - At) - Ahead, 360), -90, 90);

    /// <param name="clip">Animation: "stroll" or "run".</param>
    public Routine Go(float speed, string clip, params Vector2[] way) => Run(Walk(speed, clip, way));

    /// <summary>Jumps in an arc, with bent knees before and a little dust after the landing.</summary>
    public Routine Jump(Vector2 to, float height, float from = 0) => Run(Leap(to, height, from));

    /// <summary>Shows the light of a fire beside the character, which fades out.</summary>
    public void LightUp(float seconds) => Tween(0.5f, 0, seconds, part => Node.Flash = Color.Lerp(Lamplight, Firelight, part));

    protected override void OnCreate() => Node.Flash = Lamplight;

    protected override void OnUpdate()
    {
        Node.Heading = Headings.Turn(Node.Heading, _heading, Turning * App.Clock.Delta);
        Node.Phase += App.Clock.Delta / _clipSeconds;
    }

    void Show(string clip) => Node.Look = App.Scene.Ask($"{name}/{clip}{(isSmall ? "/fight" : "")}");

    IEnumerator<Wait> Walk(float speed, string clip, Vector2[] way)
    {
        Show(clip);
        _clipSeconds = 1 / (speed * CyclesPerUnit);
        foreach (var goal in way)
        {
            Face(goal);
            while (Vector2.Distance(At, goal) is > 0.01f and var left)
            {
                At = Vector2.Lerp(At, goal, MathF.Min(1, speed * App.Clock.Delta / left));
                yield return Wait.Frame;
            }
        }
        Stand();
    }

    IEnumerator<Wait> Leap(Vector2 to, float height, float from)
    {
        float seconds = 0.22f + 0.3f * MathF.Sqrt(height);
        var start = At;
        Show("leap");
        Pose(0);
        Face(to);
        Node.Lift = from;
        yield return Wait.Seconds(0.1f);
        for (float time = 0; time < seconds; time += App.Clock.Delta)
        {
            float part = time / seconds;
            Pose(part < 0.45f ? 1 : 2);
            At = Vector2.Lerp(start, to, part);
            Node.Lift = from * (1 - part) + 4 * height * part * (1 - part);
            yield return Wait.Frame;
        }
        (At, Node.Lift) = (to, 0);
        SceneController.instance!.particlesHelper.ApplyParticleEffect("TYRE_DUST", Node.WorldPosition);
        SoundController.instance.PlaySceneSound("DROP_ANY", Node);
        Pose(3);
        yield return Wait.Seconds(0.14f);
        Stand();

        void Pose(int step) => (Node.Phase, _clipSeconds) = ((step + 0.5f) / 4, float.PositiveInfinity);
    }
}
