using Catalogue;

namespace Server;

/// <summary>Requests of the client to external services. The server makes them, because only it has the necessary secrets.</summary>
sealed class ProviderCalls(Providers providers, BrowserSignIns browsers) : IFeature
{
    const string Games = "gpg", Shop = "st", Network = "fb";

    // These replies are not stored, because they contain tokens of the player.
    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["accounts/get_access_token"] = new(Access.Signed, browsers.Tell, Keeps: false);
        routes["accounts/oauth_google_code"] = new(Access.Signed, RedeemCode, Keeps: false);
        routes["opengraph/exchange_token"] = new(Access.Signed, Prolong, Keeps: false);
        routes["steam/get_user_info"] = new(Access.Signed, Describe, Keeps: false);
    }

    /// <summary>For phones, where the operating system provides the code.</summary>
    void RedeemCode(Call call)
    {
        var given = call.Ask("code", () => providers.Redeem(Games, call["code"], redirect: null));
        if (given?["id_token"]?.Text is not { } proof || providers.Inspect(call, Games, proof) is not { } user)
            throw new Refusal(Refused.BadSignature);
        call.Reply["authResponse"] = new Json { ["id_token"] = proof, ["access_token"] = given["access_token"], ["sub"] = user };
    }

    void Prolong(Call call)
    {
        var given = call.Ask("token", () => providers.Prolong(Network, call["access_token"]));
        if (given?["access_token"]?.Text is { } token) call.Reply["exchange_token"] = token;
    }

    void Describe(Call call)
    {
        var told = call.Ask("people", () => providers.GetProfiles(Shop, call["stids"]))?["players"]
            ?? throw new Refusal(Refused.ProviderSilent);
        var players = call.Reply["players"] = Json.List();
        for (int i = 0; told[i] is { } one; i++)
        {
            Json player = new();
            foreach (string field in (string[])["steamid", "personaname", "avatarfull"]) player[field] = one[field];
            players.Add(player);
        }
    }
}
