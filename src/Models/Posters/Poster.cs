using System.Numerics;

namespace Models;

/// <summary>
/// A picture of a scene with its own camera. Posters cover the screen while the
/// game is loading, and show the people who talk to the player, for example.
/// </summary>
/// <param name="FieldOfView">Vertical field of view in degrees.</param>
public sealed record Poster(string Name, int Width, int Height, Vector3 Eye, Vector3 Target, float FieldOfView)
{
    public List<PosterObject> Objects { get; init; } = [];

    /// <summary>True for a transparent background.</summary>
    public bool IsTransparent { get; init; }

    /// <summary>True if the glow around the objects is kept when the background is removed.</summary>
    public bool KeepsGlow { get; init; }

    public PosterLight Light { get; init; }
}

public enum PosterLight
{
    /// <summary>Shortly after sunset: the city is dark and the neon is on.</summary>
    Dusk,

    /// <summary>A lamp in front of the faces.</summary>
    Stage,

    /// <summary>Like <see cref="Stage"/>, but the neon is off.</summary>
    StageWithoutNeon,

    /// <summary>Like the hood at noon.</summary>
    Day,
}

/// <summary>An object on a poster.</summary>
/// <param name="Model">Name of the model. Objects with the same name are copies, whose model is only built once.</param>
/// <param name="Yaw">Angle in degrees by which the object is turned.</param>
/// <param name="IsBackdrop">True for objects that are so large or distant that no shading is computed for them.</param>
public sealed record PosterObject(string Model, Func<ModelBuilder> Make, Vector3 At = default, float Yaw = 0, bool IsBackdrop = false);
