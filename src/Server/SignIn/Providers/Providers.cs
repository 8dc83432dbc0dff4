using Catalogue;

namespace Server;

/// <summary>Asks those outside who know players.</summary>
/// <param name="known">By the kind of sign-in.</param>
/// <param name="tell">Hears of those that cannot be asked. Tokens and codes are never told.</param>
sealed class Providers(IReadOnlyDictionary<string, Provider> known, Action<string> tell) : IDisposable
{
    const int LongestAnswer = 1 << 20;

    readonly HttpClient _http = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false, UseCookies = false, Proxy = new DirectToOurselves(),
    })
    {
        Timeout = TimeSpan.FromSeconds(10), MaxResponseContentBufferSize = LongestAnswer,
    };

    public bool Knows(string kind) => known.ContainsKey(kind);

    /// <summary>Whom a token belongs to; null when it is no longer good, or was never given to this game.</summary>
    /// <exception cref="Refusal">Nobody can tell.</exception>
    public string? Inspect(Call call, string kind, string token)
    {
        if (token == "") return null;
        var answer = call.Ask($"{kind} {token}", () => Post(kind, static provider => provider.Inspection, ("token", token)));
        if (answer?["active"]?.Flag is not { } isGood) throw new Refusal(Refused.ProviderSilent);
        bool isOurs = answer["client_id"]?.Text == known[kind].ClientId; // what another game was given proves nothing
        return isGood && isOurs ? answer["sub"]?.Text : null;
    }

    /// <summary>The token for a code, which it takes once.</summary>
    /// <param name="redirect">Where the code has been sent; null when a program had it from its own system.</param>
    public Task<Json?> Redeem(string kind, string code, string? redirect) => Post(
        kind, static provider => provider.Tokens, ("grant_type", "authorization_code"), ("code", code), ("redirect_uri", redirect));

    /// <summary>A token that is good for longer.</summary>
    public Task<Json?> Prolong(string kind, string token) => Post(
        kind, static provider => provider.Tokens, ("grant_type", "urn:ietf:params:oauth:grant-type:token-exchange"),
        ("subject_token", token), ("subject_token_type", "urn:ietf:params:oauth:token-type:access_token"));

    public Task<Json?> GetProfiles(string kind, string ids) => Post(kind, static provider => provider.Profiles, ("ids", ids));

    public void Dispose() => _http.Dispose();

    /// <summary>What it says, also when it says no. Null when it says nothing of use.</summary>
    async Task<Json?> Post(string kind, Func<Provider, Uri?> where, params (string Name, string? Value)[] fields)
    {
        if (!known.TryGetValue(kind, out var provider) || where(provider) is not { } address) return null;
        var form = fields.Append(("client_id", provider.ClientId)).Append(("client_secret", provider.ClientSecret))
            .Where(static field => field.Item2 is not null).Select(static field => KeyValuePair.Create(field.Item1, field.Item2!));
        try
        {
            using FormUrlEncodedContent content = new(form);
            using var answer = await _http.PostAsync(address, content);
            return Json.Parse(await answer.Content.ReadAsStringAsync());
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException)
        {
            tell($"{address.GetLeftPart(UriPartial.Authority)} cannot tell who has signed in: {error.Message}");
            return null;
        }
    }
}
