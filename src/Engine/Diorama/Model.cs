using System.Numerics;

namespace Engine;

/// <summary>
/// A 3D model in a diorama: a building, a weapon, a vehicle or a person. Its front faces +z. The renderer builds it in the background.
/// </summary>
public sealed class Model : Node
{
    /// <summary>Seconds for the transition from one clip to the next.</summary>
    const float Passing = 0.16f;

    double _began, _passedAt = double.NegativeInfinity;
    float _from, _seconds;
    bool _repeats;

    /// <summary>Name of the model, such as "pub/3", "merc-1" or "car-red".</summary>
    public string Look { get; set; } = "";

    /// <summary>
    /// Name of the current animation: "idle", "walk", "attack", "victory", or "aim" for a gun that turns. Empty for models that don't move.
    /// </summary>
    public string Clip { get; private set; } = "";

    /// <summary>Progress of the clip from 0 to 1. Setting it stops the clip at this point.</summary>
    public float Phase
    {
        get
        {
            float phase = _from + (_seconds > 0 ? (float)((Time - _began) / _seconds) : 0);
            return _repeats ? phase - MathF.Floor(phase) : Math.Clamp(phase, 0, 1);
        }
        set => (_from, _seconds, _repeats) = (value, 0, false);
    }

    /// <summary>The previous clip, the phase in which it ended, and its remaining weight in the transition, from 1 to 0.</summary>
    public (string Clip, float Phase, float Share) Before
    {
        get => field with { Share = MathF.Max(0, 1 - (float)(Time - _passedAt) / Passing) };
        private set;
    } = ("", 0, 0);

    /// <summary>Colour by which the colours of the model are multiplied.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>
    /// Space that the model needs while turning around its vertical axis: distances
    /// from the axis (X) and heights (Y). Empty until the model has been built.
    /// </summary>
    public Vector2[] Outline { get; set; } = [];

    double Time => App?.Clock.Time ?? 0;

    /// <param name="seconds">Duration of one run.</param>
    /// <param name="repeats">False stops at the end of the clip.</param>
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
