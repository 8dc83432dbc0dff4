namespace Server;

/// <summary>A network or shop that knows players, and tells by OAuth 2.0 who has signed in there.</summary>
/// <param name="Tokens">Where a code becomes a token.</param>
/// <param name="Inspection">Where a token is looked up.</param>
/// <param name="ClientId">What the game is called there.</param>
/// <param name="ClientSecret">Proves that it is this server who asks. Nobody else gets it.</param>
public sealed record Provider(Uri Tokens, Uri Inspection, string ClientId, string ClientSecret)
{
    /// <summary>Where it tells what it knows of several people; null when nobody needs that.</summary>
    public Uri? Profiles { get; init; }
}
