namespace Models;

/// <summary>Angles of a person's joints in degrees. Limbs that swing forward have negative angles.</summary>
public readonly partial record struct Pose
{
    public float LeftLeg { get; init; }
    public float RightLeg { get; init; }
    public float LeftArm { get; init; }
    public float RightArm { get; init; }

    /// <summary>Bend of the elbow.</summary>
    public float LeftBend { get; init; }
    public float RightBend { get; init; }

    /// <summary>Angle between the arms and the body.</summary>
    public float Spread { get; init; }

    /// <summary>Angle by which the upper body leans forward.</summary>
    public float Lean { get; init; }

    /// <summary>Angle by which the upper body is turned to the left.</summary>
    public float Turn { get; init; }

    /// <summary>Angle by which the head is lowered.</summary>
    public float Nod { get; init; }

    /// <summary>Height above the ground in units.</summary>
    public float Up { get; init; }

    /// <summary>Angle by which the person has fallen backwards; 90 when lying on the ground.</summary>
    public float Fall { get; init; }

    /// <summary>Angle by which the head is turned to the left of the body.</summary>
    public float Look { get; init; }

    /// <summary>How far the eyes are closed, from 0 to 1.</summary>
    public float EyeClosure { get; init; }

    /// <summary>How much wider and how much more open the mouth is than at rest.</summary>
    public (float Wide, float Open) Mouth { get; init; }

    /// <summary>Whether the muzzle flash is visible. Null for poses without one, even a hidden one.</summary>
    public bool? ShowsMuzzleFlash { get; init; }

    /// <summary>Returns true while the muzzle flash is visible. An attack consists of three shots in a row.</summary>
    public static bool ShootsAt(float t) => t is > 0.1f and < 0.46f && (int)(t * 16) % 2 == 0;

    /// <summary>Clips that all people and machines have, with the number of pictures of each. The game plays them by these names.</summary>
    public static readonly (string Name, int Steps)[] Clips =
        [("idle", 4), ("walk", 8), ("run", 8), ("attack", 8), ("death", 8), ("victory", 8)];

    /// <summary>Clips that are only played in close-ups. All of them begin and end in the idle pose.</summary>
    public static readonly string[] Expressions = ["blink", "look", "wave", "clap", "lip_aei", "lip_bmp", "lip_cdn", "lip_ouw"];

    /// <param name="t">Phase of the clip, from 0 to 1.</param>
    public static Pose Of(string clip, float t, Grip grip) => clip switch
    {
        "idle" => Idle(t, grip),
        "run" => Run(t, grip),
        "attack" => Attack(t, grip),
        "death" => Death(t),
        "victory" => Victory(t),
        "work" => Work(t),
        "blink" => Idle(0, grip) with { EyeClosure = Pulse(t, 0.05f, 0.95f) },
        "look" => Idle(0, grip) with { Look = Wave(t, 34), Turn = Wave(t, 6) },
        "wave" => Idle(0, grip) with
        {
            LeftArm = -168 * Hold(t), LeftBend = 14 + Hold(t) * (16 + Wave(3 * t, 26)), Spread = 11 + 9 * Hold(t), Look = 8 * Hold(t)
        },
        "clap" => Idle(0, grip) with { LeftArm = -62 * Hold(t), RightArm = -62 * Hold(t), LeftBend = 14 + 30 * Hold(t),
            RightBend = 14 + 30 * Hold(t), Spread = 11 - Hold(t) * (16 + Wave(4 * t, 14)) },
        "lip_aei" => Idle(0, grip) with { Mouth = (0.1f, 2.6f) },
        "lip_bmp" => Idle(0, grip) with { Mouth = (-0.2f, -0.4f) },
        "lip_cdn" => Idle(0, grip) with { Mouth = (0.05f, 1.2f) },
        "lip_ouw" => Idle(0, grip) with { Mouth = (-0.55f, 2.4f) },
        _ => Act(clip, t) ?? Walk(t, grip),
    };

    /// <summary>Rises from 0 to 1 at the beginning, stays there, and falls back at the end.</summary>
    static float Hold(float t) => Math.Clamp(MathF.Min(t, 1 - t) * 5, 0, 1);

    static float Wave(float t, float size) => MathF.Sin(t * MathF.Tau) * size;

    /// <summary>Rises from 0 to 1 halfway between two phases, and falls back.</summary>
    static float Pulse(float t, float from, float to) => t <= from || t >= to ? 0 : MathF.Sin((t - from) / (to - from) * MathF.PI);

    /// <summary>Moves the arms to where they hold the weapon or tool.</summary>
    static Pose Ready(Pose pose, Grip grip) => grip switch
    {
        Grip.Aim => pose with { RightArm = -52, RightBend = 30 },
        Grip.Shoulder => pose with { RightArm = -40, RightBend = 92, LeftArm = -62, LeftBend = 50 },
        Grip.Hands => pose with { RightArm = -46, RightBend = 34, LeftArm = -56, LeftBend = 30 },
        Grip.Swing => pose with { RightArm = pose.RightArm - 12, RightBend = 38 },
        _ => pose,
    };

    static Pose Idle(float t, Grip grip) =>
        Ready(new() { LeftArm = Wave(t, 3), RightArm = -Wave(t, 3), LeftBend = 14, RightBend = 14,
            Spread = 11 + Wave(t, 2), Up = 0.006f + Wave(t, 0.006f), Turn = Wave(t, 2), Nod = Wave(t, 3) }, grip);

    static Pose Walk(float t, Grip grip)
    {
        float swing = Wave(t, 28);
        return Ready(new() { LeftLeg = -swing, RightLeg = swing, LeftArm = swing,
            RightArm = -swing, LeftBend = 14, RightBend = 14, Spread = 11 }, grip);
    }

    static Pose Run(float t, Grip grip)
    {
        float swing = Wave(t, 46);
        return Ready(new() { LeftLeg = -swing, RightLeg = swing, LeftArm = swing * 1.1f, RightArm = -swing * 1.1f,
            LeftBend = 74, RightBend = 74, Spread = 14, Lean = 13, Up = 0.03f * MathF.Abs(MathF.Cos(t * MathF.Tau)) }, grip);
    }

    static Pose Attack(float t, Grip grip)
    {
        float hit = Pulse(t, 0.1f, 0.55f), second = Pulse(t, 0.5f, 0.95f);
        Pose stance = new() { LeftLeg = -16, RightLeg = 14, LeftBend = 14, RightBend = 14, Spread = 11 };
        return grip switch
        {
            Grip.Fists => stance with { RightArm = -40 - 55 * hit, RightBend = 95 - 90 * hit, LeftArm = -40 - 55 * second,
                LeftBend = 95 - 90 * second, Turn = 26 * (hit - second), Lean = 6 + 6 * hit },
            Grip.Swing => stance with { RightArm = -150 + 125 * Pulse(t, 0.15f, 0.85f), RightBend = 40,
                LeftArm = -30, LeftBend = 50, Turn = 24 - 60 * Pulse(t, 0.15f, 0.85f), Lean = 14 * hit },
            Grip.Throw => stance with { RightArm = 50 - 215 * Pulse(t, 0, 0.9f), RightBend = 40 * (1 - hit),
                LeftArm = -40, LeftBend = 20, Turn = -20 + 40 * hit, Lean = -10 + 24 * hit },
            _ => Ready(stance with { Lean = -7 * hit, Turn = -4 * hit }, grip) with { Nod = 5 },
        };
    }

    /// <summary>Falls over backwards and stays on the ground.</summary>
    static Pose Death(float t)
    {
        float down = Math.Clamp(t / 0.62f, 0, 1);
        return new() { Fall = 84 * down * down, LeftArm = -150 * down, RightArm = -60 - 90 * down, Spread = 11 + 40 * down,
            LeftLeg = -26 * Pulse(t, 0.1f, 0.8f), RightLeg = -14 * down, Up = 0.1f * down + 0.07f * Pulse(t, 0.62f, 0.85f) };
    }

    /// <summary>Holds up a product, shakes it and looks at it. The movement can also be recognised from behind.</summary>
    static Pose Work(float t) => new()
    {
        RightArm = -140 + Wave(2 * t, 16), RightBend = 30 - Wave(2 * t, 20), LeftArm = -34, LeftBend = 78, Spread = 15,
        Lean = -4, Nod = -12, Turn = Wave(t, 6), Up = 0.012f * MathF.Abs(Wave(t, 1)),
    };

    static Pose Victory(float t)
    {
        float jump = MathF.Abs(MathF.Sin(t * MathF.Tau));
        return new() { LeftArm = -160 - 10 * jump, RightArm = -160 - 10 * jump, Spread = 24 + 10 * jump, LeftBend = 18,
            RightBend = 18, Up = 0.17f * jump, LeftLeg = -20 * jump, RightLeg = 16 * jump, Nod = -8, Turn = Wave(t, 14) };
    }
}
