using Catalogue;

namespace Server;

/// <summary>Sends requests to external services with accounts of players.</summary>
/// <param name="known">Services by kind of account.</param>
/// <param name="tell">Receives a message for each failed request. It never contains tokens or codes.</param>
sealed class Providers(IReadOnlyDictionary<string, Provider> known, Action<string> tell) : IDisposable
{
    const int LongestAnswer = 1 << 20;

    readonly HttpClient _http = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false, UseCookies = false, Proxy = new LoopbackBypassProxy(),
    })
    {
        Timeout = TimeSpan.FromSeconds(10), MaxResponseContentBufferSize = LongestAnswer,
    };

    public bool Knows(string kind) => known.ContainsKey(kind);

    /// <summary>Returns the user id to which a token belongs; null if the token has expired, or was not issued for this game.</summary>
    /// <exception cref="Refusal">The service does not answer.</exception>
    public string? Inspect(Call call, string kind, string token)
    {
        if (token == "") return null;
        var answer = call.Ask($"{kind} {token}", () => Post(kind, static provider => provider.Inspection, ("token", token)));
        if (answer?["active"]?.Flag is not { } isGood) throw new Refusal(Refused.ProviderSilent);
        bool isOurs = answer["client_id"]?.Text == known[kind].ClientId; // tokens that were issued for other games are not accepted
        return isGood && isOurs ? answer["sub"]?.Text : null;
    }

    /// <summary>Exchanges a code for a token. Each code can be used only once.</summary>
    /// <param name="redirect">Address to which the code was sent; null if it was provided by the operating system.</param>
    public Task<Json?> Redeem(string kind, string code, string? redirect) => Post(
        kind, static provider => provider.Tokens, ("grant_type", "authorization_code"), ("code", code), ("redirect_uri", redirect));

    /// <summary>Exchanges a token for one that is valid for longer.</summary>
    public Task<Json?> Prolong(string kind, string token) => Post(
        kind, static provider => provider.Tokens, ("grant_type", "urn:ietf:params:oauth:grant-type:token-exchange"),
        ("subject_token", token), ("subject_token_type", "urn:ietf:params:oauth:token-type:access_token"));

    public Task<Json?> GetProfiles(string kind, string ids) => Post(kind, static provider => provider.Profiles, ("ids", ids));

    public void Dispose() => _http.Dispose();

    /// <summary>Returns the answer, even if it reports an error. Null if there is no usable answer.</summary>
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
