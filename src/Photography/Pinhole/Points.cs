namespace Photography;

/// <summary>Eight samples of the same surface, with their properties and the appearance that results from the pattern.</summary>
struct Points
{
    /// <summary>Position in units.</summary>
    public V X, Y, Z;

    /// <summary>Position in the pattern, and its change from one sample to the next.</summary>
    public V U, V, SlopeU, SlopeV;

    public V3 Normal;

    /// <summary>Visible part of the sky, from 0 to 1.</summary>
    public V Open;

    /// <summary>Random number that is the same for a whole shape.</summary>
    public V Seed;

    /// <summary>Strength of their own light.</summary>
    public V Shine;

    /// <summary>Share of the light that is reflected, by day and by night.</summary>
    public V3 Color, ColorAtNight;

    /// <summary>Their own light, by day and by night.</summary>
    public V3 Glow, GlowAtNight;

    /// <summary>Share of their light that goes into halos, by day and by night.</summary>
    public V Halo, HaloAtNight;

    /// <summary>Strength of the sun's reflection (Gleam), its sharpness (Gloss), and strength of the sky's reflection (Mirror).</summary>
    public float Gleam, GleamAtNight, Gloss, Mirror, MirrorAtNight;

    /// <summary>True if street lamps are reflected, too.</summary>
    public bool MirrorsLamps;

    /// <summary>How clearly edges are drawn, from 0 to 1.</summary>
    public float Edge;

    /// <summary>How far light reaches around the surface, as with leaves and skin.</summary>
    public float Wrap;
}
