using System.Net;

namespace Game;

/// <summary>A developer's player, called by whatever he types. Only servers for developers let him in.</summary>
public sealed class TestLoginHandler() : LoginHandler("test", "Test")
{
    public override string GetSessionData() => _accessToken;

    public override Json? GetDataForStorage() => new Json { ["at"] = GetAuthType(), ["t"] = _accessToken };

    protected override void Begin() { }
}

/// <summary>A developer looks at the game as another player. He is asked anew at each start.</summary>
public sealed class SimLoginHandler() : LoginHandler("sim", "Sim")
{
    string _uidKey = "", _simToken = "";

    public override string GetSessionData() => _uidKey;

    public override string GetUserName() => _uidKey;

    public override Json? GetDataForStorage() => null;

    public override void RestoreDataFromStorage(Json data) { }

    /// <summary>Goes with every signed call.</summary>
    public string GetSimulationToken() => _simToken;

    /// <param name="text">An address with its parameters, or these alone.</param>
    public void SetSimulateRequestParams(string text)
    {
        Dictionary<string, string> fields = [];
        foreach (string field in (text.Split('?') is [_, var query, ..] ? query : text).Split('&'))
            if (field.Split('=', 2) is [var name, var value]) fields[WebUtility.UrlDecode(name)] = WebUtility.UrlDecode(value);
        (_uidKey, _simToken) = (fields.GetValueOrDefault("_uid", ""), fields.GetValueOrDefault("_s", ""));
    }

    protected override void Begin() { }
}
