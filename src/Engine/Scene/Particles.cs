using System.Numerics;

namespace Engine;

/// <summary>
/// Many small puffs and sparks that begin at its place. Where each one is follows from the time alone, so nothing is kept for it.
/// Below a thing they are drawn right over it, anywhere else over the whole scene.
/// </summary>
public sealed class Particles(ParticleLook look) : Node
{
    /// <summary>Seconds between two bursts.</summary>
    const float Pause = 0.09f;

    /// <summary>Seconds of its way that a spark shows.</summary>
    const float Trail = 0.07f;

    /// <summary>Of a bounce, from the one before.</summary>
    const float Spring = 0.55f;

    double _start = double.NegativeInfinity, _end = double.NegativeInfinity;

    public ParticleLook Look => look;

    /// <summary>How many come at once.</summary>
    public int Burst { get; set; } = look.Burst;

    /// <summary>How often its burst comes, one shortly after the other.</summary>
    public int Bursts { get; set; } = 1;

    /// <summary>How large everything about it is, over its own size.</summary>
    public float Reach { get; set; } = 1;

    /// <summary>How far apart they begin, along x and z, over what the effect says: as wide as a building.</summary>
    public Vector2 Room { get; set; } = Vector2.One;

    /// <summary>Seconds from its start until the last one has gone; endless for an effect without an end.</summary>
    public float Length => look.Seconds is 0 ? float.PositiveInfinity : look.Seconds + LastBurst + look.Life;

    /// <summary>Some can be seen, or are still to come.</summary>
    public bool IsPlaying => App is not null && Time < _end + LastBurst + look.Life;

    double Time => App!.Clock.Time;

    float LastBurst => (Bursts - 1) * Pause;

    int InBursts => Burst * Bursts;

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
            int first = age < look.Life + LastBurst ? 0 : InBursts + Math.Max(0, (int)((age - look.Life) * look.Rate) - 1);
            return (first, InBursts + (int)MathF.Ceiling(emitting * look.Rate));
        }
    }

    /// <param name="number">One of <see cref="Seen"/>.</param>
    public Particle this[int number]
    {
        get
        {
            int seed = number + Id * 7919; // no two of the same effect are alike
            float born = number < InBursts ? number / Burst * Pause : (number - InBursts + 0.5f + 0.5f * Chance(seed, 4)) / look.Rate;
            float age = (float)(Time - _start) - born, part = age / look.Life;
            if (part is < 0 or > 1 || number >= InBursts && _start + born > _end) return default; // not yet, or no more
            Vector3 chance = new(Chance(seed, 1), Chance(seed, 2), Chance(seed, 3));
            var color = look.Colors is { Length: > 0 } colors ? colors[number % colors.Length] : Color.Lerp(look.From, look.To, part);
            var at = PlaceAt(number, chance, age);
            var tail = look.Shape switch
            {
                ParticleShape.Spark => PlaceAt(number, chance, MathF.Max(0, age - Trail)),
                ParticleShape.Confetti => at + Tumble(seed, age) * look.Size,
                ParticleShape.Arc => at + ArmOf(number) * (chance.X > 0 ? -0.9f : 0.9f) + new Vector3(0, 0.16f * chance.Z, 0),
                _ => at,
            };
            return new(at, tail, (look.Size + look.Growth * part) * Reach, color with { A = color.A * MathF.Min(1, MathF.Min(part * 8, (1 - part) * 3)) });
        }
    }

    /// <summary>From -1 to 1, always the same for the same number.</summary>
    public static float Chance(int number, int kind)
    {
        uint mixed = (uint)(number * 2_654_435_761 + kind * 0x9E3779B9);
        mixed = (mixed ^ mixed >> 15) * 2_246_822_519;
        mixed = (mixed ^ mixed >> 13) * 3_266_489_917;
        return ((mixed ^ mixed >> 16) & 0xFFFFFF) / (float)0x800000 - 1;
    }

    protected override void OnActivityChanged() => App!.Scene.Join(this, ActiveInTree);

    /// <summary>The long side of a scrap of paper that turns in the air.</summary>
    static Vector3 Tumble(int seed, float age)
    {
        var (up, right) = MathF.SinCos(seed * 1.7f + age * 9 * Chance(seed, 5));
        return (Iso.Right * right + Iso.Up * up) * 3;
    }

    Vector3 ArmOf(int number) => look.Arms is { Length: > 0 } arms ? arms[number % arms.Length] : default;

    Vector3 PlaceAt(int number, Vector3 chance, float age)
    {
        var speed = look.Speed + chance * look.Scatter;
        var at = chance * look.Spread * new Vector3(Room.X, 1, Room.Y) + ArmOf(number) * (0.5f + 0.5f * chance.X) + speed * age;
        at.Y = look.Bounces ? HeightAt(speed.Y, age) : MathF.Max(-Position.Y, at.Y - look.Fall * age * age / 2);
        return at * Reach;
    }

    /// <summary>Of something that is thrown up from the ground.</summary>
    float HeightAt(float speed, float age)
    {
        for (int bounce = 0; bounce < 4; bounce++, speed *= Spring)
        {
            float flight = 2 * speed / look.Fall;
            if (age < flight) return speed * age - look.Fall * age * age / 2;
            age -= flight;
        }
        return 0;
    }
}

/// <param name="At">From the place of all of them, in units.</param>
/// <param name="Tail">Where a spark was a moment ago, or an arc ends.</param>
/// <param name="Size">Half its width.</param>
public readonly record struct Particle(Vector3 At, Vector3 Tail, float Size, Color Color);

/// <summary>Orb: a small ball that shines. Spark: a short line along its way. Arc: lightning from one place to another.</summary>
public enum ParticleShape { Puff, Orb, Confetti, Spark, Arc }
