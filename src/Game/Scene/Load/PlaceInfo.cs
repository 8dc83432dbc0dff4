namespace Game;

/// <summary>What is told of a place together with what stands there, and is needed before anybody does anything in it.</summary>
/// <param name="Hour">Of the day there, from 0 to 1. Null for the player's own.</param>
/// <param name="Loot">What attackers can take there in all. Null where nobody attacks.</param>
/// <param name="Light">Colour of its own over that of the hour.</param>
public sealed record PlaceInfo(float? Hour = null, (long Cash, long Product)? Loot = null, Color? Light = null)
{
    /// <summary>The player's own hood.</summary>
    public static PlaceInfo Home { get; } = new();
}
