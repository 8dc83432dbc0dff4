namespace Photography;

/// <summary>Eight points of one surface: what is known of them, and what its pattern makes of them.</summary>
struct Points
{
    /// <summary>Where they are.</summary>
    public V X, Y, Z;

    /// <summary>Where they lie in the pattern, and how much that changes from one point of the picture to the next.</summary>
    public V U, V, SlopeU, SlopeV;

    public V3 Normal;

    /// <summary>How much of the sky they see.</summary>
    public V Open;

    /// <summary>The same for all of one shape.</summary>
    public V Seed;

    /// <summary>How strongly they shine by themselves.</summary>
    public V Shine;

    /// <summary>What they throw back of the light, by day and by night.</summary>
    public V3 Color, ColorAtNight;

    /// <summary>Light of their own.</summary>
    public V3 Glow, GlowAtNight;

    /// <summary>The share of their light that goes into halos.</summary>
    public V Halo, HaloAtNight;

    /// <summary>How strongly the sun is seen in them, and how small; how strongly the sky is.</summary>
    public float Gleam, GleamAtNight, Gloss, Mirror, MirrorAtNight;

    /// <summary>Lamps of the street are seen in them, too.</summary>
    public bool MirrorsLamps;

    /// <summary>How much the edges between them may be drawn.</summary>
    public float Edge;

    /// <summary>How far light comes round them, as through leaves and skin.</summary>
    public float Wrap;
}
