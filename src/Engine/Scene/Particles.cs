using System.Numerics;

namespace Engine;

/// <summary>
/// Many small puffs and sparks that begin at its place. Where each one is follows from the time alone, so nothing is kept for it.
/// Below a thing they are drawn right over it, anywhere else over the whole scene.
/// </summary>
public sealed class Particles(ParticleLook look) : Node
{
    double _start = double.NegativeInfinity, _end = double.NegativeInfinity;

    public ParticleLook Look => look;

    /// <summary>Some can be seen, or are still to come.</summary>
    public bool IsPlaying => App is not null && Time < _end + look.Life;

    double Time => App!.Clock.Time;

    /// <summary>From the start.</summary>
    public void Play() => (_start, _end) = (Time, look.Seconds is 0 ? double.PositiveInfinity : Time + look.Seconds);

    /// <summary>No new ones come; those in the air fall down in peace.</summary>
    public void Stop() => _end = Math.Min(_end, Time);

    /// <summary>The numbers of those that can be seen now.</summary>
    public (int First, int End) Seen
    {
        get
        {
            if (!IsPlaying) return default;
            float age = (float)(Time - _start), emitting = (float)(Math.Min(Time, _end) - _start);
            int first = age < look.Life ? 0 : look.Burst + (int)MathF.Ceiling((age - look.Life) * look.Rate);
            return (first, look.Burst + (int)(emitting * look.Rate));
        }
    }

    /// <param name="number">One of <see cref="Seen"/>.</param>
    public Particle this[int number]
    {
        get
        {
            float born = number < look.Burst ? 0 : (number - look.Burst) / look.Rate, age = Math.Clamp((float)(Time - _start) - born, 0, look.Life), part = age / look.Life;
            Vector3 chance = new(Chance(number, 1), Chance(number, 2), Chance(number, 3));
            var at = chance * look.Spread + (look.Speed + chance * look.Scatter) * age + new Vector3(0, -look.Fall * age * age / 2, 0);
            var color = Color.Lerp(look.From, look.To, part);
            return new(at with { Y = MathF.Max(at.Y, 0) }, look.Size + look.Growth * part, color with { A = color.A * MathF.Min(1, MathF.Min(part * 8, (1 - part) * 3)) });
        }
    }

    protected override void OnActivityChanged()
    {
        if (Parent is not Thing) App!.Scene.Join(this, ActiveInTree);
    }

    /// <summary>From -1 to 1, always the same for the same number.</summary>
    static float Chance(int number, int kind)
    {
        uint mixed = (uint)(number * 2_654_435_761 + kind * 0x9E3779B9);
        mixed = (mixed ^ mixed >> 15) * 2_246_822_519;
        mixed = (mixed ^ mixed >> 13) * 3_266_489_917;
        return ((mixed ^ mixed >> 16) & 0xFFFFFF) / (float)0x800000 - 1;
    }
}

/// <param name="At">From the place of all of them, in units.</param>
/// <param name="Size">Half its width.</param>
public readonly record struct Particle(Vector3 At, float Size, Color Color);

/// <summary>An effect, told in numbers. Units are cells and seconds.</summary>
public sealed record ParticleLook
{
    /// <summary>That one of them lives.</summary>
    public float Life { get; init; } = 1;

    /// <summary>That new ones come; 0 for as long as it plays.</summary>
    public float Seconds { get; init; } = 0.01f;

    /// <summary>All at once at the start.</summary>
    public int Burst { get; init; }

    /// <summary>Each second after that.</summary>
    public float Rate { get; init; } = 0.001f;

    /// <summary>How far from its place they begin.</summary>
    public Vector3 Spread { get; init; }

    public Vector3 Speed { get; init; }

    /// <summary>How differently they fly.</summary>
    public Vector3 Scatter { get; init; }

    public float Fall { get; init; }

    public float Size { get; init; } = 0.2f;
    public float Growth { get; init; }
    public Color From { get; init; } = Color.White;
    public Color To { get; init; } = Color.White;

    /// <summary>Bright whatever the hour.</summary>
    public bool Shines { get; init; }
}
