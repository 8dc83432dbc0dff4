namespace Photography;

/// <summary>The light in which pictures are taken, with linear colours.</summary>
/// <param name="IsNight">True if neon signs and windows are lit. Dark streets are less colourful then, so that the neon stands out.</param>
/// <param name="Halo">Strength of halos.</param>
/// <param name="Bounce">Light from the ground.</param>
/// <param name="Fill">Light from the direction <see cref="FillFrom"/>.</param>
/// <param name="Horizon">Light that is reflected by shiny surfaces.</param>
sealed record LightSetup(bool IsNight, float Exposure, float Halo, Vector3 Sun, Vector3 Sky, Vector3 Bounce, Vector3 Fill, Vector3 Horizon)
{
    /// <summary>Direction of the fill light in the hood: a little light comes from the street on the right.</summary>
    public static readonly Vector3 FillWay = Vector3.Normalize(new(1, 0.25f, -0.1f));

    public static readonly LightSetup Day = new(false, 0.66f, 0.5f,
        Linear(0xFFEBC2, 2.9f), Linear(0xC8D8FF, 1.05f), Linear(0xF2C09A, 0.6f), Linear(0xFFB0A8, 0.36f), Linear(0xFFE6D0, 0.9f));

    public static readonly LightSetup Night = new(true, 1, 1,
        Linear(0x98A4E8, 0.62f), Linear(0x6C6CB4, 0.52f), Linear(0x6A3E80, 0.42f), Linear(0xC04BC8, 0.28f), Linear(0x8A3FA8, 0.5f));

    // Dusk and Stage are for posters: the sun sets behind the city, or a lamp is in front of the faces.
    public static readonly LightSetup Dusk = new(true, 0.95f, 1,
        Linear(0xFFC8B8, 0.8f), Linear(0x7C62C4, 0.62f), Linear(0x8A3E80, 0.42f), Linear(0xFF8A5A, 0.9f), Linear(0xFF6AA8, 0.7f));

    public static readonly LightSetup Stage = new(true, 0.95f, 1,
        Linear(0xFFD8C0, 2.1f), Linear(0xA88AF0, 0.7f), Linear(0xC04BA0, 0.5f), Linear(0xFF7AB0, 1.5f), Linear(0xFF6AA8, 0.7f));

    /// <summary>Direction towards the fill light.</summary>
    public Vector3 FillFrom { get; init; } = FillWay;

    static Vector3 Linear(uint rgb, float strength)
    {
        Color color = new(rgb);
        return new Vector3(MathF.Pow(color.R, 2.2f), MathF.Pow(color.G, 2.2f), MathF.Pow(color.B, 2.2f)) * strength;
    }
}
