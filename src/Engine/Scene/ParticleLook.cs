using System.Numerics;

namespace Engine;

/// <summary>An effect, told in numbers. Units are cells and seconds.</summary>
public sealed record ParticleLook
{
    public ParticleShape Shape { get; init; }

    /// <summary>What belongs to it and is drawn over it: an explosion is smoke, fire, sparks and light.</summary>
    public ParticleLook[] Over { get; init; } = [];

    /// <summary>Only of a shot, see <see cref="Particles.Way"/>.</summary>
    public ParticleCourse Course { get; init; }

    /// <summary>How high a shot rises over the straight line, in parts of its way.</summary>
    public float Bow { get; init; }

    /// <summary>That one of them lives; what flies lives as long as its way takes, and no shorter than this.</summary>
    public float Life { get; init; } = 1;

    /// <summary>That new ones come; 0 for as long as it plays.</summary>
    public float Seconds { get; init; } = 0.01f;

    /// <summary>All at once at the start.</summary>
    public int Burst { get; init; }

    /// <summary>Each second after that.</summary>
    public float Rate { get; init; } = 0.001f;

    /// <summary>How far from its place they begin.</summary>
    public Vector3 Spread { get; init; }

    /// <summary>Lines from its place along which they begin, in turn.</summary>
    public Vector3[] Arms { get; init; } = [];

    public Vector3 Speed { get; init; }

    /// <summary>How differently they fly.</summary>
    public Vector3 Scatter { get; init; }

    /// <summary>Degrees a second in which they circle round the upright through its place.</summary>
    public float Turn { get; init; }

    public float Fall { get; init; }

    /// <summary>They come up from the ground, and the ground throws them up again.</summary>
    public bool Bounces { get; init; }

    /// <summary>Half the width of each.</summary>
    public float Size { get; init; } = 0.2f;
    public float Growth { get; init; }
    public Color From { get; init; } = Color.White;
    public Color To { get; init; } = Color.White;

    /// <summary>Of one after the other, in place of the two above.</summary>
    public Color[] Colors { get; init; } = [];

    /// <summary>Bright whatever the hour.</summary>
    public bool Shines { get; init; }
}

/// <summary>
/// Of a shot on its way. Stays: at the place from which it comes. Flies:
/// all the way, however long that takes. Trails: it is left behind by what flies.
/// </summary>
public enum ParticleCourse { Stays, Flies, Trails }
