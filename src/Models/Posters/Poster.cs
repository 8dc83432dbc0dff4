using System.Numerics;

namespace Models;

/// <summary>
/// A picture of many things from a camera of its own: what covers the screen while the game loads, and who talks to the player.
/// </summary>
/// <param name="Field">Degrees that the camera sees from top to bottom.</param>
public sealed record Poster(string Name, int Width, int Height, Vector3 Eye, Vector3 Target, float Field)
{
    public List<Stand> Stands { get; init; } = [];

    /// <summary>Has no background.</summary>
    public bool IsCut { get; init; }

    /// <summary>What was cut out keeps the glow round it.</summary>
    public bool Shines { get; init; }

    public PosterLight Light { get; init; }
}

public enum PosterLight
{
    /// <summary>The sun behind the city is gone, the neon is on.</summary>
    Dusk,

    /// <summary>A lamp before the faces.</summary>
    Stage,

    /// <summary>The same, with the neon switched off.</summary>
    Off,

    /// <summary>As in the hood at noon.</summary>
    Day,
}

/// <summary>One thing on a poster.</summary>
/// <param name="Model">The same for copies: they are made once.</param>
/// <param name="Yaw">In degrees.</param>
/// <param name="IsBackdrop">So large or so far that nothing darkens its corners.</param>
public sealed record Stand(string Model, Func<Kit> Make, Vector3 At = default, float Yaw = 0, bool IsBackdrop = false);
