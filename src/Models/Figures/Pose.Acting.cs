namespace Models;

/// <summary>Clips for scenes in which people talk. Their hands are empty, and all clips can be repeated without a jump.</summary>
public readonly partial record struct Pose
{
    public static readonly (string Name, int Steps)[] Acting =
        [("stand", 8), ("stroll", 8), ("talk", 12), ("greet", 12), ("boast", 12), ("sneer", 12), ("leap", 4)];

    static Pose? Act(string clip, float t) => clip switch
    {
        "stand" => new() { LeftArm = 6 + Wave(t, 3), RightArm = 6 - Wave(t, 3), LeftBend = 18, RightBend = 18,
            Spread = 13 + Wave(t, 2), Up = 0.008f + Wave(t, 0.008f), Turn = Wave(t, 5), Nod = Wave(t, 3), Look = -Wave(t, 7) },
        "stroll" => Stroll(t),
        "talk" => Talk(t),
        "greet" => new() { LeftArm = -168, LeftBend = 24 + Wave(2 * t, 34), RightArm = 22, RightBend = 30, Spread = 20,
            Up = 0.05f * MathF.Abs(Wave(t, 1)), Lean = -4, Nod = -6, Turn = Wave(t, 7), Mouth = (0.3f, 1.6f) },
        "boast" => Boast(t),
        "sneer" => Sneer(t),
        "leap" => Leap((int)(4 * t + 0.5f)),
        _ => null,
    };

    /// <summary>Walks slowly with swinging hips.</summary>
    static Pose Stroll(float t)
    {
        float swing = Wave(t, 32);
        return new() { LeftLeg = -swing, RightLeg = swing, LeftArm = swing * 1.1f, RightArm = -swing * 1.1f, LeftBend = 26,
            RightBend = 26, Spread = 14, Turn = Wave(t, 9), Lean = 3, Up = 0.022f * MathF.Abs(MathF.Cos(t * MathF.Tau)) };
    }

    /// <summary>The four phases of a jump: crouching, flying, drawing in the legs, and landing.</summary>
    static Pose Leap(int step) => step switch
    {
        0 => new() { LeftArm = 52, RightArm = 52, LeftBend = 10, RightBend = 10,
            Spread = 16, Lean = 26, LeftLeg = -24, RightLeg = 20, Up = -0.025f, Nod = -10 },
        1 => new() { LeftArm = -160, RightArm = -150, LeftBend = 12, RightBend = 12, Spread = 22, Lean = -6, LeftLeg = 14, RightLeg = 26 },
        2 => new() { LeftArm = -104, RightArm = -92, LeftBend = 24, RightBend = 30, Spread = 40, Lean = 10, LeftLeg = -62, RightLeg = -34 },
        _ => new() { LeftArm = -44, RightArm = -38, LeftBend = 26, RightBend = 26,
            Spread = 34, Lean = 24, LeftLeg = -26, RightLeg = 22, Up = -0.025f, Nod = -8 },
    };

    /// <summary>Makes a point with one hand, then spreads both hands as if asking a question.</summary>
    static Pose Talk(float t)
    {
        float point = Pulse(t, 0, 0.5f), both = Pulse(t, 0.42f, 1);
        return new()
        {
            RightArm = 8 - 76 * point - 58 * both, RightBend = 20 + 34 * point + 52 * both,
            LeftArm = 8 - 58 * both, LeftBend = 24 + 52 * both, Spread = 13 + 12 * both,
            Turn = -12 * point + 4 * both, Lean = 5 * point - 4 * both,
            Nod = 7 * Pulse(t, 0.1f, 0.34f) - 6 * both, Look = 6 * point, Up = 0.012f * both,
            Mouth = (0, 1.4f + 1.2f * MathF.Sin(t * 5 * MathF.Tau)),
        };
    }

    /// <summary>Punches into the palm of the other hand twice, the second time harder.</summary>
    static Pose Boast(float t)
    {
        float back = Pulse(t, 0, 0.3f) + 0.7f * Pulse(t, 0.4f, 0.62f), hit = Pulse(t, 0.26f, 0.4f) + Pulse(t, 0.6f, 0.74f);
        return new() { LeftArm = -62, LeftBend = 48, RightArm = -62 + 74 * back, RightBend = 52 + 46 * back, Spread = 4 - 12 * hit,
            Turn = 16 * back - 6 * hit, Lean = 4 + 6 * hit, Nod = 8 * hit, Up = 0.02f * hit, Mouth = (0.2f, 1.2f + 1.4f * hit) };
    }

    /// <summary>Laughs out loud and points at something.</summary>
    static Pose Sneer(float t)
    {
        float shake = MathF.Abs(MathF.Sin(t * 2 * MathF.Tau)), point = Pulse(t, 0, 1);
        return new() { LeftArm = -34, LeftBend = 78, RightArm = -30 - 62 * point, RightBend = 64 - 46 * point, Spread = 10,
            Lean = -9 + 5 * shake, Nod = -12 + 10 * shake, Up = 0.045f * shake, Turn = 8 * point, Mouth = (0.5f, 1.6f + 2.4f * shake) };
    }
}
