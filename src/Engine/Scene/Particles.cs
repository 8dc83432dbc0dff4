using System.Numerics;

namespace Engine;

/// <summary>
/// A particle effect at the position of this node. The state of each particle is calculated from the time, so
/// nothing is stored for it. Effects below a thing in the tree are drawn directly over that thing, all others
/// over the whole scene. Each further layer of an effect is a child of the first layer, which controls it.
/// </summary>
public sealed class Particles : Node
{
    /// <summary>Seconds between two bursts.</summary>
    const float Pause = 0.09f;

    /// <summary>Length of a spark, given in seconds of its flight.</summary>
    const float Trail = 0.07f;

    /// <summary>Speed after a bounce, as a fraction of the speed before it.</summary>
    const float Spring = 0.55f;

    readonly ParticleLook _look;
    double _start = double.NegativeInfinity, _end = double.NegativeInfinity;

    public Particles(ParticleLook look)
    {
        (_look, Burst) = (look, look.Burst);
        foreach (var over in look.Over) Add(new Particles(over));
    }

    public ParticleLook Look => _look;

    /// <summary>Number of particles in a burst.</summary>
    public int Burst { get; set; }

    /// <summary>Number of bursts in quick succession.</summary>
    public int Bursts { get => FirstLayer?.Bursts ?? field; set; } = 1;

    /// <summary>Scale of the whole effect.</summary>
    public float Reach { get => FirstLayer?.Reach ?? field; set; } = 1;

    /// <summary>Multiplies the spread of the particles along x and z, for example by the size of a building.</summary>
    public Vector2 Room { get => FirstLayer?.Room ?? field; set; } = Vector2.One;

    /// <summary>Path of a shot: vector from this node to the target, and duration in seconds.</summary>
    public (Vector3 Whole, float Seconds) ShotPath { get => FirstLayer?.ShotPath ?? field; set; } = (default, 1);

    /// <summary>Seconds from the start until the last particle has disappeared. Infinite for an effect without an end.</summary>
    public float Length
    {
        get
        {
            float length = _look.Seconds is 0 ? float.PositiveInfinity : Seconds + LastBurst + Life;
            foreach (var over in Children) length = MathF.Max(length, ((Particles)over).Length);
            return length;
        }
    }

    /// <summary>True while particles are visible or still to come.</summary>
    public bool IsPlaying => App is not null && Time < _end + LastBurst + Life;

    /// <summary>The first layer of the effect, whose settings apply to all layers. Null if this is the first layer.</summary>
    Particles? FirstLayer => Parent as Particles;

    float Bow => FirstLayer?.Bow ?? _look.Bow;

    float Life => _look.Course == ParticleCourse.Flies ? MathF.Max(ShotPath.Seconds, _look.Life) : _look.Life;

    float Seconds => _look.Course == ParticleCourse.Trails ? ShotPath.Seconds : _look.Seconds;

    double Time => App!.Clock.Time;

    float LastBurst => (Bursts - 1) * Pause;

    int InBursts => Burst * Bursts;

    /// <summary>Starts the effect from the beginning.</summary>
    public void Play()
    {
        (_start, _end) = (Time, _look.Seconds is 0 ? double.PositiveInfinity : Time + Seconds);
        foreach (var over in Children) ((Particles)over).Play();
    }

    /// <summary>Stops adding particles. Existing ones remain until the end of their lifetime.</summary>
    public void Stop()
    {
        _end = Math.Min(_end, Time);
        foreach (var over in Children) ((Particles)over).Stop();
    }

    /// <summary>Range of the particles that can be visible now: the first index, and the one after the last.</summary>
    public (int First, int End) Seen
    {
        get
        {
            if (!IsPlaying) return default;
            float age = (float)(Time - _start), emitting = (float)(Math.Min(Time, _end) - _start);
            int first = age < Life + LastBurst ? 0 : InBursts + Math.Max(0, (int)((age - Life) * _look.Rate) - 1);
            return (first, InBursts + (int)MathF.Ceiling(emitting * _look.Rate));
        }
    }

