using System.Numerics;

namespace Engine;

/// <summary>
/// A body in a diorama: a house, a gun, a car, somebody. Its front looks towards +z. Whoever draws it builds it from its look, beside
/// the game.
/// </summary>
public sealed class Model : Node
{
    /// <summary>Seconds in which one clip passes into the next.</summary>
    const float Passing = 0.16f;

    double _began, _passedAt = double.NegativeInfinity;
    float _from, _seconds;
    bool _repeats;

    /// <summary>"pub/3", "merc-1", "car-red".</summary>
    public string Look { get; set; } = "";

    /// <summary>What it does: "idle", "walk", "attack", "victory"; "aim" for a gun that turns. None for a thing that only stands.</summary>
    public string Clip { get; private set; } = "";

    /// <summary>How far it has come in its clip, from 0 to 1. Setting it stops it there.</summary>
    public float Phase
    {
        get
        {
            float phase = _from + (_seconds > 0 ? (float)((Time - _began) / _seconds) : 0);
            return _repeats ? phase - MathF.Floor(phase) : Math.Clamp(phase, 0, 1);
        }
        set => (_from, _seconds, _repeats) = (value, 0, false);
    }

    /// <summary>What it did before, where that ended, and how much of it is still seen.</summary>
    public (string Clip, float Phase, float Share) Before
    {
        get => field with { Share = MathF.Max(0, 1 - (float)(Time - _passedAt) / Passing) };
        private set;
    } = ("", 0, 0);

    /// <summary>Laid over its own colours.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>
    /// Of the room that it takes when it turns: distance from its upright axis, and height. Empty until it has been built.
    /// </summary>
    public Vector2[] Outline { get; set; } = [];

    double Time => App?.Clock.Time ?? 0;

    /// <param name="seconds">Of one turn.</param>
    /// <param name="repeats">Or it stays as it ends.</param>
    public void Play(string clip, float seconds = 1, bool repeats = true)
    {
        if (Clip != clip)
        {
            Before = (Clip, Phase, 1);
            _passedAt = Clip == "" ? double.NegativeInfinity : Time;
        }
        (Clip, _began, _from, _seconds, _repeats) = (clip, Time, 0, seconds, repeats);
    }
}
