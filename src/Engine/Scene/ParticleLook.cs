using System.Numerics;

namespace Engine;

/// <summary>Parameters of a particle effect. Lengths are in cells, times in seconds.</summary>
public sealed record ParticleLook
{
    public ParticleShape Shape { get; init; }

    /// <summary>Further layers of the effect, drawn over this one. An explosion consists of smoke, fire, sparks and light.</summary>
    public ParticleLook[] Over { get; init; } = [];

    /// <summary>Movement along <see cref="Particles.ShotPath"/>. Only for shots.</summary>
    public ParticleCourse Course { get; init; }

    /// <summary>Height of a shot's arc above the straight line, as a fraction of the distance.</summary>
    public float Bow { get; init; }

    /// <summary>Lifetime of a particle. Particles that fly live until the shot arrives, but at least this long.</summary>
    public float Life { get; init; } = 1;

    /// <summary>Time during which new particles appear; 0 for no limit.</summary>
    public float Seconds { get; init; } = 0.01f;

    /// <summary>Number of particles that appear at the start.</summary>
    public int Burst { get; init; }

    /// <summary>Number of particles per second after the burst.</summary>
    public float Rate { get; init; } = 0.001f;

    /// <summary>Maximum distance from the centre at which particles appear.</summary>
    public Vector3 Spread { get; init; }

    /// <summary>Lines from the centre on which particles appear, used in turn.</summary>
    public Vector3[] Arms { get; init; } = [];

    public Vector3 Speed { get; init; }

    /// <summary>Maximum random change of the speed.</summary>
    public Vector3 Scatter { get; init; }

    /// <summary>Degrees per second by which the particles circle around the vertical axis.</summary>
    public float Turn { get; init; }

    /// <summary>Acceleration towards the ground.</summary>
    public float Fall { get; init; }

    /// <summary>The particles start from the ground and bounce when they fall back on it.</summary>
    public bool Bounces { get; init; }

    /// <summary>Half the width of a particle.</summary>
    public float Size { get; init; } = 0.2f;
    public float Growth { get; init; } // change of Size over the lifetime
    public Color From { get; init; } = Color.White;
    public Color To { get; init; } = Color.White;

    /// <summary>Colours of successive particles, used in turn instead of From and To.</summary>
    public Color[] Colors { get; init; } = [];

    /// <summary>The particles are equally bright at any time of day.</summary>
    public bool Shines { get; init; }
}

/// <summary>
/// Where the particles of a shot are. Stays: at the start of the shot. Flies:
/// they move with the shot. Trails: the shot leaves them behind on its way.
/// </summary>
public enum ParticleCourse { Stays, Flies, Trails }