    /// <summary>Returns the current state of a particle. The size is 0 if it is not visible.</summary>
    /// <param name="number">An index within <see cref="Seen"/>.</param>
    public Particle this[int number]
    {
        get
        {
            int seed = number + Id * 7919; // so that two instances of an effect look different
            float born = number < InBursts ? number / Burst * Pause : (number - InBursts + 0.5f + 0.5f * Chance(seed, 4)) / _look.Rate;
            float age = (float)(Time - _start) - born, part = age / Life;
            if (part is < 0 or > 1 || number >= InBursts && _start + born > _end) return default; // not visible yet, or not any more
            Vector3 chance = new(Chance(seed, 1), Chance(seed, 2), Chance(seed, 3));
            var color = _look.Colors is { Length: > 0 } colors ? colors[number % colors.Length] : Color.Lerp(_look.From, _look.To, part);
            var at = PlaceAt(number, chance, age, born);
            var tail = _look.Shape switch
            {
                ParticleShape.Spark => PlaceAt(number, chance, MathF.Max(0, age - Trail), born),
                ParticleShape.Confetti => at + Tumble(seed, age) * _look.Size,
                ParticleShape.Bird => at + ShotPath.Whole,
                ParticleShape.Arc when _look.Arms is [] => ShotPath.Whole,
                ParticleShape.Arc => at + ArmOf(number) * (chance.X > 0 ? -0.9f : 0.9f) + new Vector3(0, 0.16f * chance.Z, 0),
                _ => at,
            };
            float strength = _look.Course == ParticleCourse.Flies ? 1 : MathF.Min(1, MathF.Min(part * 8, (1 - part) * 3));
            return new(at, tail, (_look.Size + _look.Growth * part) * Reach, color with { A = color.A * strength });
        }
    }

    /// <summary>Returns a pseudorandom number from -1 to 1, always the same for the same arguments.</summary>
    public static float Chance(int number, int kind)
    {
        uint mixed = (uint)(number * 2_654_435_761 + kind * 0x9E3779B9);
        mixed = (mixed ^ mixed >> 15) * 2_246_822_519;
        mixed = (mixed ^ mixed >> 13) * 3_266_489_917;
        return ((mixed ^ mixed >> 16) & 0xFFFFFF) / (float)0x800000 - 1;
    }

    protected override void OnActivityChanged() => App!.Scene.Join(this, ActiveInTree);

    /// <summary>Returns the long side of a piece of confetti that turns in the air.</summary>
    static Vector3 Tumble(int seed, float age)
    {
        var (up, right) = MathF.SinCos(seed * 1.7f + age * 9 * Chance(seed, 5));
        return (Iso.Right * right + Iso.Up * up) * 3;
    }

    Vector3 ArmOf(int number) => _look.Arms is { Length: > 0 } arms ? arms[number % arms.Length] : default;

    Vector3 PlaceAt(int number, Vector3 chance, float age, float born)
    {
        var speed = _look.Speed + chance * _look.Scatter;
        var at = chance * _look.Spread * new Vector3(Room.X, 1, Room.Y) + ArmOf(number) * (0.5f + 0.5f * chance.X) + speed * age;
        at.Y = _look.Bounces ? HeightAt(speed.Y, age) : at.Y - _look.Fall * age * age / 2;
        at *= Reach;
        if (_look.Turn != 0) at = Turned(at, _look.Turn * age);
        if (_look.Course != ParticleCourse.Stays)
            at += AlongWay(_look.Course == ParticleCourse.Flies ? age / Life : born / ShotPath.Seconds);
        at.Y = MathF.Max(-WorldPosition.Y, at.Y);
        return at;
    }

    static Vector3 Turned(Vector3 at, float degrees)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(at.X * cosine + at.Z * sine, at.Y, at.Z * cosine - at.X * sine);
    }

    Vector3 AlongWay(float part)
    {
        var whole = ShotPath.Whole;
        float bow = Bow * whole.Length();
        part = Math.Clamp(part, 0, 1);
        return whole * part + new Vector3(0, 4 * bow * part * (1 - part), 0);
    }

    /// <summary>Returns the height of a particle that is thrown up from the ground and bounces.</summary>
    float HeightAt(float speed, float age)
    {
        for (int bounce = 0; bounce < 4; bounce++, speed *= Spring)
        {
            float flight = 2 * speed / _look.Fall;
            if (age < flight) return speed * age - _look.Fall * age * age / 2;
            age -= flight;
        }
        return 0;
    }
}

/// <summary>State of a particle.</summary>
/// <param name="At">Position relative to the effect, in units.</param>
/// <param name="Tail">The other end of a spark, an arc or a piece of confetti. For birds, a point in the direction of flight.</param>
/// <param name="Size">Half the width.</param>
public readonly record struct Particle(Vector3 At, Vector3 Tail, float Size, Color Color);

/// <summary>
/// Billow: thick smoke, dust or flames. Glow: light that is added to the background. Orb: a small
/// shining ball. Spark: a short line in the direction of flight. Arc: lightning between two points.
/// Bird: beats its wings while it flies.
/// </summary>
public enum ParticleShape { Puff, Billow, Glow, Orb, Confetti, Spark, Arc, Bird }
