namespace Server;

/// <summary>An external service with accounts of players, which supports OAuth 2.0.</summary>
/// <param name="Tokens">Address where a code is exchanged for a token.</param>
/// <param name="Inspection">Address where a token is checked.</param>
/// <param name="ClientId">Id of the game at this service.</param>
/// <param name="ClientSecret">Proves that requests come from this server. Clients must never receive it.</param>
public sealed record Provider(Uri Tokens, Uri Inspection, string ClientId, string ClientSecret)
{
    /// <summary>Address that returns the profiles of several people; null if not needed.</summary>
    public Uri? Profiles { get; init; }
}
