namespace Game;

/// <summary>Properties of a scene that the server sends together with its items.</summary>
/// <param name="Hour">Time of day from 0 to 1. Null for the player's time.</param>
/// <param name="Loot">Total loot for attackers. Null if there is no attack.</param>
/// <param name="Light">Colour of special light, which is combined with the light of the time of day. Null for normal light.</param>
public sealed record PlaceInfo(float? Hour = null, (long Cash, long Product)? Loot = null, Color? Light = null)
{
    /// <summary>Properties of the player's own hood.</summary>
    public static PlaceInfo Home { get; } = new();
}
